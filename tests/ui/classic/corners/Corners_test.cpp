/*
 * Checks the parts at the edges of the classic touch screen: orb, experience bar, function bar,
 * sticks, auto fight, pet, sound and target. Most tests tell the root or the hero a new state and
 * compare the size or visibility of named nodes, while others tap and look at the requests sent.
 * Several pass a measured time between two steps, because bars unfold and buttons react over time.
 */
#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "res/GTzFloorVoiceMgr.h"
#include "support/game/ClassicStage.h"
#include "ui/classic/corners/BottomLayer.h"
#include "ui/classic/corners/BottomRightLayer.h"
#include "ui/classic/corners/BottomState.h"
#include "ui/classic/corners/GBottonSetMobile.h"
#include "ui/classic/corners/TopRightLayer.h"
#include "ui/classic/goods/BagBase.h"
#include "ui/classic/root/LayerAdaptation.h"
#include "world/actors/TargetMgr.h"
#include "world/input/DualJoyStick.h"
#include "world/input/JoyStick.h"

using namespace GGAME;
using engine::Vec2;
namespace ExtRequestId = GNET::ExtRequestId;
using screen::named;
using screen::shows;
using testing::Contains;
using testing::IsEmpty;

namespace {

// The members are initialised in the order they are declared, so corners must stay before the two
// that are taken from it.
struct ClassicCorners : ClassicTouch {
  LayerAdaptation& corners = *root().touch()->frame;
  BottomState& band = *corners.bottom->getBottomState();
  GBottonSetMobile& bar = *corners.bottom->getButtonSet();

