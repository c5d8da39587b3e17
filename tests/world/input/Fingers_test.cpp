// Taps on the map, the sticks and the skill pad steer the hero.
#include "model/ModelManager.h"
#include "model/hud/PanelModel.h"
#include "model/map/MapWalk.h"
#include "model/settings/GControllerSettingMenu.h"
#include "model/task/TaskModel.h"
#include "net/GNetReqeustMgr.h"
#include "support/game/WorldStage.h"
#include "widget/UIRoot.h"
#include "world/actors/TargetMgr.h"
#include "world/actors/fixed/GMapGoodsMgr.h"
#include "world/actors/fixed/GMapNPCMgr.h"
#include "world/input/DualJoyStick.h"
#include "world/input/JoyStick.h"
#include "world/map/GMap.h"
#include "world/skills/GCombatAssist.h"
#include "world/skills/GSkillMgr.h"

using namespace GCORE;
using engine::Vec2;
using GASSIST::Heading;
using testing::ElementsAre;
using testing::IsEmpty;
namespace Client = GNET::ClientMsgId;
namespace Input = engine::Input;

namespace {

constexpr auto embers = SKILLID(31);  // a spell that needs no aim

// The id in armed is what a tap on the map will cast; SKILL_NONE leaves taps to walking.
struct Pad : GGAME::SkillPad {
  int getHangUpSkillId() const override { return armed; }
  int armed = SKILL_NONE;
};

// A bare user interface that holds both kinds of stick and registers itself as the UIRoot, so the
// game finds its controls here. Exactly one kind is visible at a time, beginning with the single
// stick.
struct Root : engine::Layer, GGAME::UIRoot {
  static engine::RefPtr<Root> create() { return engine::make<Root>(); }
  Root() {
    setInstance(this);
    dual->setAnchorPoint({0, 0});
    addChild(single);
    addChild(dual);
    switchJoyStick(false);
  }
  void switchJoyStick(bool two) override { dual->setVisible(two), single->setVisible(!two); }
  GGAME::JoyStick* getJoyStick() override { return single; }
  GGAME::DualJoyStick* getDualStick() override { return dual; }
  Pad& skillPad() override { return pad; }

  const engine::RefPtr<GGAME::JoyStick> single = GGAME::JoyStick::create();
  const engine::RefPtr<GGAME::DualJoyStick> dual = GGAME::DualJoyStick::create();
  Pad pad;
};

struct Fingers : WorldStage {
  // The server grants steps by default; a test about waiting for it switches this off.
  Fingers() : WorldStage({.createRoot = Root::create}) { serverAgrees = true; }

  static void set(EventSMType option, bool on) {
    GGAME::GControllerSettingMenu::getInstance()->emitMessageState(option, on);
  }
  // Leaves the finger down, so the pull lasts over later frames until letGo() is called with the
  // same finger.
  void pull(Vec2 from, Vec2 by, int finger = 1) {
    Input::touchBegan(finger, from);
    Input::touchMoved(finger, from + by);
    frame();
  }
  void letGo(int finger = 1) { Input::touchEnded(finger, {}), frame(); }
  /// Where a short pull takes the hero, from where it stood.
  GCell stepOf(Vec2 from, Vec2 by) {
    // The finger is lifted before the second passes, so the hero finishes the step it has begun
    // but starts no other. The result is relative, which lets calls follow each other from
    // wherever the hero stands.
    const GCell before = hero.getPosition();
    pull(from, by);
    letGo();
    pass(1);
    return {hero.getPosition().x - before.x, hero.getPosition().y - before.y};
  }

  static constexpr Vec2 onSingle{170, 180}, onWalk{80, 80}, onRun{300, 240}, onBoth{175, 140};
  // The cast holds because the constructor has the stage create this very Root.
  Root& controls = *static_cast<Root*>(GGAME::UIRoot::getInstance());
  GGAME::JoyStick& stick = *controls.single;
  GSkillMgr& skills = *GSkillMgr::getInstance();
};

}  // namespace

