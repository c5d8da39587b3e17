// The login view, whose forms can be filled in without the mouse.
#pragma once

#include "ui/common/entry/LoginView.h"

namespace GGAME {

class MainView : public LoginView {
 public:
  static engine::RefPtr<MainView> create() { return engine::create<MainView>(); }
  MainView();

 private:
  engine::RefPtr<MessageDialog> makeTip() const override;
  void addOwnParts(engine::Node* root) override;
};

}  // namespace GGAME
