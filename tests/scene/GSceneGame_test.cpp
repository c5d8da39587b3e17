/*
 * Checks what the game scene clears, keeps and puts off when maps and scenes change. The tests
 * fill a scene with roles, targets and effects, then enter another map or change the scene, and
 * ask the game manager and the other shared managers what is left. Files can be withheld and
 * delivered later, and time passes only as the test lets it, so the states in between can be
 * looked at.
 */
#include "net/GNetReqeustMgr.h"
#include "net/GNetWorkMgr.h"
#include "support/game/WorldStage.h"
#include "widget/UIRoot.h"
#include "widget/picture/GCircularLoading.h"
#include "world/actors/TargetMgr.h"
#include "world/actors/fixed/GMapNPCMgr.h"
#include "world/actors/monsters/GMonsterMgr.h"
#include "world/actors/players/GPlayerRemoteMgr.h"
#include "world/map/GBattleNodeMgr.h"

using namespace GCORE;
using testing::IsEmpty;

namespace {

struct GameScene : WorldStage {
  // Leaves something in each place that has to be cleared: a hovered monster, a targeted player,
  // an NPC, a missile under way between the two roles and an effect on the ground.
  void populate() {
    hub.setHoverRole(addMonster(7, {22, 20}));
    GASSIST::TargetMgr::getInstance()->setTouchRole(addPlayer(8, {18, 20}));
    GMapNPCMgr::getInstance()->npcEnter(9, "Smith", "smith", "", 20, 23);
    hub.getObjLayer()->onSkillMissileBroadcast(21, MAP_OBJ_PLAYER, 8, MAP_OBJ_MONSTER, 7, 900);
    hub.getObjLayer()->onSkillShellBroadcast(25, 22, 20, 1);
    frame();
  }
  void expectNobodyLeft() {
    EXPECT_FALSE(hub.findRole(MAP_OBJ_MONSTER, 7) || hub.findRole(MAP_OBJ_PLAYER, 8));
    EXPECT_FALSE(GMapNPCMgr::getInstance()->findNPC(9));
    EXPECT_FALSE(hub.getHoverRole() || hub.getSelectedRole() || GASSIST::TargetMgr::getInstance()->getTouchRole());
    // The monster stood on this cell, which must not stay blocked once it is gone.
    EXPECT_FALSE(GBattleNodeMgr::getInstance()->getNodeBlocked(22, 20));
  }
};

}  // namespace

TEST_F(GameScene, ANewMapHoldsThePlayerAlone) {
  // The frame comes first, so that the hero's own sprites are in the count.
  const size_t alone = (frame(), shown().size());
  populate();
  enterMap({.name = "Cave", .width = 30}, {5, 6});
  frame();
  expectNobodyLeft();
  EXPECT_EQ(shown().size(), alone);
  EXPECT_EQ(hero.getMap()->name, "Cave");
  EXPECT_EQ(hero.getPosition(), (GCell{5, 6}));
  // The view is centred on the hero, so the hero's new cell lies at the middle of the screen.
  EXPECT_EQ(pointOf({5, 6}), (engine::Vec2{640, 360}));
  EXPECT_EQ(GBattleNodeMgr::getInstance()->getWidth(), 30);
}

TEST_F(GameScene, StandsStillAndTakesNoHarmUntilTheFileOfTheMapHasCome) {
  populate();
  hero.goMove(0);
  files.withhold("Map/");
  // Two maps are entered before the file of either has come. The later one must win, so "Never"
  // may not turn up after the delivery.
  enterMap({.name = "Never"}, {1, 1});
  enterMap({.name = "Cave"}, {5, 6});
  // An answer to a move, a door and a tap come in while the new map is still awaited. The monsters
  // must not change in the second that follows.
  GNET::GNetReqeustMgr::getInstance()->onMoveResp(false, 21, 20);
  scene().objLayer->setDoorAroundState(20, 20, true);
  tap({23, 23});
  const auto before = shown("Monster/");
  pass(1);
  EXPECT_EQ(shown("Monster/"), before);

  files.deliver();
  frame();
  expectNobodyLeft();
  EXPECT_EQ(hero.getMap()->name, "Cave");
  EXPECT_EQ(hero.getPosition(), (GCell{5, 6}));
}

TEST_F(GameScene, IsCoveredUntilTheGroundIsThereButNotForLong) {
  MadeUpMap map;
  map.at({20, 20}) = {.bottom = 1};
  hub.advertText = "";  // another test may have been greeted
  // With its files the cover goes after about 0.5 seconds, without them after 2. Each time is
  // checked from both sides: for 0.5 the cover is still there at 0.4 and gone at 0.6, for 2 at 1.9
  // and 2.1.
  const struct {
    bool arrives;
    float covered;
  } cases[] = {{true, 0.5f}, {false, 2}};
  for (const auto& [arrives, covered] : cases) {
    files.withhold("Map/");
    GGAME::changeScene(GGAME::GSceneGame::create());
    scene().coverWorld();
    enterMap(map);
    const auto isCovered = [this] { return scene().findByName("cover") != nullptr; };
    pass(covered - 0.1f);
    EXPECT_TRUE(isCovered());
    // The frame in between lets the scene ask for what it needs once the first files are there;
    // the second delivery hands over whatever of that is still held back.
    if (arrives) files.deliver(), frame(), files.deliver();
    pass(0.2f);
    EXPECT_FALSE(isCovered()) << arrives;
  }
}

