/*
 * Checks distances, directions and the orders in which cells are visited. The visitors write each
 * cell down, so the expected texts fix the order as well as the set of cells.
 */
#include "base/GCell.h"

#include <gtest/gtest.h>

#include <string>

namespace GCORE {
namespace {

/// Writes down the cells that it is called for.
auto noting(std::string& notes, std::string mark = "") {
  // The comma makes false the answer, after the cell is noted; a visitor that answers true ends
  // enumARoundBreak.
  return
      [&notes, mark](int x, int y) { return notes += mark + std::to_string(x) + "," + std::to_string(y) + " ", false; };
}

TEST(GCell, MeasuresAndPacks) {
  EXPECT_EQ(GCell().Distance({3, -7}), 7);
  EXPECT_EQ(GCell().Balance({3, -7}), 3);
  // 6 columns and 7 rows away is 1 off the diagonal; 3 and 7 is 3 off the upright, which is nearer
  // than the diagonal at 4.
  EXPECT_EQ(GCell().Balance({6, -7}), 1);
  EXPECT_NEAR(GCell().DistanceAbsolute({3, -7}), 7.6158, 1e-4);
  // 3 * 200000 + 5.
  EXPECT_EQ((GCell{3, 5}.toInt()), 600005);
  GCell cell;
  cell.fromInt(600005);
  EXPECT_EQ(cell, (GCell{3, 5}));
}

TEST(GCell, LooksTheWayItWasMoved) {
  const GCell from{5, 5};
  EXPECT_EQ(from.moved(0), (GCell{5, 4}));
  EXPECT_EQ(from.moved(3, 2), (GCell{7, 7}));
  EXPECT_EQ(from.moved(noDirection), from);
  EXPECT_EQ(from.DirectionTo(from), 7);
  for (GDirection dir = 0; dir < directionCount; ++dir) {
    // The answer is the direction from the argument to the cell that is asked: a cell moved up
    // from the start answers 0, which is up.
    EXPECT_EQ(from.moved(dir, 3).DirectionTo(from), dir);
    EXPECT_EQ(from.DirectionTo(from.moved(dir)), getReverseDir(dir));
    EXPECT_EQ(moveClockwise(dir, 3), (dir + 3) % 8);
    EXPECT_EQ(moveAnticlockwise(dir, 3), (dir + 5) % 8);
  }
}

TEST(GCell, GoesAroundInItsOrders) {
  std::string around, ring, thrusts;
  GCell().enumAround(noting(around));
  GCell().enumDistance(1, noting(ring));
  GCell().enumAssassinatePosition(noting(thrusts));
  EXPECT_EQ(around, "-1,-1 0,-1 1,-1 1,0 1,1 0,1 -1,1 -1,0 ");
  EXPECT_EQ(ring, "1,0 1,-1 0,-1 -1,-1 -1,0 -1,1 0,1 1,1 ");
  EXPECT_EQ(thrusts, "0,-2 0,2 -2,0 2,0 -2,-2 -2,2 2,-2 2,2 ");

  int visited = 0;
  EXPECT_TRUE(GCell().enumARoundBreak(3, [&](int x, int y) { return ++visited, x == 2 && y == 0; }));
  EXPECT_EQ(visited, 8 + 2);
}

TEST(GCell, AMovingViewTellsWhatLeavesEntersAndStays) {
  const auto sweep = [](GCell to, bool leaveFirst) {
    std::string notes;
    // The view reaches 1 cell to each side, 0 up and 1 down: x -1 to 1 and y 0 to 1. One step
    // right makes x 0 to 2, so column -1 leaves, column 2 enters and four cells stay.
    GCell().enumMoveExternBottomHold(to, 1, 0, 1, noting(notes, "+"), noting(notes, "-:"), noting(notes, "="),
                                     leaveFirst);
    return notes;
  };
  EXPECT_EQ(sweep({1, 0}, true), "-:-1,0 -:-1,1 +2,0 +2,1 =0,0 =0,1 =1,0 =1,1 ");
  EXPECT_EQ(sweep({0, -1}, false), "+-1,-1 +0,-1 +1,-1 -:-1,1 -:0,1 -:1,1 =-1,0 =0,0 =1,0 ");
  EXPECT_EQ(sweep({9, 0}, false).find('='), std::string::npos);
  EXPECT_EQ(sweep({0, 0}, true), "");
}

}  // namespace
}  // namespace GCORE
