/*
 * Gives the player's hero orders and checks its cell, its state and the requests that leave for
 * the server. Tests move time on with pass, frame or until, and play the server by calling the
 * response handlers or by setting serverAgrees. A step needs both its time and its answer to end,
 * and until then the hero takes no other step. Server orders, death and map changes can break into
 * a step, and much of the code checks that nothing of it is left behind.
 */
#include "world/actors/hero/HeroStage.h"

#include "data/GGoodsConfigMgr.h"
#include "support/game/ChatLines.h"
#include "world/actors/fixed/GMapDoorMgr.h"
#include "world/actors/monsters/GMonsterMgr.h"
#include "world/map/GMapTool.h"

using namespace GCORE;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
namespace Client = GNET::ClientMsgId;
namespace Ext = GNET::ExtRequestId;

using HeroSteps = HeroStage;

TEST_F(HeroSteps, EndOnceTheirTimeIsOverAndTheirAnswerIsIn) {
  ASSERT_TRUE(hero.goRun(Right));
  // A run covers two cells, here from (20, 20) to (22, 20).
  EXPECT_EQ(askedCell(), GCell(22, 20));
  requests.onMoveResp(true, 22, 20);
  pass(0.3f);
  EXPECT_EQ(hero.getPosition(), start) << "answered, but still on its way";
  // The drawn position moves during the step, while the logical cell changes only at its end.
  EXPECT_GT(hero.getVecPos().x, GASSIST::GMapTool::cellPos2worldPos(start).x);
  pass(0.5f);
  EXPECT_EQ(hero.getPosition(), GCell(22, 20));

  ASSERT_TRUE(hero.goMove(Up));
  pass(2);
  EXPECT_EQ(hero.getPosition(), GCell(22, 20)) << "there, but without an answer";
  // The time of the step is over, but the missing answer still blocks the next one.
  EXPECT_FALSE(hero.goMove(Up));
  requests.onMoveResp(true, 22, 19);
  frame();
  EXPECT_EQ(hero.getPosition(), GCell(22, 19));
  EXPECT_TRUE(hero.canMove() && !hero.moveFlag && hero.stateMachine.getIdle());
}

TEST_F(HeroSteps, LeaveTheOthersFreeToMoveWhileTheAnswerIsAwaited) {
  GMonster* boar = addMonster(5, {24, 24});
  hero.goMove(Up);
  pass(1);
  GMonsterMgr::getInstance()->monsterMove(5, 25, 24, Right);
  EXPECT_TRUE(until([&] { return boar->getPosition() == GCell(25, 24); }));
  EXPECT_TRUE(hero.requestPending);
}

TEST_F(HeroSteps, AreTakenBackWhenTheServerRefuses) {
  // A refusal that names no cell puts the hero back where the step began; one that names a cell
  // puts it there. The second round relies on the first having ended at the start.
  for (const auto& [named, reached] : {std::pair(GCell::CellNull, start), {{18, 21}, {18, 21}}}) {
    ASSERT_TRUE(hero.goRun(Right));
    pass(0.2f);
    requests.onMoveResp(false, named.x, named.y);
    EXPECT_EQ(hero.getPosition(), reached);
    EXPECT_EQ(hero.getVecPos(), GASSIST::GMapTool::cellPos2worldPos(reached));
    // Input pauses for a moment after a refusal.
    EXPECT_FLOAT_EQ(scene().inputCoolDown, 0.5f);
    EXPECT_TRUE(hero.stateMachine.getIdle());
  }
}

TEST_F(HeroSteps, ThatAreRefusedAfterDeathRaiseNobody) {
  hero.goMove(Right);
  // This blow kills the hero in the middle of the step. The refusal that comes later would
  // normally leave it idle, which here would raise the dead.
  hero.recvSkillHurt(SKILL_ATTACK, 100, 0, false, false);
  requests.onMoveResp(false, start.x, start.y);
  pass(2);
  EXPECT_THAT(hero.stateMachine.getStateType(), testing::AnyOf(GStateType::Dead, GStateType::DeadEnd));
  EXPECT_FALSE(hero.canAction());
}