TEST_F(Fingers, TheSingleStickWalksOrRunsByItsPull) {
  // A pull of 5 is too short to count, 60 walks one cell and 100 runs two. Pulling up the screen
  // lowers the cell's y.
  EXPECT_EQ(stepOf(onSingle, {5, 0}), (GCell{0, 0}));
  EXPECT_EQ(stepOf(onSingle, {60, 0}), (GCell{1, 0}));
  EXPECT_EQ(stepOf(onSingle, {0, 100}), (GCell{0, -2}));
  // With 10 life the hero can only walk, however far the stick is pulled; with 11 it runs again.
  hero.hp = 10;
  EXPECT_EQ(stepOf(onSingle, {-70, -70}), (GCell{-1, 1}));
  hero.hp = 11;
  EXPECT_EQ(stepOf(onSingle, {-70, -70}), (GCell{-2, 2}));
}

TEST_F(Fingers, AStickKnowsEightWaysAndKeepsItsBallInTheRing) {
  // The long pause keeps the hero from being steered, so only the stick itself is looked at.
  scene().inputCoolDown = 100;
  EXPECT_EQ(stick.position(), (Vec2{170, 200}));
  // A heading names its direction and then the two neighbours in the order in which they are
  // tried. Each direction covers 45 degrees, with borders at 22.5, 67.5 and so on, counted
  // clockwise from up. The pull {300, 120} lies at 68.2 degrees and so is just direction 2, and
  // {300, -130} at 113.4 is just 3.
  const std::pair<Vec2, Heading> pulls[] = {
      {{0, 300}, {0, 7, 1}},    {{150, 260}, {1, 0, 2}},   {{300, 120}, {2, 1, 3}}, {{300, -130}, {3, 4, 2}},
      {{120, -300}, {4, 5, 3}}, {{-200, -200}, {5, 6, 4}}, {{-300, 0}, {6, 7, 5}},  {{-130, 300}, {7, 0, 6}}};
  for (const auto& [by, heading] : pulls) {
    pull(onSingle, by);
    EXPECT_EQ(stick.heading(), heading) << heading.direction;
    EXPECT_NEAR(stick.childByName("ball")->position().distance({129, 129}), 126, 0.01);
    // A cancelled touch must reset the stick like a lifted finger, or the hero would keep on
    // running.
    Input::touchCancelled(1);
    frame();
    EXPECT_EQ(stick.heading(), Heading{});
    EXPECT_EQ(stick.position(), (Vec2{170, 200}));
  }
}

TEST_F(Fingers, AFixedStickHasNoDeadZoneAndSurvivesATouchOnItsVeryMiddle) {
  set(EventSMType::fix_joystick, true);
  const Vec2 middle = stick.position();
  // The finger ends exactly on the middle, where a pull has no length and therefore no direction.
  // The arrow hides until the finger moves on.
  pull(middle + Vec2{40, 0}, {-40, 0});
  EXPECT_EQ(stick.position(), middle);
  EXPECT_FALSE(stick.childByName("arrow")->isVisible());
  // Five pixels are enough here, while the floating stick ignores them.
  Input::touchMoved(1, middle + Vec2{0, -5});
  frame();
  EXPECT_EQ(stick.heading().direction, 4);
  EXPECT_EQ(stick.childByName("arrow")->position(), (Vec2{129, 129 - 121}));
}

TEST_F(Fingers, OfTheTwoSticksOneWalksAndOneRuns) {
  controls.switchJoyStick(true);
  // Here the stick decides and not the length of the pull: 200 on the first still walks, and 20 on
  // the second already runs.
  EXPECT_EQ(stepOf(onWalk, {200, 0}), (GCell{1, 0}));
  EXPECT_EQ(stepOf(onRun, {20, 0}), (GCell{2, 0}));
  // Where the two sticks overlap, the running one takes the touch.
  EXPECT_EQ(stepOf(onBoth, {0, -20}), (GCell{0, 2}));
  hero.hp = 10;
  EXPECT_EQ(stepOf(onRun, {-20, 0}), (GCell{-1, 0}));

  pull(onWalk, {50, 0});
  pull(onRun, {0, 50}, 2);
  letGo(1);
  EXPECT_EQ(controls.dual->getState(), GASSIST::ActionRun) << "the last finger steers";
  letGo(2);
  EXPECT_EQ(controls.dual->childByName("walk")->position(), (Vec2{105, 100}));
  EXPECT_EQ(controls.dual->getState(), GASSIST::ActionNone);
}

