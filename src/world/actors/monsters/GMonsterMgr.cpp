#include "world/actors/monsters/GMonsterMgr.h"

#include "base/Pending.h"

namespace GCORE {

void GMonsterMgr::monsterEnter(unsigned short, unsigned short, short, short, GDirection, uint32_t, unsigned char,
                               unsigned) {
  PENDING();
}
void GMonsterMgr::monsterExit(unsigned short) { PENDING(); }
void GMonsterMgr::monsterMove(unsigned short, short, short, GDirection) { PENDING(); }
void GMonsterMgr::monsterMoveReverse(unsigned short, short, short, GDirection) { PENDING(); }
void GMonsterMgr::monsterStiff(unsigned short, unsigned short) { PENDING(); }
auto GMonsterMgr::findMonster(unsigned short) const -> GMonster* {
  PENDING();
  return {};
}
auto GMonsterMgr::findMonster(const GMonster*) const -> bool {
  PENDING();
  return {};
}
void GMonsterMgr::update(float) { PENDING(); }
void GMonsterMgr::updateRoleAnimation(float) { PENDING(); }
void GMonsterMgr::updateHostMove() { PENDING(); }
void GMonsterMgr::updateSimpleDisplay() { PENDING(); }
void GMonsterMgr::setAutoShowHide() { PENDING(); }
void GMonsterMgr::onLeaveMap() { PENDING(); }

}  // namespace GCORE
