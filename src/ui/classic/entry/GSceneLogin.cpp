/*
 * Runs the login screen: it shows one account form at a time, checks what was typed, sends it
 * through the network manager and tells the player the outcome. A click on a sending button hands
 * its fault key to beginRequest, which starts the clock in waited_. An answer stops that clock
 * through endRequest or onVerifySuccess, and watchRequest gives up when none comes. A proven login
 * is saved, the door opens, and the role scene follows unless the player was rejected meanwhile.
 * init has to succeed before anything else, since the handlers use its dialogs without a null
 * test.
 */
#include "ui/classic/entry/GSceneLogin.h"

#include <initializer_list>

#include "base/StringTool.h"
#include "data/StringConfigMgr.h"
#include "engine/base/log.h"
#include "model/ModelManager.h"
#include "model/entry/AccountRules.h"
#include "model/entry/AreaModel.h"
#include "model/entry/LoginModel.h"
#include "model/settings/GUserLocalMgr.h"
#include "net/GNetWorkMgr.h"
#include "net/wire/GDelaySocketEvent.h"
#include "res/GResMgr.h"
#include "res/GTzFloorVoiceMgr.h"
#include "ui/classic/entry/GDlgChangePass.h"
#include "ui/classic/entry/GDlgLogin.h"
#include "ui/classic/entry/GDlgRegister.h"
#include "ui/classic/entry/GSceneChoiceRole.h"
#include "world/GGameMgr.h"

using namespace GMODEL::AccountRules;

