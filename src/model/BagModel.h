// What stands behind the bag window.
#pragma once

#include "base/Pending.h"

namespace GMODEL {

class BagModel {
 public:
  void showAllGoods() { PENDING(); }
};

}  // namespace GMODEL
