// The form for a new password.
#pragma once

#include "ui/classic/entry/AccountDialog.h"

namespace GGAME {

class GDlgChangePass : public AccountDialog {
 public:
  using AccountDialog::AccountDialog;
  bool init() override;

  std::string getPasswordNew() const { return textOf(2); }
  std::string getPasswordConfirm() const { return textOf(3); }

 private:
  void send() override;
};

}  // namespace GGAME
