// Goods as the server lists them in the text of a container.
#pragma once

#include <memory>

#include "engine/io/json.h"
#include "world/goods/GGoods.h"

namespace GCORE {

template <class Goods = GGoods>
std::unique_ptr<Goods> goodsOf(const engine::Json& entry) {
  const bool isEquipment = entry.value("type", 0) == GoodsEquipment;
  auto goods = std::make_unique<Goods>(entry.value("id", uint16_t{0}), entry.value("count", uint16_t{0}),
                                       isEquipment ? entry.value("attr", "") : "");
  goods->loadOrigin(entry.value("origin", ""));
  if (isEquipment) goods->setDurationMax(entry.value("dmax", uint16_t{0}));
  return goods;
}

}  // namespace GCORE