TEST_F(HeroSteps, ThatTheServerOrdersRaiseNobodyEither) {
  const auto liesStill = [&] {
    pass(2);
    return hero.stateMachine.getStateType() == GStateType::Dead;
  };
  hero.goCellReturn(start, {21, 20}, Right);
  hero.recvSkillHurt(SKILL_ATTACK, 100, 0, false, false);
  EXPECT_TRUE(liesStill()) << "fallen in a charge";
  // From here on the orders reach a hero that is dead already, while the charge above was under
  // way when it fell.
  hero.goCell({20, 18}, Down, false);
  EXPECT_TRUE(liesStill()) << "pushed";
  hero.goStiff(300);
  EXPECT_TRUE(liesStill()) << "struck";
}

TEST_F(HeroSteps, BeginNoSoonerThanItIsRevivedWhenItComesToAMapDead) {
  // The hero is dead before the map is entered, and entering must not revive it.
  hero.setHP(0);
  enterMap({});
  EXPECT_FALSE(hero.goMove(Right));
  hero.comeAlive();
  EXPECT_TRUE(hero.goMove(Right));
}

TEST_F(HeroSteps, StopShortOfWhatIsInTheWay) {
  // Walls close the left side and the way up, and one stands two cells to the right; the monster
  // blocks the way down.
  enterMap(MadeUpMap().walls({{22, 20}, {19, 19}, {19, 20}, {19, 21}, {20, 19}}));
  addMonster(5, {20, 21});
  serverAgrees = true;
  forgetSent();

  // A plain step into the monster sends nothing, not even a turn.
  EXPECT_FALSE(hero.goMove(Down));
  EXPECT_FALSE(hero.goRun(Left, UpLeft, DownLeft));
  EXPECT_FALSE(hero.goRun(Left, UpLeft, DownLeft));
  EXPECT_THAT(sent(), ElementsAre(Client::Turn)) << "it turns to the wall, once";
  EXPECT_EQ(hero.getDirection(), Left);

  // The wall at (22, 20) shortens the run to one cell.
  EXPECT_TRUE(hero.goRun(Right));
  EXPECT_EQ(askedCell(), GCell(21, 20));
  pass(1);
  // The further directions are tried in order. Right is blocked from (21, 20), so UpRight is
  // taken, though DownRight is free too.
  EXPECT_TRUE(hero.goRun(Right, UpRight, DownRight));
  EXPECT_EQ(askedCell(), GCell(22, 19)) << "a way around is walked, not run";
}

TEST_F(HeroSteps, IntoAClosedDoorKnockInstead) {
  GMapDoorMgr::getInstance()->doorEnter(9, 20, 19, false);
  // The order counts as carried out although the hero stays put, because the door was asked to
  // open.
  EXPECT_TRUE(hero.goRun(Up));
  EXPECT_THAT(sent(), ElementsAre(Client::OpenGate));
  EXPECT_EQ(lastSent(Client::OpenGate)->readChar16(), 9);
  EXPECT_FALSE(hero.moveFlag);
}

TEST_F(HeroSteps, ThatAreCutShortStillEndOnTheServersCell) {
  const std::function<void()> interruptions[] = {[&] { hero.goStiff(200); }, [&] { hero.goTurn(Up); }};
  for (const auto& interrupt : interruptions) {
    // The second round starts where the first ended, so the target is worked out anew.
    const GCell target = hero.getPosition().moved(Right);
    ASSERT_TRUE(hero.goMove(Right));
    pass(0.1f);
    interrupt();
    // The server has granted the step even though it was cut short, so the hero must still end on
    // that cell or the two would disagree about its place.
    requests.onMoveResp(true, target.x, target.y);
    pass(1);
    EXPECT_EQ(hero.getPosition(), target);
    EXPECT_FALSE(hero.moveFlag);
  }
}

