/*
 * Tests the character windows against the hero's data, the skill table and messages about other
 * players. Changes are made in the model or the game objects and then read back from the open
 * window, so they also show that the window follows without being reopened. Requests are checked
 * where opening, closing or choosing a key should, or should not, reach the server.
 */
#include "ui/common/character/RoleWindow.h"

#include "data/GSkillConfigMgr.h"
#include "model/ModelManager.h"
#include "model/character/PropertyModel.h"
#include "model/character/RemotePropertyModel.h"
#include "support/game/FormStage.h"
#include "ui/common/Leaf.h"
#include "ui/common/character/RemoteRoleWindow.h"
#include "ui/common/character/SignsWindow.h"
#include "ui/common/character/SkillKeyDialog.h"
#include "world/skills/GSkillMgr.h"

using namespace GGAME;
using namespace GCORE;
using screen::named;
using screen::shows;
namespace Asks = GNET::ExtRequestId;

namespace {

constexpr Look withKeys{.folder = "csb/", .iconScale = 1, .smallFont = 12, .draggable = true, .keys = true};

struct Character : FormStage {
  GMODEL::PropertyModel& model = *GMODEL::models()->getPropertyModel();
  GMODEL::RemotePropertyModel& remote = *GMODEL::models()->getRemotePropertyModel();
  GSkillMgr& skills = *GSkillMgr::getInstance();

