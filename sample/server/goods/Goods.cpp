/*
 * Makes goods, looks up their row in the tables and writes them as JSON or into messages. What
 * `count` and the row's `duration` mean depends on the kind: wear for equipment, pieces and the
 * largest stack for goods that stack. Most methods therefore go through `config`.
 */
#include "sample/server/goods/Goods.h"

namespace sample {

Goods Goods::fresh(int id, int count) {
  Goods goods{id, count};
  // For equipment the `count` passed in is dropped: it becomes the full wear.
  if (goods.isEquipment()) goods.count = goods.durationMax = goods.config().duration;
  return goods;
}

Goods Goods::from(const engine::Json& entry) {
  Goods goods = fresh(entry.value("id", 0));
  entry.Get("count", goods.count);
  entry.Get("dmax", goods.durationMax);
  entry.Get("attr", goods.attributes);
  entry.Get("origin", goods.origin);
  return goods;
}

const GSET::GGoodsConfig& Goods::config() const {
  static const GSET::GGoodsConfig none;
  const auto* row = tables().goods.getGoods(uint16_t(id));
  return row ? *row : none;
}

int Goods::roomFor(const Goods& other) const {
  // With a `duration` of 99 and a count of 95, 4 more fit. An overfull stack has room for 0, not
  // less.
  return id == other.id && config().stacking ? std::max(0, config().duration - count) : 0;
}

int Goods::word(int index) const {
  int value = int16_t(config().words.at(size_t(index)));
  if (attributes.empty()) return value;
  const engine::Json additions(attributes);
  engine::Json addition;
  // Several additions to one index add up: 10 in the table with 3 and 2 gives 15.
  for (int i = 0; additions.Get(i, addition); ++i)
    if (addition.value("i", -1) == index) value += addition.value("v", 0);
  return value;
}

engine::Json Goods::json(int slot) const {
  engine::Json entry;
  entry.set("pos", slot);
  entry.set("type", int(config().type));
  entry.set("id", id);
  entry.set("count", count);
  if (isEquipment()) entry.set("dmax", durationMax);
  if (!attributes.empty()) entry.set("attr", attributes);
  if (!origin.empty()) entry.set("origin", origin);
  return entry;
}

Message& Goods::describe(Message& message) const {
  message.u8(config().type).u16(id).u16(count);
  return isEquipment() ? message.s16(attributes).u32(uint32_t(durationMax)).s16(origin) : message;
}

}  // namespace sample
