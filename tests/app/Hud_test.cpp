// The panel model with the HUD of each family, in a world without a server.
#include "engine/scene/ime.h"
#include "model/ModelManager.h"
#include "model/chat/MessageModel.h"
#include "model/goods/BagModel.h"
#include "model/hud/PanelModel.h"
#include "model/settings/GUserLocalMgr.h"
#include "support/Screen.h"
#include "support/Texts.h"
#include "support/game/WorldStage.h"
#include "ui/common/goods/GoodsHand.h"
#include "ui/common/hud/FlashTip.h"
#include "ui/desktop/root/WorldView.h"
#include "ui/touch/hud/GameMainViewMobile.h"
#include "ui/touch/root/WorldViewMobile.h"
#include "widget/TipBuilder.h"
#include "world/actors/TargetMgr.h"
#include "world/map/GMap.h"

using namespace GGAME;
using screen::named;
using screen::shows;
using testing::Contains;
using testing::Not;
namespace Asks = GNET::ExtRequestId;
namespace key = engine::key;

namespace {

// Puts the HUD of one family on a stage without a server. The tests feed the panel model or press
// on the screen, and then look at what is shown and at sent(), the requests that would have gone
// out. The flag chooses between the touch and the desktop root.
template <bool mobile>
struct HudStage : WorldStage {
  // family() runs before the base class is built, so the stage already finds the screen's size and
  // scale in place.
  explicit HudStage(engine::Size screen = {1280, 720}) : WorldStage(family(screen)) {
    readSampleTexts();
    hero.level = 60;  // high enough to speak
  }
  static Family family(engine::Size screen) {
    engine::Director::setHeadlessSize(screen);
    // The smaller ratio counts, so that the HUD fits both ways: 800 by 480 gives min(0.625, 0.667)
    // = 0.625, and 1024 by 768 gives 0.8.
    UITools::setQuorinScale(std::min(screen.width / 1280, screen.height / 720));
    Family family{.mobile = mobile};
    family.createRoot = WorldViewMobile::create;
    if (!mobile) family.createRoot = WorldView::create;
    return family;
  }

  // The name must exist in the HUD. A node of another type than T throws std::bad_cast, which
  // fails the test at once.
  template <class T = engine::Node>
  T& node(const std::string& name) {
    return dynamic_cast<T&>(*root().getHud()->findByName(name));
  }
  void taps(const screen::Target& target) {
    screen::looks();
    EXPECT_TRUE(screen::tap(target));
    pass(0.4f);
  }
  void hit(int code) { keyDown(code), keyUp(code); }
  std::string typed() {
    std::string text;
    model.notify->getInputText(text);
    return text;
  }
  static GameRoot& root() { return *GameRoot::running(); }

  GMODEL::PanelModel& model = *GMODEL::models()->getPanelModel();
};
using TouchHud = HudStage<true>;
using DesktopHud = HudStage<false>;
struct PhonesHud : TouchHud {
  PhonesHud() : TouchHud({800, 480}) {}
};
struct NarrowHud : DesktopHud {
  NarrowHud() : DesktopHud({1024, 768}) {}
};

}  // namespace

TEST_F(TouchHud, FillsItsGlobesAndItsBarOfExperience) {
  model.setHP(50, 200);
  // A maximum of 0 would mean dividing by nothing, so such a report is passed over and 50/200
  // stays. The globe is 98 high when full, and a quarter of that is 24.5.
  model.setHP(10, 0);
  EXPECT_TRUE(shows("50/200"));
  EXPECT_EQ(node("hpPanel").getContentSize().height, 24.5f);
  // 300 is more than the maximum of 200, and the globe stops at its full height.
  model.setHP(300);
  EXPECT_EQ(node("hpPanel").getContentSize().height, 98);

  model.setExp(4'700'000, 10'000'000);
  model.setExp(5, 0);
  EXPECT_TRUE(shows("47/100"));
  // The bar consists of segments that fill one after another: at 47 of 100 the fourth is filled in
  // part and the fifth is hidden.
  const auto segment = [&](const char* name) { return node("panelExp").child<engine::Node>(name); };
  EXPECT_EQ(segment("panel3/img1")->getContentSize().width, 47);
  EXPECT_NEAR(segment("panel4/img1")->getContentSize().width, 21.9, 0.1);
  EXPECT_FALSE(segment("panel5/img1")->isVisible());
}

