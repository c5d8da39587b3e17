// A classic root, and somebody who fills in the boxes of its panels.
#pragma once

#include "support/game/ClassicStage.h"

struct ClassicFormStage : ClassicBoth {
  void beginsToType(const std::string& box, const std::string& typed) {
    taps(screen::named(box));
    screen::retype(typed);
    if (typed.empty()) hits(engine::key::Backspace);
    frame();
  }
  void fills(const std::string& box, const std::string& typed) {
    beginsToType(box, typed);
    hits(engine::key::Enter);
  }
  void drags(engine::Vec2 from, engine::Vec2 to) {
    presses(from);
    byTouch() ? engine::Input::touchMoved(0, to) : engine::Input::mouseMove(to);
    pass(0.3f);
    releases(to);
  }
  /// Towards what lies further down, with the wheel or a finger.
  void scrolls(const screen::Target& over, float points) {
    const engine::Vec2 place = placeOf(over);
    byTouch() ? drags(place, place + engine::Vec2{0, points}) : engine::Input::scroll(place, points / 10);
    pass(0.5f);
  }
};
