// Asks for a short text.
#pragma once

#include "ui/touch/dialog/ModalDialog.h"
#include "widget/text/GMyInputBox.h"

namespace GGAME {

// Holds one question at a time: opening it again replaces the function and the text.
class DialogInputViewSureMobile : public ModalDialog {
 public:
  static engine::RefPtr<DialogInputViewSureMobile> create() { return engine::create<DialogInputViewSureMobile>(); }
  bool init() override;
  void openDialog(const std::string& text, std::function<void(const std::string& entered)> sure,
                  const std::string& initial = "");
  // Needs a successful init(), as box_ is null before it.
  void setInputMode(int mode) { box_->setInputMode(mode); }  // until it closes: set it after opening
  void setInputInfo(const std::string& text) { box_->setString(text); }

 private:
  void submit();

  // Empty between rounds, as submit() takes it out before calling it.
  std::function<void(const std::string&)> sure_;
  // The box is a child of a node in the layout. This pointer only refers to it.
  CE::GMyInputBox* box_ = nullptr;
};

}  // namespace GGAME
