#include "world/actors/GEntity.h"

#include "base/Pending.h"
#include "world/map/GMapTool.h"

namespace GCORE {

void GEntity::setPosition(int x, int y) {
  position_ = {x, y};
  vecPos_ = GASSIST::GMapTool::cellPos2worldPos(position_);
}
auto GEntity::inCanCrossArea() const -> bool {
  PENDING();
  return {};
}

}  // namespace GCORE
