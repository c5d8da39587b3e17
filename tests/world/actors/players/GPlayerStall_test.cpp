/*
 * Puts up a player's stall from a plain description and checks the figure, both names, the blocked
 * cell and the clicks on it. The fixture enters one stall with the id 7, and tests change the
 * description and enter it again to replace the stall.
 */
#include "PlayerStage.h"
#include "world/actors/players/GStallMgr.h"
#include "world/map/GBattleNodeMgr.h"

using namespace GCORE;
using namespace testing;

namespace {

struct AStallKeeper : PlayerStage {
  AStallKeeper() : PlayerStage(Mouse) { stalls.stallEnter(figure), frame(); }
  bool blocks(GCell cell) const { return GBattleNodeMgr::getInstance()->getNodeBlocked(cell.x, cell.y); }

  GStallMgr& stalls = *GStallMgr::getInstance();
  StallFigure figure{.id = 7,
                     .ownerName = "Lan",
                     .stallName = "Herbs",
                     .cell = {25, 22},
                     .dir = 3,
                     .weaponId = 1010,
                     .sex = SexFemale};
};

TEST_F(AStallKeeper, StandsAtItsStallWithBothNamesWhereverTheViewGoes) {
  pass(20);
  hero.goTransferTo(23, 23, 0), frame();
  // The keeper is drawn in three layers: body, hair and the weapon it was described with.
  EXPECT_THAT(sheets("idle_3"), ElementsAre("nuoti_nv", "nv1", "staff_nv"));
  ASSERT_THAT(sheets("Skill/"), ElementsAre("stall4"));
  EXPECT_EQ(sprites("stall4")[0]->position(), placeOf(figure.cell));
  EXPECT_THAT(plateOf(*stalls.findPlayerStall(7)), ElementsAre("Traveller", "Lan"));
  EXPECT_THAT(linesOf(*scene().objLayer), Contains("Herbs"));
  EXPECT_TRUE(blocks(figure.cell));
  // Both options have to be off before the plate is empty.
  for (const auto option : {EventSMType::show_name_all, EventSMType::display_name}) set(option, false);
  EXPECT_THAT(plateOf(*stalls.findPlayerStall(7)), IsEmpty());
}

TEST_F(AStallKeeper, TakesTheClickThatWouldMoveTheHero) {
  press(figure.cell), pass(0.2f);
  EXPECT_EQ(hub.getHoverRole(), stalls.findPlayerStall(7));
  // The cell is away from the hero, so a click that went through to the ground would send a move.
  EXPECT_THAT(sent(), Not(Contains(GNET::ClientMsgId::Move)));
  stalls.stallExit(7);
  EXPECT_EQ(hub.getHoverRole(), nullptr);
}

TEST_F(AStallKeeper, MakesWayForAnotherOfItsIdAndLeavesNothingBehind) {
  // Keeps the old cell for the check below and sets the new one in the same statement.
  const GCell first = std::exchange(figure.cell, {27, 22});
  figure.dir = 6;
  stalls.stallEnter(figure), frame();
  EXPECT_EQ(log.count("stallEnter] logic Error for stallID (7) already exist"), 1);
  EXPECT_THAT(sheets("Skill/"), ElementsAre("stall6"));
  EXPECT_FALSE(blocks(first));

  stalls.onLeaveMap(), stalls.stallExit(7);
  // The log line proves that leaving the map has emptied the table, as the id is no longer known.
  EXPECT_EQ(log.count("stallExit] logic Error for stallID (7) not exist"), 1);
  EXPECT_THAT(shown("_6_"), IsEmpty());
  EXPECT_THAT(linesOf(*scene().objLayer), Not(Contains("Herbs")));
}

}  // namespace
