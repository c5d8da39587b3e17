// What goods ask of whoever wants to wear them.
#pragma once

#include <optional>

namespace GCORE {

class GGoods;

struct GoodsNeed {
  enum Kind { Attack, Magic, Spirit, Level, Rebirths };

  static GoodsNeed of(const GGoods* goods, Kind kind);           // 0 of goods that no table knows
  static std::optional<GoodsNeed> firstOf(const GGoods* goods);  // only that one is ever shown

  const char* textKey() const;
  bool isMet() const;  // by the player

  Kind kind;
  int value;
};

}  // namespace GCORE
