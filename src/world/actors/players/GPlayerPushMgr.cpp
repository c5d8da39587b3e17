#include "world/actors/players/GPlayerPushMgr.h"

#include "base/Pending.h"

namespace GCORE {

GPlayerPushMgr::GPlayerPushMgr(GPlayer*) { PENDING(); }
void GPlayerPushMgr::pushTo(GCell, GCell, bool) { PENDING(); }
auto GPlayerPushMgr::onMoveEnd(GCell) -> bool {
  PENDING();
  return {};
}
auto GPlayerPushMgr::isActive() const -> bool {
  PENDING();
  return {};
}
void GPlayerPushMgr::clear() { PENDING(); }

}  // namespace GCORE
