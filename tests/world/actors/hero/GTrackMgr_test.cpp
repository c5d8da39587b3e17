/*
 * Lets the hero walk, chase, dig and pick up by itself and checks the cells it stops on, the
 * messages it sends and what the callback hears. The fixture is itself that callback and writes
 * what it hears into one string. A test hands a target to the hero, the scene or the tracker, then
 * either walks until the tracker has no kind left or waits for the next attack message. The
 * straight ways start from the cell (20, 20).
 */
#include "world/actors/hero/HeroStage.h"

#include "world/actors/hero/TrackCallback.h"
#include "world/actors/monsters/GMonsterMgr.h"
#include "world/skills/GSkillMgr.h"

using namespace GCORE;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
namespace Client = GNET::ClientMsgId;

struct Tracking : HeroStage, TrackCallback {
  Tracking() { serverAgrees = true; }
  // The fixture was handed out as callback, so the track is ended here, while both bases are still
  // whole.
  ~Tracking() override { hero.tracker.onLeaveMap(); }

  void onTrackStep(const Path& remaining) override { heard += std::to_string(remaining.size()) + " "; }
  void onTrackEnd() override { heard += "end"; }

  /// The cells on which the hero stops until the track is over.
  std::vector<GCell> walk() {
    std::vector<GCell> stops;
    GCell last = hero.getPosition();
    const auto isOver = [&] {
      // The exchange stores the new cell and yields the old one. Stops are thus collected inside
      // the condition, and the cell of departure is not among them.
      if (std::exchange(last, hero.getPosition()) != hero.getPosition()) stops.push_back(last);
      return hero.tracker.getKind() == GTrackMgr::None;
    };
    EXPECT_TRUE(until(isOver, 30));
    return stops;
  }
  int nextBlow() {
    // Without this an attack sent earlier would end the wait at once.
    forgetSent();
    EXPECT_TRUE(until([&] { return std::ranges::count(sent(), Client::Attack) > 0; }));
    return lastSent(Client::Attack)->readChar16();
  }
  void learn(unsigned short skill) { GSkillMgr::getInstance()->addSkill(skill, 1, 0, 0); }

  std::string heard;
};

TEST_F(Tracking, RunsWhereTheWayIsStraight) {
  scene().trackTo({25, 20}, this);
  EXPECT_THAT(walk(), ElementsAre(GCell(22, 20), GCell(24, 20), GCell(25, 20)));
  // Five cells are two runs and a step: 3 cells remain at 22 and 1 at 24. Arriving at 25 adds
  // neither a 0 nor an end.
  EXPECT_EQ(heard, "3 1 ");

  hero.trackTo(GCell(27, 21));
  EXPECT_THAT(walk(), ElementsAre(testing::_, GCell(27, 21))) << "a bend takes two steps";
  hero.trackTo(GCell(27, 22));
  EXPECT_THAT(walk(), ElementsAre(GCell(27, 22)));
}

TEST_F(Tracking, EndsBeforeAWallThatWasTheTarget) {
  // With the wall at 21 there is no step to take, yet the end is still heard.
  for (const int wallX : {21, 22, 25}) {
    enterMap(MadeUpMap().walls({{wallX, 20}}));
    heard.clear();
    scene().trackTo({wallX, 20}, this);
    walk();
    EXPECT_EQ(hero.getPosition(), GCell(wallX - 1, 20));
    EXPECT_THAT(heard, testing::EndsWith("end"));
  }
}

TEST_F(Tracking, SearchesAgainWhenTheWayIsLost) {
  hero.trackTo(GCell(30, 20));
  // The monster enters when the track is already laid, right on its line.
  addMonster(5, {24, 20});
  ASSERT_TRUE(until([&] { return hero.getPosition().x > 24; })) << "somebody has stepped into it";

  serverAgrees = false;
  ASSERT_TRUE(until([&] { return hero.requestPending; }));
  // The refusal names a cell five rows off the line, so arriving at (30, 20) takes a new search
  // from there.
  requests.onMoveResp(false, 20, 25);
  forgetSent();
  serverAgrees = true;
  walk();
  EXPECT_EQ(hero.getPosition(), GCell(30, 20));
}

TEST_F(Tracking, StartsNothingWithoutAWay) {
  addMonster(5, {21, 20});
  // The hero's own cell, one that a monster occupies, and one at column 500.
  for (const GCell target : {start, GCell(21, 20), GCell(500, 20)}) {
    hero.trackTo(target);
    EXPECT_THAT(walk(), IsEmpty());
  }
  EXPECT_THAT(sent(), IsEmpty());
}

