#include "ui/desktop/entry/MainView.h"

#include "model/settings/GUserLocalMgr.h"
#include "ui/desktop/dialog/DialogTip.h"

namespace GGAME {

MainView::MainView() : LoginView(desktopLook) {}

engine::RefPtr<MessageDialog> MainView::makeTip() const { return DialogTip::create(); }

void MainView::addOwnParts(engine::Node* /*root*/) {
  std::string account, password;  // a computer may be shared: the password is typed each time
  GCORE::GUserLocalMgr::getInstance()->readUser(account, password);
  loginBoxes_[0]->setString(account);
}

}  // namespace GGAME
