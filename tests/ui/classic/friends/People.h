// A classic root, the lists of people in it, and a server that the test plays.
#pragma once

#include "engine/ui/editbox.h"
#include "support/game/ClassicStage.h"

namespace Asked = GNET::ExtRequestId;
using testing::ElementsAre;
using testing::IsEmpty;

struct People : ClassicBoth {
  People() { forgetSent(); }

  void opensMenuOf(const screen::Target& name) { byTouch() ? doubleTaps(name) : rightClicks(name); }
  void answers(const std::string& typed) {
    engine::Input::text(typed);
    pass(0.1f);
    taps(screen::named("confirm"));
  }
  static bool isTyped(const std::string& line, const engine::Node* below = &root()) {
    const auto* box = dynamic_cast<const engine::EditBox*>(below);
    if (box) return box->getString() == line;
    return std::ranges::any_of(below->children(), [&](const auto& child) { return isTyped(line, child); });
  }
  /// The texts that the last request of that id begins with.
  std::string asked(int id, int texts = 1) const {
    const auto request = lastSent(id);
    std::string all = request->readString8();
    while (--texts > 0) all += std::string(", ") + request->readString8();
    return all;
  }
};
