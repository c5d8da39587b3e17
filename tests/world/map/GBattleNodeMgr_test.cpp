/*
 * Checks the grid that records who and what is on each map cell, and the answers drawn from it:
 * whether a cell is blocked, how many stand there and who is the next target. Most tests fill it
 * through the managers or the stage; one calls its enter, move and leave methods directly to
 * follow a node's life.
 */
#include "world/map/GBattleNodeMgr.h"

#include "support/game/WorldStage.h"
#include "world/actors/fixed/GMapDoorMgr.h"
#include "world/actors/fixed/GMapGoodsMgr.h"
#include "world/actors/fixed/GMapNPCMgr.h"
#include "world/actors/fixed/GMapTrapMgr.h"

namespace GCORE {
namespace {

struct Grid : WorldStage {
  GBattleNodeMgr& grid = *GBattleNodeMgr::getInstance();
};

TEST_F(Grid, IsBlockedByWhatStandsInTheWay) {
  // The id doubles as the column, so the loop below can tell the cases apart by x: 2 to 6 block, 7
  // to 14 do not.
  const auto player = [this](unsigned short id) { return addPlayer(id, {id, 5}); };
  const auto monster = [this](unsigned short id) { return addMonster(id, {id, 5}); };
  player(2), monster(3);
  GMapNPCMgr::getInstance()->npcEnter(1, "Smith", "", "", 4, 5);
  GMapTrapMgr::getInstance()->trapEnter(1, 104, 0, 5, 5);
  GMapDoorMgr::getInstance()->doorEnter(1, 6, 5, false);

  player(7)->dead = true;
  player(8)->playMode = PlayWaiting;
  player(9)->inTransit = true;
  monster(10)->dead = true;
  monster(11)->inTransit = true;
  // Differs from the blocking trap in its second argument, 103 instead of 104, as the open door
  // differs from the closed one in its flag.
  GMapTrapMgr::getInstance()->trapEnter(2, 103, 0, 12, 5);
  GMapDoorMgr::getInstance()->doorEnter(2, 13, 5, true);
  GMapGoodsMgr::getInstance()->goodsEnter(1, 0, 10, 1, 14, 5);

  for (int x = 2; x <= 14; ++x) {
    EXPECT_NE(grid.getBattleNode(x, 5), nullptr) << x;
    EXPECT_EQ(grid.getNodeBlocked(x, 5), x <= 6) << x;
    EXPECT_EQ(grid.getNodeRealBlocked(x, 5), x <= 6) << x;
  }
  // The flag decides whether the dead count: one player and one monster with it, nobody without.
  EXPECT_EQ(grid.getPlayerCount(7, 5, true) + grid.getMonsterCount(10, 5, true), 2);
  EXPECT_EQ(grid.getPlayerCount(7, 5, false) + grid.getMonsterCount(10, 5, false), 0);
  EXPECT_EQ(grid.findTargetPlayer(2)->getID(), 2);
  EXPECT_EQ(grid.findTargetMonster(10), nullptr);
}

TEST_F(Grid, LetsOneThroughOthersInASafeAreaIfTheServerSaysSo) {
  enterMap({.name = "Cloud Pass"});
  addPlayer(2, {32, 19});
  addPlayer(3, {2, 2});
  hub.safeAreaCross = 1;
  EXPECT_FALSE(grid.getNodeBlocked(32, 19));
  // The permission changes getNodeBlocked only, and only inside the safe area; {2, 2} lies outside
  // it and stays blocked.
  EXPECT_TRUE(grid.getNodeRealBlocked(32, 19));
  EXPECT_TRUE(grid.getNodeBlocked(2, 2));
  hub.safeAreaCross = 0;
  EXPECT_TRUE(grid.getNodeBlocked(32, 19));
}

TEST_F(Grid, ForgetsACellWithTheLastOnItAndIgnoresCellsOutside) {
  GMonster first(1, 221), second(2, 221);
  grid.onEnterMonster(&first, 3, 3);
  grid.onEnterMonster(&second, 3, 3);
  // Column 64 is off the map, so the monster leaves its old cell and enters none.
  grid.onMoveMonster(&first, 3, 3, 64, 3);
  EXPECT_EQ(grid.getMonsterCount(3, 3, true), 1);
  EXPECT_EQ(grid.findTargetMonster(1), nullptr);

  const GBattleNode* node = grid.getBattleNode(3, 3);
  grid.onMoveMonster(&second, 3, 3, 3, 4);
  EXPECT_EQ(grid.getBattleNode(3, 3), nullptr);
  EXPECT_EQ(grid.getBattleNode(3, 4), node) << "a step needs no new node";
  // Both monsters are locals, so the grid must not hold them when the test ends.
  grid.onLeaveMonster(&second, 3, 4);
}

TEST_F(Grid, TargetsAreTakenFromTheNearestOutwardAndThenAgain) {
  addMonster(1, {21, 20})->setOwner("Somebody");
  addMonster(2, {19, 19})->dead = true;
  addMonster(3, {22, 18});
  addMonster(4, {20, 22});  // as near, and further left
  addMonster(5, {20, 9});
  addMonster(6, {32, 20});  // too far

  // Id 0 with CellNull starts without a current target. The limit of three is needed because the
  // search starts over and would not end by itself.
  std::vector<int> ids;
  GMonster* target = grid.findNextTargetMonster(0, GCell::CellNull, start);
  for (; target && ids.size() < 3; target = grid.findNextTargetMonster(target->getID(), target->getPosition(), start))
    ids.push_back(target->getID());
  // Monster 4 wins the tie with 3, the next search goes further out to 5, and with nothing left in
  // range it returns to 4. The owned and the dead one are skipped.
  EXPECT_EQ(ids, (std::vector{4, 5, 4}));

  addPlayer(7, {20, 21})->playMode = PlayHidden;
  EXPECT_EQ(grid.findNearlyPlayer(start), nullptr);
  GPlayer *near = addPlayer(8, start), *far = addPlayer(9, {25, 25});
  EXPECT_EQ(grid.findNearlyPlayer(start), near);
  // Player 7 is nearer than 9 but hidden.
  EXPECT_EQ(grid.findNextTargetPlayer(8, start, start), far);
}

}  // namespace
}  // namespace GCORE
