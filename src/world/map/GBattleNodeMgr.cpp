#include "world/map/GBattleNodeMgr.h"

#include "base/Pending.h"

namespace GCORE {

void GBattleNodeMgr::onEnterMap(GMap*) { PENDING(); }
void GBattleNodeMgr::onLeaveMap() { PENDING(); }
auto GBattleNodeMgr::getWidth() const -> int {
  PENDING();
  return {};
}
auto GBattleNodeMgr::getHeight() const -> int {
  PENDING();
  return {};
}
void GBattleNodeMgr::onEnterPlayer(GPlayer*, int, int) { PENDING(); }
void GBattleNodeMgr::onLeavePlayer(GPlayer*, int, int) { PENDING(); }
void GBattleNodeMgr::onMovePlayer(GPlayer*, int, int, int, int) { PENDING(); }
void GBattleNodeMgr::onEnterMonster(GMonster*, int, int) { PENDING(); }
void GBattleNodeMgr::onLeaveMonster(GMonster*, int, int) { PENDING(); }
void GBattleNodeMgr::onMoveMonster(GMonster*, int, int, int, int) { PENDING(); }
void GBattleNodeMgr::onEnterStall(GPlayerStall*, int, int) { PENDING(); }
void GBattleNodeMgr::onLeaveStall(GPlayerStall*, int, int) { PENDING(); }
void GBattleNodeMgr::onEnterMapGoods(GMapGoods*, int, int) { PENDING(); }
void GBattleNodeMgr::onLeaveMapGoods(GMapGoods*, int, int) { PENDING(); }
void GBattleNodeMgr::onEnterMapTrap(GMapTrap*, int, int) { PENDING(); }
void GBattleNodeMgr::onLeaveMapTrap(GMapTrap*, int, int) { PENDING(); }
void GBattleNodeMgr::onEnterMapNPC(GMapNPC*, int, int) { PENDING(); }
void GBattleNodeMgr::onLeaveMapNPC(GMapNPC*, int, int) { PENDING(); }
void GBattleNodeMgr::onEnterMapDoor(GMapDoor*, int, int) { PENDING(); }
void GBattleNodeMgr::onLeaveMapDoor(GMapDoor*, int, int) { PENDING(); }
auto GBattleNodeMgr::getBattleNode(int, int) const -> GBattleNode* {
  PENDING();
  return {};
}
auto GBattleNodeMgr::getBattleNodeExist(int, int) const -> bool {
  PENDING();
  return {};
}
auto GBattleNodeMgr::getNodeBlocked(int, int) const -> bool {
  PENDING();
  return {};
}
auto GBattleNodeMgr::getNodeRealBlocked(int, int) const -> bool {
  PENDING();
  return {};
}
auto GBattleNodeMgr::getNodeCanOpen(int, int) const -> unsigned short {
  PENDING();
  return {};
}
auto GBattleNodeMgr::getMapGoodsCount(int, int) const -> int {
  PENDING();
  return {};
}
auto GBattleNodeMgr::getMonsterCount(int, int, bool) const -> int {
  PENDING();
  return {};
}
auto GBattleNodeMgr::getPlayerCount(int, int, bool) const -> int {
  PENDING();
  return {};
}
auto GBattleNodeMgr::findNearlyMonster(GCell) const -> GMonster* {
  PENDING();
  return {};
}
auto GBattleNodeMgr::findNearlyPlayer(GCell) const -> GPlayer* {
  PENDING();
  return {};
}
auto GBattleNodeMgr::findNextTargetMonster(unsigned short, GCell, GCell) const -> GMonster* {
  PENDING();
  return {};
}
auto GBattleNodeMgr::findNextTargetPlayer(unsigned short, GCell, GCell) const -> GPlayer* {
  PENDING();
  return {};
}
auto GBattleNodeMgr::findTargetMonster(unsigned short) const -> GMonster* {
  PENDING();
  return {};
}
auto GBattleNodeMgr::findTargetPlayer(unsigned short) const -> GPlayer* {
  PENDING();
  return {};
}
void GBattleNodeMgr::updateMapGoods(float) { PENDING(); }

}  // namespace GCORE
