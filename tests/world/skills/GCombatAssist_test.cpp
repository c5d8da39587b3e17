/*
 * Lets the automatic helper act for the hero and checks the requests that go out: whom he strikes,
 * what he casts, what he picks up and how the belt is refilled. A test first places monsters,
 * goods, skills and options, then starts a fight or a fetch and lets stage time run. Requests pile
 * up in one list, which sends searches and cast reads and empties. What must not happen is tested
 * by letting time pass and finding the list without it.
 */
#include "world/skills/GCombatAssist.h"
#include "data/MapConfigMgr.h"
#include "data/StringConfigMgr.h"
#include "model/ModelManager.h"
#include "model/hud/PanelModel.h"
#include "net/GNetBehaviorMgr.h"
#include "support/game/ChatLines.h"
#include "world/actors/TargetMgr.h"
#include "world/map/GMap.h"

#include "world/skills/SkillStage.h"

using namespace GCORE;
using testing::Contains;
using testing::IsEmpty;
using testing::Not;
namespace Client = GNET::ClientMsgId;
namespace Ext = GNET::ExtRequestId;

namespace {

// The assistant is a singleton that outlives each test, so the fight is switched off again at the
// end.
struct Assistant : SkillStage {
  Assistant() { serverAgrees = true; }
  ~Assistant() override { hub.autoFight = false; }

  void fightAs(int occupation) {
    hero.occupation = occupation;
    hub.autoFight = true;
  }
  // Waits until a request with this id is in the list. One left from before counts as well, so
  // cast or forgetSent has to come between two waits for the same id.
  bool sends(int id) {
    return until([&] { return std::ranges::count(sent(), id) > 0; });
  }

  GASSIST::GCombatAssist& assistant = *GASSIST::GCombatAssist::getInstance();
};

}  // namespace

TEST_F(Assistant, LeadsAWarriorToTheNearestMonsterThatIsNobodysPet) {
  // The pet is only 2 cells from the hero at 20,20 but has an owner. Monster 5 is free but 12
  // cells away, so nothing is sent until monster 6 appears at a distance of 6.
  addMonster(4, {18, 20})->setOwner("Lan");
  addMonster(5, {32, 20});
  fightAs(OccuWarrior);
  pass(1);
  EXPECT_THAT(sent(), IsEmpty()) << "the other is too far away";
  addMonster(6, {20, 26});
  EXPECT_TRUE(sends(Client::Attack));
  EXPECT_EQ(hero.getPosition().Distance({20, 26}), 1);
}

TEST_F(Assistant, LetsAMageComeInRangeAndCastWhatTheManaAllows) {
  learn({SKILL_FIREBALL, SKILL_THUNDER});
  addMonster(5, {31, 20});
  fightAs(OccuMagic);
  ASSERT_TRUE(sends(Client::Cast));
  EXPECT_EQ(cast(), "25 at 31,20 on 5");
  // From 11 cells away he takes three steps and casts at a distance of 8 rather than walking up to
  // the monster.
  EXPECT_EQ(hero.getPosition().Distance({31, 20}), 8);
  // Mana for the stronger spell is lacking now, but 4 is enough for the fireball. At 0 he falls
  // back to plain blows.
  hero.mp = 4;
  ASSERT_TRUE(sends(Client::Cast));
  EXPECT_EQ(cast(), "21 at 31,20 on 5");
  hero.mp = 0;
  EXPECT_TRUE(sends(Client::Attack));
}

TEST_F(Assistant, TriesTheNextMonsterWhenThereIsNoWayToTheNearest) {
  for (int occupation : {OccuWarrior, OccuMagic}) {
    // The walls close all eight cells around 29,20. Its monster is 9 cells away and the reachable
    // one 10, so the helper has to give up the nearest before it turns downward.
    enterMap(MadeUpMap{}.walls({{28, 19}, {29, 19}, {30, 19}, {28, 20}, {30, 20}, {28, 21}, {29, 21}, {30, 21}}));
    learn({SKILL_THUNDER});
    addMonster(5, {29, 20});
    addMonster(6, {20, 30});
    fightAs(occupation);
    ASSERT_TRUE(sends(occupation == OccuMagic ? Client::Cast : Client::Attack)) << occupation;
    EXPECT_GT(hero.getPosition().y, start.y);
    // The fight has to rest while the next round builds its map, and old requests would satisfy
    // sends at once.
    hub.autoFight = false;
    forgetSent();
  }
}