TEST_F(TouchHud, NamesTheFloorsOfAMap) {
  // What stands between the first underscore and the next is the floor, and anything after that is
  // dropped: "Mine_2_east" becomes "Mine2F". A name that ends at the underscore still gets its F,
  // with no number.
  for (auto [name, shown] : {std::pair{"Mine_2_east", "Mine2F:20:20"}, {"Mine_7", "Mine7F:"}, {"Mine_", "MineF:"}}) {
    GCORE::GMap map;
    map.name = name;
    model.setMap(&map);
    EXPECT_TRUE(shows(shown)) << name;
  }
}

TEST_F(PhonesHud, ShowsTheBagBesideTheHero) {
  taps(named("panelBag"));
  taps(named("statePanel/panel1"));
  EXPECT_TRUE(shows(named("character")));
  // The button can be tapped only if the character's window doesn't lie over it, so this shows
  // that both fit side by side on a small screen.
  taps(named("bag/close"));
  EXPECT_FALSE(shows(named("bag")));
}

TEST_F(TouchHud, ShowsWhetherTheCompanionFightsOrRests) {
  const auto picture = [&] {
    frame();
    // The button holds two pictures and shows one at a time, so the visible one has to be picked
    // before its name is read.
    const auto* button = node("rightPanel").child<engine::Node>("panel1/img");
    return button->child<engine::ImageView>(button->childByName("spr1")->isVisible() ? "spr1" : "spr2")->pictureName();
  };
  hero.onPetStateNotify(7, 0);
  EXPECT_EQ(picture(), "ui/pet.follows.png");
  hero.onPetStateNotify(7, 1);
  EXPECT_EQ(picture(), "ui/pet.rests.png");
}

TEST_F(TouchHud, AsksForTheFirstAttackModeAfterTheLast) {
  // Mode 5 is the last one, and its button reads "War". The tap must go round to 0 and not on to
  // 6.
  model.setAtkMode(5);
  taps("War");
  EXPECT_EQ(lastSent(Asks::ChangeAtkMode)->readChar8(), 0);
}

TEST_F(TouchHud, ShowsTheTargetAndOffersAMenuOnlyForPlayers) {
  auto* boar = addMonster(5, {22, 20});
  GASSIST::TargetMgr::getInstance()->setTouchRole(boar);
  model.setTargetRoleHP(boar, 40, 100);
  model.onAscriptionChanged(5, "Lan");
  // Tells of another monster than the target, so the name shown must stay Lan.
  model.onAscriptionChanged(6, "Wu");
  EXPECT_TRUE(shows("Prey of Lan"));
  taps(screen::Target("40/100").in("panelTarget"));
  EXPECT_FALSE(shows("Look at equipment"));

  addPlayer(7, {21, 22});
  // Moves the target from the boar to the player, so the line about the prey has to go and the
  // menu becomes available.
  model.findNextTarget(true);
  EXPECT_FALSE(shows("Prey of"));
  pass(0.35f);
  taps(named("panelTarget"));
  taps("Look at equipment");
  EXPECT_THAT(sent(), Contains(Asks::LookEquip));
  taps(named("panelClose"));
  EXPECT_FALSE(model.isTarget());
}

TEST_F(TouchHud, CountsDownPowersAndBravery) {
  hero.dashenmoLv = 10, hero.xiaoshenmoLv = 9;
  model.setRebornInfo(2);
  model.braverySeconds = 62;
  // One second on, 62 has become 61, shown as 1m1s, and the 2 of the other countdown has become
  // 1s. Under a minute the minutes are left out.
  ASSERT_TRUE(until([] { return shows(screen::Target("1m1s").in("panelBao")); }));
  EXPECT_TRUE(shows(screen::Target("1s").in("panelReborn")));
  EXPECT_FALSE(shows(named("panelShut")));
  ASSERT_TRUE(until([] { return shows("59s"); }));
  // By now 3 seconds have passed, more than the 2 it was given. Its panel stays, but without the
  // cover that marks it as not ready.
  EXPECT_TRUE(shows(named("panelReborn")));
  EXPECT_FALSE(shows(named("panelReborn/imgoff")));

  model.fbCountdown = "Closes in 9";
  frame();
  EXPECT_TRUE(shows("Closes in 9"));
  EXPECT_EQ(node("imgMap").position().y, node("imgLive").position().y);
}

