/*
 * Reads the five requirements of goods from their table row and compares one with the player's own
 * value. Kind is the index into three parallel arrays, so a new kind needs an entry at the same
 * place in each, and in the loop of firstOf.
 */
#include "world/goods/GoodsNeed.h"

#include "base/TextKeys.h"
#include "data/GGoodsConfigMgr.h"
#include "world/actors/hero/GPlayerHost.h"

namespace GCORE {

GoodsNeed GoodsNeed::of(const GGoods* goods, Kind kind) {
  const GSET::GGoodsConfig* row = goods ? goods->config : nullptr;
  if (!row) return {kind, 0};
  const int values[] = {row->acneed, row->maneed, row->scneed, row->lvneed, row->zslvneed};
  return {kind, values[kind]};
}

std::optional<GoodsNeed> GoodsNeed::firstOf(const GGoods* goods) {
  // The order is the priority: goods that ask for both magic and a level yield Magic.
  for (Kind kind : {Attack, Magic, Spirit, Level, Rebirths}) {
    if (const GoodsNeed need = of(goods, kind); need.value) return need;
  }
  return {};
}

const char* GoodsNeed::textKey() const {
  constexpr const char* keys[] = {TextKey::ac_need, TextKey::ma_need, TextKey::sc_need, TextKey::lv_need,
                                  TextKey::zs_need};
  return keys[kind];
}

bool GoodsNeed::isMet() const {
  constexpr size_t mostAttack = 5, mostMagic = 7, mostSpirit = 9;
  const auto& host = *GPlayerHost::getInstance();
  const int own[] = {host.attributes[mostAttack], host.attributes[mostMagic], host.attributes[mostSpirit], host.level,
                     host.transmigration};
  // Reaching the value exactly is enough, and a need of 0 is met by any own value from 0 up.
  return own[kind] >= value;
}

}  // namespace GCORE
