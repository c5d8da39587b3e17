#include "world/actors/fixed/GMapGoodsMgr.h"

#include "base/Pending.h"

namespace GCORE {

void GMapGoodsMgr::goodsEnter(unsigned short, unsigned short, unsigned short, unsigned short, short, short) {
  PENDING();
}
void GMapGoodsMgr::goodsExit(unsigned short) { PENDING(); }
void GMapGoodsMgr::setAutoShowLabel() { PENDING(); }
void GMapGoodsMgr::updateHostMove() { PENDING(); }
void GMapGoodsMgr::onLeaveMap() { PENDING(); }

}  // namespace GCORE
