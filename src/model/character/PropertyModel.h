// What stands behind the window of the player's own equipment, attributes and skills.
#pragma once

#include "base/Pending.h"

namespace GMODEL {

class PropertyModel {
 public:
  void setGoodsVisible(int /*cell*/, bool /*visible*/) { PENDING(); }
  void showAllGoods() { PENDING(); }
};

}  // namespace GMODEL
