#include "world/map/GBattleNode.h"

#include "base/Pending.h"

namespace GCORE {

auto GBattleNode::playerCount(bool) const -> int {
  PENDING();
  return {};
}
auto GBattleNode::monsterCount(bool) const -> int {
  PENDING();
  return {};
}
auto GBattleNode::dangerMonsterCount() const -> int {
  PENDING();
  return {};
}
auto GBattleNode::findAliveMonster() const -> GMonster* {
  PENDING();
  return {};
}
auto GBattleNode::findAlivePlayer() const -> GPlayer* {
  PENDING();
  return {};
}
auto GBattleNode::getBlocked() const -> bool {
  PENDING();
  return {};
}
auto GBattleNode::getRealBlocked() const -> bool {
  PENDING();
  return {};
}

}  // namespace GCORE
