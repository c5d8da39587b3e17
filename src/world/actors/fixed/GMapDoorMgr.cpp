#include "world/actors/fixed/GMapDoorMgr.h"

#include "base/Pending.h"

namespace GCORE {

void GMapDoorMgr::doorEnter(unsigned short, short, short, bool) { PENDING(); }
void GMapDoorMgr::doorExit(unsigned short) { PENDING(); }
auto GMapDoorMgr::findDoor(unsigned short) const -> GMapDoor* {
  PENDING();
  return {};
}
void GMapDoorMgr::onLeaveMap() { PENDING(); }

}  // namespace GCORE
