/*
 * Takes the login model through logging in, registering and changing a password, and checks what
 * the player is told about wrong entries, refusals, silence and success. Forms plays every screen
 * and the dialogs, so the model reads its texts from there and its reports gather there in one
 * list, in order. The Login tests own their model and call the server's answers on it by hand. The
 * Online tests use the manager's model with a sample server, and have to let time and network run
 * until a report arrives.
 */
#include "model/entry/LoginModel.h"

#include <gmock/gmock.h>

#include "engine/io/platform.h"
#include "model/ModelManager.h"
#include "model/entry/AreaModel.h"
#include "model/entry/ChangePassInterface.h"
#include "model/entry/LoginInterface.h"
#include "model/entry/LoginNotify.h"
#include "model/entry/MobileInterface.h"
#include "model/entry/RegisterInterface.h"
#include "model/settings/GUserLocalMgr.h"
#include "net/Online.h"
#include "support/TempFolder.h"
#include "support/Texts.h"
#include "widget/Dialogs.h"

using GMODEL::LoginModel;
using testing::ElementsAre;

namespace {

/// All forms at once: each field has its own text, and what the model reports is written down.
struct Forms : GMODEL::LoginInterface,
               GMODEL::RegisterInterface,
               GMODEL::ChangePassInterface,
               GMODEL::MobileInterface,
               GMODEL::LoginNotify,
               GGAME::Dialogs {
  // Messages shown through Dialogs now arrive in showMessage and share one list with the other
  // reports, so their order can be checked too.
  Forms() { setInstance(this); }
  // Together these pass the check of each form, so a test has to spoil just one field to see one
  // complaint.
  std::string account = "hero", password = "pass1", repeated = "pass1", current = "old1", code = "2468";

  std::string getLoginAccount() override { return account; }
  std::string getLoginPassword() override { return password; }
  std::string getAreaId() override { return ""; }
  std::string getRegAccount() override { return account; }
  std::string getRegPassword() override { return password; }
  std::string getRegPasswordRepeat() override { return repeated; }
  std::string getPlayerName() override { return ""; }
  std::string getBirth() override { return ""; }
  std::string getQuestion1() override { return ""; }
  std::string getAnswer1() override { return ""; }
  std::string getQuestion2() override { return ""; }
  std::string getAnswer2() override { return ""; }
  std::string getCPAccount() override { return account; }
  std::string getCPPassOrigin() override { return current; }
  std::string getCPPass() override { return password; }
  std::string getCPPassRepeat() override { return repeated; }
  std::string getCPPassHigh() override { return ""; }
  std::string getMobileLoginAccount() override { return account; }
  std::string getMobileLoginPassword() override { return password; }
  std::string getMobileRegAccount() override { return account; }
  std::string getMobileRegPassword() override { return password; }
  std::string getMobileRegCode() override { return code; }
  std::string getMobileCPAccount() override { return account; }
  std::string getMobileCPPassword() override { return password; }
  std::string getMobileCPCode() override { return code; }

  void showMessage(GGAME::Notice notice) override { reports.push_back(notice.text); }
  void onRegisterFail() override { reports.push_back("not registered"); }
  void onRegisterSuccess(const std::string& name) override { reports.push_back("registered " + name); }
  void onChangePassFail() override { reports.push_back("not changed"); }
  void onChangePassSuccess(const std::string& name) override { reports.push_back("changed " + name); }
  void onLoginFail() override { reports.push_back("not logged in"); }
  void onLoginSuccess() override { reports.push_back("logged in"); }

  // The model holds plain pointers to these forms, so they have to outlive it, or at least its
  // last use.
  void registerWith(LoginModel& model) {
    model.loginForm = this;
    model.registerForm = this;
    model.changePassForm = this;
    model.mobileForms = this;
    model.notify = this;
  }

  std::vector<std::string> reports;
};

struct Login : testing::Test {
  Login() {
    readSampleTexts();
    forms.registerWith(model);
  }
  std::vector<std::string> reports() { return std::exchange(forms.reports, {}); }

  const LogLines log;
  // Stands before the model so that it is destroyed after it, as the model points here.
  Forms forms;
  LoginModel model;
};

using GSET::text;

}  // namespace

