/*
 * Plays the touch pad, the belt and the skill dialog with presses, waits, moves and releases, then
 * checks what was stored, cast or sent. The stored text of a slot, the learned skills and the pad
 * are separate: a change written straight to the store reaches the pad only through
 * updateUserLocalData, while a drag on the pad writes to the store itself. Belt and bag are filled
 * by hand, as the server would do it.
 */
#include "engine/scene/dispatcher.h"
#include "model/settings/GUserLocalMgr.h"
#include "support/game/ClassicStage.h"
#include "support/game/SkillIcons.h"
#include "ui/classic/corners/BottomLayer.h"
#include "ui/classic/corners/BottomRightLayer.h"
#include "ui/classic/pad/GSkillTouchList.h"
#include "ui/classic/pad/MobileBelt.h"
#include "ui/classic/root/LayerAdaptation.h"
#include "ui/classic/skills/GDialogSkillSetMobile.h"
#include "world/actors/TargetMgr.h"
#include "world/goods/GoodsUnderWay.h"
#include "world/skills/GSkillMgr.h"

using namespace GGAME;
using engine::Vec2;
namespace ExtRequestId = GNET::ExtRequestId;
using screen::named;
using screen::shows;
using testing::Contains;
using testing::ElementsAre;
using testing::Not;

namespace {

constexpr int fireball = 21, flames = 24, frost = 28, embers = 31;
constexpr int redPotion = 12, bluePotion = 22;

/// A mage with flames in slot 0 and embers in slot 1.
struct ClassicPad : ClassicTouch {
  // The skills have to be learned before the pad loads its slots, because a slot that names an
  // unknown skill loads as empty.
  ClassicPad() {
    serverAgrees = true;
    hero.occupation = GCORE::OccuMagic;
    for (uint16_t id : {4, fireball, flames, frost, embers}) skills.addSkill(id, 1, 0, 0);
    store.saveUserLocalSkill(0, "24");
    store.saveUserLocalSkill(1, "31");
    pad.updateUserLocalData();
    deliverSkillIcons();
    pass(0.6f);
  }

  // Takes the position of the node rather than of a visible icon, so an empty slot can be aimed at
  // as well.
  Vec2 slot(int number) { return pad.toWorld(pad.childByName("slot" + std::to_string(number))->position()); }
  std::string kept(int number) { return store.getUserLocalSkillByKey(number); }
  // The finger rests for the given seconds before it moves. The pad tells a skill that is to be
  // moved by that rest, while goods and dialog entries are dragged without one.
  void drags(const screen::Target& from, const screen::Target& to, float held = 0) {
    presses(placeOf(from)), pass(held);
    engine::Input::touchMoved(0, placeOf(to)), frame();
    releases(placeOf(to)), pass(0.2f);
  }
  static void put(GCORE::GCarry& carry, int cell, int kind) {
    carry.setGoods(cell, std::make_unique<GCORE::GGoods>(kind, 5, ""));
  }
  // Gives the carry and cell the goods leave, then the carry and cell they go to. The braces keep
  // the reads in order from left to right.
  std::vector<int> lastMove() {
    const auto request = lastSent(ExtRequestId::MoveGoods);
    return {request->readChar8(), request->readChar8(), request->readChar8(), request->readChar8()};
  }
  GDialogSkillSetMobile& opensDialog() {
    root().touch()->getDialogSkillSetMobile()->openCloseDialog(), frame();
    return *root().touch()->getDialogSkillSetMobile();
  }