TEST_F(Assistant, CastsAtTheMonsterItHasChosenWhoeverElseIsTouched) {
  learn({SKILL_THUNDER});
  ChatLines chat;
  auto* targets = GASSIST::TargetMgr::getInstance();
  addMonster(5, {24, 20});
  fightAs(OccuMagic);
  ASSERT_TRUE(sends(Client::Cast));
  EXPECT_EQ(cast(), "25 at 24,20 on 5");
  EXPECT_EQ(targets->getTouchRole()->getID(), 5) << "its life is shown";

  // Touching another role changes neither the aim of the running fight nor, in return, is the
  // touch taken back by the next cast.
  targets->setTouchRole(addPlayer(7, {30, 20}));
  ASSERT_TRUE(sends(Client::Cast));
  EXPECT_EQ(cast(), "25 at 24,20 on 5");
  EXPECT_EQ(targets->getTouchRole()->getID(), 7);
}

TEST_F(Assistant, TakesATaoistSquarelyAwayFromWhatComesClose) {
  learn({SKILL_SOUL_FIRE});
  addMonster(5, {20, 19});
  fightAs(OccuTaoist);
  ASSERT_TRUE(sends(Client::Cast));
  // The monster stands right above him, so he retreats two cells straight down, to a distance of
  // 3, without slipping sideways.
  EXPECT_EQ(hero.getPosition(), GCell(20, 22));
}

TEST_F(Assistant, ForgetsItsWayWithTheMap) {
  learn({SKILL_THUNDER});
  addMonster(5, {31, 20});
  fightAs(OccuMagic);
  ASSERT_TRUE(sends(Client::Move));
  frame();
  // He enters the new map on the very cell to which the old way had led him, so its next step, x
  // 22, would still fit. Only a way sought anew leads left to x 20.
  enterMap({}, {21, 20});
  addMonster(5, {10, 20});
  forgetSent();
  ASSERT_TRUE(sends(Client::Move));
  EXPECT_EQ(askedCell().x, 20);
}

TEST_F(Assistant, RenewsTheShieldOnlyWhenItIsGone) {
  learn({SKILL_MAGIC_SHIELD});
  // Either kind of shield counts as still there, and the spell follows in the first frame after it
  // is gone.
  for (auto shield : {BUF_SHIELD, BUF_GREAT_SHIELD}) {
    hero.addBuffer(shield);
    options.emitMessageState(EventSMType::skill_auto_def, 1);
    pass(2);
    EXPECT_EQ(cast(), "nothing");
    hero.deleteBuffer(shield);
    frame();
    EXPECT_EQ(cast(), "32");
  }
}

TEST_F(Assistant, FetchesTheNearestGoods) {
  // With nothing on the ground there is nowhere to run, which the return value tells.
  EXPECT_FALSE(assistant.runNearestGoodByCell());
  drop(7, 10, {28, 20});
  drop(8, 10, {17, 23});
  for (int option : {0, 1}) {  // they are for picking up without being told
    options.emitMessageState(EventSMType::auto_pick, option);
    options.emitMessageState(EventSMType::pick_filter, option);
    // The round before has moved him, and goods 8 are the nearest (3 cells against 8) only when
    // seen from the start.
    hero.setHostPosition(start);
    forgetSent();
    EXPECT_TRUE(assistant.runNearestGoodByCell());
    ASSERT_TRUE(sends(Ext::PickupGoods));
    EXPECT_EQ(askedGoods(), std::vector{8});
  }
}

