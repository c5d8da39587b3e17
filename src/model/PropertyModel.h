// What stands behind the window of the player's own equipment, attributes and skills.
#pragma once

#include "base/Pending.h"

namespace GMODEL {

class PropertyModel {
 public:
  void showAllGoods() { PENDING(); }
};

}  // namespace GMODEL
