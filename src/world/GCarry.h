// A container of goods.
#pragma once

#include "base/Pending.h"
#include "world/GGoods.h"

namespace GCORE {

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
