/*
 * Lays out the login form, filled with the stored account and password, and leads from it to the
 * other forms. Each button but the closing one calls the running login scene.
 */
#include "ui/classic/entry/GDlgLogin.h"

#include "engine/scene/director.h"
#include "model/settings/GUserLocalMgr.h"
#include "ui/classic/entry/GSceneLogin.h"

namespace GGAME {

constexpr AccountDialog::Field loginFields[] = {{"account", {100, 161}, 130, 10},
                                                {"password", {100, 128}, 130, 10, true}};

bool GDlgLogin::init() {
  if (!build("app_name", 214, loginFields)) return false;
  std::string account, password;
  GCORE::GUserLocalMgr::getInstance()->readUser(account, password);
  // The boxes exist only after build, so the stored texts go in here.
  fill(account, password);

  // Closing this form ends the program, not just the dialog.
  addCloseButton({252, 203}, [] { engine::Director::end(); });
  pieces().button("btn_new", {75, 31}, "entry_register", [] { tellScene(&GSceneLogin::onClickRegister); });
  pieces().button("btn_cp", {194, 31}, "entry_change", [] { tellScene(&GSceneLogin::onClickChangepass); });
  pieces().button("ok1", {207, 74}, "entry_login", [this] { clickOK(); });
  return true;
}

void GDlgLogin::fill(const std::string& account, const std::string& password) {
  // Before build, or when it failed, there is nothing to fill.
  if (boxes_.empty()) return;
  boxes_.front()->setString(account);
  boxes_.back()->setString(password);
}

void GDlgLogin::send() { tellScene(&GSceneLogin::onClickLogin); }

}  // namespace GGAME
