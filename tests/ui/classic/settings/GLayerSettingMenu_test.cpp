/*
 * Works the settings window by its tabs, boxes, lists and slider and compares the values in the
 * settings store, not the look of the window, wherever something is changed. The store outlives a
 * closed window, and what it holds is taken up when a tab is opened, so several cases write to it
 * first and open the tab afterwards. At the end the list widget is tested alone, with the fixture
 * as its listener.
 */
#include "ui/classic/settings/GLayerSettingMenu.h"

#include "data/GGoodsConfigMgr.h"
#include "data/GSkillConfigMgr.h"
#include "model/settings/GControllerSettingMenu.h"
#include "support/game/ClassicFormStage.h"
#include "ui/classic/settings/GSettingSelectLayout.h"
#include "world/skills/GSkillMgr.h"

using namespace GGAME;
using enum EventSMType;
using engine::Vec2;
using screen::named;
using screen::shows;

namespace {

struct ClassicSettings : ClassicFormStage {
  static GLayerSettingMenu& window() { return *root().getLayerSettingMenu(); }
  void opens(const std::string& tab = "basic") {
    window().show();
    taps(named("settings/" + tab));
  }
  std::string valueOf(EventSMType option) const { return store.getStateStringByTag(option); }

  GControllerSettingMenu& store = *GControllerSettingMenu::getInstance();
};
FOR_BOTH_CLASSIC(ClassicSettings);

TEST_P(ClassicSettings, ALabelTurnsItsOptionOverAndOnlyFingersGetTheSlider) {
  opens();
  taps("Show names");
  EXPECT_EQ(valueOf(display_name), "0");
  EXPECT_FALSE(shows(named("display_name/on")));
  ASSERT_EQ(shows(named("settings/slider")), byTouch());
  if (!byTouch()) return;
  const Vec2 middle = placeOf(named("settings/slider"));
  presses(middle);
  // The slider stores nothing while the finger is down. The new value is written on release.
  EXPECT_EQ(valueOf(mobile_screen_num), "40");
  releases(middle);
  EXPECT_EQ(valueOf(mobile_screen_num), "50");
}

TEST_P(ClassicSettings, BoxesKeepToTheirRulesAndClosingTakesWhatIsBeingTyped) {
  // Each row types into one box and names what is stored. A leading zero goes, 150 is cut to 99,
  // and 0 rises to 1. An empty box stays empty for the first option but falls back to 20 for
  // another, and 250 shows that the limit of 99 is not shared by all.
  const struct {
    const char* tab;
    EventSMType option;
    const char *typed, *stored;
  } cases[] = {{"basic", exp_filter_num, "007", "7"},         {"basic", exp_filter_num, "", ""},
               {"protect", protect_hp_low_num, "150", "99"},  {"protect", protect_mp_special_num, "", "20"},
               {"protect", protect_hp_normal_time, "0", "1"}, {"skill", skill_auto_practice_time, "250", "250"}};
  for (const auto& [tab, option, typed, stored] : cases) {
    opens(tab);
    fills(store.tagOf(option), typed);
    EXPECT_EQ(valueOf(option), stored) << store.tagOf(option) << " " << typed;
  }
  // The typing is begun but not confirmed here, so the closing itself has to store the text.
  beginsToType("skill_auto_practice_time", "55");
  window().close();
  EXPECT_EQ(valueOf(skill_auto_practice_time), "55");
}

TEST_P(ClassicSettings, ItIsDraggedByItsGroundAndAPressFromTabToTabChoosesNeither) {
  opens();
  const Vec2 before = window().position();
  // The press begins on one tab and ends on another. The first page stays open, and the window
  // must not take this for a drag of its own.
  drags(placeOf(named("settings/protect")), placeOf(named("settings/skill")));
  EXPECT_TRUE(shows("Show names"));
  EXPECT_EQ(window().position(), before);
  const Vec2 ground = window().toWorld({300, 240});
  drags(ground, ground + Vec2{40, -30});
  EXPECT_EQ(window().position(), (before + Vec2{40, -30}));
  EXPECT_THAT(sent(), testing::IsEmpty());
  taps(named("settings/close"));
  EXPECT_FALSE(window().isVisible());
}

TEST_P(ClassicSettings, TheTipFollowsTheMouseAndStaysOnTheScreen) {
  if (byTouch()) return;
  opens();
  // The window is pushed to 208 units before the right edge of a screen 1280 wide, so a tip at the
  // mouse would reach beyond it. Its right end is expected to stop at the edge.
  window().setPositionX(1280 - 208);
  hovers(named("display_name/off"));
  EXPECT_TRUE(shows("Names over other players"));
  hovers("Auto repair");
  EXPECT_FALSE(shows("Names over other players"));
  // The tip is found as the last child, so it has to stay the last one added to the window.
  const engine::Node* tip = window().children().back();
  EXPECT_TRUE(tip->isVisible());
  EXPECT_NEAR(tip->toWorld({tip->getContentSize().width, 0}).x, 1280, 1);
  hovers(Vec2{300, 400});
  EXPECT_FALSE(tip->isVisible());
}

TEST_P(ClassicSettings, ABoxThatScrollsOutOfSightEndsItsTyping) {
  opens("protect");
  beginsToType("protect_hp_low_num", "33");
  // The box being typed in leaves the visible part of the page. Its text is stored and the box is
  // hidden, not left typing out of sight.
  scrolls("Drink potions", 140);
  EXPECT_EQ(valueOf(protect_hp_low_num), "33");
  EXPECT_FALSE(window().findByName("protect_hp_low_num")->isVisible());
  // The name of a potion to drop may be empty, but an empty time falls back to 1000.
  fills("protect_drop_drug_1", "");
  fills("protect_drop_drug_2", "Strong Blue Potion");
  fills("protect_drop_drug_5_time", "");
  EXPECT_EQ(valueOf(protect_drop_drug_1), "");
  EXPECT_EQ(valueOf(protect_drop_drug_2), "Strong Blue Potion");
  EXPECT_EQ(valueOf(protect_drop_drug_5_time), "1000");
}

TEST_P(ClassicSettings, APotionBeyondTheListBecomesTheFirstAndAPressBesideTheListClosesIt) {
  // Tries an index past the end by touch and one before the beginning on the desktop. Opening the
  // tab has to store 0 in both cases.
  store.emitMessageState(protect_hp_low_good, byTouch() ? 7 : -1);
  opens("protect");
  EXPECT_EQ(valueOf(protect_hp_low_good), "0");
  taps(named("settings/choice"));
  // This label lies beside the open list, so the tap closes the list and chooses nothing.
  taps("Last resort");
  EXPECT_FALSE(shows("Gourd of Plum Wine"));
  taps(named("settings/choice"));
  taps("Gourd of Plum Wine");
  EXPECT_EQ(valueOf(protect_hp_low_good), "1");
  EXPECT_FALSE(shows("Scroll of Return"));
}

TEST_P(ClassicSettings, TheSkillTabStoresASkillThatCanBePractised) {
  auto& skills = *GCORE::GSkillMgr::getInstance();
  const auto nameOf = [](int id) { return GSET::GSkillConfigMgr::getInstance()->getSkillCfg(uint16_t(id))->name; };
  // The skill tab takes up the learned skills only when it is newly opened, so the way leads
  // through another tab first.
  const auto reopened = [&] {
    opens();
    opens("skill");
    return valueOf(skill_auto_practice_num);
  };
  store.emitMessageState(skill_auto_practice_num, "Forgotten");
  EXPECT_EQ(reopened(), "Forgotten");
  for (uint16_t id : {4, 5, 21, 25}) skills.addSkill(id, 1, 0, 0);
  opens("skill");
  EXPECT_EQ(valueOf(skill_auto_practice_num), "Forgotten") << "the tab was open already";
  // The stored name was kept as long as there was no skill to replace it. Now it gives way to
  // skill 21, as 4 and 5 are passed over.
  EXPECT_EQ(reopened(), nameOf(21));
  taps(named("settings/choice"));
  taps(nameOf(25));
  // A newly learned skill must not push out a choice that is still valid.
  skills.addSkill(24, 1, 0, 0);
  EXPECT_EQ(reopened(), nameOf(25));
}

TEST_P(ClassicSettings, WithoutDefinitionsNothingIsShownOrStored) {
  // Assigning an empty store drops the definitions but keeps the object, so references to it stay
  // good. The table read next brings a single value and no options, and that value must survive
  // every tap.
  store = {};
  const std::string table = R"({"protect": [{"tag": "protect_hp_low_good", "num": "7"}]})";
  store.Read(table.data(), int(table.size()));
  opens();
  EXPECT_FALSE(shows(named("display_name")));
  fills("exp_filter_num", "5");
  for (const char* tab : {"protect", "skill", "goods"}) {
    opens(tab);
    taps(named("settings/choice"));
  }
  EXPECT_EQ(valueOf(protect_hp_low_good), "7");
  EXPECT_THAT(sent(), testing::IsEmpty());
}

TEST_P(ClassicSettings, GoodsAreSearchedByTypeAndSwitchedOneByOne) {
  // Odd ids get type 3 and even ids type 4, so the type filter and the search can be told apart by
  // the number in the name.
  std::string table = "[";
  for (int id = 1; id <= 300; ++id)
    table += R"({"id":")" + std::to_string(id) + R"(","type":")" + (id % 2 ? "3" : "4") +
             R"(","modal":"ore","name":"Ware )" + std::to_string(id) + (id < 300 ? "\"}," : "\"}]");
  GSET::GGoodsConfigMgr::getInstance()->Read(table.data(), int(table.size()));
  // The store can take up the goods only after the table has been read.
  store.delayReadGood();
  opens("goods");
  // The blanks around 29 do not count for the search. Both 290 and 291 match it, but only 291 is
  // of the chosen type.
  fills("good_input_search", " 29 ");
  taps(named("settings/choice"));
  taps(screen::Target("Potions").in("choices"));
  EXPECT_TRUE(shows("Ware 291"));
  EXPECT_FALSE(shows("Ware 290"));
  fills("good_input_search", "299");
  taps(named("check1"));
  EXPECT_FALSE(store.getGoodAutopickByName("Ware 299"));
  // The first box has switched picking up alone. The second switches the name without touching the
  // first.
  EXPECT_TRUE(store.getGoodShownameByName("Ware 299"));
  taps(named("check2"));
  EXPECT_FALSE(store.getGoodShownameByName("Ware 299"));
  EXPECT_THAT(sent(), testing::IsEmpty());
}

