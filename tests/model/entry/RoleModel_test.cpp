/*
 * Plays the choice of a role against the sample server: deleting, restoring, creating, entering
 * the game and losing the connection. The fixture is view and dialogs in one, and each report goes
 * into one list in the order it came. It says yes inside showQuestion, so a call such as
 * deleteRole has asked and been answered by the player before it returns. What the server replies
 * arrives later, and answer() waits for it before it takes the reports.
 */
#include "model/entry/RoleModel.h"

#include <gmock/gmock.h>

#include "base/StringTool.h"
#include "engine/scene/director.h"
#include "engine/scene/ime.h"
#include "model/ModelManager.h"
#include "model/entry/RoleNotify.h"
#include "net/Online.h"
#include "scene/Family.h"
#include "support/Texts.h"
#include "widget/Dialogs.h"

using GSET::text;
using testing::ElementsAre;

namespace {

/// The roles of the sample account "demo": two active ones and a deleted one. The player says yes to every question.
struct Roles : Online, GMODEL::RoleNotify, GGAME::Dialogs {
  Roles() {
    readSampleTexts();
    setInstance(this);
  }
  // The manager's model still points to this fixture as its view, so it is dropped together with
  // it.
  ~Roles() override { GMODEL::ModelManager::getInstance()->clear(); }
  void SetUp() override {
    ASSERT_TRUE(login());
    model.notify = this;
    model.loadRoles();
    // The first role is selected at the start, and taking the news leaves an empty list for the
    // test.
    ASSERT_THAT(news(), ElementsAre("*沈青 兰"));
  }

  void showMessage(GGAME::Notice notice) override {
    reports.push_back(notice.text);
    // The text is written down first, because the action behind OK may report something itself.
    if (notice.onOk) notice.onOk();
  }
  void showQuestion(GGAME::Question question) override {
    reports.push_back(question.text);
    // Runs between the question and the yes, so a test can let something happen while the player
    // thinks.
    if (whileAsked) whileAsked();
    question.onYes();
  }
  void onRoleSelected(GASSIST::GChoiceRole* role, int position) override {
    reports.push_back("selected " + role->name + std::to_string(position));
  }
  void onUpdateRole(const std::vector<GASSIST::GChoiceRole*>& active, int selected) override {
    // With no active role this stays empty but is still reported, which is why "" appears among
    // the expected reports.
    std::string line;
    for (size_t i = 0; i < active.size(); ++i) line += (int(i) == selected ? "*" : " ") + active[i]->name;
    reports.push_back(line);
  }
  void onRoleCreated(bool success) override { reports.push_back(success ? "created" : "not created"); }
  void onRoleDeleted(bool success) override { reports.push_back(success ? "deleted" : "not deleted"); }
  void onRoleRestore(bool) override { reports.push_back("other deleted ones"); }

  std::vector<std::string> news() { return std::exchange(reports, {}); }
  std::vector<std::string> answer() {
    untilAnswered();
    return news();
  }

  GMODEL::RoleModel& model = *GMODEL::ModelManager::getInstance()->getRoleModel();
  std::vector<std::string> reports;
  std::function<void()> whileAsked;
};

}  // namespace

TEST_F(Roles, AreDeletedRestoredAndCreated) {
  int slot = 0;
  // Two active roles are the limit, so neither creating nor restoring is allowed, and both give
  // the same tip.
  EXPECT_FALSE(model.checkCreateRole(slot));
  model.onResumeRole(0);
  EXPECT_THAT(news(), ElementsAre(text("create_role_tip"), text("create_role_tip"))) << "there is room for two";

  model.selectRole(1);
  model.deleteRole();
  EXPECT_THAT(answer(), ElementsAre("selected 兰1", "\"兰\" " + text("delete_role_tip"), "*沈青", "deleted"));
  model.selectRole(1);
  EXPECT_THAT(news(), ElementsAre()) << "there is nothing to choose from";
  model.deleteRole();
  EXPECT_THAT(answer(), ElementsAre("\"沈青\" " + text("delete_role_tip"), "", "deleted"));
  EXPECT_FALSE(model.startGame());
  model.loadRoles();
  EXPECT_FALSE(model.startGame());
  EXPECT_THAT(news(), ElementsAre(text("start_err_role_tip"), "", text("start_err_role_tip")));

  // One was deleted from the start, and the two from above have joined it.
  ASSERT_EQ(model.getDeleteRoles().size(), 3u);
  // The name is copied because restoring changes the list it is taken from.
  const std::string back = model.getDeleteRoles()[1]->name;
  model.onResumeRole(1);
  EXPECT_THAT(answer(), ElementsAre(back + " " + text("restore_role_tip"), back + " " + text("succes_restore_role"),
                                    "*" + back, "other deleted ones"));
  const std::string gone = model.getDeleteRoles()[0]->name;
  model.deleteRoleReal(0);
  EXPECT_THAT(answer(), ElementsAre(gone + " " + text("delete_forever_role_tip"),
                                    gone + " " + text("delete_success_role_tip"), "other deleted ones"));
  // Of three deleted roles one was restored and one removed for good.
  EXPECT_EQ(model.getDeleteRoles().size(), 1u);

  EXPECT_TRUE(model.checkCreateRole(slot));
  // The restored role has taken slot 0, so the new one gets slot 1.
  EXPECT_EQ(slot, 1);
  EXPECT_TRUE(model.submitCreateRole("林", 3, 2));
  EXPECT_THAT(answer(), ElementsAre(" " + back + "*林", "created"));
}

