/*
 * Tests the wheel of skills by touch: its order, taps, turning by a drag and the switch of its
 * middle buttons. The fixture fills the shared skill manager and delivers the icons before the
 * wheel loads, and the tests compare the wheel with that manager.
 */
#include "shelf/SkillCircle.h"

#include "support/game/ClassicStage.h"
#include "support/game/SkillIcons.h"
#include "world/skills/GSkillMgr.h"

using namespace GGAME;
using engine::Vec2;
using screen::named;

namespace {

/// A mage with eight keys in use.
struct SkillWheel : ClassicTouch {
  static constexpr uint16_t byKey[] = {31, 24, 25, 28, 29, 27, 21, 71};

  SkillWheel() {
    serverAgrees = true;
    hero.occupation = GCORE::OccuMagic;
    // Keys count from 1, so the skill at index 0, 31, gets key 1.
    for (uint16_t key = 0; uint16_t id : byKey) skills.addSkill(id, 1, 0, ++key);
    deliverSkillIcons();
    wheel->setPosition(640, 400);
    wheel->loadSkill();
    root().addChild(wheel, 5000);
    pass(0.6f);
  }
  SkillItem& item(const std::string& name) { return *wheel->child<SkillItem>(name); }

  GCORE::GSkillMgr& skills = *GCORE::GSkillMgr::getInstance();
  const engine::RefPtr<SkillCircle> wheel = SkillCircle::create();
};

TEST_F(SkillWheel, ShowsEachSkillTwiceInTheOrderOfItsKeys) {
  // The wheel starts four keys on: place 0 holds byKey[4], which is 29, while places 4 and 12 both
  // hold byKey[0], which is 31.
  for (int index = 0; index < SkillCircle::itemCount; ++index)
    EXPECT_EQ(wheel->getSkill(index)->id, byKey[(index + 4) % 8]);
  EXPECT_FALSE(wheel->getSkill(16));
  skills.deleteSkill(31);
  EXPECT_FALSE(wheel->getSkill(4));
}

TEST_F(SkillWheel, ATapCastsAndCoolsAllOrArmsWhatCanBeHungUp) {
  // Place 5 holds skill 24, which is armed by one tap and disarmed by the next.
  taps(named("item5"), 0.6f);
  EXPECT_EQ(wheel->hangUpIndex(), 5);
  taps(named("item5"), 0.6f);
  EXPECT_EQ(wheel->hangUpIndex(), SkillCircle::noItem);

  taps(named("item12"), 0);
  EXPECT_TRUE(skills.getSkill(31)->skillOnCD());
  pass(1.4f);
  // Casting 31 from place 12 also cools its twin at place 4 and another skill at place 0. The
  // cooling ends between 1.4 and 1.6 seconds.
  EXPECT_TRUE(item("item4").isRefreshing() && item("item0").isRefreshing());
  pass(0.2f);
  EXPECT_FALSE(item("item4").isRefreshing() || item("item0").isRefreshing());
}

TEST_F(SkillWheel, ADragTurnsItToTheNearestStepAndCastsNothing) {
  // Both places are read before the drag, because the items move with it. Item 0 must end exactly
  // where item 1 stood.
  const Vec2 from = placeOf(named("item12")), next = item("item1").position();
  presses(from);
  for (const Vec2 way : {Vec2{60, 0}, Vec2{130, -200}}) engine::Input::touchMoved(0, from + way), frame();
  releases(from + Vec2{130, -200});
  EXPECT_LT(item("item0").position().distance(next), 0.01f);
  EXPECT_FALSE(skills.getSkill(31)->skillOnCD());
}

TEST_F(SkillWheel, OnlyTheButtonInFrontTakesTaps) {
  taps(named("attack"), 0.6f);
  EXPECT_FALSE(item("attack").isRefreshing());
  // The place is kept from before the switch, which brings the attack button there.
  const Vec2 front = placeOf(named("second"));
  wheel->switchSkill(), pass(0.3f);
  taps(front);
  EXPECT_TRUE(item("attack").isRefreshing());
}

}  // namespace
