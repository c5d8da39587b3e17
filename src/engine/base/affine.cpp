/*
 * Joins, inverts and bounds affine maps; each method works out the four factors itself and leaves
 * the shift to apply().
 */
#include "engine/base/affine.h"

#include <algorithm>

namespace engine {

Affine Affine::after(const Affine& first) const {
  const Vec2 shift = apply({first.x, first.y});
  return {a * first.a + c * first.b,
          b * first.a + d * first.b,
          a * first.c + c * first.d,
          b * first.c + d * first.d,
          shift.x,
          shift.y};
}

Affine Affine::inverse() const {
  const float determinant = a * d - b * c;
  const float factor = 1 / determinant;
  // Even a determinant that isn't 0 can fail: for 1e-40 the reciprocal overflows a float.
  if (determinant == 0 || !std::isfinite(factor)) return {0, 0, 0, 0, 0, 0};
  Affine result{d * factor, -b * factor, -c * factor, a * factor, 0, 0};
  const Vec2 shift = result.apply({x, y});
  result.x = -shift.x;
  result.y = -shift.y;
  return result;
}

Rect Affine::bounds(Rect own) const {
  const Vec2 corner = apply({own.x, own.y});
  const Vec2 across{a * own.width, b * own.width}, up{c * own.height, d * own.height};
  // An edge that points left moves the corner: across.x = -3 and up.x = 2 give corner.x - 3 and a
  // width of 5.
  const float left = corner.x + std::min(across.x, 0.f) + std::min(up.x, 0.f);
  const float bottom = corner.y + std::min(across.y, 0.f) + std::min(up.y, 0.f);
  return {left, bottom, std::abs(across.x) + std::abs(up.x), std::abs(across.y) + std::abs(up.y)};
}

}  // namespace engine
