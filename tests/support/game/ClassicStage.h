// A classic root of either form over a made-up world, and somebody who uses it.
#pragma once

#include "support/Screen.h"
#include "support/TempFolder.h"
#include "support/Texts.h"
#include "support/game/WorldStage.h"
#include "ui/classic/root/GLayer_GameUI.h"
#include "ui/classic/root/GLayer_GameUIMobile.h"

struct ClassicStage : WorldStage {
  explicit ClassicStage(Controls controls) : WorldStage(prepare(controls)) {}

  static GGAME::ClassicRoot& root() { return *GGAME::ClassicRoot::running(); }
  static bool byTouch() { return GGAME::GGameMgr::isMobile(); }

  static engine::Vec2 placeOf(const screen::Target& target) {
    const auto found = screen::find(target);
    if (!found) ADD_FAILURE() << screen::missing(target).message();
    return found.value_or(engine::Vec2{-1, -1});
  }
  void hovers(const screen::Target& target) { engine::Input::mouseMove(placeOf(target)), frame(); }
  // With a finger or the left button
  void presses(engine::Vec2 place) {
    if (!byTouch()) engine::Input::mouseMove(place), engine::Input::mouseDown(0, place);
    if (byTouch()) engine::Input::touchBegan(0, place);
    frame();
  }
  void releases(engine::Vec2 place) {
    byTouch() ? engine::Input::touchEnded(0, place) : engine::Input::mouseUp(0, place);
    frame();
  }
  void taps(const screen::Target& target, float thenWaits = 0.4f) {
    screen::looks();
    tapsAtOnce(target, thenWaits);
  }
  void tapsAtOnce(const screen::Target& target, float thenWaits = 0.4f) {
    const engine::Vec2 place = placeOf(target);
    presses(place), releases(place), pass(thenWaits);
  }
  void doubleTaps(const screen::Target& target) { taps(target, 0.05f), tapsAtOnce(target); }
  void rightClicks(const screen::Target& target) {
    const engine::Vec2 place = placeOf(target);
    engine::Input::mouseMove(place), engine::Input::mouseDown(1, place), frame();
    engine::Input::mouseUp(1, place), pass(0.4f);
  }
  void hits(int key) { keyDown(key), keyUp(key); }

 private:
  static GGAME::Family prepare(Controls controls) {
    static const TempFolder device;
    setenv("ENGINE_WRITABLE_DIR", device.path().c_str(), 1);
    readSampleTexts();
    if (controls == Touch) return {.mobile = true, .createRoot = GGAME::GLayer_GameUIMobile::create};
    return {.mobile = false, .createRoot = GGAME::GLayer_GameUI::create};
  }
};

struct ClassicDesktop : ClassicStage {
  ClassicDesktop() : ClassicStage(Mouse) {}
};

struct ClassicTouch : ClassicStage {
  ClassicTouch() : ClassicStage(Touch) {}
};

/// `using Bag = ClassicBoth; FOR_BOTH_CLASSIC(Bag);` and then `TEST_P(Bag, ...)`
struct ClassicBoth : ClassicStage, testing::WithParamInterface<WorldStage::Controls> {
  ClassicBoth() : ClassicStage(GetParam()) {}
};
#define FOR_BOTH_CLASSIC(Suite)                                                            \
  INSTANTIATE_TEST_SUITE_P(, Suite, testing::Values(WorldStage::Mouse, WorldStage::Touch), \
                           [](const auto& info) { return info.param == WorldStage::Mouse ? "desktop" : "touch"; })
