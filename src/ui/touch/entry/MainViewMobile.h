// The login view, with the forms for accounts that are mobile numbers.
#pragma once

#include "ui/common/entry/LoginView.h"
#include "ui/touch/entry/MobileForms.h"

namespace GGAME {

class MainViewMobile : public LoginView {
 public:
  static engine::RefPtr<MainViewMobile> create() { return engine::create<MainViewMobile>(); }
  MainViewMobile();

 private:
  engine::RefPtr<MessageDialog> makeTip() const override;
  void addOwnParts(engine::Node* root) override;
  void showForm(engine::Widget* form) override;
  void showLogin(const std::string& account) override;  // of the kind that the player uses

  std::unique_ptr<MobileForms> mobileForms_;
};

}  // namespace GGAME