namespace GGAME {
namespace {

constexpr const char* areaName = "\xbf\xaa\xcc\xec\xb1\xd9\xb5\xd8";  // 开天辟地 in GBK, as the server expects it
// Takes years from 1900 to 2099 with two-digit months and days: 1987/05/23 fits, 1987/5/23
// doesn't.
constexpr const char* birthdayPattern = "((19|20)[0-9][0-9][/][0-1][0-9][/][0-3][0-9])";
constexpr int routePeriod = 2000, doorFrameTime = 250;  // ms
constexpr float betweenLogins = 3, longestAnswer = 15;  // seconds
constexpr int serverBusy = 93;

auto* network() { return GNET::GNetWorkMgr::getInstance(); }
auto* sounds() { return GRES::GTzFloorVoiceMgr::getInstance(); }

// Returns the text key of the first fault, or null when the form may be sent. The account rules
// come first, then the birthday, then the questions and answers, so the player is told one fault
// at a time.
const char* faultOf(const GDlgRegister& form) {
  if (const char* fault = faultOfNewAccount(form.getUserName(), form.getPassword(), form.getPasswordRepeat()))
    return fault;
  if (!GASSIST::StringTool::match(form.getBirth(), birthdayPattern)) return "err_reg_birthday_tip";
  for (const auto& text : {form.getQuestion1(), form.getAnswer1(), form.getQuestion2(), form.getAnswer2()})
    if (text.empty()) return "err_reg_qa_tip";
  return nullptr;
}

}  // namespace

GSceneLogin* GSceneLogin::running() { return dynamic_cast<GSceneLogin*>(GGameMgr::getInstance()->sceneLogin); }

GSceneLogin::~GSceneLogin() {
  // The name is bound by reference, so this clears the hub's own pointer. If another scene has
  // taken that place already, it is left alone.
  if (auto*& scene = GGameMgr::getInstance()->sceneLogin; scene == this) scene = nullptr;
}

// The scene holds the dialog as its child; the plain pointer returned here is only borrowed and
// lasts as long as the child does.
template <class Dialog>
Dialog* GSceneLogin::addDialog(const char* picture, const char* name, int z) {
  const auto dialog = engine::make<Dialog>(picture);
  dialog->init();  // without its picture it stays empty
  dialog->setName(name);
  addChild(dialog, z);
  return dialog;
}

bool GSceneLogin::init() {
  if (!GSceneTemplate::init()) return false;
  const auto* background = addScenery(this, "ui/mobile/mobile_login_bg.png", "ui/bg.png");
  if (!background) return false;
  auto* hub = GGameMgr::getInstance();
  hub->loginScale = background->scale();
  // The offset follows the scale of the background: at 0.5 the door is shifted by 12, not 24, and
  // so stays on the same spot of the picture.
  door_.emplace(this, background->position() + engine::Vec2{1, 24 * hub->loginScale});
  door_->setScale(hub->loginScale);

  login_ = addDialog<GDlgLogin>("ui/login.png", "login", 1);
  register_ = addDialog<GDlgRegister>("ui/register.png", "register", 2);
  changePass_ = addDialog<GDlgChangePass>("ui/changepass.png", "changePass", 3);
  showOnly(login_);

  // Set after the last early return, so running() never hands out a scene whose dialogs were not
  // made.
  hub->sceneLogin = this;
  GMODEL::models()->getAreaModel()->takeRememberedArea();
  sounds()->playBackgroundVoice("log-in-long2.mp3");
  routeTimer_.setTimer(routePeriod);
  return true;
}

// The network is updated before watchRequest, so an answer it delivers in this frame stops the
// clock before the time can run out.
void GSceneLogin::updateScenes(float dt) {
  GASSIST::GDelaySocketEvent::getInstance()->update();
  network()->update(dt);
  watchRequest(dt);
  if (routeTimer_.update(dt)) findLoginServer();
  GRES::GResMgr::getInstance()->update(dt);  // the first time the music has to be fetched
  sounds()->update(dt);
  door_->update(dt);
  giveKeyboard();
}

// Runs each time the route timer fires. The list is held by reference, so the second test sees
// whatever the remembered area has brought in. A route is opened only if the list is still empty
// and the channel idle, which leaves a running attempt undisturbed.
void GSceneLogin::findLoginServer() {
  const auto& servers = network()->config().loginServers;
  if (servers.empty()) GMODEL::models()->getAreaModel()->takeRememberedArea();
  if (servers.empty() && network()->state() == GNET::ChannelIdle) network()->openRoute();
}

// Null hides all three dialogs; giveKeyboard then passes on an empty set of boxes.
void GSceneLogin::showOnly(const AccountDialog* shown) {
  shown_ = shown;
  for (auto* dialog : std::initializer_list<AccountDialog*>{login_, register_, changePass_})
    dialog->setVisible(dialog == shown);
  giveKeyboard();
}

void GSceneLogin::giveKeyboard() { dialogs_.giveKeyboard(shown_ ? shown_->boxes() : FormKeyboard::Boxes()); }

// Requests

/// May it be sent? Not with a fault, nor again while its answer is due: the second would deny what the first has done.
/// Only a login may be tried anew before that.
bool GSceneLogin::beginRequest(const char* faultKey) {
  if (faultKey) dialogs::tell(GSET::text(faultKey));
  // With a login sent at 0 s, a second click at 2 s is refused, while one at 4 s is sent and
  // restarts the clock. A registration clicked again at 4 s is still refused. A request from
  // another dialog passes, and from then on the clock counts for that one.
  const bool isAgain = waited_ && asked_ == shown_ && (shown_ != login_ || *waited_ < betweenLogins);
  if (faultKey || isAgain) return false;
  waited_ = 0;
  asked_ = shown_;
  return true;
}

void GSceneLogin::endRequest(const std::string& message) {
  waited_.reset();
  dialogs::tell(message);
}

/// The login server's end is reported, the gateway's isn't, nor is silence.
void GSceneLogin::watchRequest(float dt) {
  if (!waited_) return;
  // A channel that is offline and idle has no answer left to bring, so the wait ends at once
  // instead of lasting the full 15 seconds.
  const bool isGone = !network()->isOnline() && network()->state() == GNET::ChannelIdle;
  if ((*waited_ += dt) < longestAnswer && !isGone) return;
  network()->close();
  onLoginClose();
}

void GSceneLogin::onClickRegister() { showOnly(register_); }
void GSceneLogin::onClickRegisterCancel() { showOnly(login_); }
void GSceneLogin::onClickChangepass() { showOnly(changePass_); }
void GSceneLogin::onClickCPCancel() { showOnly(login_); }

void GSceneLogin::onClickLogin() {
  if (!beginRequest(faultOfLogin(login_->getUserName(), login_->getPassword()))) return;
  // Copied when sent, because the boxes may be edited while the answer is due; onVerifySuccess
  // saves these copies, not what the boxes hold by then.
  sentAccount_ = login_->getUserName();
  sentPassword_ = login_->getPassword();
  network()->openLogin(sentAccount_, digest(sentPassword_), areaName);
}

void GSceneLogin::onClickRegisterOK() {
  if (beginRequest(faultOf(*register_)))
    network()->openRegister(register_->getUserName(), digest(register_->getPassword()), areaName);
}

void GSceneLogin::onClickCPOK() {
  const std::string account = changePass_->getUserName(), current = changePass_->getPassword();
  const std::string password = changePass_->getPasswordNew();
  if (beginRequest(faultOfNewPassword(account, current, password, changePass_->getPasswordConfirm())))
    network()->openChangePassword(account, digest(current), digest(password));
}

// Answers

void GSceneLogin::onVerifySuccess() {
  engine::log("verify success \n");
  waited_.reset();
  GCORE::GUserLocalMgr::getInstance()->saveUser(sentAccount_, sentPassword_);
  showOnly(nullptr);
  sounds()->playEffectOpenDoor();
  // The rejection is looked up when the animation ends, not when it starts, so one that comes
  // while the door is opening still keeps the player in this scene.
  door_->play(23, 32, doorFrameTime, CharsetAnimation::Once, [] {
    if (!GGameMgr::getInstance()->rejected) changeScene(GSceneChoiceRole::create());  // else the player reads why
  });
}

void GSceneLogin::onVerifyFail(int result) {
  engine::log("GSceneLogin::onVerifyFail result = %d \n", result);
  endRequest(GSET::text(result == serverBusy ? "err_login_push_tip" : "err_login_tip"));
}

void GSceneLogin::onRegisterSuccess(const std::string& account) { showLogin(account, "err_reg_success_tip"); }

/// The account's password is new: it is typed now.
void GSceneLogin::showLogin(const std::string& account, const char* textKey) {
  login_->fill(account, "");  // before it is shown: the first empty box gets the keyboard
  showOnly(login_);
  endRequest(GSET::text(textKey));
}

void GSceneLogin::onRegisterFail(const std::string& /*account*/, int result, const std::string& /*text*/) {
  engine::log("GSceneLogin::onRegisterFail result = %d \n", result);
  endRequest("Register Error !");
}

void GSceneLogin::onChangePassSuccess(const std::string& account) { showLogin(account, "err_change_success_tip"); }

void GSceneLogin::onChangePassFail(const std::string& /*account*/, int result, const std::string& /*text*/) {
  engine::log("GSceneLogin::onChangePassFail result = %d \n", result);
  endRequest(GSET::text("err_change_error_tip"));
}

void GSceneLogin::onLoginServerShut() { endRequest(GSET::text("err_login_server_tip")); }

void GSceneLogin::onLoginClose() {
  // A close without an awaited request stays silent. This also keeps watchRequest from telling the
  // player twice if closing the network has already led here.
  if (waited_) endRequest(GSET::text("err_login_time_mobile_tip"));
}

void GSceneLogin::onLoginException(int code) { endRequest(GMODEL::LoginModel::textOfException(code)); }

}  // namespace GGAME
