// Plays for the player while the player doesn't.
#pragma once

#include <map>

#include "base/Singleton.h"
#include "world/map/GPathFindMgr.h"

namespace GCORE {
class GMonster;
}

namespace GASSIST {

class GCombatAssist : public Singleton<GCombatAssist> {
 public:
  void update(float dt);  // in frames without input
  void updateGoods(float dt);
  void onLeaveMap();

  bool runNearestGoodByCell();                                            // false: there is nothing to pick up
  void checkAutoGoods(int container, int cell, unsigned short configId);  // they were used: refill the cell if need be

  unsigned short assistSkill = 0;  // cast again and again at the target; 0: none

 private:
  struct BeltCheck {
    unsigned short configId = 0;
    float elapsed = 0;  // seconds
  };

  void keepSkillsUp();
  void autoPractice();
  void autoFight();
  void autoFight_Warrior();
  void fightFromAfar(unsigned short skill);
  void approach(const GCORE::GMonster& monster);
  void autoCast();

  std::map<int, BeltCheck> beltChecks_;  // by cell
  GCORE::Path path_;                     // toward a monster that is out of range
  GCORE::GMonster* target_ = nullptr;    // may be gone: ask its manager first
};

}  // namespace GASSIST
