// The monsters on the map.
#pragma once

#include "base/Singleton.h"
#include "world/actors/ActorTable.h"
#include "world/actors/monsters/GMonster.h"

namespace GCORE {

// Owns the monsters by id through its table, and offers orders for a single one, lookups, and
// sweeps over them all. Callers borrow the pointers it hands out: one ends with monsterExit for
// its id, with onLeaveMap, or when monsterEnter reuses the id.
class GMonsterMgr : public Singleton<GMonsterMgr> {
 public:
  void monsterEnter(unsigned short id, unsigned short configId, short x, short y, GDirection dir, uint32_t buffers,
                    unsigned char enterType, unsigned hp);
  void monsterExit(unsigned short id);
  // The direction is taken but not used; the monster gets only the cell.
  void monsterMove(unsigned short id, short x, short y, GDirection dir);
  void monsterMoveReverse(unsigned short id, short x, short y, GDirection dir);
  void monsterStiff(unsigned short id, unsigned short time);

  GMonster* findMonster(unsigned short id) const { return monsters_.find(id); }
  bool findMonster(const GMonster* monster) const;  // is it still there?
  const std::vector<GMonster*>& all() const { return monsters_.all(); }

  void update(float dt);
  void updateRoleAnimation(float dt);
  void updateHostMove();
  void updateSimpleDisplay();  // an option has changed, as for the next
  void setAutoShowHide();
  void onLeaveMap();

 private:
  ActorTable<GMonster> monsters_{"GMonsterMgr", "monsterID"};
};

}  // namespace GCORE
