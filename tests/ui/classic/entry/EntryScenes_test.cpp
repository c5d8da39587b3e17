// The classic entry scenes without a server.
#include "engine/base/clock.h"
#include "engine/gfx/texture.h"
#include "engine/scene/ime.h"
#include "model/ModelManager.h"
#include "model/entry/RoleModel.h"
#include "net/GNetReqeustMgr.h"
#include "support/Texts.h"
#include "support/ViewStage.h"
#include "support/game/TurnAway.h"
#include "ui/classic/entry/GDlgRegister.h"
#include "ui/classic/entry/GSceneChoiceRole.h"
#include "ui/classic/entry/GSceneLogin.h"
#include "world/GChoiceRoleMgr.h"
#include "world/GGameMgr.h"

using namespace engine;
using namespace GGAME;
using screen::named;

namespace {

// Builds entry scenes on a bare view, as on a desktop, with the clock held so that it moves only
// where a test advances it. The sample texts are read because the tests compare what is shown with
// texts looked up by key.
struct ClassicEntryScenes : ViewStage {
  ClassicEntryScenes() {
    Screen::mobile = false;
    Clock::hold(Clock::now());
    readSampleTexts();
  }
  // Screen, manager and clock are shared by the whole process, so what was changed is put back for
  // the tests that follow.
  ~ClassicEntryScenes() override {
    Screen::mobile = true;
    GGameMgr::getInstance()->rejected = false;
    Clock::release();
  }
  // The step of zero seconds runs a frame of the new scene without letting time pass. The pointer
  // that is returned doesn't own the scene, which may go once another replaces it.
  template <class T>
  T* run() {
    const auto made = T::create();
    Director::replaceScene(made);
    Director::step(0);
    return made;
  }
  void runRoleScene() {
    GGameMgr::getInstance()->rejected = true;  // so the missing connection isn't reported
    run<GSceneChoiceRole>();
  }
  static void click(const screen::Target& target) {
    EXPECT_TRUE(screen::tap(target));
    Director::step(0.4f);
  }
  static void hit(int key) { Input::keyDown(key), Input::keyUp(key), Director::step(0); }
  // Types a text and presses the key after it, which moves on to the next field or sends the form.
  static void typeWith(int key, std::initializer_list<const char*> texts) {
    for (const char* text : texts) Input::text(text), hit(key);
  }
  static bool says(const char* textKey) { return screen::shows(GSET::text(textKey)); }
};

/// Which of the numbered pictures stand on the host.
std::vector<int> framesOn(const Node& host) {
  // Goes through the children in their order, so the result also tells which picture lies behind
  // which. They are cast without a check: the host may hold nothing but sprites.
  std::vector<int> numbers;
  for (const auto& child : host.children()) {
    for (int number = 4; number <= 272; ++number) {
      // Pads to four digits by way of the leading 1: 4 becomes 10004, then 0004.
      const auto file = "ui/charset/" + std::to_string(10000 + number).substr(1) + ".png";
      // Compares pointers, which works because loading the same file again gives the same texture.
      if (static_cast<Sprite&>(*child).texture() == Textures::load(file).get()) numbers.push_back(number);
    }
  }
  return numbers;
}

}  // namespace