TEST_F(HeroSteps, AreOrderedByTheServerToo) {
  // It is pushed up while it faces down, so the direction given is the way it looks and not the
  // way it moves.
  hero.goCell({20, 17}, Down, false);
  EXPECT_TRUE(until([&] { return hero.getPosition() == GCell(20, 17); })) << "pushed";
  EXPECT_EQ(hero.getDirection(), Down);
  pass(1);

  // The first cell is where the charge ends, the second the one it bounces off.
  hero.goCellReturn({23, 17}, {24, 17}, Right);
  EXPECT_TRUE(until([&] { return hero.getPosition() == GCell(23, 17) && !hero.moveFlag; })) << "bounced off";

  // The transfer comes while the push is still running. A push that lived on would pull the hero
  // back towards (23, 25), and the step from (40, 30) wouldn't end on (39, 30).
  hero.goCell({23, 25}, Down, true);
  hero.goTransferTo(40, 30, 0);
  serverAgrees = true;
  ASSERT_TRUE(hero.goMove(Left));
  pass(3);
  EXPECT_EQ(hero.getPosition(), GCell(39, 30)) << "the transfer has ended the push";
}

using Hero = HeroStage;

TEST_F(Hero, IsHeldByWhatLiesOnIt) {
  // Rooted stops the feet only, and the poison stops neither; the other three stop both.
  const struct {
    uint32_t buffer;
    bool moves, acts;
  } cases[] = {{BUF_PARALYSED, false, false},
               {BUF_FROZEN, false, false},
               {BUF_STUNNED, false, false},
               {BUF_ROOTED, false, true},
               {BUF_POISON_RED, true, true}};
  for (const auto& [buffer, moves, acts] : cases) {
    hero.addBuffer(buffer);
    EXPECT_EQ(hero.canMove(), moves) << buffer;
    EXPECT_EQ(hero.canAction(), acts) << buffer;
    hero.deleteBuffer(buffer);
  }
  hero.goStall("Herbs", DownRight, 20, 20);
  EXPECT_FALSE(hero.canAction());
  hero.goStallStop();
  EXPECT_TRUE(hero.canMove());
}

TEST_F(Hero, DoesOneThingAtATime) {
  GMonster* boar = addMonster(5, {23, 20});
  hero.goCast(SKILL_FIREBALL, {23, 20}, boar);
  // None of these orders may get through during the cast: no request follows it, and the hero
  // keeps facing the boar instead of turning up.
  hero.goAttack(Up, SKILL_ATTACK);
  hero.goCollect(Up);
  EXPECT_FALSE(hero.goMove(Up));
  EXPECT_THAT(sent(), ElementsAre(Client::Cast));
  EXPECT_EQ(hero.getDirection(), Right);

  pass(3);
  EXPECT_EQ(hero.stateMachine.getStateType(), GStateType::Cast) << "it holds the pose until the answer comes";
  requests.onCastResp(true, SKILL_FIREBALL);
  frame();
  EXPECT_EQ(hero.stateMachine.getStateType(), GStateType::IdleWait);
  pass(3.2f);
  EXPECT_EQ(hero.stateMachine.getStateType(), GStateType::Idle);
}

TEST_F(Hero, RestsAfterABlowThoughItTurns) {
  serverAgrees = true;
  // Walking is free again sooner after a blow than the next attack. This counts the frames between
  // the two, with a turn in between if asked for.
  const auto restsFor = [&](bool turns) {
    hero.goAttack(Up, SKILL_ATTACK);
    EXPECT_TRUE(until([&] { return hero.stateMachine.getIdleByNextState(GStateType::Walk); }));
    if (turns) hero.goTurn(Left);
    int frames = 0;
    EXPECT_TRUE(until([&] { return ++frames, hero.stateMachine.getIdleByNextState(GStateType::Attack); }));
    return frames;
  };
  const int usual = restsFor(false);
  // Without a rest of some length, the comparison below would prove nothing.
  EXPECT_GT(usual, 5);
  EXPECT_EQ(restsFor(true), usual);
  EXPECT_EQ(hero.getDirection(), Left);
}

TEST_F(Hero, SpendsAChargeWithItsOwnBlowOnly) {
  hero.addBuffer(BUF_FIRE_SWORD);
  hero.addBuffer(BUF_KAITIAN);
  hero.goAttack(Left, SKILL_KAITIAN);
  EXPECT_FALSE(hero.findBufferId(BUF_KAITIAN));
  EXPECT_TRUE(hero.findBufferId(BUF_FIRE_SWORD));
}