TEST_F(Fingers, AnotherOneBesideTheThumbTakesTheStickOnlyWhileItPulls) {
  scene().inputCoolDown = 100;
  for (const bool two : {false, true}) {
    controls.switchJoyStick(two);
    const Vec2 thumb = two ? onRun : onSingle;
    const auto* held = two ? static_cast<GGAME::CoreStick*>(controls.dual->childByName("run")) : &stick;
    const auto heading = [&] { return held->heading().direction; };
    pull(thumb, {0, 60});
    // Three pixels are no pull, so the second finger leaves the heading with the first. At 60 it
    // takes over, and once it is lifted the first finger, still down, steers again.
    pull(thumb, {3, 0}, 2);
    EXPECT_EQ(heading(), 0) << "it rests there";
    Input::touchMoved(2, thumb + Vec2{60, 0});
    frame();
    EXPECT_EQ(heading(), 2);
    letGo(2);
    EXPECT_EQ(heading(), 0);
    letGo();
    EXPECT_EQ(heading(), noDirection);
  }
}

TEST_F(Fingers, AHeldStickGoesAroundACornerAndWaitsForTheServer) {
  // The wall stands directly to the right. The first neighbour of direction 2 is 1, so the hero
  // goes up and to the right, to {21, 19}.
  enterMap(MadeUpMap{}.walls({{21, 20}}));
  serverAgrees = false;
  pull(onSingle, {40, 0});
  pass(3);
  // After three seconds there is still only one request, since the next step may not be asked for
  // before the answer.
  EXPECT_THAT(sent(), ElementsAre(Client::Move));
  const auto move = lastSent(Client::Move);
  // The braces guarantee that x is read before y; as arguments of a plain function call the two
  // reads could happen in either order.
  EXPECT_EQ((GCell{move->readChar16(), move->readChar16()}), (GCell{21, 19}));
}

TEST_F(Fingers, TheFirstPushOnlyStopsTheTrackingAndTheAssistant) {
  GASSIST::GCombatAssist::getInstance()->assistSkill = SKILL_FIREBALL;
  hero.trackTo(GCell{20, 40});
  pull(onSingle, {40, 0});
  EXPECT_EQ(hero.tracker.getKind(), GTrackMgr::None);
  EXPECT_EQ(GASSIST::GCombatAssist::getInstance()->assistSkill, 0);
  // The push that stops them is followed by a short pause. The stick is still held, so the hero
  // sets out by it afterwards.
  EXPECT_FLOAT_EQ(scene().inputCoolDown, 0.3f);
  EXPECT_TRUE(until([&] { return hero.getPosition().x == 21; }));
}