TEST_F(Assistant, FetchesOthersWhenThereIsNoWayToTheNearest) {
  options.emitMessageState(EventSMType::auto_pick, 0);
  auto* panel = GMODEL::models()->getPanelModel();
  for (const bool goesOn : {true, false}) {
    // Goods 7 lie in a closed yard and goods 8 on one of its walls. Goods 9 are 8 cells off,
    // farther than both, but the only ones he can step on.
    enterMap(MadeUpMap{}.walls({{22, 19}, {23, 19}, {24, 19}, {22, 20}, {24, 20}, {22, 21}, {23, 21}, {24, 21}}));
    drop(7, 10, {23, 20});
    drop(8, 10, {24, 21});  // as near as the hero gets, he is still beside it
    drop(9, 10, {20, 28});
    panel->onPickClick();
    // In the second round the switch goes off right after the click. The fetch that the click
    // began has to be carried through all the same.
    panel->autoPick &= goesOn;
    ASSERT_TRUE(sends(Ext::PickupGoods));
    EXPECT_EQ(askedGoods(), std::vector{9});
    forgetSent();
    pass(5);
    EXPECT_FALSE(panel->autoPick);
    EXPECT_EQ(hero.getPosition(), GCell(20, 28));
  }
}

TEST_F(Assistant, AsksOnceForGoodsThatStayWhereTheyAreAndTellsOnceThatTheyAreSomebodyElses) {
  constexpr uint8_t one = 1, notYours = 27, seconds = 30;
  ChatLines chat;
  options.emitMessageState(EventSMType::auto_pick, 0);
  drop(7, 10, {20, 22});
  drop(8, 10, {20, 24});
  GMODEL::models()->getPanelModel()->onPickClick();
  size_t asked = 0;
  for (int second = 0; second < 10; ++second) {
    GMODEL::models()->getPanelModel()->update(1), pass(1);
    // Answers each new request once with a refusal, so asked ends as the number of requests. Both
    // goods stay on the ground, and without a memory of them he would ask again every second.
    for (; asked < size_t(std::ranges::count(sent(), Ext::PickupGoods)); ++asked)
      receive(GNET::ServerMsgId::Extended, uint16_t{GNET::ExtNotifyId::PickupGoods}, one, notYours, seconds);
  }
  EXPECT_EQ(asked, 2);
  EXPECT_THAT(chat.take(), Contains("30 " + GSET::text("err_pickup_tip")).Times(1));
  EXPECT_EQ(hero.getPosition(), GCell(20, 24));
  EXPECT_FALSE(GMODEL::models()->getPanelModel()->autoPick);
}

TEST_F(Assistant, RefillsTheBeltOnceWhenAPotionIsUsedUp) {
  constexpr unsigned short potion = 12;
  hero.bag.loadFromJsonCfg(R"([{"pos":3,"id":10,"count":1},{"pos":9,"id":12,"count":1}])");
  // Goods used up in the bag call for no refill, only those in the belt do.
  assistant.checkAutoGoods(CarryBag, 1, potion);
  hero.belt.loadFromJsonCfg(R"([{"pos":2,"id":12,"count":1}])");
  // The same loss is reported twice, yet a single move may follow.
  for (int drunk = 0; drunk < 2; ++drunk) assistant.checkAutoGoods(CarryBelt, 2, potion);
  assistant.startAutoCheck(2);
  // The check has been started but the potion still lies in belt cell 2, so even 5 seconds must
  // not bring a move. It becomes due after deleteGoods and a second start, and then not within the
  // first 0.4 seconds.
  pass(5);  // on a slow line
  hero.belt.deleteGoods(2);
  assistant.startAutoCheck(2);
  pass(0.4f);
  EXPECT_THAT(sent(), Not(Contains(Ext::MoveGoods)));
  pass(2);
  ASSERT_THAT(sent(), Contains(Ext::MoveGoods).Times(1));
  const auto move = lastSent(Ext::MoveGoods);
  // The request names source and destination: bag cell 9, as cell 3 holds another kind of goods,
  // to belt cell 2.
  for (int expected : {int(CarryBag), 9, int(CarryBelt), 2}) EXPECT_EQ(move->readChar8(), expected);
}

TEST_F(Assistant, RefillsTheBeltAlsoWhenTheLineBrokeBeforeTheAnswer) {
  hero.bag.loadFromJsonCfg(R"([{"pos":9,"id":12,"count":1}])");
  // No startAutoCheck follows here, so the refill is held back until the hero forgets what is
  // pending.
  assistant.checkAutoGoods(CarryBelt, 2, 12);
  pass(2);
  EXPECT_THAT(sent(), Not(Contains(Ext::MoveGoods)));
  hero.forgetPassing();  // as after a reconnect
  pass(2);
  EXPECT_THAT(sent(), Contains(Ext::MoveGoods).Times(1));
}

