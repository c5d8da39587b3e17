// The goods table, "cfg_goods.json".
#pragma once

#include <functional>

#include "base/GFightAttribute.h"
#include "base/Singleton.h"
#include "data/Table.h"

namespace GSET {

/// The fighting values of the table stand in the words of the base.
struct GGoodsConfig : GCORE::GFightAttribute {
  uint16_t id = 0;
  std::string name;  // by which other tables call it
  std::string dispname;
  uint8_t type = 0;  // 4: equipment
  std::string note;
  uint8_t noteColor = 0;
  std::string script;
  Numbers loc;  // where it can be worn
  uint16_t randAttrId = 0;
  std::string modal;  // look
  uint8_t effect_mode = 0;
  std::string effect, effect_big, effect_small, effect_show, effect_extra;
  uint16_t modalid = 0;
  uint8_t quality = 0;
  uint8_t cantrade = 0, cansell = 0, canthrow = 0, candestroy = 0, canrepair = 0;  // 1: allowed
  uint8_t sexneed = 0;
  uint16_t lvneed = 0, acneed = 0, maneed = 0, scneed = 0, zslvneed = 0;
  uint16_t weight = 0;
  uint8_t stacking = 0;
  std::string bagEffect, bodyEffect, itemeffect;
  uint16_t duration = 0;  // of goods that stack: how many a stack holds
  Numbers skills, buffs, suits;
  uint16_t autopick = 0, showname = 0;
  std::string usesound, acsound;
  uint8_t useOnStall = 0;
};

class GGoodsConfigMgr : public Table<GGoodsConfig>, public Singleton<GGoodsConfigMgr> {
 public:
  static constexpr int idCount = 65535;  // the last 16-bit number means no goods

  void Read(const char* data, int len);

  const GGoodsConfig* getGoods(unsigned short id) const { return id < idCount ? find(id) : nullptr; }
  const GGoodsConfig* getGoods(const std::string& name) const { return find(name); }
  unsigned short getGoodsId(const std::string& name) const { return orEmpty(find(name)).id; }
  const std::string& getGoodsModal(unsigned short id) const { return orEmpty(getGoods(id)).modal; }
  const std::string& getGoodsEffect(unsigned short id) const { return orEmpty(getGoods(id)).effect; }

  /// Calls for every number in order, with null where there are no goods.
  void enumGoodsConfig(const std::function<void(const GGoodsConfig*)>& fn) const;
};

}  // namespace GSET
