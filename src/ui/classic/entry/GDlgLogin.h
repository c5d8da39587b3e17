// Account and password.
#pragma once

#include "ui/classic/entry/AccountDialog.h"

namespace GGAME {

class GDlgLogin : public AccountDialog {
 public:
  using AccountDialog::AccountDialog;
  bool init() override;

  void fill(const std::string& account, const std::string& password);

 private:
  void send() override;
  // The base class empties the boxes of a hidden dialog; this one shows its account and password
  // again.
  bool keepsTexts() const override { return true; }
};

}  // namespace GGAME