TEST_F(TouchHud, ShowsThreeCallsAtATime) {
  // "broken" is no JSON and is passed over whole, while the 7 in the list is skipped and its call
  // still shown. So four calls are left for three places, and the fourth waits.
  for (auto* call : {R"({"time": 1, "data": [{"t": "one"}, {"t": "more", "g": 0}]})", "broken",
                     R"({"data": [{"t": "two"}]})", R"({"data": [{"t": "three"}, 7]})", R"({"data": [{"t": "four"}]})"})
    model.addCallMessageString(call);
  pass(0.5f);
  EXPECT_TRUE(shows("more") && shows("two") && shows("three") && !shows("four"));
  // The first call asked for a time of 1, so after 1.5 seconds it has gone and the waiting one has
  // its place.
  pass(1);
  EXPECT_TRUE(shows("four") && !shows("more"));
  pass(5);
  EXPECT_FALSE(model.notify->getPanelCall()->isVisible());

  for (int call = 0; call < 1000; ++call)  // only the last hundred wait
    model.addCallMessageString(R"({"data": [{"t": "call )" + std::to_string(call) + "\"}]}");
  pass(0.5f);
  // Of the calls 0 to 999 the last hundred are kept, so the oldest one still waiting is 1000 - 100
  // = 900.
  EXPECT_TRUE(shows("call 900"));
}

TEST_F(TouchHud, SlidesItsMenuOnceAndClosesItOnATouchElsewhere) {
  auto& hud = dynamic_cast<GameMainViewMobile&>(*root().getHud());
  hud.openBottonAction();
  pass(0.1f);
  // Comes while the menu is still sliding. It must neither start a second slide nor turn the first
  // round, so the panel ends at 80.
  hud.openBottonAction();
  pass(0.3f);
  EXPECT_EQ(node("middlePanel").position().y, 80);
  taps(engine::Vec2{640, 560});
  EXPECT_EQ(node("middlePanel").position().y, 0);
}

TEST_F(TouchHud, TakesDroppedGoodsOnTheBeltAndKeepsThemOffTheGroundOnAllElse) {
  // The third panel of the belt is its cell 2, as cells count from 0.
  EXPECT_EQ(root().captureItem(*screen::find(named("equipPanel/panel3"))), (DropCode{GCORE::CarryBelt, 2}));
  // "covered" keeps goods from being thrown when they are let go over a part of the HUD, while an
  // empty DropCode stands for the ground. An open map turns the same point from one into the
  // other.
  for (const char* part :
       {"mapPanel", "statePanel/panel1", "panelBag", "hpPanel", "messagePanel", "but_stall", "joyPanel/run"})
    EXPECT_EQ(root().captureItem(*screen::find(named(part))), DropCode{DropCode::covered}) << part;
  EXPECT_EQ(root().captureItem({640, 400}), DropCode{});
  root().open(WindowId::Map);
  EXPECT_EQ(root().captureItem({640, 400}), DropCode{DropCode::covered});
}

TEST_F(TouchHud, WhatIsDrawnTakesTheTap) {
  for (const char* part : {"hpPanel", "mpPanel", "panelExp"}) {
    taps(named(part));
    EXPECT_THAT(sent(), testing::IsEmpty()) << part;
  }
  // The same tap on bare ground does send something, so the silence above is owed to the HUD's
  // parts.
  taps(engine::Vec2{640, 500});
  EXPECT_THAT(sent(), Not(testing::IsEmpty())) << "the ground";
}

TEST_F(TouchHud, DrinksOnATapThatSlipsOffTheBelt) {
  hero.belt.setGoods(2, std::make_unique<GCORE::GGoods>(10, 1, ""));
  const auto* cell = node("equipPanel").childByName("panel3");
  // The finger starts 1 unit below the cell's upper rim and ends 19 higher, so 18 units outside.
  // That still counts as a tap on the cell.
  const engine::Vec2 edge = cell->toWorld({10, cell->getContentSize().height - 1}), above = edge + engine::Vec2{0, 19};
  engine::Input::touchBegan(0, edge);
  engine::Input::touchMoved(0, above);
  engine::Input::touchEnded(0, above);
  pass(0.1f);
  EXPECT_THAT(sent(), Contains(Asks::UseGoods));
}