TEST_F(ClassicEntryScenes, NameTheFirstFaultOfANewAccount) {
  auto* login = run<GSceneLogin>();
  // The cases get one check further from row to row, since a fault is named only when those before
  // it are passed. The three letters of "abc" are too few, "ab-cd" is long enough but has a
  // hyphen, and 2001/13/45 is no date.
  const struct {
    const char *account, *password, *repeated, *birthday, *answer, *fault;
  } cases[] = {{"abc", "", "", "", "", "err_reg_account_empty_tip"},
               {"ab-cd", "", "", "", "", "err_reg_account_format_tip"},
               {"abcd", "abc!", "abc!", "", "", "err_reg_password_format_tip"},
               {"abcd", "leaf", "tree", "", "", "err_reg_password_different_tip"},
               {"abcd", "leaf", "leaf", "2001/13/45", "a", "err_reg_birthday_tip"},
               {"abcd", "leaf", "leaf", "1999/12/31", "", "err_reg_qa_tip"},
               {"abcd", "leaf", "leaf", "1999/12/31", "a", "err_login_time_mobile_tip"}};  // sent, but to nobody
  for (const auto& [account, password, repeated, birthday, answer, fault] : cases) {
    click("New account");
    // Twelve texts for the fields in the order that Tab visits them.
    typeWith(key::Tab, {account, password, repeated, "", "", birthday, "q", "a", "q", answer, "", ""});
    EXPECT_TRUE(says("reg_email_tip"));
    hit(key::Enter);
    EXPECT_TRUE(says(fault)) << fault;
    // The first Enter sent the form, this one closes the message; Cancel can't be reached before
    // that.
    hit(key::Enter);
    click("Cancel");
    EXPECT_EQ(login->child<GDlgRegister>("register")->getUserName(), "");
  }
}

TEST_F(ClassicEntryScenes, AreFilledInByKeysAlsoByTouch) {
  Screen::mobile = true;
  run<GSceneLogin>();
  typeWith(key::Enter, {"demo"});
  hit(key::Enter);  // one too many
  Input::text("secret");
  Director::step(0);
  // With no field attached any more, Enter must still send the form.
  TextInput::attached()->detachWithIME();
  hit(key::Enter);
  EXPECT_TRUE(screen::shows(named("confirm"))) << "there is no server";
}

TEST_F(ClassicEntryScenes, ShowOnlyTheLastWordOfTheLoginServer) {
  run<GSceneLogin>();
  auto* listener = GMODEL::LoginListener::current();
  listener->onLoginClose();
  EXPECT_FALSE(screen::shows(named("confirm"))) << "nobody waited for it";
  listener->onVerifyFail(93);
  EXPECT_TRUE(says("err_login_push_tip"));
  listener->onLoginException(2);
  EXPECT_TRUE(says("err_login_many_push"));
  listener->onLoginServerShut();
  EXPECT_TRUE(says("err_login_server_tip"));
  // One Enter is enough although three messages came: each replaced the one before instead of
  // lying on top of it.
  hit(key::Enter);
  EXPECT_FALSE(screen::shows(named("confirm")));
  run<Scene>();
  // The manager keeps a plain pointer to the login scene, which must be cleared when the scene
  // goes.
  EXPECT_EQ(GGameMgr::getInstance()->sceneLogin, nullptr);
}

TEST_F(ClassicEntryScenes, KeepWhomTheServerTurnsAwayUntilTheReasonIsRead) {
  // It must hold both before and after the account was accepted.
  for (const bool doorOpens : {false, true}) {
    const auto* login = run<GSceneLogin>();
    if (doorOpens) GMODEL::LoginListener::current()->onVerifySuccess();
    turnAway();
    GMODEL::LoginListener::current()->onLoginException(2);
    // The held clock counts milliseconds and the scene seconds; both are moved, so that a timer on
    // either would have run out within these 20 seconds.
    for (int second = 0; second < 20; ++second) Clock::advance(1000), Director::step(1);
    EXPECT_EQ(Director::runningScene(), login);
    EXPECT_TRUE(says("err_login_kicked_tip"));
    hit(key::Enter);
    EXPECT_TRUE(Director::hasEnded());
    EXPECT_TRUE(says("err_login_many_push")) << "that has waited";
  }
}

