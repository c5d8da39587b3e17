/*
 * Searches for ways over small drawn maps and compares the cells found, down to the choice between
 * ways of equal length. The fixture holds the clock at 0 and hands a loaded map to the battle
 * nodes and then to the finder. A true from findPath means only that the search is over, so the
 * tests read the cells or the path size to learn whether a way exists. After a false, continuePath
 * has to be called until it returns true.
 */
#include "world/map/GPathFindMgr.h"

#include <gtest/gtest.h>

#include "engine/base/clock.h"
#include "support/game/MadeUpFiles.h"
#include "world/actors/fixed/GMapDoorMgr.h"
#include "world/map/GBattleNodeMgr.h"
#include "world/map/GMap.h"

namespace GCORE {
namespace {

using Plan = std::vector<std::string>;  // '#' is a wall, 'o' the path from 'S' to 'T'

struct PathFinding : testing::Test {
  PathFinding() { engine::Clock::hold(0); }

  void enter(const MadeUpMap& ground) {
    ASSERT_TRUE(map.read(ground.file()));
    GBattleNodeMgr::getInstance()->onEnterMap(&map);
    finder.onEnterMap(&map);
  }
  Path path(void (GPathFindMgr::*copy)(Path&) const = &GPathFindMgr::copyPath) const {
    Path cells;
    (finder.*copy)(cells);
    return cells;
  }

  GMap map;
  GPathFindMgr finder;
};

TEST_F(PathFinding, TakesTheseVeryWays) {
  const Plan plans[] = {
      {"S.........",  //
       ".o........",  //
       "..o.......",  //
       "...ooooooT"},
      {"...o...",  //
       "..o#o..",  //
       "So.#.oT",  //
       "...#...",  //
       "......."},
      {"#.....#...o.............",  //
       "T.#...#..o#oooo..#..##..",  //
       ".o#.#.#.o..#...o.###....",  //
       "#.oo#.#o#..#....o#......",  //
       "...#oo#o#........oo.##..",  //
       ".##...o............o#...",  //
       "..#.....###.......#.o.##",  //
       "....#..#.##.#.#......o#.",  //
       ".#.#.#.##......#....#.oS"},
  };
  for (const Plan& plan : plans) {
    MadeUpMap ground{.width = int(plan[0].size()), .height = int(plan.size())};
    Plan drawn = plan;
    GCell start, target;
    for (int y = 0; y < ground.height; ++y) {
      for (int x = 0; x < ground.width; ++x) {
        // Each 'o' is wiped here and has to be put back by the search, while 'S' and 'T' stay
        // because the copied path lacks both ends.
        char& sign = drawn[size_t(y)][size_t(x)];
        if (sign == '#') ground.walls({{x, y}});
        if (sign == 'S') start = {x, y};
        if (sign == 'T') target = {x, y};
        if (sign == 'o') sign = '.';
      }
    }
    enter(ground);
    finder.findPath(target, start);  // leaves no trace
    ASSERT_TRUE(finder.findPath(start, target));
    for (GCell cell : path(&GPathFindMgr::copyPathWithoutHeadAndTail)) drawn[size_t(cell.y)][size_t(cell.x)] = 'o';
    EXPECT_EQ(drawn, plan);
  }
}

TEST_F(PathFinding, EndsOnAnOccupiedCellButNeverCrossesOne) {
  enter({.width = 20, .height = 1});
  // In a single row nobody gets round the occupied cell 2, so a search for cell 3 ends with true
  // and no path.
  GMapDoorMgr::getInstance()->doorEnter(1, 2, 0, false);
  EXPECT_TRUE(finder.findPath({0, 0}, {2, 0}));
  EXPECT_EQ(path(), (Path{{0, 0}, {1, 0}, {2, 0}}));
  EXPECT_EQ(path(&GPathFindMgr::copyPathWithoutHead), (Path{{1, 0}, {2, 0}}));
  EXPECT_TRUE(finder.findPath({0, 0}, {3, 0}));
  EXPECT_EQ(path(), Path{});
}

TEST_F(PathFinding, DoesNotSearchOutsideTheMapOrForTheStartItself) {
  enter({.width = 10, .height = 10});
  for (auto [start, target] : {std::pair<GCell, GCell>{{9, 9}, {10, 9}}, {{-1, 0}, {0, 0}}, {{0, 0}, {0, -1}}}) {
    // Leaves a path of one cell, so that the size 0 below shows that a refused search also drops
    // the former result.
    EXPECT_TRUE(finder.findPath({1, 1}, {1, 1}));
    EXPECT_EQ(finder.getPathSize(), 1);
    EXPECT_TRUE(finder.findPath(start, target));
    EXPECT_EQ(finder.getPathSize(), 0);
  }
  finder.onLeaveMap();
  EXPECT_TRUE(finder.findPath({1, 1}, {2, 2}));
  EXPECT_EQ(finder.getPathSize(), 0);
}

TEST_F(PathFinding, ALongSearchGoesOnInSlicesEvenWhileTheClockStandsStill) {
  // One corridor that winds through the whole map: its costs outgrow 32 bits, too.
  MadeUpMap ground{.width = 701, .height = 700};
  // Walls stand in the odd columns and leave a gap at the bottom (x 1, 5, ...) or at the top (x 3,
  // 7, ...) in turn. The way to column 700 thus runs through 350 whole columns before it.
  for (int x = 1; x < ground.width; x += 2)
    for (int y = 0; y < ground.height - 1; ++y) ground.walls({{x, x % 4 == 1 ? y : y + 1}});
  enter(ground);

  ASSERT_FALSE(finder.findPath({0, 0}, {700, 350}));
  EXPECT_TRUE(finder.isSearching());
  // The limit of 100 makes a search that never ends fail instead of hang. As the clock stands
  // still, elapsed time can't be what ends a slice.
  int slices = 1;
  while (!finder.continuePath()) ASSERT_LT(++slices, 100);
  EXPECT_GT(slices, 1);
  EXPECT_GT(finder.getPathSize(), 350 * 699);
}

}  // namespace
}  // namespace GCORE
