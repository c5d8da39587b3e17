// The classic forms on screens of all shapes, for windows that stand side by side.
#pragma once

#include "support/game/ClassicStage.h"
#include "widget/button/TouchableSprite.h"

struct ClassicOnScreen : ClassicStage {
  /// On the screens of computers, phones and tablets.
  static void forEach(const std::function<void(ClassicOnScreen&)>& test) {
    for (const engine::Size size : {engine::Size{1280, 720}, {1280, 800}, {1600, 900}, {1024, 768}, {2400, 1080}}) {
      for (const Controls controls : {Mouse, Touch}) {
        SCOPED_TRACE(testing::Message() << size.width << "x" << size.height << (controls == Touch ? " by touch" : ""));
        ClassicOnScreen stage(controls, size);
        test(stage);
      }
    }
  }

  /// The window that was touched last lies in front, so none may ever cover what is needed of another.
  static void expectUncovered(GCORE::TouchableSprite& by, const std::vector<screen::Target>& parts) {
    for (const screen::Target& part : parts) EXPECT_FALSE(by.capturePoint(placeOf(part))) << part.describe();
  }

 private:
  ClassicOnScreen(Controls controls, engine::Size size) : ClassicStage(prepare(controls, size)) {}
  ~ClassicOnScreen() override { prepare(Mouse, {1280, 720}); }
  void TestBody() override {}

  static Controls prepare(Controls controls, engine::Size size) {
    engine::Director::setHeadlessSize(size);
    Screen::classicScale = controls == Touch ? std::min(size.width / 800, size.height / 600) * 1.4f : 1;
    return controls;
  }
};
