/*
 * Plays the skill pad by touch: casting, repeating, cooling, and moving skills between slots. The
 * fixture teaches the hero his skills, writes slot entries into the local store as text and then
 * lets the pad load them, in that order, because the load drops skills he does not have. Tests
 * touch slots by their place on the screen and check what the pad shows, what the store keeps and
 * what was sent.
 */
#include "model/ModelManager.h"
#include "model/character/SkillMobileModel.h"
#include "model/hud/PanelModel.h"
#include "model/settings/GUserLocalMgr.h"
#include "support/Screen.h"
#include "support/game/SkillIcons.h"
#include "support/game/WorldStage.h"
#include "ui/touch/pad/SkillItemMobile.h"
#include "ui/touch/pad/SkillTouchListMobile.h"
#include "ui/touch/root/WorldViewMobile.h"
#include "world/actors/fixed/GMapGoodsMgr.h"
#include "world/skills/GSkillMgr.h"

using namespace GGAME;
using engine::Vec2;
using screen::named;
namespace Input = engine::Input;

namespace {

constexpr int flames = 24, lightning = 25, frost = 28, firewall = 29, embers = 31, fireball = 21;

/// A mage with flames in slot 0 and embers in slot 1.
struct TouchPad : WorldStage {
  TouchPad() : WorldStage(Family{.createRoot = [] { return WorldViewMobile::create(); }}) {
    serverAgrees = true;
    hero.occupation = GCORE::OccuMagic;
    for (uint16_t id : {flames, lightning, frost, firewall, embers, fireball}) skills.addSkill(id, 1, 0, 0);
    store.saveUserLocalSkill(0, "24");
    store.saveUserLocalSkill(1, "31");
    pad.updateUserLocalData();
    deliverSkillIcons();  // they may come late
    pass(0.5f);
  }

  SkillItemMobile& slot(int number) {
    return *dynamic_cast<SkillItemMobile*>(pad.findByName("slot" + std::to_string(number)));
  }
  Vec2 at(int number) { return pad.toWorld(slot(number).position()); }
  std::string kept(int number) { return store.getUserLocalSkillByKey(number); }
  bool wasCast(int id) { return skills.getSkill(uint16_t(id))->skillOnCD(); }

  void touch(Vec2 point) {
    Input::tap(point);
    pass(0.1f);
  }
  // meanwhile runs when the finger has moved but is not yet lifted, so a test can change things in
  // the middle of a drag.
  void drag(
      Vec2 from, Vec2 to, float held = 0, const std::function<void()>& meanwhile = [] {}) {
    Input::touchBegan(0, from);
    frame();
    pass(held);
    Input::touchMoved(0, to);
    meanwhile();
    frame();
    Input::touchEnded(0, to);
    pass(0.1f);
  }
  Vec2 inWindow(const std::string& cell) {
    root.window(WindowId::SkillSlots)->showView();
    frame();
    return screen::find(named("skillSlots/" + cell)).value();
  }