TEST_F(Tracking, LeadsToGoodsAlsoAfterABumpAndUnderTheFeet) {
  options.emitMessageState(EventSMType::auto_pick, 0);
  drop(7, 10, {23, 23});
  // The first round is thrown back to the start on its way. The second begins where the first
  // ended, on the goods.
  for (const bool isStopped : {true, false}) {
    forgetSent();
    hero.tracker.trackToGoods({23, 23});
    if (isStopped) pass(0.1f), requests.onMoveResp(false, start.x, start.y);
    walk();
    EXPECT_THAT(askedGoods(), ElementsAre(7));
    EXPECT_FALSE(hero.moveFlag);
  }
}

TEST_F(Tracking, DigsAtARock) {
  enterMap(MadeUpMap().walls({{20, 16}}));
  hero.trackMining({20, 16});
  EXPECT_EQ(nextBlow(), SKILL_MINING);
  EXPECT_EQ(hero.getPosition(), GCell(20, 17));
  // A mining track is not one towards a cell, so just the general call finds something to clear.
  EXPECT_FALSE(hero.trackCellClear());
  EXPECT_TRUE(hero.trackClear());
}

TEST_F(Tracking, ChasesAMonsterUntilItIsDead) {
  GMonster* boar = addMonster(5, {26, 20});
  hero.trackTo(boar);
  EXPECT_EQ(nextBlow(), SKILL_ATTACK);
  EXPECT_EQ(hero.getPosition(), GCell(25, 20));
  EXPECT_EQ(hub.getLockRole(), boar);

  pass(0.1f);
  GMonsterMgr::getInstance()->monsterMove(5, 26, 22, Down);
  nextBlow();
  EXPECT_EQ(hero.getPosition().Distance({26, 22}), 1);
  EXPECT_EQ(hero.getPosition().moved(hero.getDirection()), GCell(26, 22));

  // The pushes add up, as each starts from the cell where the last one left the boar.
  for (const int away : {1, 2, 3}) {
    pass(0.5f);
    const GCell cell = boar->getPosition();
    GMonsterMgr::getInstance()->monsterMove(5, cell.x + away, cell.y, Down);
    nextBlow();
    EXPECT_EQ(hero.getPosition().Distance({cell.x + away, cell.y}), 1) << "it was pushed";
  }

  boar->recvSkillHurt(SKILL_ATTACK, 100, 0, false, false);
  EXPECT_THAT(walk(), IsEmpty());
}

TEST_F(Tracking, ChoosesTheBlowThatReaches) {
  const struct {
    const char* what;
    GCell enemy;
    bool isPlayer, stepOption;
    uint32_t charge;
    int blow, distance;
  } cases[] = {
      {"no thrust at monsters unasked", {22, 20}, false, false, 0, SKILL_ATTACK, 1},
      {"players always get it", {22, 20}, true, false, 0, SKILL_ASSASSINATE, 2},
      {"in line", {22, 22}, false, true, 0, SKILL_ASSASSINATE, 2},
      {"a step aside", {22, 21}, false, true, 0, SKILL_ASSASSINATE, 2},
      {"half a run", {23, 20}, false, true, 0, SKILL_ASSASSINATE, 2},
      {"from afar", {27, 22}, true, true, 0, SKILL_ASSASSINATE, 2},
      {"charged", {24, 20}, false, true, BUF_KAITIAN, SKILL_KAITIAN, 4},
      {"charged, but not learned", {24, 20}, false, false, BUF_SUN_SWORD, SKILL_ATTACK, 1},
  };
  learn(SKILL_ASSASSINATE);
  learn(SKILL_KAITIAN);
  for (const auto& each : cases) {
    SCOPED_TRACE(each.what);
    // The cases share the id 5 and count their distances from the hero's first cell, so each needs
    // a fresh map.
    enterMap({});
    options.emitMessageState(EventSMType::skill_step_bayonet, each.stepOption);
    if (each.charge) hero.addBuffer(each.charge);
    each.isPlayer ? hero.trackTo(addPlayer(5, each.enemy)) : hero.trackTo(addMonster(5, each.enemy));
    EXPECT_EQ(nextBlow(), each.blow);
    EXPECT_EQ(hero.getPosition().Distance(each.enemy), each.distance);
    frame();  // the answer
  }
}
