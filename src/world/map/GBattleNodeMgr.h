// Who stands on which cell.
#pragma once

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
  int getWidth() const;
  int getHeight() const;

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
};

}  // namespace GCORE
