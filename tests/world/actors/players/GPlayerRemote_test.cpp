/*
 * Drives another player through what a server may tell about it, and checks its path, states,
 * pictures and what the mouse or a touch finds. Orders given during a step queue up behind it, so
 * tests often give several in a row and then sample the figure until it rests. The grid, the
 * targets and the table of players are expected to change at once, while the figure catches up.
 * The last tests turn to that table: its ids, its log lines and how long those who left are still
 * drawn. The player at hand has the id 7 and the name Wen and stands at column 22.
 */
#include "PlayerStage.h"
#include "scene/ClassicListener.h"
#include "world/actors/TargetMgr.h"
#include "world/map/GBattleNodeMgr.h"

using namespace GCORE;
using namespace testing;
namespace Client = GNET::ClientMsgId;

namespace {

struct AnotherPlayer : PlayerStage {
  using PlayerStage::PlayerStage;

  /// The columns on which it stands from now until it rests.
  std::vector<int> columnsUntilRest() {
    // The column it stands on now comes first, so a list of one entry means that it did not change
    // column. Cells passed within a single frame do not show up.
    std::vector<int> columns{other.getPosition().x};
    EXPECT_TRUE(until([&] {
      if (other.getPosition().x != columns.back()) columns.push_back(other.getPosition().x);
      return rests();
    }));
    return columns;
  }
  GRole* target() const { return GASSIST::TargetMgr::getInstance()->getTouchRole(); }
};

TEST_F(AnotherPlayer, WalksEveryStepOfABacklogAndCatchesUp) {
  for (short x = 23; x <= 26; ++x) players.onMoveBroadcast(7, x, 20, 2);
  // The grid already counts it on the last cell, though the figure has not finished its first
  // step.
  EXPECT_EQ(GBattleNodeMgr::getInstance()->getPlayerCount(26, 20, true), 1);
  EXPECT_TRUE(other.inTransit);

  std::vector<float> paces;  // in step times
  for (int x = 23; x <= 26; ++x) {
    // The condition is asked once before a frame has passed, and that first call brings the count
    // to 0.
    int frames = -1;
    ASSERT_TRUE(until([&] { return ++frames, other.getPosition().x == x; }));
    paces.push_back(float(frames) * frameTime * 1000 / float(other.getMoveSpeed()));
  }
  // Two more steps wait behind the second one, which therefore takes half the time. With one or
  // none waiting the pace is normal again. The tolerance is there because whole frames are
  // counted.
  EXPECT_THAT(paces, Pointwise(FloatNear(0.1f), {1.f, 0.5f, 1.f, 1.f}));
  EXPECT_TRUE(rests());
  EXPECT_FALSE(other.inTransit);
}

TEST_F(AnotherPlayer, KeepsItsPlaceOnTheMapWhenTheViewMovesInTheMiddleOfAStep) {
  other.goCell({23, 20}, 2), pass(0.3f);
  const engine::Vec2 offset = other.getVecPos() - placeOf(home);
  // Guards the test itself: without an offset the figure would not be in the middle of its step.
  ASSERT_GT(offset.x, 0);
  hero.goTransferTo(18, 22, 0);
  EXPECT_EQ(other.getVecPos(), placeOf(home) + offset);
  // The plate keeps its 33 above the figure when the view shifts.
  EXPECT_EQ(other.figure()->plate().position(), (other.getVecPos() + engine::Vec2{0, 33}));
}

TEST_F(AnotherPlayer, FinishesItsStepBeforeItStrikesAndDoesNotFlinchMeanwhile) {
  other.goCell({23, 20}, 2);
  // This flinch falls into the step and is dropped, so no Stiff turns up among the states.
  other.goStiff(5000);
  other.goAttack(4, SKILL_ATTACK, 1);
  std::vector<GStateType> states{GStateType::Walk};
  ASSERT_TRUE(until([&] {
    if (stateOf(other) != states.back()) states.push_back(*stateOf(other));
    return rests();
  }));
  EXPECT_THAT(states, ElementsAre(GStateType::Walk, GStateType::Attack, GStateType::IdleWait, GStateType::Idle));
}

TEST_F(AnotherPlayer, StaysWhereAQueuedTransferPutsIt) {
  other.goCell({23, 20}, 2);
  other.goTransfer({30, 20});
  other.goTurn(0), other.goTurn(1), other.goTurn(6);
  // The step ends and the transfer follows within the same frame, so column 23 is not seen.
  EXPECT_THAT(columnsUntilRest(), ElementsAre(22, 30));
  EXPECT_EQ(other.getDirection(), 6);
}

TEST_F(AnotherPlayer, WorksOffALongRowOfTransfersAtOnce) {
  other.goCell({23, 20}, 2);
  for (int i = 0; i < 20'000; ++i) other.goTransfer({24 + i % 2, 20});
  // The last i is 19,999, which is odd and leads to 25. The cells before it are passed within one
  // frame.
  EXPECT_THAT(columnsUntilRest(), ElementsAre(22, 25));
}

TEST_F(AnotherPlayer, BlocksItsCellAgainAfterAMoveThatLeadsNowhere) {
  other.goCell(home, 2);
  EXPECT_FALSE(other.inTransit);
  // The same for a push, which is what the fourth argument makes of it.
  other.goCell(home, 2, false);
  EXPECT_FALSE(other.inTransit);
}

TEST_F(AnotherPlayer, IsPushedBackwardsTwoCellsAtATimeAndStaggers) {
  other.goCell({27, 20}, 6, false);
  other.goTurn(0);
  ASSERT_TRUE(until([&] { return stateOf(other) == GStateType::Collision; }));
  // It is pushed five columns, from 22 to 27. Two strides of two have brought it to 26, and one
  // column is left.
  EXPECT_EQ(other.getPosition(), (GCell{26, 20}));
  ASSERT_TRUE(until([&] { return stateOf(other) == GStateType::Stiff; }));
  EXPECT_THAT(columnsUntilRest(), ElementsAre(27));
  // The turn to 0 was asked for during the push and does not outlast it.
  EXPECT_EQ(other.getDirection(), 6);
}

TEST_F(AnotherPlayer, PushesForwardWithAnEffectAlsoToACellOffItsLine) {
  other.goCell({26, 24}, 2, true), frame();
  EXPECT_THAT(sheets("Skill/"), ElementsAre("yeman2"));
  // A forward push shows no cell in between, unlike a charge.
  EXPECT_THAT(columnsUntilRest(), ElementsAre(22, 26));
  EXPECT_EQ(other.getPosition(), (GCell{26, 24}));
}

TEST_F(AnotherPlayer, EndsEveryChargeOnTheCellThatTheServerNamed) {
  const struct {
    int returnTo, toward, backlog;
    std::vector<int> columns;
  } cases[] = {
      {23, 27, 0, {22, 24, 26, 23}},
      {23, 24, 0, {22, 23}},
      {23, 23, 8, {22, 23}},  // the hurried step ends before the impact is due
      {22, 22, 0, {22}},
      {21, 10, 0, {22, 21}},  // it looks the other way
  };
  for (const auto& c : cases) {
    // Brings it back from wherever the round before has ended.
    other.goTransfer(home);
    other.goStiff(100), other.goTurn(2);
    other.goCellReturn({c.returnTo, 20}, {c.toward, 20}, 2);
    // Turns waiting behind the charge are what hurries it.
    for (int i = 0; i < c.backlog; ++i) other.goTurn(2);
    EXPECT_EQ(columnsUntilRest(), c.columns) << "toward " << c.toward;
    EXPECT_FALSE(other.inTransit);
  }
}

TEST_F(AnotherPlayer, FallsWhenItsStepIsOverAndLiesBelowTheLiving) {
  frame(), tap(home);
  ASSERT_EQ(target(), &other);
  other.goCell({21, 20}, 6);
  other.recvSkillHurt(SKILL_ATTACK, 100, 0, false, false);
  // The dead are no target from the moment of the blow, even while the figure still walks.
  EXPECT_EQ(target(), nullptr);
  EXPECT_EQ(stateOf(other), GStateType::Walk);
  pass(2);
  // Pictures are listed from the lowest up, so the body lies beneath the hero.
  EXPECT_THAT(shown("Role/"), ElementsAre(EndsWith("dead_6_05"), HasSubstr("idle_4")));
  tap({21, 20});
  EXPECT_EQ(target(), nullptr);
}

TEST_F(AnotherPlayer, CanBeFoundDead) {
  // The last argument, 2, lets it enter dead. It shows the same picture with which a fall ends,
  // and no plate.
  players.playerEnter(8, "Lan", 25, 20, 6, PlayActive, 2);
  players.findPlayer(8)->updateArmor(), frame();
  EXPECT_THAT(shown("dead_"), ElementsAre(EndsWith("dead_6_05")));
  EXPECT_THAT(plateOf(*players.findPlayer(8)), IsEmpty());
}

TEST_F(AnotherPlayer, IsTargetedByATouchAlsoAfterItHadNoPicture) {
  other.updateSpriteFrame_Body(nullptr);
  pass(0.5f);
  tap(home);
  EXPECT_EQ(target(), &other);
}

TEST_F(AnotherPlayer, KeepsAStallUntilItIsToldToStop) {
  // The long wait shows that a stall does not run out by itself.
  other.goStall("Herbs", 3, 22, 20), pass(20);
  EXPECT_THAT(sheets("Skill/"), ElementsAre("stall4"));
  EXPECT_THAT(linesOf(*scene().objLayer), Contains("Herbs"));

  other.goStallStop();
  EXPECT_THAT(sheets("Skill/"), IsEmpty());
  EXPECT_THAT(linesOf(*scene().objLayer), Not(Contains("Herbs")));
}

struct AnotherPlayerUnderTheMouse : AnotherPlayer, GGAME::ClassicListener {
  // The fixture registers itself as the listener, so a whisper ends up in its own string.
  AnotherPlayerUnderTheMouse() : AnotherPlayer(Mouse) { setInstance(this), frame(); }
  void privateChat(Text name) override { whisperedTo = name; }
  std::string whisperedTo;
};

TEST_F(AnotherPlayerUnderTheMouse, IsHoveredUnlessAMonsterStandsThere) {
  hover(home);
  EXPECT_EQ(hub.getHoverRole(), &other);
  const GRole* monster = addMonster(9, home);
  // The mouse leaves the cell and returns, so that the choice is made anew with both standing
  // there.
  pass(1), hover(start), hover(home);
  EXPECT_EQ(hub.getHoverRole(), monster);
}

TEST_F(AnotherPlayerUnderTheMouse, ShowsItsEquipmentAndIsWhisperedToByARightClickWithKeys) {
  keyDown(engine::key::LeftCtrl), keyDown(engine::key::LeftAlt);
  // One right click with both keys held has to do both things.
  press(home, 1);
  EXPECT_EQ(lastSent(GNET::ExtRequestId::LookEquip)->readChar16(), 7);
  EXPECT_EQ(whisperedTo, "Wen");
}

TEST_F(AnotherPlayerUnderTheMouse, IsPursuedByALeftClickOnlyWhenTheOptionSaysSo) {
  // It has to stand away from the hero, or a pursuit would need no move message.
  other.goTransfer({26, 20});
  press({26, 20}), release(), pass(0.2f);
  EXPECT_THAT(sent(), Not(Contains(Client::Move)));
  set(EventSMType::exempt_shift, true);
  press({26, 20}), release(), pass(0.2f);
  EXPECT_THAT(sent(), Contains(Client::Move));
}

TEST_F(AnotherPlayerUnderTheMouse, LetsGoOfTheMouseWhenItLeaves) {
  press(home);
  ASSERT_NE(hub.mouseCaptured, nullptr);
  players.playerExit(7);
  // The hub holds plain pointers to roles, so one that leaves must be taken out of them.
  EXPECT_EQ(hub.mouseCaptured, nullptr);
  EXPECT_EQ(hub.getHoverRole(), nullptr);
}

// The table of them

using ThePlayers = PlayerStage;

TEST_F(ThePlayers, ReplaceOneWhoseIdEntersAgain) {
  addPlayer(7, {25, 20}, "Lan"), frame();
  EXPECT_EQ(log.count("playerEnter] logic Error for playerID (7) already exist"), 1);
  EXPECT_EQ(players.findPlayer(7)->getName(), "Lan");
  EXPECT_EQ(GBattleNodeMgr::getInstance()->getPlayerCount(home.x, home.y, true), 0);
  // One body is the hero's, the other the newcomer's.
  EXPECT_THAT(shown("Role/"), SizeIs(2));
}

TEST_F(ThePlayers, LogWhatTheyCannotDo) {
  addPlayer(9, {25, 20});
  players.playerChangeId(7, 9), players.playerChangeId(3, 4), players.onMoveBroadcast(3, 1, 1, 0),
      players.playerExit(3);
  for (const char* line : {"playerIdNew (9) already exist", "playerIdOld (3) not exist",
                           "onMoveBroadcast] logic Error for playerID (3) not exist", "playerExit] logic Error"})
    EXPECT_EQ(log.count(line), 1) << line;
  EXPECT_EQ(players.findPlayer(7), &other);
}

TEST_F(ThePlayers, AreFoundUnderTheirNewIdsAndOfNamesakesTheLowest) {
  const GPlayer* namesake = addPlayer(9, {25, 20}, "Wen");
  EXPECT_EQ(players.findPlayer("Wen"), &other);
  // The largest number that fits into 16 bits. The other Wen, with the id 9, is now the lowest.
  players.playerChangeId(7, 65535);
  EXPECT_EQ(players.findPlayer(7), nullptr);
  EXPECT_EQ(players.findPlayer(65535), &other);
  EXPECT_EQ(players.findPlayer("Wen"), namesake);
}

TEST_F(ThePlayers, DrawOneWhoHasLeftUntilItsEffectsHavePlayed) {
  other.goStiff(100);
  other.goStall("Herbs", 3, 22, 20);  // would play for ever
  // This effect comes to an end, and until then the body stays drawn although the table has
  // forgotten it.
  other.onLevelChange(21);
  players.playerExit(7), frame();
  EXPECT_EQ(players.findPlayer(7), nullptr);
  EXPECT_THAT(shown("Role/"), SizeIs(2));

  // Selected after it has left, so the selection must also be dropped when the figure finally
  // goes.
  hub.setSelectedRole(&other);
  pass(1);
  EXPECT_THAT(shown("Role/"), SizeIs(1));
  EXPECT_EQ(hub.getSelectedRole(), nullptr);
}

TEST_F(ThePlayers, AllGoAtOnceWithTheMap) {
  players.playerExit(7);
  const int nodes = scene().objLayer->childCount();
  addPlayer(8, {25, 20})->say("Farewell");
  addPlayer(9, {26, 20})->onLevelChange(21);
  players.playerExit(9);
  // One still speaks and one has left with its effect running. Neither may keep a node, and
  // nothing waits for the effect.
  players.onLeaveMap();
  EXPECT_EQ(scene().objLayer->childCount(), nodes);
}

}  // namespace
