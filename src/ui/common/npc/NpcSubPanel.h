// What the compass, the fashion and the treasure have in common: one layout for both families, inside an NPC's page.
#pragma once

#include "ui/common/LaidOut.h"

namespace GGAME {

class NpcSubPanel : public LaidOut {
 protected:
  using Nodes = std::vector<engine::Widget*>;

  NpcSubPanel() : LaidOut(sharedLook) {}

  Nodes needAll(const std::string& path, int first, int last) {
    Nodes nodes;
    for (int number = first; number <= last; ++number) nodes.push_back(need(path + std::to_string(number)));
    return nodes;
  }
  static void showOnly(const Nodes& nodes, int shown) {
    for (int index = 0; auto* node : nodes) node->setVisible(index++ == shown);
  }
  /// Counts the time on; true, and from 0 again, when it has reached the interval.
  static bool isDue(float& timer, float dt, float interval) {
    if ((timer += dt) < interval) return false;
    timer = 0;
    return true;
  }

 private:
  static constexpr Look sharedLook{"csb/game/gameMenu/", 1, 12, false, false, false};
};

}  // namespace GGAME
