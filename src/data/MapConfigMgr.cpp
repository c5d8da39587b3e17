/*
 * Reads the map rows and answers what a map forbids or forces. The queries fall back on an empty
 * row for an unknown map, so they work before the table is read and then find no bans and no
 * forced mode.
 */
#include "data/MapConfigMgr.h"

#include <algorithm>

namespace GSET {

namespace {

using Row = MapConfig;

// The flags are 8 bits wide and keep the low byte of a number: "257" reads as 1.
constexpr Column<Row> columns[] = {
    {"mapId", into<&Row::mapId>},
    {"enable", into<&Row::enable>},
    {"name", into<&Row::name>},
    {"nouse", into<&Row::nouse>},
    {"res_name", into<&Row::res_name>},
    {"exp_addit", into<&Row::exp_addit>},
    {"drop_addit", into<&Row::drop_addit>},
    {"safeMap", into<&Row::safeMap>},
    {"battleMap", into<&Row::battleMap>},
    {"mineMap", into<&Row::mineMap>},
    {"qrnMap", into<&Row::qrnMap>},
    {"forbidSkills", into<&Row::forbidSkills>},
    {"forbidGoods", into<&Row::forbidGoods>},
    {"minmap", into<&Row::minmap>},
    {"forbidTrade", into<&Row::forbidTrade>},
    {"forbidThrow", into<&Row::forbidThrow>},
    {"forceAtkMode", into<&Row::forceAtkMode>},
    {"forbidCAtkMode", into<&Row::forbidCAtkMode>},
    {"forbidStall", into<&Row::forbidStall>},
};

bool holds(const Numbers& numbers, unsigned short number) {
  return std::find(numbers.begin(), numbers.end(), number) != numbers.end();
}

}  // namespace

bool MapConfig::skillForbid(unsigned short skillId) const { return holds(forbidSkills, skillId); }
bool MapConfig::goodsForbid(unsigned short goodsId) const { return holds(forbidGoods, goodsId); }

void MapConfigMgr::Read(const char* data, int len) { fill(readRows("cfg_map.json", data, len, columns)); }

// A table value of 3 sets mode 2 and returns true. With 0 or an unknown map, mode keeps what the
// caller put in.
bool MapConfigMgr::autoChangeAtkMode(const std::string& mapName, unsigned char& mode) const {
  const uint8_t forced = orEmpty(find(mapName)).forceAtkMode;
  if (forced) mode = forced - 1;
  return forced;
}

}  // namespace GSET
