// The map that is being played.
#pragma once

#include <string>

#include "base/Singleton.h"

namespace GCORE {

class GMap;

class GMapMgr : public Singleton<GMapMgr> {
 public:
  /// Empties the map before. The world may still point to that one, so it stays until releaseReplaced().
  GMap* loadMap(const std::string& file);
  void releaseReplaced();  // the new map has been entered
};

}  // namespace GCORE
