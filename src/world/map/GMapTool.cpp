#include "world/map/GMapTool.h"

#include "base/Pending.h"

namespace GASSIST {

void GMapTool::setScreen(int, int, int, int, int, int) { PENDING(); }
void GMapTool::setCenterCell(GCORE::GCell) { PENDING(); }
auto GMapTool::cellPos2worldPos(GCORE::GCell) -> engine::Vec2 {
  PENDING();
  return {};
}
auto GMapTool::worldPos2cellPosWithoutScale(engine::Vec2) -> GCORE::GCell {
  PENDING();
  return {};
}
auto GMapTool::cellPos2worldPosWithScale(GCORE::GCell) -> engine::Vec2 {
  PENDING();
  return {};
}
auto GMapTool::worldPos2cellPos(engine::Vec2) -> GCORE::GCell {
  PENDING();
  return {};
}

}  // namespace GASSIST
