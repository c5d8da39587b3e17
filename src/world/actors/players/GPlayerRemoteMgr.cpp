#include "world/actors/players/GPlayerRemoteMgr.h"

#include "base/Pending.h"

namespace GCORE {

void GPlayerRemoteMgr::playerEnter(unsigned short, const std::string&, short, short, GDirection, PlayMode,
                                   unsigned char) {
  PENDING();
}
void GPlayerRemoteMgr::playerExit(unsigned short) { PENDING(); }
void GPlayerRemoteMgr::playerChangeId(unsigned short, unsigned short) { PENDING(); }
void GPlayerRemoteMgr::onMoveBroadcast(unsigned short, short, short, GDirection) { PENDING(); }
void GPlayerRemoteMgr::onTransferBroadcast(unsigned short, short, short) { PENDING(); }
void GPlayerRemoteMgr::onHPorMPchange(unsigned short, int, int) { PENDING(); }
void GPlayerRemoteMgr::onExperienceChange(unsigned short, unsigned) { PENDING(); }
void GPlayerRemoteMgr::onLevelChange(unsigned short, int) { PENDING(); }
auto GPlayerRemoteMgr::findPlayer(unsigned short) const -> GPlayerRemote* {
  PENDING();
  return {};
}
auto GPlayerRemoteMgr::findPlayer(const std::string&) const -> GPlayerRemote* {
  PENDING();
  return {};
}
void GPlayerRemoteMgr::setLayer(engine::Node*) { PENDING(); }
void GPlayerRemoteMgr::update(float) { PENDING(); }
void GPlayerRemoteMgr::update_by_host(float) { PENDING(); }
void GPlayerRemoteMgr::updateRoleAnimation(float) { PENDING(); }
void GPlayerRemoteMgr::updateHostMove() { PENDING(); }
void GPlayerRemoteMgr::onLeaveMap() { PENDING(); }
void GPlayerRemoteMgr::updateAll() { PENDING(); }
void GPlayerRemoteMgr::updateAllNameDisplay() { PENDING(); }
void GPlayerRemoteMgr::updateAllLBufferDisplay() { PENDING(); }
void GPlayerRemoteMgr::updateAllModalDisplay() { PENDING(); }
void GPlayerRemoteMgr::update_display_name(bool) { PENDING(); }

}  // namespace GCORE
