// What sticks, taps and the skill pad ask of the player in this frame.
#pragma once

#include "base/GCell.h"
#include "world/input/InputAction.h"
#include "world/skills/SkillId.h"

namespace GASSIST {

class MobileState {
 public:
  InputAction getState() const;  // that of a tap, or else of the stick that is shown
  void doWalk() const;
  void doRun() const;
  void doTurn();
  void release();  // the frame has seen to it

  void setAtkType(int type) { atkType = type == 0 ? 2 : 1; }
  bool priorAtkPlayer() const { return atkType == 2; }

  InputAction state = ActionNone;
  GCORE::GDirection direction = GCORE::noDirection;
  int skillId = SKILL_NONE;
  int atkType = 1;
  bool padRequest = false;  // the skill was asked for on the pad; the classic one never says so
};

}  // namespace GASSIST