TEST_F(Fingers, WhateverElseThePlayerAsksForAndDeathEndWhatTheHeroWasDoing) {
  // Makes walkTo callable from here and ignores the news about the track, as no chart is drawn.
  struct Chart : GMODEL::MapWalk {
    using MapWalk::walkTo;
    void onTrackStep(const Path&) override {}
    void onTrackEnd() override {}
  } chart;
  auto* panel = GMODEL::models()->getPanelModel();
  auto* tasks = GMODEL::models()->getTaskModel();
  const auto addTask = [&](int id, GCell cell) {
    tasks->onTask(R"({"taskType": 1, "data": [{"id": )" + std::to_string(id) + R"(, "mapname": ")" +
                  hero.getMap()->name + R"(", "npcname": "Smith", "cellX": )" + std::to_string(cell.x) +
                  R"(, "cellY": )" + std::to_string(cell.y) + "}]}");
  };
  addTask(5, {20, 23});
  addTask(6, {30, 20});
  for (const int skill : {int(embers), int(SKILL_THUNDER), int(SKILL_MINING)})
    skills.addSkill(uint16_t(skill), 1, 0, 0);
  set(EventSMType::auto_pick, false);
  // The errands capture this by reference, because every round enters the map anew and adds
  // another boar.
  GMonster* boar = nullptr;
  // Clearing autoPick right after the click leaves a single errand to one thing instead of picking
  // up everything.
  const auto fetch = [&](bool goesOn) { panel->onPickClick(), panel->autoPick &= goesOn; };

  enum Kind { PickingUp, Other };
  // Each errand leads to the right, to x 28 or beyond, and none of the ends does. The hero's x
  // therefore tells afterwards which of the two was followed.
  const std::tuple<const char*, Kind, std::function<void()>> errands[] = {
      {"to all goods", PickingUp, [&] { fetch(true); }},
      {"to one thing", PickingUp, [&] { fetch(false); }},
      {"to one thing, after a bump", PickingUp,
       [&] {
         fetch(false), pass(0.1f);
         // The server refuses the step and puts the hero back to the start; the wait lets it set
         // out again before the errand is ended.
         GNET::GNetReqeustMgr::getInstance()->onMoveResp(false, start.x, start.y);
         pass(0.6f);
       }},
      {"to a task's person", Other, [&] { tasks->doTask(6); }},
      {"over the chart", Other,
       [&] {
         chart.walkTo({30, 20});
       }},
      {"to a rock", Other,
       [&] {
         hero.trackMining({30, 24});
       }},
      {"at an enemy", Other, [&] { hero.trackTo(boar); }},
      {"casting again and again", Other,
       [&] {
         GASSIST::TargetMgr::getInstance()->setTouchRole(boar);
         GASSIST::GCombatAssist::getInstance()->assistSkill = SKILL_THUNDER;
       }},
  };
  const std::pair<const char*, std::function<void()>> ends[] = {
      {"a skill", [&] { scene().mobileState.skillId = embers; }},
      {"the stick",
       [&] {
         pull(onSingle, {0, 40}), letGo();
       }},
      {"the ground",
       [&] {
         tap({20, 25});
       }},
      {"somebody",
       [&] {
         tap({18, 20});
       }},
      {"a task", [&] { tasks->doTask(5); }},
      {"the chart",
       [&] {
         chart.walkTo({20, 23});
       }},
      {"another map", [&] { enterMap({}); }},
      {"death",
       [&] {
         hero.recvSkillHurt(SKILL_ATTACK, 1000, 0, false, false);
         pass(1);
         hero.comeAlive();
         hero.setMP(100);
       }},
  };
  for (const bool walksByTaps : {false, true}) {
    set(EventSMType::auto_move, walksByTaps);
    for (const auto& [errand, kind, begin] : errands) {
      for (const auto& [end, ask] : ends) {
        // Compares addresses to recognise the first end, which works because both loops bind
        // references to the array's own elements.
        if (kind != PickingUp && &ask == &ends[0].second) continue;  // whoever walks or fights may cast
        SCOPED_TRACE(std::string(errand) + ", then " + end);
        enterMap(MadeUpMap{}.walls({{30, 24}}));
        hero.occupation = OccuMagic;
        GMapNPCMgr::getInstance()->npcEnter(7, "Smith", "smith", "", 18, 20);
        if (kind == PickingUp) GMapGoodsMgr::getInstance()->goodsEnter(8, 0, 10, 1, 30, 20);
        boar = addMonster(9, {28, 20}, 221, 10000);
        frame();
        begin();
        pass(0.2f);
        // Without this an errand that never began would pass as one that was ended.
        ASSERT_TRUE(hero.moveFlag || hero.stateMachine.getStateType() == GStateType::Cast);
        ask();
        // Only casts after the end count, so the thunder of the errand itself is forgotten.
        forgetSent();
        pass(6);
        EXPECT_LT(hero.getPosition().x, 25);
        EXPECT_FALSE(panel->autoPick);
        if (kind != PickingUp) EXPECT_EQ(std::ranges::count(sent(), Client::Cast), 0);
      }
    }
  }
}