TEST_F(Login, SaysWhatIsWrongWithAForm) {
  // Each row names a request, the one field to spoil, what is typed into it and the key of the
  // text that must appear.
  const struct {
    bool (LoginModel::*request)();
    std::string Forms::*field;
    const char *typed, *textKey;
  } cases[] = {{&LoginModel::checkLogin, &Forms::account, "", "err_account_empty_tip"},
               {&LoginModel::checkLogin, &Forms::password, "", "err_password_tip"},
               {&LoginModel::checkMobileLogin, &Forms::password, "", "err_password_tip"},
               {&LoginModel::chekcRegister, &Forms::account, "abc", "err_reg_account_empty_tip"},
               {&LoginModel::chekcRegister, &Forms::account, "ab-c", "err_reg_account_format_tip"},
               {&LoginModel::chekcRegister, &Forms::password, "123", "err_reg_password_empty_tip"},
               {&LoginModel::chekcRegister, &Forms::password, "12.3", "err_reg_password_format_tip"},
               {&LoginModel::chekcRegister, &Forms::repeated, "pass", "err_reg_password_different_tip"},
               {&LoginModel::checkChangePass, &Forms::current, "", "err_reg_password_empty_tip"},
               {&LoginModel::checkChangePass, &Forms::current, "old!", "err_reg_password_format_tip"},
               {&LoginModel::checkChangePass, &Forms::repeated, "", "err_reg_password_different_tip"},
               {&LoginModel::checkMobileRegister, &Forms::code, "", "code_empty"},
               {&LoginModel::checkMobileChangePass, &Forms::account, "", "err_account_empty_tip"},
               {&LoginModel::checkMobileRegisterCode, &Forms::account, "", "err_account_empty_tip"},
               {&LoginModel::checkMobileChangePassCode, &Forms::account, "", "err_account_empty_tip"}};
  for (auto& [request, field, typed, textKey] : cases) {
    // Puts the wrong entry in and keeps the right one, so that the next row starts from valid
    // forms again.
    const std::string right = std::exchange(forms.*field, typed);
    EXPECT_FALSE((model.*request)()) << textKey;
    EXPECT_THAT(reports(), ElementsAre(text(textKey)));
    // A form refused on the device must not count as a request under way, or the corrected form
    // would be held back until the wait ran out.
    EXPECT_FALSE(model.requestPending) << textKey;
    forms.*field = right;
    // The two logins are left out because a successful one starts the pause of three seconds,
    // which they share. The next login row would then be refused without any text.
    if (request != &LoginModel::checkLogin && request != &LoginModel::checkMobileLogin) {
      EXPECT_TRUE((model.*request)()) << textKey;
      // No server answers here, so the request is ended by hand; otherwise the next row would be
      // refused for being too early.
      model.requestPending = false;
    }
  }
}

TEST_F(Login, IsTriedAtMostEveryThreeSeconds) {
  EXPECT_TRUE(model.checkLogin());
  model.update(2.9f);
  EXPECT_FALSE(model.checkLogin());
  EXPECT_FALSE(model.checkMobileLogin());
  // A login that comes too early is dropped without a word.
  EXPECT_THAT(reports(), ElementsAre());
  // Now 2.9 + 0.2 = 3.1 seconds have passed, and the pause is over for both kinds of login.
  model.update(0.2f);
  EXPECT_TRUE(model.checkMobileLogin());
}

TEST_F(Login, AsksForAnAccountOrAPasswordOnceWhileTheAnswerIsDue) {
  for (auto request : {&LoginModel::chekcRegister, &LoginModel::checkChangePass, &LoginModel::checkMobileRegister,
                       &LoginModel::checkMobileChangePass}) {
    EXPECT_TRUE((model.*request)());
    model.update(14);
    EXPECT_FALSE((model.*request)()) << "the second answer would deny what the first has done";
    EXPECT_FALSE(model.checkMobileRegisterCode()) << "the first would never be heard";
    // With 14 + 1 = 15 seconds gone the wait is given up, and the same request may go out again.
    model.update(1);
    EXPECT_TRUE((model.*request)()) << "nobody waits for ever";
    // Ends the request just sent, so that the next kind in the loop can start.
    model.onLoginServerShut();
  }
}

