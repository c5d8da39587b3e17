// One text and one button.
#pragma once

#include "ui/common/dialog/ModalDialog.h"
#include "widget/Dialogs.h"

namespace GGAME {

// The act in wayOn_ is moved out of the field before it runs, so button, Enter and Escape together
// run it at most once for each opening; close() drops it without running it.
class MessageDialog : public ModalDialog {
 public:
  explicit MessageDialog(const Look& look, int soundKind = UITools::SoundBig)
      : ModalDialog(look), soundKind_(soundKind) {}
  bool init() override;
  void openDialog(const std::string& text, Act sure = {}) { openDialog(Notice{text, std::move(sure)}); }
  void openDialog(Notice notice);
  void close() override;

 protected:
  void bindButton(engine::Str name, int soundKind);

 private:
  const int soundKind_;
  Act wayOn_;  // perhaps the only one
};

}  // namespace GGAME
