// A cell of the map.
#pragma once

namespace GCORE {

struct GCell {
  int x = 0, y = 0;  // column from the left edge, row from the top edge

  static const GCell CellNull;  // no cell

  bool operator==(const GCell&) const = default;
};

inline constexpr GCell GCell::CellNull{-1, -1};

}  // namespace GCORE
