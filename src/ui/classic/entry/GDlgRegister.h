// The form for a new account, with a line of help for the box that is being filled.
#pragma once

#include "ui/classic/entry/AccountDialog.h"

namespace GGAME {

class GDlgRegister : public AccountDialog {
 public:
  using AccountDialog::AccountDialog;
  bool init() override;

  std::string getPasswordRepeat() const { return textOf(2); }
  std::string getName() const { return textOf(3); }
  std::string getIdentify() const { return textOf(4); }
  std::string getBirth() const { return textOf(5); }
  std::string getQuestion1() const { return textOf(6); }
  std::string getAnswer1() const { return textOf(7); }
  std::string getQuestion2() const { return textOf(8); }
  std::string getAnswer2() const { return textOf(9); }
  std::string getTel() const { return textOf(10); }
  std::string getMobile() const { return textOf(11); }
  std::string getEmail() const { return textOf(12); }

 private:
  void addHelp();
  void send() override;
  bool needsAllBoxes() const override { return false; }
};

}  // namespace GGAME
