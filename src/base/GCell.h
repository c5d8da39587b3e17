// A cell of the map, and the eight ways to look from it.
#pragma once

#include <algorithm>
#include <cstdlib>

namespace GCORE {

/// 0 up, then clockwise to 7 up-left; 8 none.
using GDirection = int;

struct GCell {
  int x = 0, y = 0;  // column from the left edge, row from the top edge

  static const GCell CellNull;  // no cell

  bool operator==(const GCell&) const = default;
  /// In steps of somebody who may also walk diagonally.
  int Distance(const GCell& other) const { return std::max(std::abs(other.x - x), std::abs(other.y - y)); }
};

inline constexpr GCell GCell::CellNull{-1, -1};

}  // namespace GCORE
