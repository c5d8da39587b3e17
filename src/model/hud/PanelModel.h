// What stands behind the bars and buttons around the running game.
#pragma once

#include <string>

#include "base/Pending.h"

namespace GCORE {
class GRole;
}

namespace GMODEL {

class PanelModel {
 public:
  void setGoodsVisible(int /*cell*/, bool /*visible*/) { PENDING(); }  // on the belt
  void setTargetRole(GCORE::GRole* /*role*/) { PENDING(); }            // null: none
  void privateChat(const std::string& /*name*/) { PENDING(); }         // begins a line to that player
};

}  // namespace GMODEL
