/*
 * Drives the key dialog of a skill entry and compares the keys held by the skill manager with the
 * requests sent. The entry keeps its own picture of a skill until it is told of that skill by id.
 * Choosing a key is only a proposal until the dialog is confirmed.
 */
#include "support/game/ClassicStage.h"
#include "support/game/SkillIcons.h"
#include "ui/classic/skills/SkillLayout.h"
#include "widget/Kit.h"
#include "world/skills/GSkillMgr.h"

using namespace GGAME;
namespace ExtRequestId = GNET::ExtRequestId;
using screen::named;
using screen::shows;

namespace {

constexpr uint16_t fireball = 21, embers = 31;

/// The entry shows the fireball, which has F1; the embers have F3.
struct ClassicSkillKeys : ClassicDesktop {
  ClassicSkillKeys() {
    skills.addSkill(fireball, 1, 30, 1);
    skills.addSkill(embers, 3, 0, 3);
    deliverSkillIcons();
    entry.setSkill(skills.getSkill(fireball));
    pass(0.5f);
    forgetSent();
  }
  void chooses(const std::string& key) {
    taps(named("skillButton"));
    taps(named("skillKeys/" + key));
    // A tap outside must neither close the dialog nor drop the choice, or the confirming tap would
    // find nothing.
    taps(engine::Vec2{100, 400});  // beside the dialog
    taps(named("skillKeys/confirm"));
  }

  GCORE::GSkillMgr& skills = *GCORE::GSkillMgr::getInstance();
  SkillLayout& entry = *kit::put(&root(), SkillLayout::create(), {.at = {200, 500}, .z = 500});
};

TEST_F(ClassicSkillKeys, AnEntryShowsExperienceWhileThereIsSomethingToTrain) {
  EXPECT_TRUE(shows("Fireball") && shows("30/100") && shows(named("shortcut")));
  skills.updateSkill(fireball, 3, 40);
  // News of another skill leaves the entry alone, so it still reads 30 although the fireball now
  // has 40.
  entry.updateSkillInfo(embers);
  EXPECT_TRUE(shows("30/100"));
  entry.updateSkillInfo(fireball);
  EXPECT_FALSE(shows("30/100") || shows("40/"));
}

TEST_F(ClassicSkillKeys, AKeyIsTakenFromTheSkillThatHadIt) {
  // F3 belongs to the embers, so two requests go out: one for the fireball, and last the one that
  // sets the embers to key 0.
  chooses("f3");
  EXPECT_EQ(skills.getSkillId(SkillKey(3)), fireball);
  EXPECT_THAT(sent(), testing::ElementsAre(ExtRequestId::UpdateSkillShortcut, ExtRequestId::UpdateSkillShortcut));
  const auto last = lastSent(ExtRequestId::UpdateSkillShortcut);
  EXPECT_EQ(last->readChar16(), embers);
  EXPECT_EQ(last->readChar8(), 0);
  EXPECT_FALSE(shows(named("skillKeys")));
}

TEST_F(ClassicSkillKeys, NoButtonBeneathTheDialogIsClicked) {
  taps(named("skillButton"));
  taps(named("mainBar/team"));
  EXPECT_FALSE(shows(named("teamPanel")));
  taps(named("skillKeys/confirm"));
  taps(named("mainBar/team"));
  EXPECT_TRUE(shows(named("teamPanel")));
}

TEST_F(ClassicSkillKeys, OnlyAChangeIsSent) {
  chooses("f1");
  EXPECT_THAT(sent(), testing::IsEmpty());
  // The keys with "c" follow ten higher, so cf8 is 10 + 8 = 18. Nobody else holds it, so each
  // choice costs one request.
  for (const auto& [name, key] : {std::pair{"cf8", 18}, {"none", 0}}) {
    chooses(name);
    EXPECT_EQ(skills.getSkill(fireball)->key, key);
  }
  EXPECT_EQ(sent().size(), 2u);
}

}  // namespace
