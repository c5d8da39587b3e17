/*
 * Keeps a grid of pointers to nodes, one slot for each cell of the map, and null where nothing is.
 * Whatever comes to a cell goes through enter, which finds or makes the node, and whatever goes
 * away through leave, which takes an emptied node off the grid for reuse. Target searches either
 * walk the grid in rings around a centre or look through all nodes for an id. A map must have been
 * entered first: until then the grid has no cells and every lookup finds nothing.
 */
#include "world/map/GBattleNodeMgr.h"

#include <algorithm>

#include "model/ModelManager.h"
#include "model/guild/GuildModel.h"
#include "model/team/TeamModel.h"
#include "world/actors/fixed/GMapGoodsMgr.h"
#include "world/actors/monsters/GMonster.h"
#include "world/actors/players/GPlayer.h"
#include "world/map/GMap.h"

namespace GCORE {
namespace {

constexpr int farthestTarget = 11;
constexpr size_t usualCrowd = 4;  // on one cell

// Judges the first living monster of the cell and no other.
GMonster* foeMonster(const GBattleNode& node) {
  GMonster* monster = node.findAliveMonster();
  return monster && GBattleNode::isFoe(*monster) ? monster : nullptr;
}

GPlayer* foePlayer(const GBattleNode& node) {
  GPlayer* player = node.findAlivePlayer();
  if (!player || player->playMode != PlayActive) return nullptr;
  const bool isMate = GMODEL::models()->getGuildModel()->isGuildMate(player->getGuildName()) ||
                      GMODEL::models()->getTeamModel()->isTeamMates(player->getName());
  return isMate ? nullptr : player;
}

/// The first whom `pick` finds, ring by ring from `firstRing` outward and column by column in each.
auto scanRings(const GBattleNodeMgr& grid, GCell centre, int firstRing, auto pick) -> decltype(pick(GBattleNode{})) {
  for (int ring = firstRing; ring <= farthestTarget; ++ring) {
    for (int dx = -ring; dx <= ring; ++dx) {
      // The outermost columns of a ring are walked cell by cell, those between only at their two
      // ends. Ring 2 gives 5 + 2 + 2 + 2 + 5 = 16 cells. Ring 0 takes the step of 1 as well,
      // because a step of 2 * 0 would never end the loop.
      const int rowStep = std::abs(dx) == ring ? 1 : 2 * ring;
      for (int dy = -ring; dy <= ring; dy += rowStep) {
        const GBattleNode* node = grid.getBattleNode(centre.x + dx, centre.y + dy);
        if (auto* found = node ? pick(*node) : nullptr) return found;
      }
    }
  }
  return nullptr;
}

/// Somebody else than `id`, farther away than `previous`; when there is nobody, the nearest again.
auto* nextTarget(const GBattleNodeMgr& grid, unsigned short id, GCell previous, GCell centre, auto pick) {
  const auto other = [&](const GBattleNode& node) {
    auto* found = pick(node);
    return found && found->getID() != id ? found : nullptr;
  };
  // The search begins one ring beyond the previous target: at a distance of 3 it starts with ring
  // 4. From a distance of 11 on there is no ring left, and null comes back at once.
  auto* farther = previous == GCell::CellNull ? nullptr : scanRings(grid, centre, centre.Distance(previous) + 1, other);
  // This second search uses `pick` and not `other`, so a lone target is found again instead of
  // being lost.
  return farther ? farther : scanRings(grid, centre, 0, pick);
}

template <class Role>
Role* findLiving(const std::deque<GBattleNode>& nodes, std::vector<Role*> GBattleNode::*list, unsigned short id) {
  // Spare nodes are passed over too, but their lists are empty. The order is that in which the
  // nodes were made, not that of the map.
  for (const GBattleNode& node : nodes)
    for (Role* role : node.*list)
      if (role->getID() == id && !role->dead) return role;
  return nullptr;
}

}  // namespace

void GBattleNodeMgr::onEnterMap(GMap* map) {
  // The old grid goes first, so a null map leaves an empty one behind.
  onLeaveMap();
  if (!map) return;
  width_ = map->getWidth(), height_ = map->getHeight();
  cells_.resize(size_t(width_) * size_t(height_));
}

void GBattleNodeMgr::onLeaveMap() {
  width_ = height_ = 0;
  // Assigning a new vector gives the memory back, which clear() would not. The grid and the spare
  // list both point into `nodes_`, so all three must be emptied together.
  cells_ = std::vector<GBattleNode*>();
  spare_.clear();
  nodes_.clear();
}

// ---- Coming and going

GBattleNode* GBattleNodeMgr::getORcreateBattleNode(int x, int y) {
  if (!getBattleNodeExist(x, y)) return nullptr;
  // A reference to the slot, so that setting `node` below also puts it on the grid.
  GBattleNode*& node = cells_[indexOf(x, y)];
  if (node) return node;
  if (spare_.empty()) {
    // A deque doesn't move its elements when it grows at the end, so the pointers on the grid stay
    // good. Only new nodes need room reserved, since a reused one keeps what its lists had.
    node = &nodes_.emplace_back();
    node->players.reserve(usualCrowd);
    node->monsters.reserve(usualCrowd);
  } else {
    node = spare_.back();
    spare_.pop_back();
  }
  return node;
}

void GBattleNodeMgr::enter(auto list, auto* role, int x, int y) {
  GBattleNode* node = getORcreateBattleNode(x, y);
  // Entering the same cell twice adds nothing, so one leave is enough to undo it.
  if (node && !std::ranges::count(node->*list, role)) (node->*list).push_back(role);
}

void GBattleNodeMgr::leave(auto list, auto* role, int x, int y) {
  GBattleNode* node = getBattleNode(x, y);
  if (!node) return;
  std::erase(node->*list, role);
  if (!node->isEmpty()) return;
  // The slot must be cleared as the node becomes spare, or two cells would soon share it. A
  // pointer to a node therefore shouldn't be kept across a leave: it may by then stand for another
  // cell.
  cells_[indexOf(x, y)] = nullptr;
  spare_.push_back(node);
}

void GBattleNodeMgr::onEnterPlayer(GPlayer* player, int x, int y) { enter(&GBattleNode::players, player, x, y); }
void GBattleNodeMgr::onLeavePlayer(GPlayer* player, int x, int y) { leave(&GBattleNode::players, player, x, y); }
void GBattleNodeMgr::onEnterMonster(GMonster* monster, int x, int y) { enter(&GBattleNode::monsters, monster, x, y); }
void GBattleNodeMgr::onLeaveMonster(GMonster* monster, int x, int y) { leave(&GBattleNode::monsters, monster, x, y); }
void GBattleNodeMgr::onEnterStall(GPlayerStall* stall, int x, int y) { enter(&GBattleNode::stalls, stall, x, y); }
void GBattleNodeMgr::onLeaveStall(GPlayerStall* stall, int x, int y) { leave(&GBattleNode::stalls, stall, x, y); }
void GBattleNodeMgr::onEnterMapGoods(GMapGoods* goods, int x, int y) { enter(&GBattleNode::goods, goods, x, y); }
void GBattleNodeMgr::onLeaveMapGoods(GMapGoods* goods, int x, int y) { leave(&GBattleNode::goods, goods, x, y); }
void GBattleNodeMgr::onEnterMapTrap(GMapTrap* trap, int x, int y) { enter(&GBattleNode::traps, trap, x, y); }
void GBattleNodeMgr::onLeaveMapTrap(GMapTrap* trap, int x, int y) { leave(&GBattleNode::traps, trap, x, y); }
void GBattleNodeMgr::onEnterMapNPC(GMapNPC* npc, int x, int y) { enter(&GBattleNode::npcs, npc, x, y); }
void GBattleNodeMgr::onLeaveMapNPC(GMapNPC* npc, int x, int y) { leave(&GBattleNode::npcs, npc, x, y); }
void GBattleNodeMgr::onEnterMapDoor(GMapDoor* door, int x, int y) { enter(&GBattleNode::doors, door, x, y); }
void GBattleNodeMgr::onLeaveMapDoor(GMapDoor* door, int x, int y) { leave(&GBattleNode::doors, door, x, y); }

void GBattleNodeMgr::onMovePlayer(GPlayer* player, int fromX, int fromY, int toX, int toY) {
  // Leaving comes first. If both cells are the same, entering first would change nothing, and
  // leaving would then take the player off the grid. It also frees a node that the new cell can
  // use at once.
  onLeavePlayer(player, fromX, fromY);
  onEnterPlayer(player, toX, toY);
}

void GBattleNodeMgr::onMoveMonster(GMonster* monster, int fromX, int fromY, int toX, int toY) {
  onLeaveMonster(monster, fromX, fromY);
  onEnterMonster(monster, toX, toY);
}

// ---- What is on a cell

GBattleNode* GBattleNodeMgr::getBattleNode(int x, int y) const {
  // The check has to come before the index. In a map 10 cells high, (2, 10) would give 2 * 10 + 10
  // = 30, which is the cell (3, 0).
  return getBattleNodeExist(x, y) ? cells_[indexOf(x, y)] : nullptr;
}

bool GBattleNodeMgr::getBattleNodeExist(int x, int y) const { return x >= 0 && x < width_ && y >= 0 && y < height_; }

bool GBattleNodeMgr::getNodeBlocked(int x, int y) const {
  // A cell without a node counts as free, even one outside the map, so walls and borders must be
  // asked of GMap.
  const GBattleNode* node = getBattleNode(x, y);
  return node && node->getBlocked();
}

bool GBattleNodeMgr::getNodeRealBlocked(int x, int y) const {
  const GBattleNode* node = getBattleNode(x, y);
  return node && node->getRealBlocked();
}

unsigned short GBattleNodeMgr::getNodeCanOpen(int x, int y) const {
  const GBattleNode* node = getBattleNode(x, y);
  return node ? node->getCanOpen() : 0;
}

int GBattleNodeMgr::getMapGoodsCount(int x, int y) const {
  const GBattleNode* node = getBattleNode(x, y);
  return node ? int(node->goods.size()) : 0;
}

int GBattleNodeMgr::getMonsterCount(int x, int y, bool all) const {
  const GBattleNode* node = getBattleNode(x, y);
  return node ? node->monsterCount(all) : 0;
}

int GBattleNodeMgr::getPlayerCount(int x, int y, bool all) const {
  const GBattleNode* node = getBattleNode(x, y);
  return node ? node->playerCount(all) : 0;
}

// ---- Targets

GMonster* GBattleNodeMgr::findNearlyMonster(GCell centre) const { return scanRings(*this, centre, 0, foeMonster); }
GPlayer* GBattleNodeMgr::findNearlyPlayer(GCell centre) const { return scanRings(*this, centre, 0, foePlayer); }

GMonster* GBattleNodeMgr::findNextTargetMonster(unsigned short id, GCell previous, GCell centre) const {
  return nextTarget(*this, id, previous, centre, foeMonster);
}

GPlayer* GBattleNodeMgr::findNextTargetPlayer(unsigned short id, GCell previous, GCell centre) const {
  return nextTarget(*this, id, previous, centre, foePlayer);
}

GMonster* GBattleNodeMgr::findTargetMonster(unsigned short id) const {
  return findLiving(nodes_, &GBattleNode::monsters, id);
}

GPlayer* GBattleNodeMgr::findTargetPlayer(unsigned short id) const {
  return findLiving(nodes_, &GBattleNode::players, id);
}

void GBattleNodeMgr::updateMapGoods(float dt) { GMapGoodsMgr::getInstance()->update(dt); }

}  // namespace GCORE