TEST_F(TouchHud, UsesOnlyTheGoodsThatTheTipIsAbout) {
  constexpr uint16_t sabre = 1001;
  root().open(WindowId::Bag);
  for (const bool replaced : {true, false}) {
    hero.bag.setGoods(0, std::make_unique<GCORE::GGoods>(sabre, 100, ""));
    taps(named("bag/panel1"));
    // Same id and same count, but other properties. The second tap was meant for the goods in the
    // tip, so it must not use these; in the next round nothing is replaced and it does.
    if (replaced) hero.bag.setGoods(0, std::make_unique<GCORE::GGoods>(sabre, 100, R"([{"i": 3, "v": 2}])"));
    taps(named("bag/panel1"));
    EXPECT_EQ(std::ranges::count(sent(), Asks::UseGoods), !replaced);
    taps(screen::Target(engine::Vec2{640, 500}));
  }
}

TEST_F(TouchHud, ATapOnATipOnlyClosesIt) {
  constexpr uint16_t sabre = 1001;
  root().open(WindowId::Bag);
  // Both cells are filled, so that a tap which got through to the second would show.
  for (int cell : {0, 1}) hero.bag.setGoods(cell, std::make_unique<GCORE::GGoods>(sabre, 100, ""));
  addPlayer(7, {24, 20});
  frame(), forgetSent();
  const engine::Vec2 stick{170, 200}, ground{640, 500}, cell = *screen::find(named("bag/panel2"));
  const auto press = [&](engine::Vec2 point) {
    engine::Input::touchBegan(0, point), pass(0.5f);
    engine::Input::touchEnded(0, point), pass(0.5f);
  };
  // Each of these would answer a tap of its own: the ground with a walk, the other player by
  // becoming the target, the stick by steering the hero, and the cell with a tip.
  for (const engine::Vec2 behind : {ground, pointOf({24, 20}), stick, cell}) {
    taps(named("bag/panel1"));
    ASSERT_TRUE(root().isTipDialogVisible());
    // Lays the tip over the point, so that the finger comes down on the tip with the other thing
    // behind it. The plain text tip below is put to the same trial.
    root().createTipDialog()->getNode()->setPosition(behind + engine::Vec2{-20, 20});
    press(behind);
    EXPECT_FALSE(root().isTipDialogVisible());
    root().showTipInfo(0, "", "A button that mends.", behind + engine::Vec2{-20, 5}, {0, 0.5f});
    press(behind);
    EXPECT_FALSE(shows("A button that mends."));
    EXPECT_THAT(sent(), testing::IsEmpty());
    EXPECT_FALSE(model.isTarget());
  }
}

TEST_F(TouchHud, AnyAmountHasRoomInTheBagBesideItsPicture) {
  root().open(WindowId::Bag);
  auto* bag = GMODEL::models()->getBagModel();
  // The largest number of 64 bits has 19 digits, the longest amount that can come.
  bag->onGoldChanged(INT64_MAX), bag->onGemChanged(INT64_MAX);
  engine::Node* panel = root().findByName("bag")->findByName("panel");
  for (const auto& [text, picture] : {std::pair{"textInfo", "panelGold/coin"}, {"textGemNum", "gems/gem"}}) {
    const auto* shown = panel->child<engine::Node>(picture);
    // A bounding box is measured in its parent's space, so the parent's own position is added
    // before the picture is compared with a text that lies directly in the panel.
    const float right = shown->parent()->position().x + shown->boundingBox().x + shown->boundingBox().width;
    EXPECT_GE(panel->child<engine::Node>(text)->boundingBox().x, right) << text;
  }
}

TEST_F(TouchHud, ShowsThatTheHeroFightsByItselfUntilItFalls) {
  model.onHookClick();
  EXPECT_TRUE(shows(named("autoActImg")));
  hero.goDead();
  EXPECT_FALSE(hub.autoFight || shows(named("autoActImg")));
}

TEST_F(TouchHud, SaysSoWhenLeavingIsNotAnswered) {
  model.onOutGame();
  // The wait for an answer ends after about 3 seconds: at 2.9 nothing is said yet, at 3.1 the
  // message stands there.
  pass(2.9f);
  EXPECT_FALSE(shows("does not answer"));
  pass(0.2f);
  taps("All right");
  EXPECT_TRUE(engine::Director::hasEnded());
}

