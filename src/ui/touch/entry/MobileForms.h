// The login view's forms for accounts that are mobile numbers, checked by a code sent to the phone.
#pragma once

#include <functional>
#include <string>

#include "engine/ui/text.h"
#include "model/entry/MobileInterface.h"
#include "ui/common/entry/EntryKeys.h"

namespace GGAME {

class MobileForms final : public GMODEL::MobileInterface {
 public:
  using Show = std::function<void(engine::Widget* form)>;

  /// `show` is asked for every change of form; it calls show() here in turn.
  MobileForms(engine::Node* root, engine::Widget* accountForm, Show show, EntryKeys& keys);

  void show(engine::Widget* form);  // hides it when it isn't one of these
  void fillRemembered();
  void fillLogin(const std::string& account, const std::string& password);
  bool isChosen() const { return chosen_; }  // rather than the account forms
  engine::Widget* loginPanel() const { return login_.panel; }

  std::string getMobileLoginAccount() override { return textOf(login_.account); }
  std::string getMobileLoginPassword() override { return textOf(login_.password); }
  std::string getMobileRegAccount() override { return textOf(register_.account); }
  std::string getMobileRegPassword() override { return textOf(register_.password); }
  std::string getMobileRegCode() override { return textOf(register_.code); }
  std::string getMobileCPAccount() override { return textOf(change_.account); }
  std::string getMobileCPPassword() override { return textOf(change_.password); }
  std::string getMobileCPCode() override { return textOf(change_.code); }

 private:
  struct Form {
    engine::Widget* panel = nullptr;
    CE::GMyInputBox* account = nullptr;
    CE::GMyInputBox* code = nullptr;
    CE::GMyInputBox* password = nullptr;
    engine::Node* wait = nullptr;  // over the button until another code may be asked for
    int secondsLeft = 0;

    void clear();
    void startCountdown();
    void showSeconds();
  };

  static std::string textOf(const CE::GMyInputBox* box) { return box ? box->getString() : ""; }
  void find(engine::Node* root, const char* name, Form& form);
  /// What its main button does, and Enter in its last box.
  void onSubmit(Form& form, const char* button, std::function<void()> submit);
  void bindTypes(engine::Widget* accountForm);
  void bindLogin();
  void bindChange();
  void bindRegister();

  Show show_;
  EntryKeys& keys_;
  engine::Widget* types_ = nullptr;
  Form login_, register_, change_;
  bool chosen_ = false;
};

}  // namespace GGAME