  template <class Window>
  Window* add() {
    const auto made = Leaf<Window, withKeys>::create();
    scene().addChild(made, 1000);
    return made;
  }
  void opensPage(int page) {
    open<Leaf<RoleWindow, withKeys>>();
    window->updateTitle(page);
  }
  // Reads the goods behind a cell's icon; 0 stands for an empty cell.
  static int goodsIn(engine::Node* where, const char* cell) {
    const GGoods* goods = where->findByName(cell)->child<SpriteStuff>("icon")->getGoods();
    return goods ? goods->configId : 0;
  }
};

TEST_F(Character, ShowsItsNumbersAndAsksForTheFinerOnesWhileItIsOpen) {
  // Attributes 4 and 5 are the two ends of the attack, 10 is the accuracy, and 49 counts in
  // tenths, so 2 reads +20%.
  hero.attributes[4] = 3, hero.attributes[5] = 9, hero.attributes[10] = 7, hero.attributes[49] = 2;
  // Beyond the range of a signed 32-bit number, to show that the experience is not printed as a
  // negative one.
  hero.nextExp = 4'000'000'000;
  opensPage(3);
  for (const char* line : {"Attack 3-9", "Accuracy   7", "Finds from monsters +20%"}) EXPECT_TRUE(shows(line)) << line;
  taps("State");
  EXPECT_TRUE(shows(": 4,000,000,000"));
  EXPECT_FALSE(shows("Attack 3-9"));
  forgetSent();
  window->closeView();
  frame();
  EXPECT_THAT(sent(), testing::ElementsAre(Asks::OpenAttr, Asks::CloseGoodsDuration, Asks::SkillExpNotify));
}

TEST_F(Character, ShowsEachPositionInTheWindowOfItsRange) {
  opensPage(0);
  auto* zodiac = add<SignsOf<Signs::Zodiac, Whose::Own>>();
  auto* stars = add<SignsOf<Signs::Asterism, Whose::Own>>();
  // Both ends of each range are tried. The zodiac starts at 14, so 25 is its panel 25 - 14 + 1 =
  // 12; the stars start at 32, so 37 is panel 6.
  const std::tuple<int, engine::Node*, const char*> places[] = {{14, zodiac, "panel1"},  {25, zodiac, "panel12"},
                                                                {26, window, "panel_3"}, {31, window, "panel_13"},
                                                                {32, stars, "panel1"},   {37, stars, "panel6"}};
  for (const auto& [position, where, cell] : places) {
    hero.body.setGoods(position, std::make_unique<GGoods>(1203, 1, ""));
    EXPECT_EQ(goodsIn(where, cell), 1203) << position;
    hero.body.deleteGoods(position);
    EXPECT_EQ(goodsIn(where, cell), 0) << position;
  }
}

TEST_F(Character, TurnsThroughItsSkillsWithoutAnEmptyPage) {
  for (const int id : {2, 3, 4, 5, 6, 21, 100}) skills.addSkill(uint16_t(id), 3, 0, 0);
  opensPage(4);
  EXPECT_TRUE(shows("1/1"));
  EXPECT_FALSE(shows(named("training")));
  skills.addSkill(25, 1, 17, 13);
  // The second tap has no page to go to and must stay on 2/2.
  for (int twice = 0; twice < 2; ++twice) taps(named("panelRight"));
  for (const char* text : {"2/2", "17/", "C+F3"}) EXPECT_TRUE(shows(text)) << text;
  // That was the only skill on page 2, so the window has to fall back to page 1.
  skills.deleteSkill(25);
  EXPECT_TRUE(shows("1/1"));
}

TEST_F(Character, ShowsNoTrainingBeyondTheEndOfItsTable) {
  // Two steps in the table: level 1 reads the second, 200, and level 2 has none left, so its
  // training is hidden instead of being read past the end.
  const std::string table = R"([{"id": "3", "name": "Thrust", "type": "1", "expNext": "100|200"}])";
  GSET::GSkillConfigMgr::getInstance()->Read(table.data(), int(table.size()));
  skills.addSkill(3, 1, 17, 0);
  opensPage(4);
  EXPECT_TRUE(shows("17/200"));
  skills.getSkill(3)->level = 2;
  // The level was written straight into the skill, so the window must be told.
  model.updateSkillInfo();
  EXPECT_TRUE(shows("Thrust"));
  EXPECT_FALSE(shows(named("training")));
}

TEST_F(Character, TakesAKeyFromTheSkillThatHadItAndGivesNoneToALostSkill) {
  skills.addSkill(3, 1, 0, 13);
  skills.addSkill(4, 1, 0, 1);
  auto* dialog = add<SkillKeyDialog>();
  // A key button sets its key at once, while "panelSure" with no key chosen takes the key away.
  // The dialog is closed each time, so every call begins afresh.
  const auto gives = [&](const char* button) {
    dialog->showView();
    frame();
    taps(button == std::string("none") ? named("panelSure") : named(button));
    taps(named("panelQuit"));
  };
  model.showSkillDialog(skills.getSkill(4));
  // This button stands for key 13, which skill 3 holds and must lose.
  gives("skill11");
  EXPECT_EQ(skills.getSkill(3)->key, 0);
  EXPECT_EQ(skills.getSkill(4)->key, 13);
  gives("none");
  EXPECT_EQ(skills.getSkill(4)->key, 0);

  // The dialog still refers to skill 4, which is gone, so the choice must send nothing.
  skills.deleteSkill(4);
  forgetSent();
  gives("skill2");
  EXPECT_THAT(sent(), testing::IsEmpty());
}

TEST_F(Character, AsksForAKeyInTheMiddleOfTheScreenUntilItIsAnswered) {
  auto* dialog = add<SkillKeyDialog>();
  const engine::Vec2 middle = dialog->position();
  dialog->setPosition(300, 300);  // dragged aside the last time
  dialog->openView();
  frame();
  EXPECT_EQ(dialog->position(), middle);
  // Escape must not close the dialog, since the question is still unanswered.
  engine::Input::keyDown(engine::key::Escape);
  engine::Input::keyUp(engine::key::Escape);
  frame();
  EXPECT_TRUE(dialog->isVisible());
}

TEST_F(Character, OfAnotherPlayerSurvivesAnyListOfEquipment) {
  addPlayer(7, {21, 20});
  auto* other = add<RemoteRoleWindow>();
  // Position 6 comes twice and the later 1203 wins. The bare 3 and the positions -4 and 900 must
  // do no harm. Position 25 belongs to the zodiac, so its empty mark goes while that of the stars
  // stays.
  remote.onLookEquip(7, "Lan", "Wolves", "Scout", R"([{"pos":6,"id":1202},{"pos":6,"id":1203},3,{"pos":29,"id":1100},
      {"pos":-4,"id":1203},{"pos":900,"id":1203},{"pos":4,"id":9},{"pos":25,"id":1203}])",
                     1110);
  other->update(1);
  EXPECT_TRUE(shows("Wolves Scout"));
  EXPECT_EQ(goodsIn(other, "panel_1"), 1203);
  EXPECT_EQ(remote.getGoods(LocFashion)->configId, 1110);
  EXPECT_FALSE(shows(named("panelZodiac/imgNone")));
  EXPECT_TRUE(shows(named("panelStar/imgNone")));

  // The text breaks off in the middle. The window stays open but shows no equipment, not even that
  // of the earlier list.
  remote.onLookEquip(7, "Lan", "", "", R"([{"pos":6,)", 0);
  EXPECT_TRUE(other->isVisible());
  EXPECT_EQ(goodsIn(other, "panel_1"), 0);
  // Player 8 was never added to the map, so the window closes.
  remote.onLookEquip(8, "Gone", "", "", "[]", 0);
  EXPECT_FALSE(other->isVisible());
}

}  // namespace