TEST_F(ClassicEntryScenes, ChooseTheRecentRoleAndHoldBackANewOneForAWhile) {
  auto& account = *GASSIST::GChoiceRoleMgr::getInstance();
  // The list of roles belongs to a single manager and may still hold those of an earlier test.
  account.Clear();
  account.recentName = "Gone";
  account.roleAdd("沈青", 42, 1, 1, "", "", "");
  runRoleScene();
  click("New hero");
  typeWith(key::Enter, {"Lan"});
  EXPECT_TRUE(screen::shows(named("confirm")) && screen::shows(named("newRole"))) << "no valid name";
  hit(key::Enter);

  // The answer 11 says that the name is taken, and the form stays open for another try; 0 adds the
  // role and closes it.
  GNET::GNetReqeustMgr::getInstance()->onCreateRoleResp(11, "兰", 2, 2);
  EXPECT_TRUE(says("create_role_error_name_exist"));
  hit(key::Enter);
  GNET::GNetReqeustMgr::getInstance()->onCreateRoleResp(0, "兰", 2, 2);
  EXPECT_FALSE(screen::shows(named("newRole")));
  EXPECT_TRUE(screen::shows(screen::Target("Magic user").in("兰")));
  // Right after a role was made Start does nothing, and the log proves it. Three seconds later the
  // same click counts.
  click("Start");
  EXPECT_EQ(log.count("onClicked start"), 0);
  Director::step(3);
  click("Start");
  EXPECT_EQ(log.count("onClicked start"), 1);

  // The recent role is the second in the list, so the question about it shows that the choice goes
  // by name and not by place.
  account.recentName = "兰";
  runRoleScene();
  click("Delete");
  EXPECT_TRUE(screen::shows("\"兰\""));
}

TEST_F(ClassicEntryScenes, TellALockedHeroUntilWhen) {
  auto& account = *GASSIST::GChoiceRoleMgr::getInstance();
  account.Clear();
  account.roleAdd("沈青", 42, 1, 1, "", "", "");
  account.roleAdd("兰", 1, 2, 2, "2030-01-01", "", "");
  account.recentName = "兰";
  runRoleScene();
  click("Start");
  // The message takes the date from the chosen role, since the error itself brings only a number.
  GMODEL::models()->getRoleModel()->onLoginError(6);
  EXPECT_TRUE(screen::shows("2030-01-01"));
}

TEST_F(ClassicEntryScenes, ShowTheRolesOfASecondList) {
  auto& account = *GASSIST::GChoiceRoleMgr::getInstance();
  account.Clear();
  account.roleAdd("沈青", 42, 1, 1, "", "", "");
  runRoleScene();
  account.Clear();
  for (const char* name : {"白露", "兰"}) account.roleAdd(name, 1, 2, 2, "", "", "");
  account.recentName = "兰";
  // The scene is already running, so it has to drop the figures and names of the old list and
  // choose the recent role again.
  GMODEL::models()->getRoleModel()->onRoleListReplaced();
  EXPECT_FALSE(screen::shows("沈青"));
  EXPECT_TRUE(screen::shows("白露"));
  click("Delete");
  EXPECT_TRUE(screen::shows("\"兰\""));
}

TEST_F(ClassicEntryScenes, AFigureWakesWithAFlashAndTurnsToStoneAgain) {
  GRoleAnimation figure(scene(), {});
  // The figure goes by the clock and not by the step it is given, so advancing the clock and
  // updating with 0 is enough.
  const auto after = [&](int ms) {
    Clock::advance(ms);
    figure.update(0);
    return framesOn(*scene());
  };
  figure.updateRoleAnimateType(GRoleAnimation::Fossilization2Idle, 3, 2);
  // The times add up: 0, 900 and 1410 milliseconds. The second picture is the flash, which is gone
  // by the last of them.
  EXPECT_EQ(after(0), (std::vector{260, 4}));
  EXPECT_EQ(after(900), (std::vector{240, 13}));
  EXPECT_EQ(after(510), (std::vector{243}));
  figure.updateRoleAnimateType(GRoleAnimation::Idle2Fossilization, 1, 1);
  EXPECT_EQ(after(70), (std::vector{71}));
  EXPECT_EQ(after(800), (std::vector{60}));
  // Stopping takes the pictures off the host; nothing may be left standing there.
  figure.stop();
  EXPECT_EQ(after(100), std::vector<int>{});
}

TEST_F(ClassicEntryScenes, ADialogNeedsItsPictureAndHasAnEvenSize) {
  EXPECT_FALSE(make<CE::GDlgCommon>("ui/none.png")->init());
  const auto dialog = make<CE::GDlgCommon>("ui/rule.png");
  ASSERT_TRUE(dialog->init());
  EXPECT_EQ(dialog->getContentSize(), (Size{74, 6}));
}
