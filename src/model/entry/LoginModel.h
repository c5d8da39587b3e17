// Accounts: logging in, registering, new passwords, and what the servers answer.
#pragma once

#include <string>

#include "model/entry/LoginListener.h"

namespace GNET {
class GNetWorkMgr;
}

namespace GMODEL {

class ChangePassInterface;
class LoginInterface;
class LoginNotify;
class MobileInterface;
class RegisterInterface;

class LoginModel final : public LoginListener {
 public:
  // The login view sets these; it outlives the model's use of them.
  LoginInterface* loginForm = nullptr;
  RegisterInterface* registerForm = nullptr;
  ChangePassInterface* changePassForm = nullptr;
  LoginNotify* notify = nullptr;
  MobileInterface* mobileForms = nullptr;

  /// A login, registration or new password waits for its answer. The network clears it when a login is accepted.
  bool requestPending = false;

  // From the view's buttons; true when a request went out
  bool checkLogin();
  bool checkMobileLogin();
  bool chekcRegister();
  bool checkMobileRegister();
  bool checkChangePass();
  bool checkMobileChangePass();
  bool checkMobileRegisterCode();
  bool checkMobileChangePassCode();
  void update(float dt);
  static std::string textOfException(int code);

  // From the network
  void onRegisterFail(const std::string& account, int code, const std::string& message) override;
  void onRegisterSuccess(const std::string& account) override;
  void onChangePassFail(const std::string& account, int code, const std::string& message) override;
  void onChangePassSuccess(const std::string& account) override;
  void onVerifyFail(int code) override;
  void onVerifySuccess() override;
  void onLoginServerShut() override;
  void onLoginClose() override;
  void onLoginException(int code) override;

 private:
  struct Credentials {
    std::string account, password;
  };

  bool login(Credentials entered, bool mobile);
  bool refuse(const char* textKey);  // shows why, answers false
  using Open = void (GNET::GNetWorkMgr::*)(const std::string& account, const std::string& password,
                                           const std::string& code);
  bool requestWithCode(const std::string& account, const std::string& password, const std::string& code, Open open);
  bool requestCode(const std::string& mobile);
  void startWaiting();
  bool isAwaited() const;  // an answer, by the player
  bool isLoggingIn() const;
  bool isChanging() const;
  bool takePendingLogin();

  bool loginPending_ = false;  // only then do the gateway's answers count
  bool registered_ = false;
  bool isPutOff_ = false;     // by a word of the login server; an answer may still come
  float sinceRequest_ = 0;    // seconds
  Credentials sent_;          // with the last attempt; remembered once they prove right
  bool mobileLogin_ = false;  // they came from the mobile form
};

}  // namespace GMODEL
