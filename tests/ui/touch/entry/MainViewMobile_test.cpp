/*
 * Takes the touch login view through its forms, news, keyboard handling and the passage into the
 * game. The fixture puts a fresh view into a fresh scene and goes past the choice of servers, so
 * tests begin at the login form, which the news covers the first time. Typed text is read back
 * from the view for ordinary accounts and from the login model's mobile forms for numbers. Time
 * moves when a test steps the director or updates the view.
 */
#include "ui/touch/entry/MainViewMobile.h"

#include <thread>

#include "data/StringConfigMgr.h"
#include "engine/io/platform.h"
#include "model/ModelManager.h"
#include "model/entry/LoginModel.h"
#include "model/entry/MobileInterface.h"
#include "model/settings/GUserLocalMgr.h"
#include "res/GResMgr.h"
#include "scene/Family.h"
#include "support/Texts.h"
#include "support/ViewStage.h"
#include "support/game/TurnAway.h"
#include "ui/touch/entry/Scenes.h"
#include "world/GGameMgr.h"

using namespace engine;
using GGAME::MainViewMobile;

namespace {

struct LoginView : ViewStage {
  LoginView() {
    Platform::setProtectionKey(Data(32, 7));
    readSampleTexts();
  }
  /// The view once a server is chosen.
  MainViewMobile& open() {
    // Calling this again drops the earlier view, so a reference from a previous call must not be
    // used afterwards.
    auto view = MainViewMobile::create();
    Director::runScene(Scene::create());  // an earlier view goes now
    // A scene change takes effect with the next step, so the old view is gone before the new one
    // is added.
    Director::step(0);
    scene()->addChild(view);
    view->openLogin();
    tap("Go on");
    return *view;
  }
  static void hit(int key) {
    Input::keyDown(key);
    Input::keyUp(key);
    Director::step(0);
  }
  static void fill(const std::string& label, const std::string& typed) {
    screen::looks();
    EXPECT_TRUE(screen::fill(label, typed));
    Director::step(0);
  }
};

}  // namespace

TEST_F(LoginView, KnowsWhoLoggedInLastTime) {
  EXPECT_EQ(open().getLoginAccount(), "");
  GCORE::GUserLocalMgr::getInstance()->saveUser("demo", "secret");
  GCORE::GUserLocalMgr::getInstance()->saveMobileUser("138", "code");
  // Saved users are picked up by a view that opens after the saving.
  auto& view = open();
  EXPECT_EQ(view.getLoginAccount() + view.getLoginPassword(), "demosecret");
  tap("Use a mobile number");
  tap("Mobile number");
  auto* forms = GMODEL::ModelManager::getInstance()->getLoginModel()->mobileForms;
  EXPECT_EQ(forms->getMobileLoginAccount() + forms->getMobileLoginPassword(), "138code");
}

TEST_F(LoginView, OpensTheFormForANewAccountEmpty) {
  auto& view = open();
  tap("Understood");
  tap("New account");
  fill("Account", "newcomer");
  EXPECT_TRUE(screen::shows(GSET::text("reg_account_tip")));
  // The first password is still empty, so the repetition cannot match and the hint appears.
  fill("Password again", "1234");
  EXPECT_TRUE(screen::shows(GSET::text("reg_password_repeat_tip")));
  EXPECT_EQ(view.getRegAccount() + view.getRegPasswordRepeat(), "newcomer1234");
  tap("Back");
  tap("New account");
  EXPECT_EQ(view.getRegAccount() + view.getRegPasswordRepeat(), "");
  tap("Back");

  tap("New password");
  fill("Old password", "1234");
  tap("Back");
  tap("New password");
  EXPECT_EQ(view.getCPPassOrigin(), "1234") << "this one keeps what was typed";
}

TEST_F(LoginView, IsFilledInByKeysAlone) {
  // The key comes first because it moves the keyboard to the box that the text is meant for.
  const auto type = [](int key, const std::string& text) {
    hit(key);
    Input::text(text);
    Director::step(0);
  };
  open();
  // Closes the news that covers the form, so the keys that follow reach the form.
  hit(key::Enter);
  EXPECT_FALSE(screen::shows("Understood"));
  for (auto* button : {"Use a mobile number", "Mobile number", "New account"}) tap(button);
  for (auto* text : {"13800000001", "2468", "leaf1"}) type(key::Tab, text);
  auto* model = GMODEL::ModelManager::getInstance()->getLoginModel();
  auto* forms = model->mobileForms;
  EXPECT_EQ(forms->getMobileRegAccount() + forms->getMobileRegCode() + forms->getMobileRegPassword(),
            "138000000012468leaf1");

  auto& view = open();
  type(key::Tab, "demo");
  // Enter in the account box moves on to the password without sending. With both filled, the next
  // Enter sends the request.
  type(key::Enter, "secret");
  EXPECT_EQ(view.getLoginAccount() + view.getLoginPassword(), "demosecret");
  EXPECT_FALSE(model->requestPending);
  hit(key::Enter);
  EXPECT_TRUE(model->requestPending);
}

