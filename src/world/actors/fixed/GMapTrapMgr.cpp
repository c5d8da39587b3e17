#include "world/actors/fixed/GMapTrapMgr.h"

#include "base/Pending.h"

namespace GCORE {

void GMapTrapMgr::trapEnter(unsigned short, unsigned short, short, short, short) { PENDING(); }
void GMapTrapMgr::trapExit(unsigned short) { PENDING(); }
void GMapTrapMgr::update(float) { PENDING(); }
void GMapTrapMgr::updateHostMove() { PENDING(); }
void GMapTrapMgr::onLeaveMap() { PENDING(); }

}  // namespace GCORE