  engine::Size sizeOf(const std::string& name) { return corners.findByName(name)->getContentSize(); }
  void chooses(GCORE::GRole* role) { GASSIST::TargetMgr::getInstance()->setTouchRole(role); }
};

TEST_F(ClassicCorners, TheOrbFillsFromBelowAndTheNumbersStayAsTold) {
  // The full orb is 98 high and fractions are cut off: 1 of 3 gives 32.67, so 32. The height stays
  // between 0 and 98 while the text keeps a current value above the most, and only a negative one
  // is written as 0. With a most of 0 the orb is full. In the last case 98 times a billion would
  // not fit into 32 bits.
  const struct {
    int current, most;
    float height;
    const char* text;
  } cases[] = {{1, 3, 32, "1/3"},
               {-5, 200, 0, "0/200"},
               {250, 200, 98, "250/200"},
               {7, 0, 98, "7/0"},
               {1'000'000'000, 2'000'000'000, 49, "1000000000/2000000000"}};
  for (const auto& [current, most, height, text] : cases) {
    root().onHP(current, most);
    EXPECT_EQ(sizeOf("life").height, height) << text;
    EXPECT_TRUE(shows(text)) << text;
  }
}

TEST_F(ClassicCorners, TheBarOfExperienceStaysInItsGroove) {
  // The full width is 347, and half of it, 173.5, is cut to 173. Nothing gained of nothing is
  // empty, but 5 of 0 is full.
  const std::tuple<int64_t, int64_t, float> cases[] = {
      {0, 0, 0}, {5, 0, 347}, {9, 4, 347}, {-1, 4, 0}, {2'000'000'000, 4'000'000'000, 173}};
  for (const auto& [current, most, width] : cases) {
    root().onExp(current, most);
    EXPECT_EQ(sizeOf("gained").width, width) << current << "/" << most;
  }
}

TEST_F(ClassicCorners, TellsThePlaceAndTheAttackMode) {
  serverAgrees = true;
  EXPECT_TRUE(shows("Test Field: 20,20"));
  hero.goMove(GCell{21, 20});
  // The step takes time, so the test waits for the text instead of looking once.
  EXPECT_TRUE(until([] { return shows("Test Field: 21,20"); }));

  // The hero's own mode is 3 while the root is told 6; the request carries 4, one past the hero's.
  hero.setAtkMode(3);
  root().onAtkMode(6);
  taps("Guild");
  EXPECT_EQ(lastSent(ExtRequestId::ChangeAtkMode)->readChar8(), 4);
}

TEST_F(ClassicCorners, TheFunctionBarTakesClicksOnlyWhenOpenAndFoldsAtATapOnTheMap) {
  // After 0.1 seconds the bar is still unfolding, and a click on an item must do nothing until it
  // is open.
  taps(named("func_fun"), 0.1f);
  bar.onClickItem(Panel::Bag);
  EXPECT_FALSE(root().getBag()->isVisible());
  pass(0.2f);
  EXPECT_EQ(corners.bottomRight->position().y, 76);
  EXPECT_TRUE(shows(named("func_rank")));
  bar.onClickItem(Panel::Bag);
  EXPECT_TRUE(root().getBag()->isVisible());

  taps(Vec2{700, 400});
  EXPECT_EQ(bar.state(), GBottonSetMobile::State::Closed);
  EXPECT_EQ(corners.bottomRight->position().y, 0);

  bar.openAction(), pass(0.1f), bar.openAction(), pass(0.3f);  // it turns back half way
  EXPECT_EQ(bar.state(), GBottonSetMobile::State::Closed);
  EXPECT_FALSE(shows(named("func_rank")));
}

TEST_F(ClassicCorners, TheOrbsButtonsWinOverTheLargeStick) {
  root().switchJoyStick(true);
  EXPECT_FALSE(root().getJoyStick()->isVisible());
  taps(named("attackMode"));
  EXPECT_THAT(sent(), Contains(ExtRequestId::ChangeAtkMode));
  // Beside the buttons a press still belongs to the stick and makes the hero run.
  presses({285, 230});
  EXPECT_EQ(root().getDualStick()->getState(), GASSIST::ActionRun);
}

TEST_F(ClassicCorners, WhatIsDrawnTakesTheTap) {
  for (const screen::Target& part : {named("life"), named("gained"), screen::Target(Vec2{20, 325})}) {
    taps(part);
    EXPECT_THAT(sent(), IsEmpty()) << part.describe();
  }
  // Here the tap gets through and sends something, which shows that the silence above came from
  // the drawn parts and not from a tap without effect.
  taps(Vec2{20, 290});
  EXPECT_THAT(sent(), testing::Not(IsEmpty())) << "the ground below the tabs";
}

TEST_F(ClassicCorners, FightingByItselfHidesThePickButtonUntilASecondTapOrDeath) {
  // Death has to be the second round: it isn't undone, and a dead hero can't begin to fight by
  // itself, as the last check shows.
  for (const bool dies : {false, true}) {
    taps(named("aux_hook"), 0.6f);
    EXPECT_TRUE(hub.autoFight && shows(named("autoAttack")));
    EXPECT_FALSE(shows(named("aux_pick")));
    dies ? hero.goDead() : taps(named("aux_hook"));
    EXPECT_FALSE(hub.autoFight || shows(named("autoAttack")));
    EXPECT_TRUE(shows(named("aux_pick")));
  }
  taps(named("aux_hook"));
  EXPECT_FALSE(hub.autoFight) << "the hero is dead";
}

TEST_F(ClassicCorners, ThePetButtonShowsOnlyWithAPet) {
  EXPECT_FALSE(shows(named("aux_rest")) || shows(named("aux_rest2")));
  hero.onPetStateNotify(7, 0);
  taps(named("aux_rest"));
  EXPECT_THAT(sent(), Contains(ExtRequestId::SwitchPetState));
  // The button changes with the server's notice, not with the tap, which only asks.
  hero.onPetStateNotify(7, 1);
  EXPECT_TRUE(shows(named("aux_rest2")) && !shows(named("aux_rest")));
}

TEST_F(ClassicCorners, SwitchesTheSoundAndLeavesAfterAsking) {
  taps(named("func_sound_2"));
  EXPECT_FALSE(GRES::GTzFloorVoiceMgr::getInstance()->isVoicePlaying());
  // The two pictures take turns: func_sound_2 stands while there is sound, func_sound_1 while
  // there is none.
  taps(named("func_sound_1"));
  EXPECT_TRUE(GRES::GTzFloorVoiceMgr::getInstance()->isVoicePlaying());

  corners.topRight->onMiniMapSwitch(false);
  EXPECT_EQ(corners.topRight->childByName("leave")->position().x, 1280);
  forgetSent();
  // The first tap only opens the question; Out is sent after it is confirmed.
  taps(named("leave"));
  EXPECT_THAT(sent(), IsEmpty());
  taps(named("confirm"));
  EXPECT_THAT(sent(), Contains(ExtRequestId::Out));
}

TEST_F(ClassicCorners, ShowsThatThereIsSoundAgainAfterTheNextEntry) {
  taps(named("func_sound_2"));
  // The sound was switched off before, yet a new scene starts with the button that stands for
  // sound.
  engine::Director::replaceScene(GSceneGame::create());
  frame();
  EXPECT_TRUE(shows(named("func_sound_2")));
}

TEST_F(ClassicCorners, TheTargetsBarFollowsItsLifeUntilItIsClosed) {
  GCORE::GRole *target = addMonster(5, {22, 20}), *another = addMonster(6, {23, 20});
  GCORE::GRole* playerOfItsId = addPlayer(5, {24, 20}, "Wren");
  chooses(target);
  // The full bar is 240 wide, so 25 of 100 gives 60. The next two rows must leave it at 60: one is
  // another monster, the other a player with the target's id 5, so the id alone doesn't tell them
  // apart. Unlike the orb, this bar is empty when the most is 0.
  const std::tuple<GCORE::GRole*, int, int, float> cases[] = {{target, 25, 100, 60},        {another, 100, 100, 60},
                                                              {playerOfItsId, 90, 100, 60}, {target, 7, 0, 0},
                                                              {target, 200, 100, 240},      {target, -10, 100, 0}};
  for (const auto& [role, hp, most, width] : cases) {
    role->hp = hp, role->hpMax = most;
    root().onActorHP(*role);
    EXPECT_EQ(corners.findByName("target")->findByName("bar")->getContentSize().width, width) << hp << "/" << most;
  }
  taps(named("target"));
  EXPECT_FALSE(shows("Add friend"));
  // Closing the bar also gives up the target itself, not just its picture.
  taps(named("target/close"));
  EXPECT_FALSE(shows(named("target")) || GASSIST::TargetMgr::getInstance()->getTouchRole());
}

TEST_F(ClassicCorners, AnotherPlayersMenuAsksTheServerAboutThem) {
  chooses(addPlayer(7, {22, 20}, "Wren"));
  for (const auto& [key, request] : {std::pair{TextKey::add_friend, ExtRequestId::AddFriend},
                                     {TextKey::iv_join_team, ExtRequestId::CreateTeam},
                                     {TextKey::iv_join_guild, ExtRequestId::GuildInvite}}) {
    // The menu closes after a choice, so it is opened anew for each entry.
    taps(named("target"));
    taps(GSET::text(key));
    EXPECT_STREQ(lastSent(request)->readString8(), "Wren") << key;
    EXPECT_FALSE(shows("Add friend"));
  }
}

}  // namespace
