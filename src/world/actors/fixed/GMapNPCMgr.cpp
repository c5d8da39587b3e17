#include "world/actors/fixed/GMapNPCMgr.h"

#include "base/Pending.h"

namespace GCORE {

void GMapNPCMgr::npcEnter(unsigned short, const std::string&, const std::string&, const std::string&, short, short) {
  PENDING();
}
void GMapNPCMgr::npcExit(unsigned short) { PENDING(); }
auto GMapNPCMgr::findNPC(unsigned short) const -> GMapNPC* {
  PENDING();
  return {};
}
auto GMapNPCMgr::findNPC(const std::string&) const -> GMapNPC* {
  PENDING();
  return {};
}
void GMapNPCMgr::update(float) { PENDING(); }
void GMapNPCMgr::updateHostMove() { PENDING(); }
void GMapNPCMgr::onLeaveMap() { PENDING(); }

}  // namespace GCORE