TEST_F(Roles, AreDeletedOnlyWhenTheQuestionNamedThem) {
  // The delay keeps the first answer on its way until the second question is open.
  server.disturb(sample::Port::game, {.delay = 100});
  model.deleteRole();
  // While the second question is open, the first answer removes 沈青 and 兰 moves from position 1 to
  // 0, where the role in question stood. The yes must not delete 兰, so no request may follow.
  whileAsked = [this] { untilAnswered(); };
  model.deleteRole();  // the first answer comes before the player says yes again
  EXPECT_FALSE(requests.isRequesting());
  EXPECT_EQ(model.getRecentPos(), -1);
  EXPECT_EQ(roles.getRolePos("兰"), 0);
}

TEST_F(Roles, AreLeftWhenTheConnectionIsLost) {
  engine::Director::runScene(engine::Scene::create());
  model.update(0);
  EXPECT_THAT(news(), ElementsAre());
  // Made beforehand, so that the scene shown in the end can be compared with it.
  const auto login = engine::create<GGAME::GSceneTemplate>();
  GGAME::Family::choose({.createLoginScene = [&] { return login; }});
  server.hangUp(sample::Port::game);
  ASSERT_TRUE(until([this] { return !net.isOnline(); }));
  model.update(0);
  model.update(0);
  EXPECT_THAT(news(), ElementsAre(text("err_login_time_mobile_tip"))) << "once";
  // The change of scene takes effect in the director's next step.
  engine::Director::step(0);
  EXPECT_EQ(engine::Director::runningScene(), login.get());
  // Undoes the choice of the login scene, which holds for the whole program and refers to a local
  // variable.
  GGAME::Family::choose({});
}

TEST_F(Roles, CanBeAskedForAgainWhenAnAnswerIsLost) {
  // Empties each answer to a role creation, so the model waits in vain while other answers still
  // arrive.
  server.disturb(sample::Port::game, {.damage = [](std::string& frame) {
                   if (uint8_t(frame[2]) == GNET::ServerMsgId::RoleCreate) frame.clear();
                 }});
  model.deleteRole();
  answer();
  model.submitCreateRole("林", 1, 1);
  // The wait ends within these eleven seconds, with a single message.
  for (int second = 0; second < 11; ++second) model.update(1);
  EXPECT_THAT(news(), ElementsAre(text("err_login_server_tip")));
  model.deleteRole();
  EXPECT_THAT(answer(), ElementsAre("\"兰\" " + text("delete_role_tip"), "", "deleted"));
}

TEST_F(Roles, NeedAProperNameOfTheirOwn) {
  for (const char* name : {"", "1林", "a b", "badword", "x"}) {
    EXPECT_FALSE(model.submitCreateRole(name, 1, 1)) << name;
    // Only the start is compared, since an example of a proper name follows the tip.
    EXPECT_THAT(news(), ElementsAre(testing::StartsWith(text("err_role_format_tip")))) << name;
  }
  EXPECT_TRUE(GASSIST::StringTool::validName(engine::TextInput::clipboard())) << "the example that it offered";
  // Makes room by deleting 沈青. 兰 stays, so the name below is valid in form but already taken,
  // which the server has to find out.
  model.deleteRole();
  answer();
  EXPECT_TRUE(model.submitCreateRole("兰", 1, 1));
  EXPECT_THAT(answer(), ElementsAre(text("create_role_error_name_exist"), "not created"));
  model.roleCreateResp(3);
  EXPECT_THAT(news(), ElementsAre(text("create_role_error_exist"), "not created"));
}

TEST_F(Roles, AskAgainWhileTheServerIsBusy) {
  // The first two requests to enter are refused and the third gets through.
  server.refuseNext(104, 93);
  server.refuseNext(104, 93);
  engine::Director::runScene(engine::Scene::create());
  engine::Clock::hold(engine::Clock::now());
  ASSERT_TRUE(model.startGame());
  const auto requests = [&] { return server.count(sample::Port::game, 104); };
  for (int asked = 1; asked <= 2; ++asked) {
    ASSERT_TRUE(untilAnswered());
    model.update(0);
    EXPECT_EQ(requests(), asked) << "not before half a second has passed";
    // Clock and model both move 501 milliseconds, just beyond the half second between two tries.
    engine::Clock::advance(501);
    model.update(0.501f);
  }
  ASSERT_TRUE(until([&] { return log.count("enter game name") > 0; }));
  EXPECT_EQ(requests(), 3);
}

TEST_F(Roles, AreToldWhyTheyMayNotEnter) {
  model.onLoginError(6);
  // With a date on the role the same code 6 gives another text, with the date behind it.
  GASSIST::GChoiceRoleMgr::getInstance()->getRole(0)->banned = "2030-01-01";
  model.onLoginError(6);
  model.onLoginError(9);
  EXPECT_THAT(news(), ElementsAre(text("error_forbid_role"), text("error_forbid_role_time") + "2030-01-01",
                                  text("error_login_role") + "(9)"));
}
