// What stands behind the window of the player's own stall.
#pragma once

#include "base/Pending.h"

namespace GMODEL {

class StallModel {
 public:
  void setGoodsVisible(int /*cell*/, bool /*visible*/) { PENDING(); }
};

}  // namespace GMODEL
