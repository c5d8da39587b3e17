// The containers of the local player. They differ in their size and in whom they tell of a change.
#pragma once

#include "world/goods/GCarry.h"

namespace GCORE {

struct GBagCarry : GCarry {
  static constexpr int MaxSize = 40;
};
struct GBodyCarry : GCarry {
  static constexpr int MaxSize = 38;
};
struct GBeltCarry : GCarry {
  static constexpr int MaxSize = 6;
};
struct GStoreCarry : GCarry {
  static constexpr int MaxSize = 245;
};
struct GReserveCarry : GCarry {
  static constexpr int MaxSize = 6;
};
struct SellPlat : GCarry {
  static constexpr int MaxSize = 1;
};
struct StallCarry : GCarry {
  static constexpr int MaxSize = 20;
};
struct TradeCarry : GCarry {
  static constexpr int MaxSize = 10;
};
struct FunctionCarry : GCarry {
  static constexpr int MaxSize = 10;
};

}  // namespace GCORE