TEST_F(Assistant, LeavesABeltCellEmptyThatThePlayerEmptied) {
  hero.bag.loadFromJsonCfg(R"([{"pos":9,"id":12,"count":1}])");
  auto* goods = GNET::GNetBehaviorMgr::getInstance();
  const std::pair<int, std::function<void()>> cases[] = {
      {2, [&] { goods->requestMoveGoods(CarryBelt, 2, CarryBag, 3); }},
      {4, [&] { goods->requestThrowGoods(CarryBelt, 4); }}};
  for (const auto& [cell, empties] : cases) {
    assistant.checkAutoGoods(CarryBelt, cell, 12);
    // The player's own request comes between the report and the check, and it has to cancel the
    // refill.
    empties();
    assistant.startAutoCheck(cell);
    // Moving goods to the bag sends a MoveGoods of its own, which would be taken for a refill
    // below.
    forgetSent();
    pass(2);
    EXPECT_THAT(sent(), Not(Contains(Ext::MoveGoods)));
  }
}

TEST_F(Assistant, PractisesWithoutAWordButWhereThatIsForbidden) {
  const ClassicTips tips;
  options.emitMessageState(EventSMType::skill_auto_practice, 1);
  options.emitMessageState(EventSMType::skill_auto_practice_time, 5000);
  enterMap({.name = "Cloud Pass"}, {30, 19});  // in the safe area
  learn({SKILL_FIREWALL, SKILL_THUNDER});
  // The monster is 20 cells away, far more than the 8 from which spells are cast elsewhere here.
  // Lightning therefore fails silently, while the fire wall is refused with a single line in the
  // chat.
  GASSIST::TargetMgr::getInstance()->setTouchRole(addMonster(5, {50, 19}));
  ChatLines chat;
  // Drops what was said before, so that each case sees just its own lines.
  chat.take();
  const std::pair<const char*, std::vector<std::string>> cases[] = {
      {"Fire Wall", {GSET::text("err_safearea_forbid_firewall")}}, {"Lightning", {}}};
  for (const auto& [name, line] : cases) {
    options.emitMessageState(EventSMType::skill_auto_practice_num, name);
    pass(4);
    EXPECT_EQ(chat.take(), line) << name;
    EXPECT_THAT(tips.shown, IsEmpty()) << name;
    EXPECT_EQ(cast(), "nothing") << name;
  }
}

TEST_F(Assistant, PractisesNothingThatWouldCarryThePlayerOff) {
  options.emitMessageState(EventSMType::skill_auto_practice, 1);
  learn({SKILL_SAVAGE_BUMP, SKILL_BLINK});
  // The option names the skill to practise by its displayed name, not by its number.
  for (const char* name : {"Charge", "Blink"}) {
    options.emitMessageState(EventSMType::skill_auto_practice_num, name);
    forgetSent();
    pass(6);
    EXPECT_THAT(sent(), IsEmpty()) << name;
  }
}

TEST_F(Assistant, PassesOverWhatTheMapBansWithoutAWord) {
  const std::string maps =
      R"([{"mapId":"1","enable":"1","forbidSkills":"25|32","name":")" + hero.getMap()->name + "\"}]";
  GSET::MapConfigMgr::getInstance()->Read(maps.data(), int(maps.size()));
  for (auto id : {SKILL_FIREBALL, SKILL_THUNDER, SKILL_MAGIC_SHIELD}) GSkillMgr::getInstance()->addSkill(id, 1, 0, 0);
  options.emitMessageState(EventSMType::skill_auto_def, 1);
  addMonster(5, {24, 20});
  ChatLines chat;
  chat.take();
  hero.occupation = OccuMagic;
  hub.autoFight = true;
  pass(1);
  EXPECT_EQ(lastSent(GNET::ClientMsgId::Cast)->readChar16(), SKILL_FIREBALL);
  EXPECT_THAT(chat.take(), testing::IsEmpty());
}