struct SettingWidgets : ClassicDesktop, GInterfaceSettingMenu {
  void onListenerSelect(int index) override { heard.push_back(index); }
  std::vector<int> heard;
};

TEST_F(SettingWidgets, ALongListScrollsToItsChoiceAndAShorterOneHidesTheRest) {
  const auto list = GSettingSelectLayout::create(this);
  root().addChild(list, 5000);
  list->setPosition(500, 500);
  std::vector<std::string> names;
  // The loop stops before Z, which makes 25 rows. The list grows no higher than 140, so "Row X" at
  // index 23 is in sight only after scrolling.
  for (char letter = 'A'; letter < 'Z'; ++letter) names.push_back(std::string("Row ") + letter);
  list->setData(names);
  EXPECT_EQ(list->getContentSize().height, 140);
  EXPECT_FALSE(shows("Row X"));
  list->locationSelectIndex(23);
  taps("Row X");
  EXPECT_THAT(heard, testing::ElementsAre(23));
  EXPECT_FALSE(list->isVisible());

  list->setData({"One", "Two", "Three"});
  list->setOpen();
  // Three rows make 42, or 14 each, so the 140 from before showed ten rows. Rows left over from
  // the longer list must not be seen.
  EXPECT_EQ(list->getContentSize().height, 42);
  EXPECT_TRUE(shows("One") && shows("Three"));
  EXPECT_FALSE(shows("Row "));
}

}  // namespace