  // These are set after the base class has been constructed and before the constructor's body uses
  // them; pad is taken from root and must stay below it.
  GCORE::GSkillMgr& skills = *GCORE::GSkillMgr::getInstance();
  GCORE::GUserLocalMgr& store = *GCORE::GUserLocalMgr::getInstance();
  WorldViewMobile& root = *WorldUIManagerMobile::getInstance()->root();
  SkillTouchListMobile& pad = *root.getSkillPad();
};

TEST_F(TouchPad, LoadsOnlySkillsThatThePlayerStillHas) {
  // 65560 is 65536 + 24: cut to 16 bits it would pass for flames, which the player does have.
  for (const auto& [number, value] :
       std::map<int, std::string>{{2, "74"}, {3, "x"}, {4, "28"}, {7, "65560"}, {10, "28"}})
    store.saveUserLocalSkill(number, value);
  pad.updateUserLocalData();
  for (int number : {2, 3, 4, 7}) EXPECT_FALSE(slot(number).isVisible()) << number;
  EXPECT_EQ(pad.getSkillId(10), 0);
  EXPECT_EQ(kept(2), "");
  EXPECT_TRUE(slot(1).isVisible());
}

TEST_F(TouchPad, ACastShadesEverySlotOfItsSkillUntilItHasCooled) {
  pad.setSkillIdByIndex(2, embers);
  touch(at(1));
  EXPECT_TRUE(wasCast(embers));
  EXPECT_TRUE(slot(1).isCooling() && slot(2).isCooling());
  EXPECT_FALSE(slot(0).isCooling());
  // With the 0.1 s inside touch, 1.1 s have gone by at the next check and 1.6 s at the last; the
  // cooling ends in between.
  pass(1);
  EXPECT_TRUE(slot(1).isCooling());
  pass(0.5f);
  EXPECT_FALSE(slot(1).isCooling());
}

TEST_F(TouchPad, ALostSkillLeavesItsSlotsAndCoolsNoMore) {
  pad.setSkillIdByIndex(11, embers);
  skills.deleteSkill(embers);
  // The slots still hold the skill here, yet must not start to cool; updateDeleteSkill then
  // empties both the slots and the store.
  pad.updateRefreshSkillCDTime(embers);
  EXPECT_FALSE(slot(11).isCooling() || slot(1).isCooling());
  pad.updateDeleteSkill(embers);
  EXPECT_FALSE(pad.holds(embers));
  EXPECT_EQ(kept(1), "");
}

TEST_F(TouchPad, WithoutATargetATapHangsTheSkillUpUntilSomethingElseIsWanted) {
  // Pressing the slot again, pressing another and giving the slot a different skill all end the
  // waiting. The last puts frost into slot 0 and must stay last, since each round begins by
  // hanging up flames there.
  const std::function<void()> ends[] = {[&] { touch(at(0)); }, [&] { touch(at(1)); },
                                        [&] { pad.setSkillIdByIndex(0, frost); }};
  for (const auto& end : ends) {
    touch(at(0));
    EXPECT_EQ(pad.getHangUpSkillId(), flames);
    EXPECT_TRUE(screen::shows("Line of Flames: tap where"));
    end();
    EXPECT_EQ(pad.getHangUpSkillId(), SKILL_NONE);
    EXPECT_FALSE(screen::shows("Line of Flames: tap where"));
  }
  EXPECT_FALSE(wasCast(flames));
}

TEST_F(TouchPad, ASpellIsRepeatedAndSaysAtEachPressThatTheManaIsGone) {
  addMonster(5, hero.getPosition().moved(2, 3), 221, 10000);
  GCORE::GMapGoodsMgr::getInstance()->goodsEnter(8, 0, 10, 1, 30, 20);
  GMODEL::models()->getPanelModel()->findNextTarget(false);
  GMODEL::models()->getPanelModel()->onPickClick();  // which the spell ends
  pass(0.1f), touch(at(11)), pass(8);
  ASSERT_GT(std::ranges::count(sent(), GNET::ClientMsgId::Cast), 1);
  hero.setMP(0);
  for (int press = 0; press < 2; ++press) {
    // No press falls into these 3 s, so the repeating has to stay silent and the message of an
    // earlier press has to be gone.
    pass(3);
    EXPECT_FALSE(screen::shows("Too little mana"));
    touch(at(11));
    EXPECT_TRUE(screen::shows("Too little mana"));
  }
}

TEST_F(TouchPad, ASpellIsRepeatedAtATappedPlayerOnlyWhenThePadAsksForIt) {
  const auto casts = [this] { return std::ranges::count(sent(), GNET::ClientMsgId::Cast); };
  addMonster(5, {22, 23}, 221, 10000);
  addPlayer(7, {18, 20});
  tap({22, 23}), touch(at(11)), pass(6);
  ASSERT_GT(casts(), 1);
  tap({18, 20}), forgetSent(), pass(6);
  EXPECT_EQ(GMODEL::models()->getPanelModel()->getTargetName(), "Player 7");
  EXPECT_EQ(casts(), 0);
  touch(at(11)), pass(6);
  EXPECT_GT(casts(), 1);
}

TEST_F(TouchPad, TheBigButtonStrikesWhoIsNearAlsoAfterATapOnTheGround) {
  tap({20, 26}), pass(2);
  const GCell near = hero.getPosition().moved(2, 3);
  addMonster(5, near);
  touch(at(11));
  const auto cast = lastSent(GNET::ClientMsgId::Cast);
  EXPECT_EQ(cast->readChar16(), lightning);
  cast->readChar8();
  EXPECT_EQ(GCell(cast->readChar16(), cast->readChar16()), near);
}

TEST_F(TouchPad, AHeldSkillIsSwappedMovedOrTakenOff) {
  // Holding for 1.3 s lifts a skill off its slot; the 1.0 s at the end does not, and there the
  // touch counts as a press and casts. A lifted skill dropped on its own slot stays there and is
  // not cast.
  drag(at(1), at(0), 1.3f);
  EXPECT_EQ(kept(0) + " " + kept(1), "31 24");
  drag(at(0), at(9), 1.3f);
  EXPECT_EQ(kept(0) + " " + kept(9), " 31");
  drag(at(9), at(9), 1.3f);
  EXPECT_EQ(kept(9), "31");
  EXPECT_FALSE(wasCast(embers));
  drag(at(1), {600, 400}, 1.3f);
  EXPECT_EQ(kept(1), "");
  EXPECT_FALSE(slot(0).isVisible() || slot(1).isVisible());

  drag(at(9), at(0), 1.0f);
  EXPECT_EQ(kept(9), "31");
  EXPECT_TRUE(wasCast(embers));
}

TEST_F(TouchPad, TheBigButtonTurnsOneFaceAtATime) {
  ASSERT_TRUE(slot(11).isVisible());  // a mage's
  const Vec2 place = at(11), switcher = screen::find(named("pad/switch")).value();
  // The second touch comes 0.1 s after the first, and still the button goes just one step on: slot
  // 10 stands where 11 was.
  touch(switcher);
  touch(switcher);
  pass(0.8f);
  EXPECT_FALSE(slot(11).isVisible());
  EXPECT_EQ(at(10), place);
  EXPECT_EQ(pad.updateTouchEndLayout(place), pad.noSlot);
}

TEST_F(TouchPad, TheWindowDropsWhatWasPickedThoughItsListChanges) {
  // Frost is picked in cell3. When lightning goes, frost moves to cell2, takes its mark along and
  // is still what gets dropped. Now cell3 holds firewall, which is picked next and deleted in
  // mid-drag, so slot 8 gets nothing.
  drag(inWindow("skills/cell3"), at(7), 0,
       [&] { skills.deleteSkill(lightning), GMODEL::models()->getSkillMobileModel()->updateUserSkill(); });
  EXPECT_EQ(kept(7), "28");
  EXPECT_TRUE(screen::shows(named("skills/cell2/choose")));
  drag(inWindow("skills/cell3"), at(8), 0,
       [&] { skills.deleteSkill(firewall), GMODEL::models()->getSkillMobileModel()->updateUserSkill(); });
  EXPECT_EQ(kept(8), "");
  EXPECT_FALSE(slot(8).isVisible());
}

}  // namespace
