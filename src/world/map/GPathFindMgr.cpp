#include "world/map/GPathFindMgr.h"

#include "base/Pending.h"

namespace GCORE {

void GPathFindMgr::onEnterMap(GMap*) { PENDING(); }
void GPathFindMgr::onLeaveMap() { PENDING(); }
auto GPathFindMgr::findPath(GCell, GCell) -> bool {
  PENDING();
  return {};
}
auto GPathFindMgr::continuePath() -> bool {
  PENDING();
  return {};
}
auto GPathFindMgr::isSearching() const -> bool {
  PENDING();
  return {};
}
void GPathFindMgr::clearPath() { PENDING(); }
auto GPathFindMgr::getPathSize() const -> int {
  PENDING();
  return {};
}
void GPathFindMgr::copyPath(Path&) const { PENDING(); }
void GPathFindMgr::copyPathWithoutHead(Path&) const { PENDING(); }
void GPathFindMgr::copyPathWithoutHeadAndTail(Path&) const { PENDING(); }

}  // namespace GCORE
