// The map that is being played.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "base/Singleton.h"
#include "world/map/GMap.h"

namespace GCORE {

class GMapMgr : public Singleton<GMapMgr> {
 public:
  /// Empties the map before. The world may still point to that one, so it stays until releaseReplaced().
  GMap* loadMap(const std::string& file);
  void releaseReplaced() { replaced_.clear(); }  // the new map has been entered
  GMap* getMap() const { return map_.get(); }    // null before the first

 private:
  std::unique_ptr<GMap> map_;
  std::vector<std::unique_ptr<GMap>> replaced_;
};

}  // namespace GCORE
