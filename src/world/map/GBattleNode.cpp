/*
 * Answers questions about one cell from the lists of what is on it: who lives, who is a foe,
 * whether the cell can be walked on. The predicates at the top settle what counts as living or as
 * an obstacle, and the methods apply them to the lists without changing anything. A search hands
 * back the first match, which is whoever came first.
 */
#include "world/map/GBattleNode.h"

#include <algorithm>

#include "world/actors/fixed/GMapDoor.h"
#include "world/actors/fixed/GMapTrap.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/actors/monsters/GMonster.h"

namespace GCORE {
namespace {

using std::ranges::any_of, std::ranges::count_if;

bool isAlive(const GMonster* monster) { return !monster->dead && monster->isVisible(); }
bool isHost(const GPlayer* player) { return player == GPlayerHost::getInstance(); }

bool standsInTheWay(const GMonster* monster) {
  return isAlive(monster) && monster->getStateVisible() && !monster->inTransit;
}
bool standsInTheWay(const GPlayer* player) {
  return !player->dead && player->playMode != PlayWaiting && !player->inTransit;
}

// Goods are not asked about, so they don't block. One closed door is enough to block, however many
// others stand open.
bool hasFixedObstacle(const GBattleNode& node) {
  return !node.npcs.empty() || !node.stalls.empty() || any_of(node.traps, &GMapTrap::blocks) ||
         !std::ranges::all_of(node.doors, &GMapDoor::isOpen);
}

template <class Role>
Role* firstThat(const std::vector<Role*>& roles, auto isSo) {
  const auto found = std::ranges::find_if(roles, isSo);
  return found == roles.end() ? nullptr : *found;
}

}  // namespace

int GBattleNode::playerCount(bool all) const {
  return int(count_if(players, [all](const GPlayer* player) { return all || !player->dead; }));
}

int GBattleNode::monsterCount(bool all) const {
  return int(count_if(monsters, [all](const GMonster* monster) { return all || isAlive(monster); }));
}

int GBattleNode::dangerMonsterCount() const {
  return int(count_if(monsters, [](const GMonster* monster) { return isAlive(monster) && isFoe(*monster); }));
}

bool GBattleNode::isFoe(const GMonster& monster) { return !monster.isIgnore() && !monster.isNPC() && !monster.isPet(); }

GMonster* GBattleNode::findAliveMonster() const { return firstThat(monsters, isAlive); }

GPlayer* GBattleNode::findAlivePlayer() const {
  return firstThat(players, [](const GPlayer* player) { return !player->dead && !isHost(player); });
}

// A role for which inCanCrossArea() holds doesn't block here, though getRealBlocked counts it.
bool GBattleNode::getBlocked() const {
  const auto blocks = [](const auto* role) { return standsInTheWay(role) && !role->inCanCrossArea(); };
  return any_of(monsters, blocks) || any_of(players, blocks) || hasFixedObstacle(*this);
}

// The host is the one exception here, so he isn't in his own way.
bool GBattleNode::getRealBlocked() const {
  return any_of(monsters, [](const GMonster* monster) { return standsInTheWay(monster); }) ||
         any_of(players, [](const GPlayer* player) { return standsInTheWay(player) && !isHost(player); }) ||
         hasFixedObstacle(*this);
}

unsigned short GBattleNode::getCanOpen() const {
  return doors.empty() || doors.front()->isOpen() ? 0 : doors.front()->getID();
}

// GBattleNodeMgr takes a node off the grid once this is true. A list left out here would go to
// another cell with its contents still in it.
bool GBattleNode::isEmpty() const {
  return players.empty() && monsters.empty() && goods.empty() && traps.empty() && npcs.empty() && doors.empty() &&
         stalls.empty();
}

}  // namespace GCORE
