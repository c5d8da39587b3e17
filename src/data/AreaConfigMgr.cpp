/*
 * Groups rectangles by map name and answers whether a cell lies in one, on the outline of one, or
 * which display name it has. read() replaces the whole content; the lookups go through areasOf(),
 * which yields an empty list for an unknown map. Where rectangles overlap, find() takes the first
 * in table order.
 */
#include "data/AreaConfigMgr.h"

#include <algorithm>

#include "data/Table.h"

namespace GSET {

namespace {

using Row = AreaConfig;

constexpr Column<Row> columns[] = {
    {"mapname", into<&Row::mapname>}, {"displayname", into<&Row::displayname>},
    {"LTX", into<&Row::LTX>},         {"LTY", into<&Row::LTY>},
    {"RBX", into<&Row::RBX>},         {"RBY", into<&Row::RBY>},
};

}  // namespace

bool AreaConfig::inArea(const GCORE::GCell& cell) const {
  return cell.x >= LTX && cell.x <= RBX && cell.y >= LTY && cell.y <= RBY;
}

bool AreaConfig::inAreaEdge(const GCORE::GCell& cell) const {
  return inArea(cell) && (cell.x == LTX || cell.x == RBX || cell.y == LTY || cell.y == RBY);
}

void AreaConfigMgr::read(const char* name, const char* data, int len) {
  Clear();
  for (auto& area : readRows(name, data, len, columns)) {
    auto& areas = maps_[area.mapname];
    areas.push_back(std::move(area));
  }
}

const std::vector<AreaConfig>& AreaConfigMgr::areasOf(const std::string& mapName) const {
  // Static, since the function returns a reference that must outlive the call.
  static const std::vector<AreaConfig> none;
  const auto map = maps_.find(mapName);
  return map == maps_.end() || mapName.empty() ? none : map->second;
}

const AreaConfig* AreaConfigMgr::find(const std::string& mapName, const GCORE::GCell& cell) const {
  for (auto& area : areasOf(mapName)) {
    if (area.inArea(cell)) return &area;
  }
  return nullptr;
}

bool AreaConfigMgr::inAreaEdge(const std::string& mapName, const GCORE::GCell& cell) const {
  if (cell.x % 2 || cell.y % 2) return false;
  auto& areas = areasOf(mapName);
  // Looks through the map's areas instead of calling find(), as a cell inside the first may lie on
  // the outline of a later one.
  return std::any_of(areas.begin(), areas.end(), [&](const Row& area) { return area.inAreaEdge(cell); });
}

void MapNameMappingConfigMgr::findMapDisplayName(const std::string& mapName, const GCORE::GCell& cell,
                                                 std::string& displayName) const {
  const AreaConfig* part = find(mapName, cell);
  displayName = part ? part->displayname : mapName;
}

}  // namespace GSET
