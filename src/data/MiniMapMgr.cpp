/*
 * Builds picture paths from two sources: the lines given to read, kept by key, and the minmap
 * column of the map table. The latter is asked on each call, so the map table must be read first.
 */
#include "data/MiniMapMgr.h"

#include "base/GString.h"
#include "data/MapConfigMgr.h"

namespace GSET {

namespace {
const std::string folder = "publicUI/minimap/";
}

void MiniMapMgr::read(const char* data, int len) {
  GBASE::GString text(std::string(data, len));
  text.split('\n');
  for (auto& line : text.parts) {
    GBASE::GString words(line);
    words.splitBlank();
    if (words.splitCount() < 2) continue;
    // A second word without leading digits counts as 0, which stores the key with an empty path.
    pictures_.emplace(words.splitGet(0), getMapName(atoi(words.splitGet(1).c_str())));
  }
}

std::string MiniMapMgr::getMapName(int number) const {
  if (number < 1) return "";
  GBASE::GString picture(folder + "mmap_");
  // Picture numbers start at 1, those in the file names at 0: 12 is appended as 11.
  picture.append(number - 1, 4);
  return picture.text + ".png";
}

std::string MiniMapMgr::findMiniMap(const std::string& mapName) const {
  const auto* map = MapConfigMgr::getInstance()->getMapConfig(std::string(MapConfigMgr::withoutCopy(mapName)));
  return map && !map->minmap.empty() ? folder + map->minmap + ".png" : "";
}

}  // namespace GSET
