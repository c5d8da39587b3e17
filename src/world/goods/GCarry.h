// Containers of goods.
#pragma once

#include "base/Pending.h"
#include "world/goods/GGoods.h"

namespace GCORE {

/// The player's own ones.
enum GCarryType : int {
  CarryBag = 0,
  CarryBody = 1,
  CarryBelt = 2,
  CarryStore = 3,
  CarryReserve = 4,
  CarrySell = 5,
  CarryStall = 7,
  CarryTrade = 8,
  CarryFunction = 9
};

class GCarry {
 public:
  virtual ~GCarry() = default;
  /// Null when there is nothing, or nothing that the goods table knows.
  virtual GGoods* getGoods(int /*index*/) {
    PENDING();
    return nullptr;
  }
};

}  // namespace GCORE
