// One thing that the server says a monster did.
#pragma once

#include "base/GCell.h"

namespace GCORE {

struct GMonsterBehavior {
  enum Type {
    Step,
    Pushed,
    Transfer,
    Cast,
    CastToward,
    CastAt,
    Turn,
    Stiff,
    Appear,
    Fade,
    Dead,
    DeadEnd,
    Reborn,
    Fossil,
    Switch,
    Skeleton
  };

  Type behaviorType = Step;
  GCell targetCell;
  GDirection faceDirection = 0;
  unsigned short stiffDuration = 0;
  unsigned short skillId = 0;  // of a transfer: the one whose effect shows the arrival
};

}  // namespace GCORE
