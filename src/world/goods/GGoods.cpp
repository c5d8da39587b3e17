/*
 * Combines a row of the goods table with what a single item has of its own. The constructor finds
 * the row, copies its type and name, and reads the additions from the item's JSON text;
 * getAttribute later sums both sides on each call. The stacking tests build on one another:
 * canStacking needs the same stackable goods and room for both counts. An id without a row leaves
 * config null and type 0, which the getters answer with 0 or false.
 */
#include "world/goods/GGoods.h"

#include <algorithm>

#include "base/TextKeys.h"
#include "data/GGoodsConfigMgr.h"
#include "data/StringConfigMgr.h"
#include "engine/io/json.h"

namespace GCORE {

GGoods::GGoods(unsigned short configId, unsigned short count, const std::string& attributeText)
    : config(GSET::GGoodsConfigMgr::getInstance()->getGoods(configId)),
      configId(configId),
      count(count),
      attributeText(attributeText) {
  if (!config) {
    engine::log("unknown goosId = %d\n", configId);
    return;
  }
  type = config->type;
  dispname = config->dispname;
  applyAttributeText();
}

void GGoods::applyAttributeText() {
  engine::Json list;
  if (attributeText.empty() || !list.parse(attributeText.data(), attributeText.size())) return;
  engine::Json entry;
  for (int i = 0; i < list.size(); ++i) {
    int64_t index = 0;
    uint16_t value = 0;
    // An entry that lacks its index or value is skipped, and the rest still count.
    if (!list.Get(i, entry) || !entry.Get("i", index) || !entry.Get("v", value)) continue;
    // A negative index turns into a huge size_t and fails this test too. If an index comes twice,
    // the later value wins. {"i": 3, "v": 5} raises getAtkMax by 5.
    if (size_t(index) < additions.words.size()) additions.words[size_t(index)] = value;
  }
}

void GGoods::loadOrigin(const std::string& text) {
  if (text.empty()) return;
  originText = text;
  engine::Json json;
  json.parse(text.data(), text.size());
  origin = {json.value("map", ""), json.value("mon", ""), json.value("time", ""), json.value("role", "")};
  // Without a monster name there is nothing to tell, so kind isn't set.
  if (origin.monster.empty()) return;
  origin.kind = GSET::StringConfigMgr::getInstance()->getPreString(origin.monster == "NPC" ? TextKey::origin_npc_make
                                                                                           : TextKey::origin_kill_mon);
}

unsigned short GGoods::getDuration() const {
  // A maximum of 0 falls through to the table's.
  if (type == GoodsEquipment && durationMax_) return durationMax_;
  return config ? config->duration : 0;
}

unsigned GGoods::getStaticIconId() const { return config ? config->modalid : 0; }

bool GGoods::hasEquipLoc(EquipLoc loc) const {
  // Without a config type is 0, so the first test keeps the null pointer from being read.
  return type == GoodsEquipment && std::find(config->loc.begin(), config->loc.end(), loc) != config->loc.end();
}

bool GGoods::isStacking() const { return config && config->stacking == 1; }

bool GGoods::isSameStacking(const GGoods* other) const {
  return other && isStacking() && other->isStacking() && configId == other->configId;
}

bool GGoods::canStacking(const GGoods* other) const { return isSameStacking(other) && !mergeBeyondCapacity(other); }

bool GGoods::mergeBeyondCapacity(const GGoods* other) const {
  return other && config && uint16_t(count + other->count) > config->duration;
}

short GGoods::getAttribute(size_t index) const {
  // The cast lets an addition lower a value: 10 in the table and 65535 received make 65545, which
  // is 9 as a short.
  return config ? short(config->words[index] + additions.words[index]) : 0;
}

}  // namespace GCORE
