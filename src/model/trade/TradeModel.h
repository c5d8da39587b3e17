// What stands behind the trade window.
#pragma once

#include "base/Pending.h"
#include "world/goods/GGoods.h"

namespace GMODEL {

class TradeModel {
 public:
  /// Those of the other one; null when there are none at this place.
  GCORE::GGoods* getRemoteGoods(int /*index*/) {
    PENDING();
    return nullptr;
  }
};

}  // namespace GMODEL