TEST_F(Login, TurnsTheServersAnswersIntoTexts) {
  // A code without a text of its own gets the general text with the number behind it, so 42 ends
  // in "(42)".
  const auto withCode = [](const char* key, int code) { return text(key) + "(" + std::to_string(code) + ")"; };
  const struct {
    int code;
    std::string text;
  } refusals[] = {{5, text("error_forbid_account")},     {9, text("err_login_server_tip")},
                  {15, text("err_login_tip")},           {16, text("err_login_tip")},
                  {94, text("err_login_push_tip")},      {95, text("err_account_wait_tip")},
                  {96, text("err_server_maintain_tip")}, {42, withCode("err_login_tip", 42)}};
  for (auto& [code, expected] : refusals) {
    // No time passes between the rows, so this succeeds only because the refusal before has lifted
    // the pause. The call is needed for the answer as well: onVerifyFail says nothing when no
    // login is awaited.
    EXPECT_TRUE(model.checkLogin()) << "a refusal ends the pause";
    model.onVerifyFail(code);
    EXPECT_THAT(reports(), ElementsAre(expected, "not logged in")) << code;
  }

  model.onRegisterFail("hero", 13, "");
  EXPECT_THAT(reports(), ElementsAre(text("reg_err_account_exist_tip"), "not registered"));
  // A reason sent by the server takes the place of the text for the code.
  model.onRegisterFail("hero", 13, "Not today.");
  EXPECT_THAT(reports(), ElementsAre("Not today.", "not registered"));
  model.onRegisterFail("hero", 7, "");
  EXPECT_THAT(reports(), ElementsAre(withCode("reg_err_account_unknown_tip", 7), "not registered"));
  // Here it is the other way round: code 16 has its own text for a password change, and that wins
  // over the server's reason.
  model.onChangePassFail("hero", 16, "Not today.");
  EXPECT_THAT(reports(), ElementsAre(text("error_password"), "not changed"));
  model.onLoginException(10);
  model.onLoginException(3);
  EXPECT_THAT(reports(), ElementsAre(text("err_login_verify_push"), withCode("err_login_many", 3)));
}

TEST_F(Login, SpeaksOfALostConnectionOnlyWhenAnAnswerWasAwaited) {
  model.onLoginClose();
  model.onVerifyFail(15);
  model.onVerifySuccess();
  EXPECT_THAT(reports(), ElementsAre()) << "the gateway may answer a client that only reconnects";
  model.checkLogin();
  model.onLoginClose();
  // The first close has ended the wait, so the second one adds nothing.
  model.onLoginClose();
  EXPECT_THAT(reports(), ElementsAre(text("err_login_time_mobile_tip")));
  model.onLoginServerShut();
  EXPECT_THAT(reports(), ElementsAre(text("err_login_server_tip")));
  // The exception gives one report in both rounds, and the sixty seconds after it add none. A
  // success then adds a second, while a close stays silent because the player already knows why.
  // The sixty seconds also outlast the login pause, so the second round can start.
  for (const bool comesThrough : {false, true}) {
    EXPECT_TRUE(model.checkLogin());
    model.onLoginException(1);
    model.update(60);
    comesThrough ? model.onVerifySuccess() : model.onLoginClose();
    EXPECT_EQ(reports().size(), comesThrough ? 2u : 1u) << "that he tried too often";
  }
}

