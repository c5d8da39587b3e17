// Rectangles of map cells where a rule holds or a name applies, and the tables that list them.
#pragma once

#include <string>
#include <unordered_map>
#include <vector>

#include "base/GCell.h"
#include "base/Singleton.h"

namespace GSET {

struct AreaConfig {
  std::string mapname, displayname;
  uint16_t LTX = 0, LTY = 0, RBX = 0, RBY = 0;  // the outermost cells that belong to it

  bool inArea(const GCORE::GCell& cell) const;
  bool inAreaEdge(const GCORE::GCell& cell) const;
};

class AreaConfigMgr {
 public:
  void Clear() { maps_.clear(); }

  bool inArea(const std::string& mapName, const GCORE::GCell& cell) const { return find(mapName, cell); }
  /// On the outline of an area, which is drawn on every second cell: cells with odd numbers never are.
  bool inAreaEdge(const std::string& mapName, const GCORE::GCell& cell) const;

 protected:
  void read(const char* name, const char* data, int len);
  const AreaConfig* find(const std::string& mapName, const GCORE::GCell& cell) const;  // the first one listed

 private:
  const std::vector<AreaConfig>& areasOf(const std::string& mapName) const;

  std::unordered_map<std::string, std::vector<AreaConfig>> maps_;
};

struct GSafeAreaConfigMgr : AreaConfigMgr, Singleton<GSafeAreaConfigMgr> {
  void Read(const char* data, int len) { read("cfg_safearea.json", data, len); }
};
struct GQRNAreaConfigMgr : AreaConfigMgr, Singleton<GQRNAreaConfigMgr> {  // the castle under siege
  void Read(const char* data, int len) { read("cfg_qrnarea.json", data, len); }
};
struct GNGWarAreaConfigMgr : AreaConfigMgr, Singleton<GNGWarAreaConfigMgr> {  // no guild wars here
  void Read(const char* data, int len) { read("cfg_nonguildwararea.json", data, len); }
};
struct GMiningAreaConfigMgr : AreaConfigMgr, Singleton<GMiningAreaConfigMgr> {
  void Read(const char* data, int len) { read("cfg_mining_area.json", data, len); }
};

struct MapNameMappingConfigMgr : AreaConfigMgr, Singleton<MapNameMappingConfigMgr> {
  void Read(const char* data, int len) { read("cfg_mapname_mapping.json", data, len); }
  /// The name of the part of the map where the cell lies, or that of the map.
  void findMapDisplayName(const std::string& mapName, const GCORE::GCell& cell, std::string& displayName) const;
};

}  // namespace GSET