TEST_F(Fingers, TheAssistantActsOnlyOnceTheyLetGo) {
  // The shield is due from the beginning, but while the stick is held nothing may be cast for the
  // player.
  skills.addSkill(SKILL_MAGIC_SHIELD, 1, 0, 0);
  set(EventSMType::skill_auto_def, true);
  pull(onSingle, {40, 0});
  pass(3);
  EXPECT_EQ(std::ranges::count(sent(), Client::Cast), 0);
  letGo();
  pass(1);
  EXPECT_EQ(lastSent(Client::Cast)->readChar16(), SKILL_MAGIC_SHIELD);
}

TEST_F(Fingers, ATapRunsThatWayOrTurnsToANearCell) {
  set(EventSMType::auto_move, false);
  // With auto_move off a tap only turns the hero. Four cells away is too far, so the direction is
  // still 4; three cells away turns it to the right.
  tap({24, 20});
  EXPECT_EQ(hero.getDirection(), 4);
  tap({23, 20});
  EXPECT_EQ(hero.getDirection(), 2);
  EXPECT_EQ(hero.getPosition(), start);

  pass(1);
  set(EventSMType::auto_move, true);
  // One tap runs two cells towards the place and no further, from {20, 20} to {20, 18}.
  tap({20, 15});
  EXPECT_THAT(shown("darrow"), ElementsAre("Skill/darrow/trap_00"));
  pass(1);
  EXPECT_EQ(hero.getPosition(), (GCell{20, 18}));

  hero.trackTo(addPlayer(7, {30, 18}));
  pass(0.2f);
  tap({20, 15});
  pass(5);
  EXPECT_LT(hero.getPosition().x, 25) << "it follows nobody any longer";
}

TEST_F(Fingers, ATapCastsTheArmedSkillThere) {
  skills.addSkill(28, 1, 0, 0);
  // With a skill armed the tap must only cast; a step towards the cell would show up as a second
  // message.
  controls.pad.armed = 28;
  tap({23, 18});
  EXPECT_THAT(sent(), ElementsAre(Client::Cast));
  EXPECT_EQ(lastSent(Client::Cast)->readChar16(), 28);
}

TEST_F(Fingers, ASkillWaitsUntilTheHeroIsFreeAndTheNewestCounts) {
  for (const SKILLID id : {embers, SKILL_SAVAGE_BUMP}) skills.addSkill(id, 1, 0, 0);
  const std::function<void()> efforts[] = {[&] { hero.goMove(2); }, [&] { hero.goAttack(2, SKILL_ATTACK); },
                                           [&] { hero.goCast(embers); }};
  for (const auto& effort : efforts) {
    // Both orders are tried, so that it is the later request that wins and not one skill over the
    // other.
    for (const auto [first, newest] : {std::pair{embers, SKILL_SAVAGE_BUMP}, {SKILL_SAVAGE_BUMP, embers}}) {
      effort();
      pass(0.1f);
      forgetSent();
      for (const int skill : {first, newest}) scene().mobileState.skillId = skill, pass(0.1f);
      EXPECT_THAT(sent(), IsEmpty());
      pass(2);
      EXPECT_THAT(sent(), ElementsAre(Client::Cast));
      EXPECT_EQ(lastSent(Client::Cast)->readChar16(), newest);
      pass(8);  // it cools down
    }
  }
}

TEST_F(Fingers, ABlowDoesNotTakeThePlaceOfAChargeWhileTheHeroIsSteered) {
  for (const SKILLID id : {SKILL_SAVAGE_BUMP, SKILL_ASSASSINATE}) skills.addSkill(id, 1, 0, 0);
  // The charge is asked for first and the blow after it, and the charge must stay. This holds for
  // requests from the pad, for others, and while input is still paused.
  for (const auto& [onPad, wait] : {std::pair{true, 0.f}, {false, 0.f}, {false, 0.5f}}) {
    enterMap({});
    pull(onSingle, {-100, 0});
    pass(0.1f);
    scene().inputCoolDown = wait;  // as after a step that the server has refused
    for (const int skill : {SKILL_SAVAGE_BUMP, SKILL_ASSASSINATE}) {
      scene().mobileState.skillId = skill;
      scene().mobileState.padRequest = onPad;
      pass(0.1f);
    }
    EXPECT_EQ(std::ranges::count(sent(), Client::Cast), 0);
    pass(1);
    EXPECT_EQ(lastSent(Client::Cast)->readChar16(), SKILL_SAVAGE_BUMP) << onPad << wait;
    letGo();
    pass(8);  // it cools down
    forgetSent();
  }
}