TEST_F(TouchHud, GoesOnWhenTheServerDoesntLetTheHeroGo) {
  GSET::StringConfigMgr::getInstance()->read();
  taps(named("but_out"));
  taps("Yes");
  EXPECT_TRUE(shows("Leaving the world"));
  GNET::GMsg refusal(GNET::ServerMsgId::Extended, uint16_t{GNET::ExtNotifyId::Retreat}, uint8_t{1});
  receive(refusal);
  EXPECT_FALSE(shows("Leaving the world"));
  taps("All right");
  // Longer than the wait for an answer, so this shows that the refusal has also ended the
  // countdown to "does not answer".
  pass(4);
  EXPECT_FALSE(shows("does not answer"));
}

TEST_F(TouchHud, ClosesTheChartOnEscape) {
  root().open(WindowId::Map);
  ASSERT_TRUE(screen::find(named("fullMap")));
  hit(key::Escape);
  EXPECT_FALSE(screen::find(named("fullMap")));
}

TEST_F(TouchHud, ClosesAnNpcsSmallPageThatHasNoButton) {
  root().openNpcPage(NpcSlot::Main, "Mo", 10000, R"({"info": {"id": "5"}, "data": [{"text": "Well?"}]})");
  ASSERT_TRUE(shows("Well?"));
  taps(named("frame/close"));
  EXPECT_FALSE(shows("Well?"));
}

TEST_F(TouchHud, EnterInAFieldOfAnNpcsSmallPagePressesItsButton) {
  root().openNpcPage(NpcSlot::Main, "Mo", 10000, R"({"info": {"id": "5"}, "data": [
      {"x": "20", "y": "60", "w": "160", "h": "24", "inpId": "1"},
      {"x": "20", "y": "20", "butId": "1", "text": "Send", "event": "exit", "devent": "1"}]})");
  taps(named("input1"));
  hit(key::Enter);
  // The button's event is "exit", so the page being gone shows that Enter has pressed it.
  EXPECT_FALSE(shows("Send"));
}

TEST_F(TouchHud, EndsAnNpcsPageByItsLinkAfterAnotherHasUsedTheSmallFrame) {
  root().openNpcPage(NpcSlot::PopUp, "Mo", 10050, R"({"info": {}, "data": [
      {"text": "Farewell", "x": "40", "y": "60", "w": "90", "h": "20", "event": "exit"}]})");
  // These pages have an id and use the small frame, which the first page without one does not.
  // After the frame is closed, the first page's link must still end its own page.
  for (const NpcSlot slot : {NpcSlot::PopUp, NpcSlot::Main})
    root().openNpcPage(slot, "Mo", 10050, R"({"info": {"id": "1"}, "data": [{"text": "Well?"}]})");
  taps(named("frame/close"));
  taps("Farewell");
  EXPECT_FALSE(shows("Farewell"));
}

TEST_F(DesktopHud, ShowsTheTipOfAnNpcsButtonThatLightsUpUnderTheMouse) {
  root().openNpcPage(NpcSlot::Main, "Mo", 10000, R"({"info": {}, "data": [
      {"butId": "1", "text": "Forge", "x": "40", "y": "60", "event": "forge", "tip0": "It may break"}]})");
  frame();
  engine::Input::mouseMove(screen::find("Forge").value());
  frame();
  EXPECT_TRUE(shows("It may break"));
  engine::Input::mouseMove({900, 100});
  frame();
  EXPECT_FALSE(shows("It may break"));
}

TEST_F(TouchHud, PutsOnlyANewHeroesSkillsIntoTheirSlots) {
  auto* saved = GCORE::GUserLocalMgr::getInstance();
  model.loadDefaultSkill(4);
  // For a hero who isn't new, the slots stay as the player has left them.
  EXPECT_NE(saved->getUserLocalSkillByKey(2), "4");
  model.isNewRole = true;
  model.loadDefaultSkill(4);
  model.loadDefaultSkill(29);  // a mage's
  EXPECT_EQ(saved->getUserLocalSkillByKey(2), "4");
}