TEST_F(Hero, PicksUpWhatTheOptionsAllowUnlessItIsTapped) {
  // The shown name now differs from the one the option uses, so the option must not go by what is
  // displayed.
  const_cast<GSET::GGoodsConfig*>(GSET::GGoodsConfigMgr::getInstance()->getGoods(200))->dispname = "A herb";
  drop(1, 10, start);
  drop(2, 200, start);
  pass(1.1f);
  EXPECT_THAT(askedGoods(), ElementsAre(1, 2));

  options.emitMessageGood("Mountain Herb", options.GoodsAutoPick, 0);
  options.emitMessageState(EventSMType::pick_filter, 1);
  EXPECT_THAT(askedGoods(), ElementsAre(1));
  GMapGoodsMgr::getInstance()->goodsEnter(3, GMapGoods::goldKind, 0, 50, short(start.x), short(start.y));
  pass(1.1f);
  EXPECT_THAT(askedGoods(), ElementsAre(1, 3)) << "gold is always welcome";

  options.emitMessageState(EventSMType::auto_pick, 0);
  forgetSent();
  pass(2);
  // The cell beside the hero is not its own, so a touch there picks up nothing.
  hero.compareTouchHostCell(start.x + 1, start.y);
  EXPECT_THAT(sent(), IsEmpty());
  // A tap on its own cell asks for what lies there, even with automatic picking off and the herb
  // filtered out.
  tap(start);
  EXPECT_THAT(askedGoods(), ElementsAre(1, 2, 3));
  EXPECT_FALSE(hero.moveFlag);
}

TEST_F(Hero, AsksAgainForRefusedGoodsWhenTheyAreFreeAndTellsOnlyWhatThePlayerAskedFor) {
  constexpr uint8_t notYours = 27, tooHeavy = 31;
  ChatLines chat;
  chat.take();
  // Plays a refusal by the server and gives the number of chat lines it caused. Earlier requests
  // are forgotten, so that a new one stands out.
  const auto refuse = [&](uint8_t why, uint8_t seconds) {
    GNET::GMsg answer(GNET::ServerMsgId::Extended, uint16_t{GNET::ExtNotifyId::PickupGoods}, uint8_t{1}, why, seconds);
    receive(answer);
    forgetSent();
    return chat.take().size();
  };
  // True only if the hero stays quiet until 0.1 before the time is up and asks again within 1.1
  // after it.
  const auto asksAfter = [&](float seconds) {
    pass(seconds - 0.1f);
    const bool tooEarly = !sent().empty();
    pass(1.2f);
    return !tooEarly && !sent().empty();
  };
  drop(1, 10, start);
  pass(1.1f);
  EXPECT_EQ(refuse(notYours, 20), 0);
  EXPECT_TRUE(asksAfter(20));
  // A load that is too heavy is told even when the hero asked by itself, and although the server
  // names no time, the next try waits for 10.
  EXPECT_EQ(refuse(tooHeavy, 0), 1);
  EXPECT_TRUE(asksAfter(10));
  EXPECT_EQ(refuse(notYours, 9), 0);

  // The tap doesn't wait for the 9 seconds to pass, and since the player asked, the refusal is
  // told this time.
  tap(start);
  EXPECT_EQ(refuse(notYours, 8), 1);
  hero.setHostPosition({20, 21});
  hero.tracker.trackToGoods(start);  // which asks twice at once
  serverAgrees = true;
  ASSERT_TRUE(until([&] { return std::ranges::count(sent(), Ext::PickupGoods) > 0; }));
  EXPECT_EQ(refuse(notYours, 7), 1);
}

struct HeroByMouse : HeroStage {
  HeroByMouse() : HeroStage(Mouse) {}
};

TEST_F(HeroByMouse, PicksUpWhatItStandsOnWhenItIsClicked) {
  options.emitMessageState(EventSMType::auto_pick, 0);
  drop(1, 10, start);
  press(start), release();
  EXPECT_THAT(askedGoods(), ElementsAre(1));
}

