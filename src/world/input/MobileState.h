// What sticks, taps and the skill pad ask of the player in this frame.
#pragma once

#include "base/GCell.h"
#include "world/skills/SkillId.h"

namespace GASSIST {

class MobileState {
 public:
  void setAtkType(int type) { atkType = type == 0 ? 2 : 1; }
  bool priorAtkPlayer() const { return atkType == 2; }

  int state = -1;
  GCORE::GDirection direction = GCORE::noDirection;
  int skillId = SKILL_NONE;
  int atkType = 1;
  bool padRequest = false;  // the skill was asked for on the pad
};

}  // namespace GASSIST
