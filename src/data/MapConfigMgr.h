// The map table, "cfg_map.json": what is allowed on which map.
#pragma once

#include "base/Singleton.h"
#include "data/Table.h"

namespace GSET {

struct MapConfig {
  uint16_t mapId = 0;
  uint8_t enable = 0;
  std::string name, nouse, res_name;
  uint16_t exp_addit = 0, drop_addit = 0;
  uint8_t safeMap = 0, battleMap = 0, mineMap = 0, qrnMap = 0;
  Numbers forbidSkills, forbidGoods;
  std::string minmap;
  uint8_t forbidTrade = 0, forbidThrow = 0;
  uint8_t forceAtkMode = 0;  // 0: none, otherwise the mode + 1
  uint8_t forbidCAtkMode = 0, forbidStall = 0;

  bool skillForbid(unsigned short skillId) const;
  bool goodsForbid(unsigned short goodsId) const;
};

class MapConfigMgr : public Table<MapConfig, &MapConfig::mapId>, public Singleton<MapConfigMgr> {
 public:
  void Read(const char* data, int len);

  const MapConfig* getMapConfig(unsigned short mapId) const { return find(mapId); }
  const MapConfig* getMapConfig(const std::string& name) const { return find(name); }

  // Without a map nothing is forbidden.
  bool skillForbid(unsigned short skillId, unsigned short mapId) const {
    return orEmpty(find(mapId)).skillForbid(skillId);
  }
  bool skillForbid(unsigned short skillId, const std::string& mapName) const {
    return orEmpty(find(mapName)).skillForbid(skillId);
  }
  bool goodsForbid(unsigned short goodsId, unsigned short mapId) const {
    return orEmpty(find(mapId)).goodsForbid(goodsId);
  }
  bool goodsForbid(unsigned short goodsId, const std::string& mapName) const {  // all copies of a map share the rule
    return orEmpty(find(withoutCopy(mapName))).goodsForbid(goodsId);
  }
  bool forbidTrade(const std::string& mapName) const { return orEmpty(find(mapName)).forbidTrade == 1; }
  bool forbidThrow(const std::string& mapName) const { return orEmpty(find(mapName)).forbidThrow == 1; }
  bool forbidChangeAtkMode(const std::string& mapName) const { return orEmpty(find(mapName)).forbidCAtkMode == 1; }
  bool forbidStall(const std::string& mapName) const { return orEmpty(find(mapName)).forbidStall == 1; }
  bool autoChangeAtkMode(const std::string& mapName, unsigned char& mode) const;  // is a mode forced? then sets it

  /// "cave_3" is a copy of the map "cave".
  static std::string_view withoutCopy(std::string_view mapName) { return mapName.substr(0, mapName.find('_')); }
};

}  // namespace GSET