TEST_F(DesktopHud, SendsALineOnTheSecondEnterAndRemembersAHundred) {
  hit(key::Enter);
  engine::Input::text("hello");
  frame();
  EXPECT_THAT(sent(), Not(Contains(Asks::SendSay)));
  hit(key::Enter);
  EXPECT_THAT(sent(), Contains(Asks::SendSay));
  EXPECT_EQ(typed(), "");
  EXPECT_FALSE(engine::TextInput::attached());
  hit(key::Enter);
  engine::Input::text("too soon");
  frame();
  // The line comes too soon after the one just sent and is held back. It stays in the field, so
  // that nothing typed is lost, but the keys go back to the game.
  hit(key::Enter);
  EXPECT_EQ(typed(), "too soon");
  EXPECT_FALSE(engine::TextInput::attached());

  for (int i = 1; i <= 100; ++i) model.sendMessage(std::to_string(i));
  // A repeated line moves to the end instead of being kept twice, so the memory ends in 98, 100,
  // 99. Were it kept twice, it would push "1" out of the hundred, and the last check would find
  // "2".
  model.sendMessage("99");
  for (auto [code, line] : {std::pair{key::Up, "99"}, {key::Up, "100"}, {key::Down, "99"}, {key::Down, "99"}}) {
    hit(code);
    EXPECT_EQ(typed(), line);
  }
  // More steps than there are lines: going back stops at the oldest.
  for (int i = 0; i < 120; ++i) hit(key::Up);
  EXPECT_EQ(typed(), "1");
}

TEST_F(NarrowHud, HasTheMenuOfANameInTheChatInFrontOfItsButtons) {
  // Five lines fill the chat, so that the menu of the last name opens where the buttons are. It
  // has to lie in front of them for the tap on "Whisper" to reach it.
  for (const char* name : {"Abe", "Bo", "Cy", "Dee", "Tom Reed"})
    GMODEL::models()->getMessageModel()->addMessage({.type = MSG_SAY, .name = name, .content = "Hello"});
  pass(2);
  const auto name = screen::find(screen::Target("Tom Reed").in("chatList"));
  ASSERT_TRUE(name);
  engine::Input::mouseMove(*name), engine::Input::mouseDown(1, *name), frame();
  engine::Input::mouseUp(1, *name), frame();
  taps("Whisper");
  EXPECT_EQ(typed(), "/Tom Reed ");
}

TEST_F(DesktopHud, RepeatsALineThatIsLeftThereButNoneThatIsBeingTyped) {
  GMODEL::models()->getMessageModel()->clickMessageState(GMODEL::MessageModel::AutoSay);
  hit(key::Enter);
  engine::Input::text("Apples for s");
  // Longer than the pause between two repeats. As long as the field is being edited, the
  // half-written line must not go out.
  pass(31);
  EXPECT_THAT(sent(), Not(Contains(Asks::SendSay)));
  // Escape leaves the text in the field but ends the editing, and from then on the line is
  // repeated.
  hit(key::Escape);
  pass(31);
  EXPECT_THAT(sent(), Contains(Asks::SendSay));
}

TEST_F(DesktopHud, EndsTheTypedLineBeforeAQuestionIsDropped) {
  hit(key::Enter);
  engine::Input::text("hello");
  frame();
  dialogs::confirm("Leave the team?", {});
  // One Escape does one thing: the first ends the typing and leaves the question, the second drops
  // the question.
  hit(key::Escape);
  EXPECT_TRUE(shows("Leave the team?"));
  hit(key::Escape);
  EXPECT_FALSE(shows("Leave the team?"));
}

TEST_F(DesktopHud, AnEmptyLineLeavesTheNextEnterToTheQuestion) {
  hit(key::Enter);
  bool left = false;
  dialogs::confirm("Leave the team?", [&] { left = true; });
  // This Enter only closes the empty field. If it also reached the question, the player would
  // leave the team without having meant to.
  hit(key::Enter);
  EXPECT_FALSE(left);
  hit(key::Enter);
  EXPECT_TRUE(left);
}

