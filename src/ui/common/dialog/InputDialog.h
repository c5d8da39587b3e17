// Asks for a short text.
#pragma once

#include "ui/common/dialog/ModalDialog.h"
#include "widget/text/GMyInputBox.h"

namespace GGAME {

class InputDialog : public ModalDialog {
 public:
  using Answer = std::function<void(const std::string& entered)>;

  using ModalDialog::ModalDialog;
  bool init() override;
  void openDialog(const std::string& text, Answer sure, const std::string& initial = "");
  void close() override;
  void setInputMode(int mode) { box_->setInputMode(mode); }  // until it is opened again
  void setMaxLength(int characters);                         // 0: the usual one
  void setInputInfo(const std::string& text) { box_->setString(text); }

 private:
  void submit();

  Answer sure_;
  CE::GMyInputBox* box_ = nullptr;
};

}  // namespace GGAME