  GCORE::GSkillMgr& skills = *GCORE::GSkillMgr::getInstance();
  GCORE::GUserLocalMgr& store = *GCORE::GUserLocalMgr::getInstance();
  GSkillTouchList& pad = *root().touch()->frame->bottomRight->getSkillList();
  MobileBelt& belt = *root().touch()->frame->bottom->getBelt();
};

TEST_F(ClassicPad, WhatIsNoKnownSkillLoadsAsAnEmptySlot) {
  EXPECT_EQ(kept(11), "");
  // "x" is no number and 999 was never learned, so both slots stay empty. Slot 12 shows that a
  // good entry beside them still loads.
  for (const auto& [number, text] : {std::pair{2, "x"}, {3, "999"}, {12, "28"}}) store.saveUserLocalSkill(number, text);
  pad.updateUserLocalData();
  EXPECT_FALSE(shows(named("pad/slot2")) || shows(named("pad/slot3")));
  EXPECT_EQ(pad.getSkillId(12), frost);
}

TEST_F(ClassicPad, ATapHangsASkillUpOrCastsAndEndsThat) {
  // Flames need a place on the ground, so the tap only hangs them up. Embers are cast at once,
  // which starts their cooldown and ends the waiting of the other skill.
  taps(slot(0));
  EXPECT_EQ(pad.getHangUpSkillId(), flames);
  EXPECT_TRUE(shows("Line of Flames: tap where"));
  taps(slot(1));
  EXPECT_TRUE(skills.getSkill(embers)->skillOnCD() && shows(named("slot1/shade")));
  EXPECT_EQ(pad.getHangUpSkillId(), SKILL_NONE);
  EXPECT_FALSE(shows("Line of Flames: tap where"));

  // The slot still carries flames from the last loading, so the tap itself has to notice that the
  // skill is gone.
  skills.deleteSkill(flames);
  taps(slot(0));
  EXPECT_EQ(pad.getHangUpSkillId(), SKILL_NONE);
}

TEST_F(ClassicPad, WhereTheFingerLeavesTheBigButtonSaysWhomToAttack) {
  for (const auto& [offset, playersFirst] : {std::pair{Vec2{-20, -20}, false}, {Vec2{20, 20}, true}}) {
    engine::Input::tap(slot(11) + offset);
    // The events are handled without a frame, so the state is read before the game has gone on to
    // act on it.
    engine::Dispatcher::handleEvents();
    EXPECT_EQ(scene().mobileState.skillId, SKILL_ATTACK);
    EXPECT_EQ(scene().mobileState.priorAtkPlayer(), playersFirst);
    pass(0.2f);
  }
}

TEST_F(ClassicPad, TheBigButtonFindsPlayersFirstUnlessTheHeroIsAtPeace) {
  constexpr uint16_t boar = 5, stranger = 7;
  pad.setSkillIdByIndex(12, fireball);
  // The boar is one cell away from the hero and the stranger three. The stranger can therefore be
  // found only by preference, and in mode 0 the boar is found although the tap is on the side for
  // players.
  addMonster(boar, {21, 20}, 221, 10000);
  addPlayer(stranger, {17, 20});
  auto* targets = GASSIST::TargetMgr::getInstance();
  for (const int face : {11, 12}) {
    for (const auto& [mode, found] : {std::pair{0, boar}, {1, stranger}}) {
      hero.setAtkMode(uint8_t(mode));
      // A target kept from the round before would answer for this one, so it is let go first.
      targets->releaseAll();
      taps(slot(face) + Vec2{20, 20}, 0.1f);
      EXPECT_EQ(targets->targetId, found) << face << " in mode " << mode;
      hero.trackClear(), pass(3);
    }
    // The second round tests slot 12, which the switch has to bring up first.
    if (face == 11) taps(named("switch"), 1);
  }
}

TEST_F(ClassicPad, TheAttackButtonStrikesWhateverAnotherFamilyHasKeptForItsSlot) {
  // Slot 11 strikes whatever the store says of it. The stored skill is neither cast nor
  // overwritten.
  store.saveUserLocalSkill(11, "31");
  pad.updateUserLocalData();
  addMonster(5, {21, 20});
  taps(slot(11), 0.1f);
  EXPECT_EQ(hero.getDirection(), GCell(21, 20).DirectionTo(start));
  EXPECT_FALSE(skills.getSkill(embers)->skillOnCD());
  EXPECT_EQ(kept(11), "31");
}

TEST_F(ClassicPad, TheAttackButtonStrikesWhoIsNearAlsoAfterATapOnTheGround) {
  tap({20, 26}), pass(2);
  // The hero has walked for two seconds, so the monster is placed from where he stands now. The
  // attack has to be the only message, without another step towards the tapped ground.
  addMonster(5, hero.getPosition().moved(2));
  forgetSent();
  taps(slot(11));
  EXPECT_THAT(sent(), ElementsAre(GNET::ClientMsgId::Attack));
}

TEST_F(ClassicPad, AHeldSkillChangesPlacesButNeverLeavesThePad) {
  // A rest of 1.9 seconds lifts the skill and the two slots change places. The last drag rests for
  // 1.6 seconds only, which is too short, so slot 1 keeps its "24".
  drags(slot(1), slot(0), 1.9f);
  EXPECT_EQ(kept(0) + " " + kept(1), "31 24");
  drags(slot(0), slot(10), 1.9f);
  EXPECT_EQ(kept(0) + " " + kept(10), " 31");
  // Neither the attack button nor the open ground takes a skill, so it returns to slot 10 both
  // times.
  for (const Vec2 nowhere : {slot(11), Vec2{600, 400}}) drags(slot(10), nowhere, 1.9f);
  drags(slot(1), slot(2), 1.6f);
  EXPECT_EQ(kept(10) + " " + kept(11) + " " + kept(1), "31  24");
}

TEST_F(ClassicPad, ATapUsesTheBeltAndADragMovesItsGoods) {
  put(hero.belt, 2, redPotion);
  drags(named("belt/cell2"), named("belt/cell3"));
  EXPECT_THAT(lastMove(), ElementsAre(2, 2, 2, 3));
  EXPECT_THAT(sent(), Not(Contains(ExtRequestId::UseGoods)));
  GCORE::GoodsUnderWay::getInstance()->clear();  // the server has answered

  taps(named("belt/cell2"), 0.3f);
  EXPECT_THAT(sent(), Contains(ExtRequestId::UseGoods));
  // The cell is filled again at once, but the icon stays hidden for a moment after the use and
  // comes back by itself.
  put(hero.belt, 2, redPotion);  // the answer
  EXPECT_FALSE(belt.iconOf(2)->isVisible());
  pass(0.3f);
  EXPECT_TRUE(belt.iconOf(2)->isVisible());
}

TEST_F(ClassicPad, TheDialogPutsASkillOnThePadAndMarksWhatIsThere) {
  opensDialog();
  EXPECT_FALSE(shows("Half Moon"));
  // The mark belongs to what the pad holds. Cell 1 has flames, which lie in slot 0, and loses its
  // mark once fireball from cell 0 takes that slot.
  EXPECT_TRUE(shows(named("skills/cell1/choose")) && !shows(named("skills/cell0/choose")));
  drags(named("skills/cell0"), slot(0));
  EXPECT_EQ(kept(0), "21");
  EXPECT_TRUE(shows(named("skills/cell0/choose")) && !shows(named("skills/cell1/choose")));
  drags(named("skills/cell2"), slot(11));
  EXPECT_FALSE(pad.holds(frost) || shows(named("pad/slot5")));
}

TEST_F(ClassicPad, TheDialogTakesPotionsFromTheBagFirstAndFollowsWhatIsCarried) {
  put(hero.belt, 0, redPotion), put(hero.bag, 7, redPotion), put(hero.bag, 9, bluePotion);
  opensDialog();
  for (const char* look : {"potion.red", "potion.blue"}) deliverGoodsIcon(look);  // they may come late
  pass(0.3f);
  // The belt cell already holds this potion, so nothing has to move. Dragged to an empty cell, the
  // potion is taken from cell 7 of the bag, not from the belt.
  drags(named("goods/cell0"), named("belt/cell0"));
  EXPECT_THAT(sent(), Not(Contains(ExtRequestId::MoveGoods)));
  drags(named("goods/cell0"), named("belt/cell4"));
  EXPECT_THAT(lastMove(), ElementsAre(0, 7, 2, 4));

  forgetSent();
  presses(placeOf(named("goods/cell1")));
  // The potion disappears while the finger still holds it, and the release may not ask to move
  // goods that are no longer there.
  hero.bag.deleteGoods(9);
  releases(placeOf(named("belt/cell5")));
  EXPECT_THAT(sent(), Not(Contains(ExtRequestId::MoveGoods)));
  EXPECT_FALSE(shows(named("goods/cell1")));
}

TEST_F(ClassicPad, TheDialogIsRaisedAndDraggedByItsTitle) {
  auto& dialog = opensDialog();
  const Vec2 before = dialog.position();
  const int depth = dialog.localZOrder();
  drags(before + Vec2{100, -30}, before + Vec2{180, -90});
  EXPECT_EQ(dialog.position(), (before + Vec2{80, -60}));
  EXPECT_GT(dialog.localZOrder(), depth);
  taps(named("skillSet/close"));
  EXPECT_FALSE(dialog.isVisible());
}

}  // namespace