TEST_F(Fingers, AChargeWithoutManaHoldsNoBlowBack) {
  skills.addSkill(SKILL_SAVAGE_BUMP, 1, 0, 0);
  // Monsters fill the three cells on the left, so the stick cannot move the hero and every blow
  // has a target.
  for (int y = start.y - 1; y <= start.y + 1; ++y) addMonster(uint16_t(y), {start.x - 1, y}, 221, 10000);
  hero.setMP(0);
  pull(onSingle, {-100, 0});
  for (const int skill : {SKILL_ATTACK, SKILL_SAVAGE_BUMP, SKILL_ATTACK}) {
    scene().mobileState.skillId = skill;
    pass(0.2f);
  }
  pass(1);
  // Both attacks are struck although the charge came between them: lacking mana, it must not stay
  // as the waiting skill.
  EXPECT_EQ(std::ranges::count(sent(), Client::Attack), 2);
}

TEST_F(Fingers, ASkillThatWaitsIsForgottenWhenThePlayerWantsSomethingElseOrAfterAWhile) {
  skills.addSkill(embers, 1, 0, 0);
  // Each of these takes longer than, or replaces, what the hero was waiting to do. The paralysis
  // is lifted after 2.5 seconds, by which time the skill must be forgotten and not cast late.
  const std::pair<const char*, std::function<void()>> ends[] = {
      {"a step",
       [&] {
         pull(onSingle, {0, 40}), pass(1.5f), letGo();
       }},
      {"the ground",
       [&] {
         tap({20, 25});
       }},
      {"somebody",
       [&] {
         tap({18, 20});
       }},
      {"another map", [&] { enterMap({}); }},
      {"death",
       [&] { hero.recvSkillHurt(SKILL_ATTACK, 1000, 0, false, false), pass(0.5f), hero.comeAlive(), hero.setMP(100); }},
      {"a long time", [&] { hero.addBuffer(BUF_PARALYSED), pass(2.5f), hero.deleteBuffer(BUF_PARALYSED); }},
  };
  for (const auto& [end, happens] : ends) {
    SCOPED_TRACE(end);
    enterMap({});
    GMapNPCMgr::getInstance()->npcEnter(7, "Smith", "smith", "", 18, 20);
    pass(1);
    // The blow keeps the hero busy, so that the skill has to wait when the end comes.
    hero.goAttack(2, SKILL_ATTACK);
    pass(0.1f);
    scene().mobileState.skillId = embers;
    frame();
    happens();
    pass(3);
    EXPECT_EQ(std::ranges::count(sent(), Client::Cast), 0);
  }
}

TEST_F(Fingers, ASkillThatWaitsStillPrefersPlayers) {
  skills.addSkill(SKILL_THUNDER, 1, 0, 0);
  hero.atkMode = 1;
  addMonster(5, {21, 20});
  auto* player = addPlayer(7, {17, 20});
  hero.goAttack(2, SKILL_ATTACK);
  pass(0.1f);
  // The preference for players is set when the skill is asked for and must still hold when it is
  // cast, or the nearer monster would be hit.
  scene().mobileState.setAtkType(0);
  scene().mobileState.skillId = SKILL_THUNDER;
  pass(2);
  EXPECT_THAT(sent(), testing::Contains(Client::Cast));
  EXPECT_EQ(GASSIST::TargetMgr::getInstance()->getTouchRole(), player);
}

