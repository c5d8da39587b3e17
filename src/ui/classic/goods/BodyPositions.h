// Where on the body goods are worn.
#pragma once

#include "data/GGoodsConfigMgr.h"
#include "world/goods/Carries.h"

namespace GGAME::body {

constexpr int head = 2;  // a hat is worn over it, and shares its place in the panel
constexpr int firstZodiac = 14;

/// The one that the table names first; -1 for null and for all that isn't equipment.
inline int firstPosition(const GCORE::GGoods* goods) {
  return goods && goods->type == GCORE::GoodsEquipment && !goods->config->loc.empty() ? goods->config->loc.front() : -1;
}

inline bool isZodiac(const GCORE::GGoods* goods) {
  return firstPosition(goods) >= firstZodiac && firstPosition(goods) < GCORE::GBodyCarry::MaxSize;
}

inline bool fits(const GCORE::GGoods* goods, int position) {
  return goods && goods->type == GCORE::GoodsEquipment && goods->hasEquipLoc(GCORE::EquipLoc(position));
}

}  // namespace GGAME::body
