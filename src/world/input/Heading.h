// The way that a pull of a stick or the mouse points to.
#pragma once

#include <cmath>

#include "base/GCell.h"
#include "engine/base/types.h"

namespace GASSIST {

/// A direction, and the two beside it for when it is blocked.
struct Heading {
  GCORE::GDirection direction = GCORE::noDirection, vice1 = GCORE::noDirection, vice2 = GCORE::noDirection;

  bool operator==(const Heading&) const = default;
};

/// How many times as wide as high a pull is. One of no length is as wide as high.
inline double flatness(engine::Vec2 pull) {
  const auto length = [](float part) { return part == 0 ? 0.001 : std::abs(double(part)); };
  return length(pull.x) / length(pull.y);
}

/// A pull is diagonal from a flatness of `upright` to one of `level`.
inline GCORE::GDirection directionOf(engine::Vec2 pull, double upright, double level) {
  const bool up = pull.y >= 0, right = pull.x >= 0;
  if (flatness(pull) < upright) return up ? 0 : 4;
  if (flatness(pull) > level) return right ? 2 : 6;
  return right ? (up ? 1 : 3) : (up ? 7 : 5);
}

}  // namespace GASSIST
