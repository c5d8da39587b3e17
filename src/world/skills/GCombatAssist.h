// Plays for the player while the player doesn't.
#pragma once

#include "base/Singleton.h"

namespace GASSIST {

class GCombatAssist : public Singleton<GCombatAssist> {
 public:
  void update(float dt);  // in frames without input
  void updateGoods(float dt);
  void onLeaveMap();

  bool runNearestGoodByCell();
  void checkAutoGoods(int container, int cell, unsigned short configId);  // they were used: refill the cell if need be

  unsigned short assistSkill = 0;  // cast again and again at the target; 0: none
};

}  // namespace GASSIST
