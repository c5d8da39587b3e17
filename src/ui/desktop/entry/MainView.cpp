#include "ui/desktop/entry/MainView.h"

#include "model/ModelManager.h"
#include "model/entry/LoginModel.h"
#include "model/settings/GUserLocalMgr.h"
#include "ui/desktop/dialog/DialogTip.h"
#include "widget/AnswerKeys.h"

namespace GGAME {
namespace {

auto* model() { return GMODEL::models()->getLoginModel(); }

bool isEmpty(const CE::GMyInputBox* box) { return box->getString().empty(); }

/// Past the end when none is.
size_t beingEdited(const std::vector<CE::GMyInputBox*>& boxes) {
  return size_t(std::ranges::find_if(boxes, &CE::GMyInputBox::isBoxKeyboard) - boxes.begin());
}

}  // namespace

bool MainView::takesKeys() const { return !isCovered() && !model()->requestPending; }

MainView::MainView() : LoginView(desktopLook) {}

engine::RefPtr<MessageDialog> MainView::makeTip() const { return DialogTip::create(); }

void MainView::addOwnParts(engine::Node* /*root*/) {
  std::string account, password;  // a computer may be shared: the password is typed each time
  GCORE::GUserLocalMgr::getInstance()->readUser(account, password);
  loginBoxes_[0]->setString(account);
  answerKeys(this, {.enter = [this] { return submit(), true; }, .tab = [this] { return focusNextBox(), true; }});
}

void MainView::showForm(engine::Widget* form) {
  LoginView::showForm(form);
  if (form && form != login_.panel) shownBoxes().front()->openBoxKeyboard();
}

const MainView::Boxes& MainView::shownBoxes() const {
  return register_.panel->isVisible() ? registerBoxes_ : change_.panel->isVisible() ? changeBoxes_ : loginBoxes_;
}

void MainView::focusNextBox() {
  if (!takesKeys()) return;
  const Boxes& boxes = shownBoxes();
  const size_t next = beingEdited(boxes) + 1;
  boxes[next < boxes.size() ? next : 0]->openBoxKeyboard();
}

void MainView::submit() {
  if (!takesKeys()) return;
  const Boxes& boxes = shownBoxes();
  if (&boxes == &loginBoxes_) return onEnterInLogin();
  if (&boxes == &changeBoxes_) return onEnterInChange();
  model()->chekcRegister();
}

void MainView::onEnterInLogin() {
  CE::GMyInputBox *account = loginBoxes_[0], *password = loginBoxes_[1];
  if (account->isBoxKeyboard()) {
    if (!isEmpty(account)) password->openBoxKeyboard();
  } else if (!isEmpty(password)) {
    isEmpty(account) ? account->openBoxKeyboard() : void(model()->checkLogin());
  }
}

void MainView::onEnterInChange() {
  const size_t edited = beingEdited(changeBoxes_), last = changeBoxes_.size() - 1;
  if (edited <= last && isEmpty(changeBoxes_[edited])) return;
  if (edited < last) return changeBoxes_[edited + 1]->openBoxKeyboard();
  if (edited > last || std::ranges::any_of(changeBoxes_, isEmpty)) return changeBoxes_[0]->openBoxKeyboard();
  model()->checkChangePass();
}

}  // namespace GGAME