TEST_F(Fingers, ASkillOutlastsTheStepsThatTheHeroMakesByItself) {
  skills.addSkill(embers, 1, 0, 0);
  addMonster(5, {30, 20}, 221, 10000);
  // The enemy is ten cells away, so the hero walks there by itself. Such steps must not drop the
  // waiting skill as a step by the stick does.
  skills.castSkillMobile(SKILL_ATTACK);
  pass(0.1f);
  EXPECT_TRUE(hero.moveFlag);
  forgetSent();
  scene().mobileState.skillId = embers;
  frame();
  scene().inputCoolDown = 0.8f;  // as after a step that the server has refused
  pass(2);
  EXPECT_THAT(sent(), testing::Contains(Client::Cast));
}

TEST_F(Fingers, ABlowThatIsAskedForWhileRunningIsStruckOnlyIfTheStickIsLetGoInThatStep) {
  skills.addSkill(SKILL_ASSASSINATE, 1, 0, 0);
  for (const bool onPad : {true, false}) {
    for (const bool runsOn : {true, false}) {
      enterMap({}, {30, 20});
      addMonster(5, {32, 20}, 221, 10000);
      pull(onSingle, {-100, 0});
      pass(0.2f);
      scene().mobileState.skillId = SKILL_ASSASSINATE;
      scene().mobileState.padRequest = onPad;
      // After 0.1 seconds the stick is let go within the running step and the blow follows. After
      // 1.5 the hero has run on, and the request must be forgotten for good.
      pass(runsOn ? 1.5f : 0.1f);
      letGo();
      const auto blows = [&] { return std::ranges::count(sent(), Client::Attack); };
      EXPECT_EQ(blows(), 0);
      pass(4);
      EXPECT_EQ(blows() == 0, runsOn) << onPad;
      forgetSent();
    }
  }
}

TEST_F(Fingers, WhereTheStickMovesNobodyASkillIsCastAndAThrustStruckAtWhoeverIsBesideTheHero) {
  MadeUpMap yard;
  // Walls on all eight neighbours, so that no direction of the stick leads anywhere.
  for (int x = -1; x <= 1; ++x)
    for (int y = -1; y <= 1; ++y)
      if (x || y) yard.walls({{start.x + x, start.y + y}});
  for (const SKILLID id : {embers, SKILL_ASSASSINATE}) skills.addSkill(id, 1, 0, 0);
  // True if a spell or a blow was sent within a second. The stick stays pulled meanwhile.
  const auto acts = [&](SKILLID skill) {
    forgetSent();
    scene().mobileState.skillId = skill;
    scene().mobileState.padRequest = true;
    pass(1);
    return std::ranges::count_if(sent(), [](int id) { return id == Client::Cast || id == Client::Attack; }) > 0;
  };
  enterMap(yard);
  pull(onSingle, {-100, 0});
  EXPECT_TRUE(acts(embers));
  addMonster(5, {start.x + 3, start.y}, 221, 10000);
  EXPECT_FALSE(acts(SKILL_ASSASSINATE)) << "the stick would stop him on the way there";
  // This enemy can be reached without a step, so the thrust is struck at once and aims at it
  // rather than at the farther one.
  GMonster* beside = addMonster(6, {start.x + 1, start.y}, 221, 10000);
  EXPECT_TRUE(acts(SKILL_ASSASSINATE));
  EXPECT_EQ(GASSIST::TargetMgr::getInstance()->getTouchRole(), beside);

  enterMap({});
  // The ground is free now, but the hero may not step yet, so the spell need not wait for a step
  // either.
  scene().moveCoolDown = 0.4f;  // he rests from a charge
  EXPECT_TRUE(acts(embers));
}

TEST_F(Fingers, ABlowAtSomebodyFarAwayWaitsUntilTheStickIsLetGo) {
  MadeUpMap yard;
  // The walls close the pulled direction and both its neighbours. The hero stands still, yet must
  // not set out for the enemy against the stick.
  for (int y = start.y - 1; y <= start.y + 1; ++y) yard.walls({{start.x - 1, y}});
  enterMap(yard);
  addMonster(5, {start.x + 4, start.y}, 221, 10000);
  pull(onSingle, {-100, 0});
  scene().mobileState.skillId = SKILL_ATTACK;
  pass(1);
  EXPECT_EQ(hero.getPosition(), start);
  letGo();
  pass(3);
  EXPECT_GT(std::ranges::count(sent(), Client::Attack), 0);
}

