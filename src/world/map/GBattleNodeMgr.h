// Who stands on which cell.
#pragma once

#include <deque>

#include "base/GCell.h"
#include "base/Singleton.h"
#include "world/map/GBattleNode.h"

namespace GCORE {

class GMap;

/// The local player is never entered. Cells outside the map are empty.
class GBattleNodeMgr : public Singleton<GBattleNodeMgr> {
 public:
  void onEnterMap(GMap* map);
  void onLeaveMap();
  int getWidth() const { return width_; }
  int getHeight() const { return height_; }

  void onEnterPlayer(GPlayer* player, int x, int y);
  void onLeavePlayer(GPlayer* player, int x, int y);
  void onMovePlayer(GPlayer* player, int fromX, int fromY, int toX, int toY);
  void onEnterMonster(GMonster* monster, int x, int y);
  void onLeaveMonster(GMonster* monster, int x, int y);
  void onMoveMonster(GMonster* monster, int fromX, int fromY, int toX, int toY);
  void onEnterStall(GPlayerStall* stall, int x, int y);
  void onLeaveStall(GPlayerStall* stall, int x, int y);
  void onEnterMapGoods(GMapGoods* goods, int x, int y);
  void onLeaveMapGoods(GMapGoods* goods, int x, int y);
  void onEnterMapTrap(GMapTrap* trap, int x, int y);
  void onLeaveMapTrap(GMapTrap* trap, int x, int y);
  void onEnterMapNPC(GMapNPC* npc, int x, int y);
  void onLeaveMapNPC(GMapNPC* npc, int x, int y);
  void onEnterMapDoor(GMapDoor* door, int x, int y);
  void onLeaveMapDoor(GMapDoor* door, int x, int y);

  GBattleNode* getBattleNode(int x, int y) const;  // null where nothing is
  bool getBattleNodeExist(int x, int y) const;     // is it inside the map?
  bool getNodeBlocked(int x, int y) const;
  bool getNodeRealBlocked(int x, int y) const;        // also by those in a safe area
  unsigned short getNodeCanOpen(int x, int y) const;  // the id of a closed door, or 0
  int getMapGoodsCount(int x, int y) const;
  int getMonsterCount(int x, int y, bool all) const;
  int getPlayerCount(int x, int y, bool all) const;

  void enumMapGoods(int x, int y, auto&& visit) const { each(x, y, &GBattleNode::goods, visit); }
  void enumMonster(int x, int y, auto&& visit) const { each(x, y, &GBattleNode::monsters, visit); }
  void enumPlayer(int x, int y, auto&& visit) const { each(x, y, &GBattleNode::players, visit); }
  void enumNPC(int x, int y, auto&& visit) const { each(x, y, &GBattleNode::npcs, visit); }

  // Whom to fight; null for nobody
  GMonster* findNearlyMonster(GCell centre) const;
  GPlayer* findNearlyPlayer(GCell centre) const;
  GMonster* findNextTargetMonster(unsigned short id, GCell previous, GCell centre) const;
  GPlayer* findNextTargetPlayer(unsigned short id, GCell previous, GCell centre) const;
  GMonster* findTargetMonster(unsigned short id) const;
  GPlayer* findTargetPlayer(unsigned short id) const;

  void updateMapGoods(float dt);

 private:
  void each(int x, int y, auto list, auto& visit) const {
    if (const GBattleNode* node = getBattleNode(x, y))
      for (auto* role : node->*list) visit(role);
  }
  size_t indexOf(int x, int y) const { return size_t(x) * size_t(height_) + size_t(y); }
  GBattleNode* getORcreateBattleNode(int x, int y);  // null outside the map
  void enter(auto list, auto* role, int x, int y);
  void leave(auto list, auto* role, int x, int y);

  int width_ = 0, height_ = 0;
  std::vector<GBattleNode*> cells_;  // column by column
  // A cell that is left hands its node on to the next one entered, so walking allocates nothing.
  std::deque<GBattleNode> nodes_;
  std::vector<GBattleNode*> spare_;
};

}  // namespace GCORE
