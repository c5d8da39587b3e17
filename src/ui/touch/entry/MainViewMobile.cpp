/*
 * Adds the forms for mobile numbers to the common login view. addOwnParts() has to run before
 * showForm() and showLogin(), which use mobileForms_ unchecked.
 */
#include "ui/touch/entry/MainViewMobile.h"

#include "model/ModelManager.h"
#include "model/entry/LoginModel.h"
#include "model/settings/GUserLocalMgr.h"
#include "ui/touch/dialog/DialogTipMobile.h"

namespace GGAME {

MainViewMobile::MainViewMobile() : LoginView(touchLook) {}

engine::RefPtr<MessageDialog> MainViewMobile::makeTip() const { return DialogTipMobile::create(); }

void MainViewMobile::addOwnParts(engine::Node* root) {
  mobileForms_ = std::make_unique<MobileForms>(
      root, login_.panel, [this](engine::Widget* form) { showForm(form); }, keys_);
  mobileForms_->fillRemembered();
  // The model gets a bare pointer; the view remains the owner.
  GMODEL::models()->getLoginModel()->mobileForms = mobileForms_.get();

  std::string account, password;
  GCORE::GUserLocalMgr::getInstance()->readUser(account, password);
  loginBoxes_[0]->setString(account);
  loginBoxes_[1]->setString(password);
}

void MainViewMobile::showForm(engine::Widget* form) {
  // Both sides hear of each change, so a form of one side replaces a form of the other.
  LoginView::showForm(form);
  mobileForms_->show(form);
}

void MainViewMobile::showLogin(const std::string& account) {
  if (!mobileForms_->isChosen()) return LoginView::showLogin(account);
  // Only the account is carried over; the password box is emptied.
  mobileForms_->fillLogin(account, "");
  showForm(mobileForms_->loginPanel());
}

}  // namespace GGAME