TEST_F(Fingers, WhoeverLeansIntoEnemiesStrikesThemEachTimeHeHasRestedThoughHeHasChosenAnother) {
  for (const bool onPad : {true, false}) {
    SCOPED_TRACE(onPad);
    enterMap({});
    // The three monsters block the pulled direction and its neighbours, so the hero leans against
    // them without slipping past.
    for (int y = start.y - 1; y <= start.y + 1; ++y) addMonster(uint16_t(y), {start.x - 1, y}, 221, 10000);
    GMonster* chosen = addMonster(5, {start.x + 3, start.y});
    GASSIST::TargetMgr::getInstance()->setTouchRole(chosen);
    pull(onSingle, {-100, 0});
    const auto blowsAfter = [&](float seconds) {
      pass(seconds);
      return std::ranges::count(sent(), Client::Attack);
    };
    // The second press comes before the hero has rested, so the count stays at 1; the blow is kept
    // and struck within the next second.
    for (int press = 0; press < 2; ++press) {
      scene().mobileState.skillId = SKILL_ATTACK;
      scene().mobileState.padRequest = onPad;
      EXPECT_EQ(blowsAfter(0.3f), 1);
    }
    EXPECT_EQ(blowsAfter(1), 2);
    // Striking whoever is in the way must not change the player's own choice.
    EXPECT_EQ(GASSIST::TargetMgr::getInstance()->getTouchRole(), chosen);
    letGo();
    forgetSent();
  }
}

TEST_F(Fingers, WhoeverHammersTheAttackButtonStaysThoughTheStickLeadsAway) {
  addMonster(5, {start.x + 1, start.y}, 221, 10000);
  pull(onSingle, {0, 100});
  // Twenty-five presses in five seconds. Were the stick obeyed between the blows, the hero would
  // run away from the enemy and strike less often.
  for (int press = 0; press < 25; ++press) {
    scene().mobileState.skillId = SKILL_ATTACK;
    scene().mobileState.padRequest = true;
    pass(0.2f);
  }
  EXPECT_GE(std::ranges::count(sent(), Client::Attack), 4);
}

TEST_F(Fingers, ASpellGoesWhereTheGroundWasTappedThoughTheStickIsPulled) {
  skills.addSkill(28, 1, 0, 0);
  controls.pad.armed = 28;
  MadeUpMap yard;
  for (int y = start.y - 1; y <= start.y + 1; ++y) yard.walls({{start.x - 1, y}});
  enterMap(yard);
  // An enemy on the other side offers a tempting target, but the spell must go to the tapped cell.
  addMonster(5, {start.x + 4, start.y});
  pull(onSingle, {-100, 0});
  tap({23, 18});
  pass(0.5f);
  const auto spell = lastSent(Client::Cast);
  EXPECT_EQ(spell->readChar16(), 28);
  // One byte lies between the skill and the cell and has to be read past.
  spell->readChar8();
  EXPECT_EQ((GCell{spell->readChar16(), spell->readChar16()}), (GCell{23, 18}));
}

TEST_F(Fingers, ABurningBladeWaitsUntilThePlayerCouldWalk) {
  skills.addSkill(SKILL_FIRE_SWORD, 1, 0, 0);
  hero.goMove(2);
  pass(0.1f);
  scene().mobileState.skillId = SKILL_FIRE_SWORD;
  pass(0.1f);
  // The hero is still in its step, so the skill is kept as pending. A second later it has been
  // cast and the place is empty again.
  EXPECT_EQ(hub.pendingSkill, SKILL_FIRE_SWORD);
  pass(1);
  EXPECT_EQ(hub.pendingSkill, SKILL_NONE);
  EXPECT_EQ(lastSent(Client::Cast)->readChar16(), SKILL_FIRE_SWORD);
}
