// Scale, rotation and shift in one.
#pragma once

#include "engine/base/types.h"

namespace engine {

/// Turns points of one space into points of another: scale, rotation, shift.
struct Affine {
  float a = 1, b = 0, c = 0, d = 1, x = 0, y = 0;
  Vec2 apply(Vec2 p) const { return {a * p.x + c * p.y + x, b * p.x + d * p.y + y}; }
  Affine after(const Affine& first) const;  // `first`, then this
  Affine inverse() const;                   // all zeros when there is none
  Rect bounds(Rect own) const;              // of the transformed rectangle
};

}  // namespace engine
