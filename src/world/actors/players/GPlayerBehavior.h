// One thing that the server says another player did.
#pragma once

#include <string>

#include "base/GCell.h"

namespace GCORE {

struct GPlayerBehavior {
  enum Type { Move, Push, Crush, Cast, CastToward, CastAt, Attack, Turn, Transfer, StallStart, StallStop, Death };

  Type behaviorType = Move;
  GCell targetCell{};
  GDirection faceDirection = noDirection;
  unsigned short skillId = 0, skillLevel = 0;
  bool facing = false;  // of a push: forward
  std::string stallName{};
  GCell chargeCell{};  // where a charge turns back to the target cell
};

}  // namespace GCORE
