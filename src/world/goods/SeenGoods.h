// Where the player's goods lie, and whether they are still those that were seen there.
#pragma once

#include <optional>

#include "world/goods/GGoods.h"

namespace GCORE {

/// Those of the local player. Null when there are none.
GGoods* goodsAt(int container, int cell);

/// Goods that were looked at, asked about or taken into a hand. Others may have come into their cell meanwhile, also of
/// the same kind.
class SeenGoods {
 public:
  SeenGoods() = default;
  SeenGoods(int container, int cell) : SeenGoods(container, cell, goodsAt(container, cell)) {}
  SeenGoods(int container, int cell, const GGoods* goods);  // which lie there now, or soon will; null: none

  GGoods* find() const;                     // null when they are there no longer
  GGoods* findAll() const;                  // null also when the stack has grown or shrunk
  bool areUnchanged() const;                // or there are still none
  bool isStill(const GGoods* goods) const;  // for goods that aren't the player's

  GGoods* asSeen() { return seen_ ? &*seen_ : nullptr; }  // a copy, which outlives them

 private:
  int container_ = -1, cell_ = -1;
  std::optional<GGoods> seen_;
};

}  // namespace GCORE
