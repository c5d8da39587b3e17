// A running scene for whole views, on a device of their own, and somebody who taps them.
#pragma once

#include "support/LogLines.h"
#include "support/Screen.h"
#include "support/Stage.h"
#include "support/TempFolder.h"

struct ViewStage : Stage {
  ViewStage() {
    setenv("ENGINE_WRITABLE_DIR", device.path().c_str(), 1);
    engine::Clock::hold(engine::Clock::now());
  }
  ~ViewStage() override { engine::Clock::release(); }

  template <class View>
  View& show() {
    auto view = View::create();
    scene()->addChild(view);
    return *view;
  }
  static void tap(const std::string& text) {
    screen::looks();
    EXPECT_TRUE(screen::tap(text));
    engine::Director::step(0.1f);
  }

  const LogLines log;
  const TempFolder device;
};