TEST_F(LoginView, GivesTheKeyboardToTheFirstEmptyBoxOfAFormThatNothingCovers) {
  auto& view = open();
  const auto type = [&](const std::string& text) {
    // The view hands out the keyboard in its update, so text typed without one could miss the box.
    view.update(0);
    Input::text(text);
    Director::step(0);
  };
  // The news still covers the form, so this text must not end up in the account, which is "demo"
  // afterwards.
  type("news");
  hit(key::Enter);
  type("demo");
  EXPECT_EQ(view.getLoginAccount(), "demo");
  tap("New account");
  type("maple");
  EXPECT_EQ(view.getRegAccount(), "maple");
  tap("Back");

  view.update(0);
  // The message takes the keyboard from the form. Once it is closed, the password gets it as the
  // first empty box, since the account is filled.
  GGAME::dialogs::tell("Not now");
  view.update(0);
  hit(key::Enter);
  EXPECT_FALSE(screen::shows("Not now"));
  view.update(0);
  hit(key::Enter);  // one too many
  type("secret");
  EXPECT_EQ(view.getLoginPassword(), "secret");
}

TEST_F(LoginView, ShowsTheNewsOnceAndWhenAsked) {
  open();
  EXPECT_TRUE(screen::shows("are open."));
  tap("Updates");
  EXPECT_TRUE(screen::shows("Old Wu"));
  EXPECT_FALSE(screen::shows("are open."));
  open();
  // The news counts as seen across views, so the second view starts without it, but the icon still
  // brings it up.
  EXPECT_FALSE(screen::shows("News"));
  tap("icon/mail");
  EXPECT_TRUE(screen::shows("are open."));
}

TEST_F(LoginView, OpensTheNewsAboveAMobileForm) {
  const auto& view = open();
  for (auto* button : {"Understood", "Use a mobile number", "Mobile number", "icon/mail"}) tap(button);
  ASSERT_TRUE(view.findByName("cpanelLogin")->isVisible());
  // The tab and the form share this spot, so the tap shows which of them is on top.
  tap("Updates");  // where the form lies too
  EXPECT_TRUE(screen::shows("Old Wu"));
}

TEST_F(LoginView, CountsDownUntilThereMayBeAnotherCode) {
  open();
  tap("Understood");
  tap("Use a mobile number");
  tap("Mobile number");
  tap("New account");
  tap("Get code");
  EXPECT_FALSE(screen::shows("60s")) << "nobody to send it to";
  tap("All right");
  fill("Mobile number", "13800000001");
  tap("Get code");
  EXPECT_TRUE(screen::shows("60s"));
  // Thirty steps of one second take the count from 60 to 30.
  for (int second = 0; second < 30; ++second) Director::step(1);
  EXPECT_TRUE(screen::shows("30s"));

  // The wait covers the button, but for whoever presses both at once
  auto* button = dynamic_cast<Widget*>(scene()->findByName("cpanelReg")->childByName("panelCode"));
  button->parent()->childByName("panelCode2")->setVisible(false);
  tap("Get code");
  // The second request starts again at 60, so 59 seconds leave 1. Had both countdowns been
  // running, the wait would be over by about half that time.
  for (int second = 0; second < 59; ++second) Director::step(1);
  EXPECT_TRUE(screen::shows("1s")) << "one second for each second, though asked twice";
  Director::step(1);
  EXPECT_TRUE(screen::shows("Get code"));
}

TEST_F(LoginView, LeavesNothingToPressWhileTheGateOpens) {
  // Names the scene to build after the login, since the view itself does not know which one
  // follows.
  GGAME::Family::choose({.createRoleScene = GGAME::RoleSceneMobile::create});
  auto& view = open();
  view.onLoginSuccess();
  for (auto* text : {"Enter", "Understood", "New account"}) EXPECT_FALSE(screen::shows(text)) << text;
  Scene* login = Director::runningScene();
  // Moves the view by frames of a sixtieth of a second; the closing step lets a scene change
  // happen.
  const auto pass = [&view](int frames) {
    for (int i = 0; i < frames; ++i) view.update(1 / 60.f);
    Director::step(0);
  };
  // After 55 frames, about 0.92 seconds, the gate is still opening; the 56th frame leads on.
  pass(55);
  EXPECT_EQ(Director::runningScene(), login);
  pass(1);
  EXPECT_TRUE(screen::shows("Your heroes"));
}

TEST_F(LoginView, KeepsWhomTheServerTurnsAwayUntilTheReasonIsRead) {
  GGAME::Family::choose({.createRoleScene = GGAME::RoleSceneMobile::create});
  // The player is turned away once while the login waits for its answer and once while the gate
  // opens.
  for (const bool gateOpens : {false, true}) {
    auto& view = open();
    auto* model = GMODEL::ModelManager::getInstance()->getLoginModel();
    gateOpens ? view.onLoginSuccess() : void(model->requestPending = true);
    turnAway();
    // Twenty seconds give a timeout or the scene change every chance to come up; neither may cover
    // the reason.
    for (int second = 0; second < 20; ++second) model->update(1), view.update(1);
    Director::step(0);
    EXPECT_TRUE(screen::shows(GSET::text("err_login_kicked_tip")));
    hit(key::Enter);
    EXPECT_TRUE(Director::hasEnded());
    EXPECT_FALSE(screen::shows("All right")) << "nothing else was to be said";
  }
  // The flag lives in a singleton and would otherwise carry over into later tests.
  GGAME::GGameMgr::getInstance()->rejected = false;
}

TEST_F(LoginView, HearsOfTheMusicThatItWaitsFor) {
  Director::runScene(GGAME::MainSceneMobile::create());
  const auto* music = GRES::GResMgr::getInstance()->getMp3ResourceBkgnd("log-in-long2.mp3");
  // The failure arrives in real time, so the loop sleeps a millisecond per turn and gives up after
  // 3000 turns, at least three seconds.
  for (int left = 3000; !music->retry.hasFailed() && left > 0; --left) {
    Director::step(0.001f);
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
  }
  EXPECT_TRUE(music->retry.hasFailed()) << "there is no server";
}
