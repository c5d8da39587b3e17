/*
 * Reads the account forms, has AccountRules judge them and opens a network request; the answers
 * come back through the on... methods, which tell the player and then the view. One wait is kept
 * at a time, in requestPending, loginPending_, isPutOff_ and sinceRequest_. A request for an
 * account, a password or a login passes startWaiting before the network opens it, and update must
 * run each frame to end a wait that gets no answer. A login waits twice, for the login server and
 * then for the gateway, so loginPending_ may outlast requestPending.
 */
#include "model/entry/LoginModel.h"

#include <initializer_list>
#include <utility>

#include "base/JniUtil.h"
#include "data/StringConfigMgr.h"
#include "engine/base/log.h"
#include "model/ModelManager.h"
#include "model/entry/AccountRules.h"
#include "model/entry/AreaModel.h"
#include "model/entry/ChangePassInterface.h"
#include "model/entry/LoginInterface.h"
#include "model/entry/LoginNotify.h"
#include "model/entry/MobileInterface.h"
#include "model/entry/RegisterInterface.h"
#include "model/settings/GUserLocalMgr.h"
#include "net/GNetWorkMgr.h"
#include "widget/Dialogs.h"

namespace GMODEL {
namespace {

constexpr float secondsBetweenLogins = 3;
constexpr float longestAnswer = 15;  // seconds from the request: longer than connecting may take

/// What a server's answer code means to the player.
struct CodeText {
  int code;
  const char* textKey;
};
using CodeTexts = std::initializer_list<CodeText>;

constexpr CodeTexts registerErrors{{2, "code_error"}, {13, "reg_err_account_exist_tip"}};
constexpr CodeTexts changePassErrors{{2, "code_error"}, {5, "error_forbid_account"}, {16, "error_password"}};
constexpr CodeTexts verifyErrors{
    {5, "error_forbid_account"}, {9, "err_login_server_tip"},  {15, "err_login_tip"},          {16, "err_login_tip"},
    {94, "err_login_push_tip"},  {95, "err_account_wait_tip"}, {96, "err_server_maintain_tip"}};
constexpr CodeTexts loginExceptions{{1, "err_login_many"}, {2, "err_login_many_push"}, {10, "err_login_verify_push"}};

/// Codes that have no text of their own are shown behind a general one.
std::string textOfCode(CodeTexts texts, int code, const char* otherKey) {
  for (const auto& [known, key] : texts)
    if (known == code) return GSET::text(key);
  // Code 13 among registerErrors has its own text; 7 isn't listed there and gives the general text
  // with "(7)" behind it.
  return GSET::text(otherKey) + "(" + std::to_string(code) + ")";
}

std::string areaId() { return ModelManager::getInstance()->getAreaModel()->areaId; }

using AccountRules::digest;

auto* network() { return GNET::GNetWorkMgr::getInstance(); }

}  // namespace

// Requests

bool LoginModel::refuse(const char* textKey) {
  GGAME::dialogs::tell(GSET::text(textKey));
  return false;
}

void LoginModel::update(float dt) {
  // Counts on even when nothing is awaited; startWaiting sets it back to 0.
  sinceRequest_ += dt;
  if (!isAwaited()) return;
  // The login server's end is reported, the gateway's isn't.
  const bool isGatewayGone = !requestPending && !network()->isOnline() && network()->state() == GNET::ChannelIdle;
  // Either reason is enough: 15 seconds without an answer, or a gateway connection gone idle after
  // the login server had accepted.
  if (sinceRequest_ < longestAnswer && !isGatewayGone) return;
  network()->close();
  // The player is told only while the flags still show a wait, so they aren't cleared here first.
  onLoginClose();
}

// Every new wait replaces the old one. It clears loginPending_, so login has to set that flag
// after this call.
void LoginModel::startWaiting() {
  requestPending = true;
  loginPending_ = isPutOff_ = false;  // its connection gives way
  sinceRequest_ = 0;
}

// After a word of the login server the player no longer counts as waiting: update sets no limit
// and a closed connection brings no second message.
bool LoginModel::isAwaited() const { return (requestPending || loginPending_) && !isPutOff_; }

/// A second tap on the button means nothing. Whoever was refused may try again at once.
bool LoginModel::isLoggingIn() const { return loginPending_ && isAwaited() && sinceRequest_ < secondsBetweenLogins; }

/// Is a new account or password on its way? Asked for again, it would be denied, since the first request has made it.
bool LoginModel::isChanging() const { return requestPending && !loginPending_; }

bool LoginModel::login(Credentials entered, bool mobile) {
  // Judged before anything changes, so a refused entry leaves a wait under way as it was.
  if (const char* fault = AccountRules::faultOfLogin(entered.account, entered.password)) return refuse(fault);
  // The entries are moved away here; from now on only sent_ holds them. It keeps the password as
  // typed for onVerifySuccess to save, while the network gets the digest.
  sent_ = std::move(entered);
  mobileLogin_ = mobile;
  startWaiting();
  loginPending_ = true;
  network()->openLogin(sent_.account, digest(sent_.password), areaId());
  return true;
}

bool LoginModel::checkLogin() {
  // For three seconds a login under way swallows further taps without a word; after that a tap
  // starts a new attempt in its place.
  if (isLoggingIn() || !loginForm) return false;
  return login({loginForm->getLoginAccount(), loginForm->getLoginPassword()}, false);
}

bool LoginModel::checkMobileLogin() {
  if (isLoggingIn() || !mobileForms) return false;
  return login({mobileForms->getMobileLoginAccount(), mobileForms->getMobileLoginPassword()}, true);
}

bool LoginModel::chekcRegister() {
  // Only a change under way blocks this. A waiting login doesn't: startWaiting drops it.
  if (!registerForm || isChanging()) return false;
  const std::string account = registerForm->getRegAccount();
  const std::string password = registerForm->getRegPassword();
  const std::string repeated = registerForm->getRegPasswordRepeat();
  if (const char* fault = AccountRules::faultOfNewAccount(account, password, repeated)) return refuse(fault);
  startWaiting();
  network()->openRegister(account, digest(password), areaId());
  return true;
}

bool LoginModel::checkChangePass() {
  if (!changePassForm || isChanging()) return false;
  const std::string account = changePassForm->getCPAccount();
  const std::string current = changePassForm->getCPPassOrigin();
  const std::string password = changePassForm->getCPPass();
  const std::string repeated = changePassForm->getCPPassRepeat();
  if (const char* fault = AccountRules::faultOfNewPassword(account, current, password, repeated)) return refuse(fault);
  startWaiting();
  network()->openChangePassword(account, digest(current), digest(password));
  return true;
}

// Serves mobile registration and the mobile password change alike; open is the network method that
// tells them apart. The password is only tested for being empty here, not for length or
// characters.
bool LoginModel::requestWithCode(const std::string& account, const std::string& password, const std::string& code,
                                 Open open) {
  if (isChanging()) return false;
  if (const char* fault = AccountRules::faultOfLogin(account, password)) return refuse(fault);
  if (code.empty()) return refuse("code_empty");
  startWaiting();
  (network()->*open)(account, digest(password), code);
  return true;
}

bool LoginModel::checkMobileRegister() {
  // The null test comes first, so no getter is called without the forms.
  return mobileForms && requestWithCode(mobileForms->getMobileRegAccount(), mobileForms->getMobileRegPassword(),
                                        mobileForms->getMobileRegCode(), &GNET::GNetWorkMgr::openRegisterMobile);
}

bool LoginModel::checkMobileChangePass() {
  return mobileForms && requestWithCode(mobileForms->getMobileCPAccount(), mobileForms->getMobileCPPassword(),
                                        mobileForms->getMobileCPCode(), &GNET::GNetWorkMgr::openChangePassMobile);
}

// Doesn't call startWaiting, so update sets no time limit for a code and the flags stay as they
// were.
bool LoginModel::requestCode(const std::string& mobile) {
  if (mobile.empty()) return refuse("err_account_empty_tip");
  if (isChanging()) return false;  // its connection would give way
  network()->openVerifyCode(mobile);
  return true;
}

bool LoginModel::checkMobileRegisterCode() { return mobileForms && requestCode(mobileForms->getMobileRegAccount()); }

bool LoginModel::checkMobileChangePassCode() { return mobileForms && requestCode(mobileForms->getMobileCPAccount()); }

// Answers

void LoginModel::onRegisterFail(const std::string& /*account*/, int code, const std::string& message) {
  requestPending = false;
  engine::log("GSceneLogin::onRegisterFail result = %d \n", code);
  // A message sent by the server wins over the text for its code.
  GGAME::dialogs::tell(message.empty() ? textOfCode(registerErrors, code, "reg_err_account_unknown_tip") : message);
  if (notify) notify->onRegisterFail();
}

void LoginModel::onRegisterSuccess(const std::string& account) {
  // Stays set in this model, so a login accepted later also calls Java with 2.
  registered_ = true;
  requestPending = false;
  GGAME::dialogs::tell(GSET::text("err_reg_success_tip"));
  if (notify) notify->onRegisterSuccess(account);
  Jni::JniUtil::callJavaBehavior(1);
}

void LoginModel::onChangePassFail(const std::string& /*account*/, int code, const std::string& /*message*/) {
  requestPending = false;
  GGAME::dialogs::tell(textOfCode(changePassErrors, code, "err_change_error_tip"));
  if (notify) notify->onChangePassFail();
}

void LoginModel::onChangePassSuccess(const std::string& account) {
  requestPending = false;
  GGAME::dialogs::tell(GSET::text("err_change_success_tip"));
  if (notify) notify->onChangePassSuccess(account);
}

// Answers whether a login was still awaited and ends that wait in the same step, so a repeated
// answer finds false.
bool LoginModel::takePendingLogin() {
  requestPending = false;
  return std::exchange(loginPending_, false);
}

void LoginModel::onVerifyFail(int code) {
  // A login that ran out of time or gave way to a registration no longer counts, and its late
  // answer is dropped here.
  if (!takePendingLogin()) return;
  GGAME::dialogs::tell(textOfCode(verifyErrors, code, "err_login_tip"));
  if (notify) notify->onLoginFail();
}

void LoginModel::onVerifySuccess() {
  if (!takePendingLogin()) return;
  // The two saves differ only by method, so a pointer to the right one is chosen and called once.
  const auto save = mobileLogin_ ? &GCORE::GUserLocalMgr::saveMobileUser : &GCORE::GUserLocalMgr::saveUser;
  (GCORE::GUserLocalMgr::getInstance()->*save)(sent_.account, sent_.password);
  // Copied before the view is told, since this object may be gone when onLoginSuccess returns.
  const bool afterRegistration = registered_;  // the view lets go of this model
  if (notify) notify->onLoginSuccess();
  if (afterRegistration) Jni::JniUtil::callJavaBehavior(2);
}

void LoginModel::onLoginServerShut() {
  // Unlike onLoginClose, the text below is shown whether or not anything was awaited.
  requestPending = loginPending_ = false;
  GGAME::dialogs::tell(GSET::text("err_login_server_tip"));
}

void LoginModel::onLoginClose() {
  // Read before the flags are cleared, because isAwaited is worked out from them.
  const bool waited = isAwaited();
  requestPending = loginPending_ = false;
  if (waited) GGAME::dialogs::tell(GSET::text("err_login_time_mobile_tip"));
}

std::string LoginModel::textOfException(int code) { return textOfCode(loginExceptions, code, "err_login_many"); }

/// The login server may let the player in later, or hang up: he knows why.
void LoginModel::onLoginException(int code) {
  // loginPending_ is left as it is, so a later onVerifySuccess still lets the player in.
  requestPending = false;
  isPutOff_ = true;
  GGAME::dialogs::tell(textOfException(code));
}

LoginModel* ModelManager::getLoginModel() { return get<LoginModel>(); }
void ModelManager::releaseLoginModel() { release<LoginModel>(); }

}  // namespace GMODEL
