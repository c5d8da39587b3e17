/*
 * Runs the login, register and change-password forms for mobile numbers, and the panel where the
 * player picks the kind of account. The constructor finds the panels and their boxes, then binds
 * the buttons. A button asks for another form through show_, and the owner calls show() here to
 * switch the panels. Submitting goes to the login model, which can read the boxes through the
 * MobileInterface getters.
 */
#include "ui/touch/entry/MobileForms.h"

#include "data/StringConfigMgr.h"
#include "engine/scene/action.h"
#include "model/ModelManager.h"
#include "model/entry/LoginModel.h"
#include "model/settings/GUserLocalMgr.h"
#include "widget/Kit.h"

namespace GGAME {
namespace {

constexpr int fontSize = 24;
constexpr int longestNumber = 11, longestCode = 6;
constexpr int secondsBetweenCodes = 60;

auto* model() { return GMODEL::ModelManager::getInstance()->getLoginModel(); }

// Gives null when the form has no such place. The forms needn't have all three boxes, so whoever
// uses a box checks it first.
CE::GMyInputBox* addBox(engine::Widget* form, const char* place, int maxLength, bool masked = false) {
  auto* node = form->childByName(place);
  return node ? UITools::createEditBoxOther(node, CE::GMyInputBox::ModeSingleLine, maxLength, fontSize, masked)
              : nullptr;
}

}  // namespace

void MobileForms::Form::clear() {
  for (auto* box : {account, code, password})
    if (box) box->setString("");
}

/// Asking for another code begins the wait anew.
void MobileForms::Form::startCountdown() {
  if (!wait) return;
  // Without this an earlier tick would go on beside the new one, and the seconds would fall twice
  // as fast.
  wait->stopAllActions();
  wait->setVisible(true);
  secondsLeft = secondsBetweenCodes;
  showSeconds();
  // The tick holds a bare pointer to this form, which must therefore stay at its address while the
  // action runs.
  const auto tick = [this] {
    --secondsLeft;
    showSeconds();
    if (secondsLeft > 0) return;
    wait->stopAllActions();
    wait->setVisible(false);
  };
  // The first tick comes after one second: 60 is shown at once, then 59, and the sixtieth tick
  // reaches 0 and uncovers the button.
  wait->runAction(engine::Act::repeatForever(engine::Act::sequence({engine::Act::delay(1), engine::Act::call(tick)})));
}

void MobileForms::Form::showSeconds() {
  if (auto* text = wait->child<engine::Text>("text"))
    text->setString(std::to_string(secondsLeft) + GSET::text("second"));
}

MobileForms::MobileForms(engine::Node* root, engine::Widget* accountForm, Show show, EntryKeys& keys)
    : show_(std::move(show)), keys_(keys) {
  types_ = root->child<engine::Widget>("cpanelType");
  find(root, "cpanelLogin", login_);
  find(root, "cpanelReg", register_);
  find(root, "cpanelForget", change_);
  // One missing panel leaves all the buttons unbound, since the bind methods use the panels
  // unchecked.
  if (!types_ || !login_.panel || !register_.panel || !change_.panel) return;
  UITools::updateQuorinScale(types_);
  bindTypes(accountForm);
  bindLogin();
  bindChange();
  bindRegister();
}

void MobileForms::find(engine::Node* root, const char* name, Form& form) {
  form.panel = root->child<engine::Widget>(name);
  if (!form.panel) return;
  UITools::updateQuorinScale(form.panel);
  form.account = addBox(form.panel, "inputAccout", longestNumber);
  form.code = addBox(form.panel, "inputCode", longestCode);
  // The password shares the limit of 11 characters with the number.
  form.password = addBox(form.panel, "inputPassword", longestNumber, true);
  form.wait = form.panel->childByName("panelCode2");
  // Hidden until startCountdown() shows it, so the first code can be asked for at once.
  if (form.wait) form.wait->setVisible(false);
}

void MobileForms::onSubmit(Form& form, const char* button, std::function<void()> submit) {
  std::vector<CE::GMyInputBox*> boxes{form.account, form.code, form.password};
  // Boxes that the layout lacks are taken out; the order account, code, password stays, and with
  // it which box is the last.
  std::erase(boxes, nullptr);
  // With no box at all there is nothing to type in, and only the button submits.
  if (boxes.empty()) return kit::onClick(form.panel, button, submit);
  keys_.add({form.panel, std::move(boxes), std::move(submit)}, button);
}

void MobileForms::bindTypes(engine::Widget* accountForm) {
  kit::onTap(accountForm, "mobile", [this] { show_(types_); });
  kit::onClick(types_, "panel1", [this, accountForm] {
    // The choice outlives the change of form: isChosen() tells the view later which kind of login
    // form to return to.
    chosen_ = false;
    show_(accountForm);
  });
  kit::onClick(types_, "panel2", [this] {
    chosen_ = true;
    show_(login_.panel);
  });
}

void MobileForms::bindLogin() {
  auto* form = login_.panel;
  onSubmit(login_, "panelLogin", [] { model()->checkMobileLogin(); });
  kit::onClick(form, "panelReg", [this] {
    // Cleared before it is shown, so that nothing typed on an earlier visit is left in the boxes.
    register_.clear();
    show_(register_.panel);
  });
  kit::onTap(form, "panelFpass", [this] {
    change_.clear();
    show_(change_.panel);
  });
  // Only the picture changes here. A layout without it gives null, and the tap does nothing.
  kit::onTap(form, "panelAuto", [tick = form->child<engine::Node>("panelAuto/img")] {
    if (tick) tick->setVisible(!tick->isVisible());
  });
  kit::onClick(form, "panelClose", [this] { show_(types_); });
}

void MobileForms::bindChange() {
  auto* form = change_.panel;
  onSubmit(change_, "panelLogin", [] { model()->checkMobileChangePass(); });
  kit::onClick(form, "panelCode", [this] {
    // The wait starts only if the model's check returns true; after a refusal the button stays
    // free for another try.
    if (model()->checkMobileChangePassCode()) change_.startCountdown();
  });
  kit::onClick(form, "panelClose", [this] { show_(types_); });
}

void MobileForms::bindRegister() {
  auto* form = register_.panel;
  // On this form "panelLogin" leads back to the login form and "panelLogin2" submits, while on the
  // other two "panelLogin" submits.
  kit::onClick(form, "panelLogin", [this] { show_(login_.panel); });
  onSubmit(register_, "panelLogin2", [] { model()->checkMobileRegister(); });
  kit::onClick(form, "panelCode", [this] {
    if (model()->checkMobileRegisterCode()) register_.startCountdown();
  });
  kit::onClick(form, "panelClose", [this] { show_(types_); });
}

void MobileForms::show(engine::Widget* form) {
  for (auto* panel : {types_, login_.panel, register_.panel, change_.panel})
    if (panel) panel->setVisible(panel == form);
}

void MobileForms::fillRemembered() {
  std::string account, password;
  GCORE::GUserLocalMgr::getInstance()->readMobileUser(account, password);
  fillLogin(account, password);
}

void MobileForms::fillLogin(const std::string& account, const std::string& password) {
  if (login_.account) login_.account->setString(account);
  if (login_.password) login_.password->setString(password);
}

}  // namespace GGAME