TEST_F(Hero, TakesItsShieldToTheNextMapAndNothingElse) {
  hero.addBuffer(BUF_GREAT_SHIELD);
  hero.addBuffer(BUF_PROGRESS);
  ASSERT_TRUE(hero.findBuffer(BUF_PROGRESS));
  // This step is left without an answer, so the change of map has to drop it; otherwise the hero
  // would go on waiting.
  hero.goMove(Up);
  enterMap({}, {5, 6});
  EXPECT_TRUE(hero.findBufferId(BUF_GREAT_SHIELD));
  EXPECT_FALSE(hero.hasPoisonBuffer() || hero.findBufferId(BUF_SHIELD));
  EXPECT_FALSE(hero.requestPending || hero.moveFlag);
  EXPECT_EQ(hero.serverCell, GCell(5, 6));
}

TEST_F(Hero, FollowsTheRulesOfTheMap) {
  enterMap({.name = "Training Yard"});
  // Entering this map sends attack mode 0 without being asked, and the mode can't be changed
  // there.
  EXPECT_EQ(lastSent(Ext::ChangeAtkMode)->readChar8(), 0);
  EXPECT_TRUE(hero.forbidChangeAtkMode() && hero.forbidStall());

  enterMap(MadeUpMap{.name = "Cloud Pass"}.walls({{47, 35}, {34, 18}}), {32, 18});
  EXPECT_FALSE(hero.forbidChangeAtkMode() || hero.forbidStall());
  EXPECT_TRUE(hero.locationCanStall());
  EXPECT_FALSE(hero.isMineCell({34, 18})) << "a wall, but no quarry";
  // Now the hero stands right beside the wall at (34, 18), which leaves no place for a stall.
  hero.goTransferTo(33, 18, 0);
  EXPECT_FALSE(hero.locationCanStall());

  hero.goTransferTo(45, 35, 0);
  // The cell is both input and result: the distant one is replaced by the quarry wall two cells
  // from the hero.
  GCell rock{60, 35};
  hero.findNearlyMineCell(rock);
  EXPECT_EQ(rock, GCell(47, 35));
  EXPECT_TRUE(hero.isMineCell(rock));
  EXPECT_TRUE(hero.forbidStall()) << "outside the safe area";

  // Modes go up by one, and 5 starts again at 0.
  for (const auto& [mode, next] : {std::pair(2, 3), {5, 0}}) {
    hero.setAtkMode(mode);
    hero.changeAtkMode();
    EXPECT_EQ(lastSent(Ext::ChangeAtkMode)->readChar8(), next);
  }
}

TEST_F(Hero, WearsAndWeighsItsGoods) {
  const auto put = [](GCarry& carry, int cell, int id) { carry.setGoods(cell, std::make_unique<GGoods>(id, 1, "")); };
  put(hero.body, LocWeapon, 1001);
  put(hero.body, LocArmor, 1100);
  put(hero.body, 2, 1200);
  put(hero.bag, 39, 1000);
  put(hero.belt, 5, 10);
  put(hero.store, 0, 1030);
  hero.updateDisplay();
  frame();
  EXPECT_THAT(shown("Weapon/"), Contains(testing::HasSubstr("sabre")));
  EXPECT_EQ(hero.getWist(), 22);
  EXPECT_EQ(hero.getBodyWearWeight(), 30 + 9);
  // The bag's weight takes in the belt, but not the store.
  EXPECT_EQ(hero.getBagWeight(), 8 + 1);
  // Numbers that belong to no carry give null.
  for (int unknown : {-1, 6, 10}) EXPECT_EQ(hero.getCarry(unknown), nullptr);

  put(hero.sellPlat, 0, 1000);
  hero.onPetStateNotify(9, 0);
  // Release has to empty the carries as well as forget the pet.
  hero.release();
  EXPECT_FALSE(hero.hasGoods(CarryBody, LocWeapon) || hero.hasGoods(CarryStore, 0) || hero.hasGoods(CarrySell, 0));
  EXPECT_EQ(hero.petId, 0u) << "the next hero has none";
}
