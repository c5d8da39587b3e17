/*
 * Drives the touch settings window with simulated taps and typing, and reads the outcome back from
 * the option store. The store is a singleton, so the window and the tests look at the same values.
 * The fixture opens the window before a test begins; tests that replace the options or the goods
 * open it again, so that its rows are built from the new data.
 */
#include "data/GGoodsConfigMgr.h"
#include "data/GSkillConfigMgr.h"
#include "support/game/FormStage.h"
#include "ui/touch/settings/SetMenuViewMobile.h"
#include "widget/scroll/GScrollViewCycleList.h"
#include "world/skills/GSkillMgr.h"

using namespace GGAME;
using enum EventSMType;
using screen::named;
using screen::shows;

namespace {

struct Settings : FormStage {
  Settings() { open<SetMenuViewMobile>(); }
  std::string valueOf(EventSMType option) const { return store.getStateStringByTag(option); }
  GControllerSettingMenu& store = *GControllerSettingMenu::getInstance();
};

// The label and the box work the same switch: the label takes it to "0", and the box of the
// reopened window takes it back to "1".
TEST_F(Settings, ATapOnTheLabelTurnsTheOptionOver) {
  taps("Show names");
  EXPECT_EQ(valueOf(display_name), "0");
  open<SetMenuViewMobile>();
  EXPECT_FALSE(shows(named("display_name/img")));
  taps(named("display_name/box"));
  EXPECT_EQ(valueOf(display_name), "1");
}

// Out-of-range numbers are pulled to the nearest bound, so 100 becomes 99 and 0 becomes 1, and
// leading zeros go. What an empty box means depends on the option: it stays empty for
// exp_filter_num but becomes 60 or 5000 elsewhere.
TEST_F(Settings, NumbersAreKeptWithinTheBoundsOfTheirBoxes) {
  const struct {
    const char* tab;
    EventSMType option;
    const char *typed, *stored;
  } cases[] = {{"Basics", exp_filter_num, "007", "7"},
               {"Basics", exp_filter_num, "", ""},
               {"Basics", exp_filter_num, "99999999999999999999", "999999999"},
               {"Potions", protect_hp_low_num, "100", "99"},
               {"Potions", protect_hp_normal_num, "", "60"},
               {"Potions", protect_hp_normal_time, "0", "1"},
               {"Potions", protect_mp_normal_time, "99999", "99999"},
               {"Skills", skill_auto_practice_time, "", "5000"}};
  for (const auto& [tab, option, typed, stored] : cases) {
    taps(tab);
    fills(store.tagOf(option), typed);
    EXPECT_EQ(valueOf(option), stored) << store.tagOf(option) << " " << typed;
  }
}

// No Enter is pressed and the box still has the keyboard, so closing itself has to store the text.
TEST_F(Settings, ClosingTakesWhatIsBeingTyped) {
  taps(named("exp_filter_num"));
  screen::retype("55");
  frame();
  window->closeView();
  EXPECT_EQ(valueOf(exp_filter_num), "55");
}

TEST_F(Settings, TheSliderReportsWhereItIsLetGo) {
  taps(named("mobile_screen_num"));
  EXPECT_EQ(valueOf(mobile_screen_num), "50");
}

TEST_F(Settings, APotionIsChosenFromAListThatAnyOtherTouchCloses) {
  taps("Potions");
  taps(named("potion"));
  EXPECT_TRUE(shows("Gourd of Plum Wine"));
  // Any label outside the list will do here; the touch closes the list without choosing.
  taps("Last resort");
  EXPECT_FALSE(shows("Gourd of Plum Wine"));
  taps(named("potion"));
  taps("Gourd of Plum Wine");
  EXPECT_EQ(valueOf(protect_hp_low_good), "1");
  EXPECT_FALSE(shows("Scroll of Return"));
}

TEST_F(Settings, TheSkillTabStoresASkillThatCanBePractised) {
  auto& skills = *GCORE::GSkillMgr::getInstance();
  const auto nameOf = [](int id) { return GSET::GSkillConfigMgr::getInstance()->getSkillCfg(uint16_t(id))->name; };
  // Leaving the tab and coming back makes it check the stored skill again.
  const auto reopened = [&] {
    taps("Basics");
    taps("Skills");
    return valueOf(skill_auto_practice_num);
  };
  // None of these four counts as practisable, so the planted name must be cleared, not replaced.
  for (uint16_t id : {4, 5, 27, 100}) skills.addSkill(id, 1, 0, 0);
  store.emitMessageState(skill_auto_practice_num, "Forgotten");
  EXPECT_EQ(reopened(), "");
  for (uint16_t id : {21, 25}) skills.addSkill(id, 1, 0, 0);
  EXPECT_EQ(reopened(), nameOf(21));
  taps(named("skill"));
  taps(nameOf(25));
  // A skill learned later must not push out the valid choice of 25.
  skills.addSkill(24, 1, 0, 0);
  EXPECT_EQ(reopened(), nameOf(25));
}

TEST_F(Settings, OptionsThatTheTableLacksHaveNoRowAndReportNothing) {
  // Empties the store first, so that the one potion option read below is the whole table.
  store = {};
  const std::string table = R"({"protect": [{"tag": "protect_hp_low_good", "num": "7"}]})";
  store.Read(table.data(), int(table.size()));
  open<SetMenuViewMobile>();
  EXPECT_FALSE(shows(named("display_name")));
  fills("exp_filter_num", "5");
  taps("Potions");
  taps(named("potion"));
  taps(named("panel3"));
  taps(named("type"));
  EXPECT_EQ(valueOf(protect_hp_low_good), "7");
  EXPECT_THAT(sent(), testing::IsEmpty());
}

TEST_F(Settings, ThousandsOfGoodsAreSearchedAndSwitchedInAFewRows) {
  std::string table = "[";
  // Odd ids get type 3 and even ones type 4, which the type filter below tells apart.
  for (int id = 1; id <= 3000; ++id)
    table += R"({"id":")" + std::to_string(id) + R"(","type":")" + (id % 2 ? "3" : "4") +
             R"(","modal":"ore","name":"Ware )" + std::to_string(id) + (id < 3000 ? "\"}," : "\"}]");
  GSET::GGoodsConfigMgr::getInstance()->Read(table.data(), int(table.size()));
  store.delayReadGood();
  open<SetMenuViewMobile>();
  taps(named("panel3"));
  taps(named("check2"));
  const engine::Node* rows = window->findByName("check1")->parent()->parent();
  const auto hidden = [&] { return std::ranges::count(store.goodsTypeLists[0], 0, &Goodstruct::showName); };
  EXPECT_EQ(hidden(), 1);

  // The blanks must be trimmed, as "Ware 2991" does not contain " 299 ". The number matches 299
  // and 2990 to 2999, and Potions then keeps the odd ones.
  fills("search", " 299 ");
  taps(named("type"));
  taps("Potions");
  EXPECT_TRUE(shows("Ware 2991"));
  EXPECT_FALSE(shows("Ware 2990"));
  fills("search", "2999");
  taps(named("check1"));
  EXPECT_FALSE(store.getGoodAutopickByName("Ware 2999"));
  // The first row had its check2 turned off for another ware, so a reused row must show the state
  // of the ware it holds now.
  EXPECT_TRUE(shows(named("check2/img")));
  EXPECT_LT(rows->children().size(), 20u);
}

}  // namespace