TEST_F(Online, TellsThePlayerWhenNoAnswerComes) {
  readSampleTexts();
  LoginModel& model = *GMODEL::ModelManager::getInstance()->getLoginModel();
  Forms forms;
  forms.account = forms.password = "demo";
  forms.registerWith(model);
  using sample::Port;
  // The rows build on one another. The second frees the login server before it silences the
  // gateway, and the third sets no trouble of its own, so the gateway stays silent while the clock
  // stands still.
  const struct {
    const char* what;
    int seconds;  // at most
    std::function<void()> trouble;
    bool heartbeats = false;
  } cases[] = {
      {"a silent login server", 20, [&] { server.disturb(Port::login, {.delay = 600'000}); }},
      {"a silent gateway", 20,
       [&] { server.disturb(Port::login, {}), server.disturb(Port::game, {.delay = 600'000}); }},
      {"a gateway that sends nothing but heartbeats", 20, [] {}, true},
      {"a gateway that refuses", 10, [&] { server.refuse(Port::game); }},
  };
  for (auto& [what, seconds, trouble, heartbeats] : cases) {
    trouble();
    // Lets the pause left by the login of the row before run out.
    model.update(3);
    ASSERT_TRUE(model.checkLogin());
    // From here the clock moves only when the loop advances it, so twenty seconds of waiting take
    // about one: 20 rounds of 50 milliseconds.
    engine::Clock::hold(engine::Clock::now());
    for (int second = 0; second < seconds && forms.reports.empty(); ++second) {
      // This is real time, which the sample server needs for its work however far the held clock
      // is moved.
      std::this_thread::sleep_for(std::chrono::milliseconds(50));
      if (!heartbeats) engine::Clock::advance(1000);  // else the line never seems silent
      net.update(1);
      model.update(1);
    }
    EXPECT_THAT(std::exchange(forms.reports, {}), ElementsAre(text("err_login_time_mobile_tip"))) << what;
  }
  // The model belongs to the manager and would outlive the forms, which end with this test, so it
  // is released first.
  GMODEL::ModelManager::getInstance()->releaseLoginModel();
}

TEST_F(Online, RegistersLogsInAndRemembersWhoItWas) {
  const TempFolder device;
  setenv("ENGINE_WRITABLE_DIR", device.path().c_str(), 1);
  engine::Platform::setProtectionKey(engine::Data(32, 7));
  std::string behaviours;
  // Gathers the behaviours told to the host in one string: registering adds "1" and logging in
  // adds "2", while changing the password adds nothing.
  engine::Platform::setHostHandler([&](const std::string& method, const std::string& argument) {
    if (method == "nativeBehavior") behaviours += argument;
    return "";
  });
  readSampleTexts();
  auto* models = GMODEL::ModelManager::getInstance();
  models->getAreaModel()->areaId = "a2";
  LoginModel& model = *models->getLoginModel();
  Forms forms;
  forms.registerWith(model);
  // Looks at the last report only, so it suits a text that isn't already at the end of the list.
  const auto untilReported = [&](const std::string& report) {
    return until([&] { return !forms.reports.empty() && forms.reports.back() == report; });
  };

  ASSERT_TRUE(model.chekcRegister());
  ASSERT_TRUE(untilReported("registered hero"));
  EXPECT_EQ(behaviours, "1");
  // The password just registered becomes the current one, and the login below uses the new one.
  forms.current = "pass1", forms.password = forms.repeated = "pass2";
  ASSERT_TRUE(model.checkChangePass());
  ASSERT_TRUE(untilReported("changed hero"));
  ASSERT_TRUE(model.checkLogin());
  // The player types on while the answer is due. What is remembered has to be the password that
  // was sent, so "hero pass2" is expected further down.
  forms.password = "typing on";
  ASSERT_TRUE(untilReported("logged in"));
  EXPECT_EQ(behaviours, "12");
  EXPECT_FALSE(model.requestPending);

  std::string account, password;
  GCORE::GUserLocalMgr::getInstance()->readUser(account, password);
  EXPECT_EQ(account + " " + password, "hero pass2");

  // Emptied so that the values from the first reading can't pass for those of the mobile login.
  account = password = "";
  // Passes the pause of three seconds that the first login began.
  model.update(3);
  forms.password = "pass2";
  ASSERT_TRUE(model.checkMobileLogin());
  // The last report already is "logged in", so waiting for that would end at once. The second
  // success line in the log shows that this login came through.
  ASSERT_TRUE(until([&] { return log.count("verficode success") == 2; }));
  GCORE::GUserLocalMgr::getInstance()->readMobileUser(account, password);
  EXPECT_EQ(account + " " + password, "hero pass2");

  // The handler writes into a local string, so it is taken away before that string ends.
  engine::Platform::setHostHandler(nullptr);
  models->releaseLoginModel();
}
