// Who and what is on one cell.
#pragma once

#include <vector>

namespace GCORE {

class GMapDoor;
class GMapGoods;
class GMapNPC;
class GMapTrap;
class GMonster;
class GPlayer;
class GPlayerStall;
class GRole;

class GBattleNode {
 public:
  int playerCount(bool all) const;   // or only the living
  int monsterCount(bool all) const;  // or only the living that can be seen
  int dangerMonsterCount() const;
  GMonster* findAliveMonster() const;
  GPlayer* findAlivePlayer() const;  // not the local one
  bool getBlocked() const;
  bool getRealBlocked() const;
  unsigned short getCanOpen() const;  // the id of a closed door, or 0
  bool isEmpty() const;
  static bool isFoe(const GMonster& monster);  // no pet, nor one that is only there to be looked at

  // In the order of their coming
  std::vector<GPlayer*> players;
  std::vector<GMonster*> monsters;
  std::vector<GMapGoods*> goods;
  std::vector<GMapTrap*> traps;
  std::vector<GMapNPC*> npcs;
  std::vector<GMapDoor*> doors;
  std::vector<GPlayerStall*> stalls;
};

}  // namespace GCORE
