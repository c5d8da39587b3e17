/*
 * Places an entity on a cell together with the matching world point, and tells whether it stands
 * where crossing is allowed.
 */
#include "world/actors/GEntity.h"

#include "data/AreaConfigMgr.h"
#include "world/GGameMgr.h"
#include "world/map/GMap.h"
#include "world/map/GMapTool.h"

namespace GCORE {

void GEntity::setPosition(int x, int y) {
  position_ = {x, y};
  vecPos_ = GASSIST::GMapTool::cellPos2worldPos(position_);
}

// Without a map the answer is false.
bool GEntity::inCanCrossArea() const {
  return GGAME::GGameMgr::getInstance()->safeAreaCross == 1 && map_ &&
         GSET::GSafeAreaConfigMgr::getInstance()->inArea(map_->name, position_);
}

}  // namespace GCORE
