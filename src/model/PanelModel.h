// What stands behind the bars and buttons around the running game.
#pragma once

#include "base/Pending.h"

namespace GCORE {
class GRole;
}

namespace GMODEL {

class PanelModel {
 public:
  void setTargetRole(GCORE::GRole* /*role*/) { PENDING(); }  // null: none
};

}  // namespace GMODEL
