/*
 * Drives the view in which a player picks, makes, deletes and restores heroes, through taps on its
 * texts and answers from the server. The account holds the heroes and the model passes changes on
 * to the view, so a test that deletes a hero while the view is open tells the account first and
 * the model second. A second fixture takes pictures of the same view and measures its labels and
 * button edges.
 */
#include "ui/touch/entry/RoleViewMobile.h"

#include "data/StringConfigMgr.h"
#include "model/ModelManager.h"
#include "model/entry/RoleModel.h"
#include "net/GNetWorkMgr.h"
#include "net/wire/GMsg.h"
#include "support/Texts.h"
#include "support/ViewStage.h"
#include "world/GChoiceRoleMgr.h"

using namespace engine;

namespace {

struct RoleView : ViewStage {
  // Two living heroes and eight deleted ones: a date in the sixth argument makes a hero count as
  // deleted. recentName is the second living hero, so a view that simply marked the first would be
  // found out.
  RoleView() {
    readSampleTexts();
    account.Clear();
    account.roleAdd("沈青", 42, 1, 1, "", "", "");
    account.roleAdd("兰", 17, 2, 2, "", "", "");
    for (int i = 1; i <= 8; ++i) account.roleAdd("Gone" + std::to_string(i), i, 3, 2, "", "2026-01-01", "");
    account.recentName = "兰";
  }
  GGAME::RoleViewMobile& open() { return show<GGAME::RoleViewMobile>(); }

  GASSIST::GChoiceRoleMgr& account = *GASSIST::GChoiceRoleMgr::getInstance();
  GMODEL::RoleModel& model = *GMODEL::ModelManager::getInstance()->getRoleModel();
};

}  // namespace

TEST_F(RoleView, MarksTheChosenHero) {
  const auto& view = open();
  const auto colour = [&](const std::string& slot) {
    return dynamic_cast<Text*>(view.findByName(slot)->childByName("textName"))->textColor();
  };
  const Color4B chosen{0, 255, 0}, other{255, 255, 255};
  EXPECT_EQ(colour("choose2"), chosen) << "who was played last";
  tap("沈青");
  EXPECT_EQ(colour("choose1"), chosen);
  EXPECT_EQ(colour("choose2"), other);
  account.roleDelete("沈青");
  model.onRoleDeleted("沈青");
  EXPECT_EQ(colour("choose1"), chosen) << "the other one moves up";
  EXPECT_FALSE(view.findByName("choose2")->isVisible());
}

TEST_F(RoleView, RestoresTheFirstHeroOrTheOneThatWasChosenInTheList) {
  account.roleDelete("兰");
  open();
  tap("Restore");
  // 兰, deleted last, heads the list: together with Gone1 to Gone6 that fills the seven rows and
  // leaves Gone7 out.
  EXPECT_TRUE(screen::shows("Gone6"));
  EXPECT_FALSE(screen::shows("Gone7")) << "the list has seven rows";
  // The first pass has chosen nothing and so gets the hero of the first row; its last tap chooses
  // Gone2 for the second pass.
  for (const std::string hero : {"兰", "Gone2"}) {
    tap("Restore");
    EXPECT_TRUE(screen::shows(hero + " " + GSET::text("restore_role_tip")));
    tap("No");
    tap("Gone2");
  }

  // Gone2 is still chosen, in the third row. With Gone1 gone for good, Gone3 moves into that row,
  // so a choice kept by row number would hit the wrong hero; it has to be forgotten.
  account.roleDeleteReal("Gone1");
  model.roleDeleteRealResp(0, "Gone1");
  tap("All right");
  tap("Let go");
  EXPECT_TRUE(screen::shows("Please choose a hero.")) << "another one stands in that row now";
}

TEST_F(RoleView, KeepsTheFormForANewHeroWhenHisNameIsTaken) {
  account.roleDelete("兰");
  open();
  tap("New");
  model.roleCreateResp(11);
  EXPECT_TRUE(screen::shows(GSET::text("create_role_error_name_exist")));
  tap("All right");
  EXPECT_TRUE(screen::shows("New hero"));
  tap("public_1_1");
  EXPECT_FALSE(screen::shows("New hero"));

  account.roleDelete("沈青");
  model.onRoleDeleted("沈青");
  tap("New");
  EXPECT_TRUE(scene()->findByName("roleNode")->isVisible());
  tap("public_1_1");
  EXPECT_FALSE(scene()->findByName("roleNode")->isVisible()) << "there is nobody to show";
}

