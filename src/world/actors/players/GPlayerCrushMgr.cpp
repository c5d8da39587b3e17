#include "world/actors/players/GPlayerCrushMgr.h"

#include "base/Pending.h"

namespace GCORE {

GPlayerCrushMgr::GPlayerCrushMgr(GPlayer*) { PENDING(); }
void GPlayerCrushMgr::crushToReturn(GCell, GCell) { PENDING(); }
auto GPlayerCrushMgr::onMoveEnd(GCell) -> bool {
  PENDING();
  return {};
}
void GPlayerCrushMgr::update(float) { PENDING(); }
void GPlayerCrushMgr::clear() { PENDING(); }

}  // namespace GCORE
