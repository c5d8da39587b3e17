/*
 * Puts a new map in place and keeps the emptied one alive until its release.
 */
#include "world/map/GMapMgr.h"

namespace GCORE {

GMap* GMapMgr::loadMap(const std::string& file) {
  if (map_) {
    map_->reset();
    replaced_.push_back(std::move(map_));
  }
  map_ = std::make_unique<GMap>();
  map_->name = file;
  map_->loadMap(file);
  return map_.get();
}

}  // namespace GCORE
