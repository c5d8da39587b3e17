// The classic login scene: three dialogs before a gate, which opens to a known account.
#pragma once

#include <optional>

#include "base/GSimpleTimer.h"
#include "model/entry/LoginListener.h"
#include "scene/GSceneTemplate.h"
#include "ui/classic/entry/CharsetAnimation.h"
#include "ui/classic/entry/EntryDialogs.h"

namespace GGAME {

class AccountDialog;
class GDlgChangePass;
class GDlgLogin;
class GDlgRegister;

class GSceneLogin : public GSceneTemplate, public GMODEL::LoginListener {
 public:
  static engine::RefPtr<GSceneLogin> create() { return engine::create<GSceneLogin>(); }
  static GSceneLogin* running();  // null without one
  ~GSceneLogin() override;
  bool init() override;
  void updateScenes(float dt) override;

  // From the dialogs
  void onClickLogin();
  void onClickRegister();
  void onClickRegisterOK();
  void onClickRegisterCancel();
  void onClickChangepass();
  void onClickCPOK();
  void onClickCPCancel();

  // From the servers
  void onVerifySuccess() override;
  void onVerifyFail(int result) override;
  void onRegisterSuccess(const std::string& account) override;
  void onRegisterFail(const std::string& account, int result, const std::string& text) override;
  void onChangePassSuccess(const std::string& account) override;
  void onChangePassFail(const std::string& account, int result, const std::string& text) override;
  void onLoginServerShut() override;
  void onLoginClose() override;
  void onLoginException(int code) override;

 private:
  template <class Dialog>
  Dialog* addDialog(const char* picture, const char* name, int z);
  void showOnly(const AccountDialog* shown);
  void showLogin(const std::string& account, const char* textKey);
  void giveKeyboard();
  bool beginRequest(const char* faultKey);
  void endRequest(const std::string& message);
  void findLoginServer();
  void watchRequest(float dt);

  EntryDialogs dialogs_{this};
  const AccountDialog* shown_ = nullptr;
  GDlgLogin* login_ = nullptr;
  GDlgRegister* register_ = nullptr;
  GDlgChangePass* changePass_ = nullptr;
  std::optional<CharsetAnimation> door_;
  GASSIST::GSimpleTimer routeTimer_;
  std::optional<float> waited_;             // seconds, while an answer is awaited,
  const AccountDialog* asked_ = nullptr;    // to what this one has sent
  std::string sentAccount_, sentPassword_;  // remembered once they prove right
};

}  // namespace GGAME