TEST_F(DesktopHud, LeavesKeysToABoxThatIsEdited) {
  hero.belt.setGoods(0, std::make_unique<GCORE::GGoods>(10, 5, ""));
  // Makes Lan the one last whispered to, whose name a slash puts into the field.
  GMODEL::models()->getMessageModel()->sendMesage("/Lan hello");
  GGAME::dialogs::prompt({"How many?", [](const std::string&) {}});
  // The box takes all three keys: 1 doesn't drink, the slash doesn't start a whisper, and Enter
  // answers the box. Once it has closed, the same keys work for the game again.
  for (int code : {key::Character + '1', key::Character + '/', int(key::Enter)}) hit(code);
  EXPECT_THAT(sent(), Not(Contains(Asks::UseGoods)));
  EXPECT_FALSE(engine::TextInput::attached() && !engine::TextInput::attached()->isAsleep());
  EXPECT_EQ(typed(), "");

  hit(key::Character + '1');
  EXPECT_THAT(sent(), Contains(Asks::UseGoods));
  hit(key::Character + '/');
  EXPECT_EQ(typed(), "/Lan ");
}

TEST_F(DesktopHud, TakesASlashThatIsTypedForNoMoreThanThat) {
  GMODEL::models()->getMessageModel()->sendMesage("/Lan hello");
  hit(key::Enter);
  // The key and its character arrive separately. While the field is being edited, only the
  // character counts, or "/Lan " would be put in front of what is typed.
  keyDown(key::Character + '/');
  engine::Input::text("/");
  keyUp(key::Character + '/');
  engine::Input::text("Wren hi");
  frame();
  EXPECT_EQ(typed(), "/Wren hi");

  hit(key::Enter);
  EXPECT_EQ(typed(), "/Wren hi") << "too soon after the other";
  // The line was held back, but its name already counts as the last one, so the slash offers Wren
  // and not Lan.
  hit(key::Character + '/');
  EXPECT_EQ(typed(), "/Wren ");
}

TEST_F(DesktopHud, DescribesGoodsAboveTheBelt) {
  hero.belt.setGoods(0, std::make_unique<GCORE::GGoods>(10, 5, ""));
  const auto* cell = node("equipPanel").childByName("panel1");
  engine::Input::mouseMove(cell->toWorld({10, 10}));
  pass(0.1f);
  ASSERT_TRUE(root().isTipDialogVisible());
  // The upper left corner of the cell. The tip's lower left corner belongs 8 units above it.
  const engine::Vec2 corner = cell->toWorld({0, cell->getContentSize().height});
  const engine::Rect tip = root().childByName("tip")->boundingBox();
  EXPECT_NEAR(tip.x, corner.x, 1);
  EXPECT_NEAR(tip.y, corner.y + 8, 1);
}

TEST_F(DesktopHud, CountsItsActivitiesAsInterface) {
  EXPECT_TRUE(root().inAnyView(*screen::find(named("activity9"))));
  EXPECT_FALSE(root().inAnyView({640, 400}));
}

template <class Hud>
struct EachHud : Hud {};
using Huds = testing::Types<TouchHud, DesktopHud>;
// Runs the tests below once for each family. The base class depends on the type, so its members
// have to be reached through this->.
TYPED_TEST_SUITE(EachHud, Huds);

TYPED_TEST(EachHud, LetsTapsThroughTheLinesThatPassBy) {
  this->model.addTopLeftTips(TipItem::Red, "Your bag is full");
  this->pass(0.1f);
  // An empty DropCode is the ground, so goods can be let go through a passing line as if it
  // weren't there.
  EXPECT_EQ(this->root().captureItem(*screen::find("Your bag is full")), DropCode{});
}

TYPED_TEST(EachHud, LeavesPressedGoodsWhereTheyAreWhenADialogComesOverThem) {
  auto& root = this->root();
  root.open(WindowId::Bag);
  this->hero.bag.setGoods(0, std::make_unique<GCORE::GGoods>(10, 1, ""));
  this->pass(0.1f);
  const engine::Vec2 cell = *screen::find(named("bag/panel1")), aside = cell + engine::Vec2{30, 0};
  const auto isUntouched = [&root] { return GoodsHand::running()->isEmpty() && !root.isTipDialogVisible(); };
  for (const bool isDragged : {false, true}) {
    engine::Input::touchBegan(0, cell);
    this->frame();
    // The dialog comes up while the finger is down. Neither moving on by 30 units nor lifting the
    // finger may then take the goods or show their tip.
    root.setLineLost(true);
    if (isDragged) engine::Input::touchMoved(0, aside), this->frame();
    EXPECT_TRUE(isUntouched());
    engine::Input::touchEnded(0, cell);
    this->frame();
    EXPECT_TRUE(isUntouched());
    root.setLineLost(false);
  }
}