TEST_F(GameScene, TakesNoOrdersForHalfASecondOnANewMap) {
  files.addMap("cave", MadeUpMap{}.file());
  scene().enterMap("cave", "Cave", 20, 20, 0);
  serverAgrees = true;
  // The order after 0.4 seconds is dropped rather than kept for later, as the tracker stays idle.
  // The next one comes at 0.4 + 0.15 = 0.55 seconds, past the half second, and is carried out.
  pass(0.4f);
  scene().trackTo({22, 20}, nullptr);
  EXPECT_EQ(hero.tracker.getKind(), GTrackMgr::None);
  pass(0.15f);
  scene().trackTo({22, 20}, nullptr);
  EXPECT_TRUE(until([&] { return hero.getPosition() == GCell{22, 20}; }));
}

TEST_F(GameScene, LeavesNothingBehind) {
  populate();
  hub.pendingSkill = SKILL_FIRE_SWORD;
  hub.mouseCaptured = &scene();
  // The next scene is not a game scene, so nothing sets the cleared fields of the game manager
  // again before they are checked.
  GGAME::changeScene(engine::create<GGAME::GSceneTemplate>());
  frame();
  expectNobodyLeft();
  EXPECT_FALSE(hub.sceneGame || hub.isGameRunning() || hub.mouseCaptured);
  EXPECT_EQ(hub.pendingSkill, SKILL_NONE);
  // Without a game scene, roles that are still announced must not be made.
  EXPECT_FALSE(addMonster(7, start) || addPlayer(8, start)) << "late messages";
}

TEST_F(GameScene, ThatGoesLateDoesNotHarmTheNext) {
  populate();
  // This reference keeps the old scene alive beyond the change, so that its end comes in the
  // middle of the next game.
  engine::RefPtr<GGAME::GSceneGame> old = &scene();
  GGAME::changeScene(GGAME::GSceneGame::create());
  // The clearing belongs to the change of scene; it may not wait until the old scene is destroyed.
  expectNobodyLeft();
  frame();
  enterMap({});
  addMonster(7, {22, 20});
  // Here the old scene is destroyed. The new monster and the running state now belong to its
  // successor and must stay.
  old = nullptr;
  frame();
  EXPECT_TRUE(hub.isGameRunning());
  EXPECT_THAT(shown("Monster/"), testing::SizeIs(1));
  EXPECT_TRUE(addPlayer(8, {18, 20}));
}

TEST_F(GameScene, ComesBackOnceHalfASecondAfterTheServerWasBusyUnlessItThrewThePlayerOut) {
  hub.rejected = true;
  scene().onLoginBusy();
  pass(1);
  EXPECT_EQ(log.count("gate Server"), 0);
  hub.rejected = false;
  // There is no attempt after 0.45 seconds and exactly one after 2.45, so it is not repeated. The
  // attempt is counted by the line it leaves in the log.
  scene().onLoginBusy();
  pass(0.45f);
  EXPECT_EQ(log.count("gate Server"), 0);
  pass(2);
  EXPECT_EQ(log.count("gate Server"), 1) << "it reconnects, and the stage has no gateway";
}

TEST_F(GameScene, LetsTheDeadAskToComeBack) {
  struct : GGAME::UIRoot {
    // Keeps the callback instead of showing a window, so the test decides when the player asks.
    void showDeath(const std::function<void()>& onRevive) override { revive = onRevive; }
    std::function<void()> revive;
  } root;
  GGAME::UIRoot::setInstance(&root);
  scene().goDeadLayer();
  // Dying alone sends nothing; the request goes out only when the callback is called.
  EXPECT_THAT(sent(), IsEmpty());
  root.revive();
  EXPECT_THAT(sent(), testing::ElementsAre(GNET::ExtRequestId::Reborn));
}

TEST_F(MouseWorldStage, WhatIsLetGoBehindAWindowIsHeldNoLonger) {
  keyDown(engine::key::LeftAlt);
  press({25, 20}, 1);
  ASSERT_EQ(scene().mouseState.getMouseDirection(), GASSIST::ActionRun);
  // The window comes up between pressing and letting go. The scene must still learn of the
  // release, or the hero would go on running with Alt held.
  scene().addChild(GGAME::GCircularLoading::create(), 999);
  keyUp(engine::key::LeftAlt);
  release(1);
  EXPECT_FALSE(scene().keyboardState.getAltPressed());
  EXPECT_EQ(scene().mouseState.getMouseDirection(), GASSIST::ActionNone);
  EXPECT_FALSE(hub.mouseCaptured);
}
