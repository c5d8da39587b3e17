// A cell of the map, and the eight ways to look from it.
#pragma once

#include <algorithm>
#include <cmath>
#include <cstdlib>

namespace GCORE {

/// 0 up, then clockwise to 7 up-left; 8 none.
using GDirection = int;
inline constexpr GDirection directionCount = 8, noDirection = 8;

constexpr bool isDirection(GDirection dir) { return dir >= 0 && dir < directionCount; }
constexpr GDirection getReverseDir(GDirection dir) { return dir >= 4 ? dir - 4 : dir + 4; }
constexpr GDirection moveClockwise(GDirection dir, int steps) { return dir + steps - (dir + steps > 7 ? 8 : 0); }
constexpr GDirection moveAnticlockwise(GDirection dir, int steps) { return dir - steps + (dir < steps ? 8 : 0); }
GDirection randDir();  // 0 or 1

/// The functions that the enumerations call take (x, y); those that can break answer true to stop.
struct GCell {
  int x = 0, y = 0;  // column from the left edge, row from the top edge

  static const GCell CellNull;  // no cell

  bool operator==(const GCell&) const = default;

  /// In steps of somebody who may also walk diagonally.
  int Distance(const GCell& other) const { return std::max(DistanceX(other), DistanceY(other)); }
  int DistanceX(const GCell& other) const { return std::abs(other.x - x); }
  int DistanceY(const GCell& other) const { return std::abs(other.y - y); }
  float DistanceAbsolute(const GCell& other) const { return float(std::hypot(other.x - x, other.y - y)); }
  /// How far the other cell is off the eight lines through this one.
  int Balance(const GCell& other) const {
    const int dx = DistanceX(other), dy = DistanceY(other);
    return std::min({std::abs(dy - dx), dx, dy});
  }
  /// The way from the other cell toward this one: whoever stands on A and faces B looks B.DirectionTo(A).
  GDirection DirectionTo(GCell other) const {
    constexpr GDirection ways[3][3] = {{3, 2, 1}, {4, 7, 0}, {5, 6, 7}};
    return ways[1 + (other.x > x) - (other.x < x)][1 + (other.y > y) - (other.y < y)];
  }
  GCell& move(GDirection dir, int steps) {
    constexpr int stepX[] = {0, 1, 1, 1, 0, -1, -1, -1}, stepY[] = {-1, -1, 0, 1, 1, 1, 0, -1};
    if (isDirection(dir)) *this = {x + stepX[dir] * steps, y + stepY[dir] * steps};
    return *this;
  }
  GCell moved(GDirection dir, int steps = 1) const { return GCell(*this).move(dir, steps); }

  int toInt() const { return int(unsigned(x) * packing + unsigned(y)); }
  void fromInt(int packed) { *this = {packed / packing, packed % packing}; }

  /// The neighbours, clockwise from the upper left one.
  void enumAround(auto&& visit) const {
    for (GDirection dir : {7, 0, 1, 2, 3, 4, 5, 6}) visit(moved(dir).x, moved(dir).y);
  }
  /// The whole square, column by column.
  void enumSight(int radius, auto&& visit) const {
    for (int column = x - radius; column <= x + radius; ++column)
      for (int row = y - radius; row <= y + radius; ++row) visit(column, row);
  }
  /// One ring, against the clock from above its lower right corner.
  bool enumDistanceBreak(int ring, auto&& found) const {
    GCell cell{x + ring, y + ring};
    for (GDirection dir : {0, 6, 4, 2})
      for (int step = 0; step < 2 * ring; ++step)
        if (cell.move(dir, 1); found(cell.x, cell.y)) return true;
    return false;
  }
  void enumDistance(int ring, auto&& visit) const {
    enumDistanceBreak(ring, [&](int column, int row) { return visit(column, row), false; });
  }
  /// The rings from the nearest outward.
  bool enumARoundBreak(int radius, auto&& found) const {
    for (int ring = 1; ring <= radius; ++ring)
      if (enumDistanceBreak(ring, found)) return true;
    return false;
  }
  void enumARound(int radius, auto&& visit) const {
    for (int ring = 1; ring <= radius; ++ring) enumDistance(ring, visit);
  }
  /// The cells from which a thrust over two cells reaches this one.
  bool enumAssassinatePosition(auto&& found) const {
    for (GDirection dir : {0, 4, 6, 2, 7, 5, 1, 3})
      if (found(moved(dir, 2).x, moved(dir, 2).y)) return true;
    return false;
  }

  /// The centre of a view moves from here to `to`. It reaches `halfWidth` columns to each side, `rows` upward and
  /// `rows + extraRows` downward. Tells the cells that enter and leave it, then those that stay.
  void enumMoveExternBottomHold(GCell to, int halfWidth, int rows, int extraRows, auto&& onEnter, auto&& onLeave,
                                auto&& onHold, bool leaveFirst) const {
    if (to == *this) return;
    const auto sweep = [&](GCell view, GCell other, bool shared, auto&& visit) {
      for (int column = view.x - halfWidth; column <= view.x + halfWidth; ++column) {
        const bool sharedColumn = std::abs(column - other.x) <= halfWidth;
        for (int row = view.y - rows; row <= view.y + rows + extraRows; ++row) {
          const bool sharedRow = row >= other.y - rows && row <= other.y + rows + extraRows;
          if ((sharedColumn && sharedRow) == shared) visit(column, row);
        }
      }
    };
    if (leaveFirst) sweep(*this, to, false, onLeave);
    sweep(to, *this, false, onEnter);
    if (!leaveFirst) sweep(*this, to, false, onLeave);
    sweep(to, *this, true, onHold);
  }
  void enumMoveExternBottom(GCell to, int halfWidth, int rows, int extraRows, auto&& onEnter, auto&& onLeave,
                            bool leaveFirst) const {
    enumMoveExternBottomHold(
        to, halfWidth, rows, extraRows, onEnter, onLeave, [](int, int) {}, leaveFirst);
  }

 private:
  static constexpr int packing = 200000;
};

inline constexpr GCell GCell::CellNull{-1, -1};

}  // namespace GCORE
