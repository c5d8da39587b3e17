#include "world/actors/players/GStallMgr.h"

#include "base/Pending.h"

namespace GCORE {

void GStallMgr::stallEnter(const StallFigure&) { PENDING(); }
void GStallMgr::stallExit(unsigned short) { PENDING(); }
auto GStallMgr::findPlayerStall(unsigned short) const -> GPlayerStall* {
  PENDING();
  return {};
}
void GStallMgr::setLayer(engine::Node*) { PENDING(); }
void GStallMgr::update(float) { PENDING(); }
void GStallMgr::updateHostMove() { PENDING(); }
void GStallMgr::updateAllModalDisplay() { PENDING(); }
void GStallMgr::onLeaveMap() { PENDING(); }

}  // namespace GCORE
