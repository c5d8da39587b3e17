// What NPCs pay for goods and ask for their work, in gold. 0: they won't.
#pragma once

#include <algorithm>

#include "sample/server/goods/Goods.h"

namespace sample {

inline int worth(const Goods& goods) {
  constexpr int goldPerPiece = 10, goldPerEquipment = 200;
  return !goods.config().cansell ? 0 : goods.isEquipment() ? goldPerEquipment : goldPerPiece * goods.pieces();
}

inline int unworn(const Goods& goods) { return goods.durationMax ? goods.durationMax : goods.config().duration; }

inline int repairCost(const Goods& goods) {
  constexpr int wearPerGold = 100;
  return goods.isEquipment() ? std::max(0, unworn(goods) - goods.count + wearPerGold - 1) / wearPerGold : 0;
}

}  // namespace sample