TEST_F(RoleView, TakesEnterForTheMainButtonOfWhatIsOpen) {
  account.roleDelete("兰");
  open();
  tap("New");
  EXPECT_TRUE(screen::fill("Name", "x"));
  // One Enter sends the form and brings the complaint about the name, the next closes it. If the
  // second reached the form as well, the name would be refused again and the message would still
  // show.
  const std::pair<const char*, bool> messages[] = {{"may not begin", true}, {"may not begin", false}};
  for (const auto& [text, isShown] : messages) {
    Input::keyDown(key::Enter);
    Input::keyUp(key::Enter);
    Director::step(0);
    EXPECT_EQ(screen::shows(text), isShown);
    EXPECT_TRUE(screen::shows("New hero"));
  }
}

TEST_F(RoleView, IsFilledAnewByASecondListOfHeroes) {
  open();
  tap("Restore");
  const std::string none;
  GNET::GMsg list(GNET::ServerMsgId::VerifyResult, uint8_t{0}, uint8_t{1}, std::string("Newcomer"), uint16_t{3},
                  uint8_t{1}, uint8_t{1}, none, none, none, none);
  // The handler gets the message as if it came from the net: finished, moved on to its frame and
  // with the id already read.
  list.writeFinish();
  list.nextFrame();
  list.readChar8();  // the id
  ASSERT_EQ(GNET::GNetWorkMgr::getInstance()->DoGameMessage_LoginVerifycode(&list), 1);
  EXPECT_TRUE(screen::shows("Newcomer"));
  for (auto* gone : {"沈青", "兰", "Gone1"}) EXPECT_FALSE(screen::shows(gone)) << gone;
  tap("New");
  tap("public_1_1");  // the chosen hero is shown again
  tap("Delete");
  EXPECT_TRUE(screen::shows("\"Newcomer\""));
}

struct RoleViewLook : PictureTest {
  void open(const std::string& form) {
    readSampleTexts();
    auto& account = *GASSIST::GChoiceRoleMgr::getInstance();
    account.Clear();
    for (auto* deleted : {"", "2026-01-01"}) account.roleAdd("云关七个字的名", 888, 2, 2, "", deleted, "");
    view = GGAME::RoleViewMobile::create();
    show(view);
    if (form.empty()) return;
    EXPECT_TRUE(screen::tap(form));
    Director::step(0);
    // The view survives being taken off the stage because the RefPtr still holds it.
    view->removeFromParent();
    show(view);
  }

  const LogLines log;
  RefPtr<GGAME::RoleViewMobile> view;
};

TEST_F(RoleViewLook, HasRoomForLevelsOfThreeDigits) {
  for (auto [form, row] : {std::pair{"", "choose1"}, {"Restore", "panel1"}}) {
    open(form);
    save(std::string("roles/level_") + row);
    const Node* holder = view->findByName(row);
    const Rect level = holder->childByName("textLv")->boundingBox();
    EXPECT_LT(level.x + level.width + 8, holder->getContentSize().width) << row;
    for (const auto& other : holder->children()) {
      if (!dynamic_cast<Text*>(other.get()) || other->name() == "textLv") continue;
      const Rect box = other->boundingBox();
      // Another label has to end at least 4 units left of the level or lie wholly above it; y
      // grows upwards, so its lower edge is compared with the level's upper one.
      const bool isLeft = box.x + box.width + 4 <= level.x, isAbove = box.y >= level.y + level.height;
      EXPECT_TRUE(isLeft || isAbove) << row << " " << other->name();
    }
  }
}

TEST_F(RoleViewLook, GivesTheChosenButtonsAnEdgeOfLightGold) {
  open("New");
  save("roles/chosen");
  for (auto [button, chosen] : {std::pair{"sex1", true}, {"sex2", false}, {"pro1", true}, {"pro2", false}}) {
    // The point lies 2.5 units above the button's lower edge, on the border whose colour marks the
    // choice.
    const Vec2 edge = view->findByName(button)->toWorld({40, 2.5f});
    EXPECT_EQ(bool(looks(int(edge.x), int(edge.y), {0xf0, 0xd7, 0xa0})), chosen) << button;
  }
}
