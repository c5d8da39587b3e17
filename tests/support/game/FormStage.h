// A window with fields in the running game, and somebody who fills them in.
#pragma once

#include "support/Screen.h"
#include "support/TempFolder.h"
#include "support/Texts.h"
#include "support/game/WorldStage.h"
#include "ui/common/WindowFrame.h"

struct FormStage : WorldStage {
  FormStage() {
    setenv("ENGINE_WRITABLE_DIR", device.path().c_str(), 1);
    readSampleTexts();
  }

  template <class Window>
  void open() {
    if (window) window->removeFromParent();
    const auto made = Window::create();
    ASSERT_TRUE(made);
    scene().addChild(made, 1000);
    window = made;
    window->openView();
    frame();
  }
  void taps(const screen::Target& target) {
    screen::looks();
    EXPECT_TRUE(screen::tap(target));
    pass(0.35f);
  }
  void hit(int key) {
    keyDown(key);
    keyUp(key);
  }
  void fills(const std::string& field, const std::string& typed) {
    taps(screen::named(field));
    screen::retype(typed);
    if (typed.empty()) hit(engine::key::Backspace);
    frame();
    hit(engine::key::Enter);
  }

  const TempFolder device;
  GGAME::WindowFrame* window = nullptr;
};
