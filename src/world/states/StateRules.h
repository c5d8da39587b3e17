// How each state is played.
#pragma once

#include "world/effects/FrameTables.h"
#include "world/states/GStateType.h"

namespace GCORE {

class GRole;

struct StateRule {
  enum class Play {
    Loop,
    Once,
    Fall,    // once, and the last frame is never skipped
    Action,  // once, then a stiff pose
    Step,    // to another cell
    Bump,    // part of the way there
    FirstFrame,
    LastFrame
  };
  /// What it draws besides body, hair and weapon
  enum Shows : unsigned {
    Whole = 1,  // the effects of weapon and armour, and the composite
    Follow = 2,
    Skill = 4,
    Damage = 8
  };

  GStateType type;
  Play play;
  CE::Clip clip;
  unsigned shows = 0;
  void (GRole::*onEnd)() = nullptr;  // steps and bumps report their cell instead
  const char* skillPrefix = "";

  bool rests() const;  // another action may begin at any time
  bool moves() const { return play == Play::Step || play == Play::Bump; }
};

const StateRule& ruleOf(GStateType type);

}  // namespace GCORE
