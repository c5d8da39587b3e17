// Goods as they stand in messages.
#pragma once

#include <memory>

#include "net/Read.h"
#include "world/goods/GGoods.h"

namespace GNET {

/// Reads what follows their type.
inline std::unique_ptr<GCORE::GGoods> readGoods(u8 type, GMsg* msg) {
  const auto [configId, count] = read<u16, u16>(msg);
  // Goods of other types end here on the wire, so a wrong type would make the next read start at
  // the wrong byte.
  if (type != GCORE::GoodsEquipment) return std::make_unique<GCORE::GGoods>(configId, count, "");
  const auto [attributes, durationMax, origin] = read<LongText, u32, LongText>(msg);
  auto goods = std::make_unique<GCORE::GGoods>(configId, count, attributes);
  goods->loadOrigin(origin);
  goods->setDurationMax(u16(durationMax));
  return goods;
}

// Takes the type off the message before the inner overload reads on behind it.
inline std::unique_ptr<GCORE::GGoods> readGoods(GMsg* msg) { return readGoods(read<u8>(msg), msg); }

}  // namespace GNET
