// A question with two answers.
#pragma once

#include "ui/common/dialog/ModalDialog.h"
#include "widget/Dialogs.h"

namespace GGAME {

// Either act may be empty: its button then only hides the dialog. Both acts belong to one opening
// and are replaced by the next openDialog.
class QuestionDialog : public ModalDialog {
 public:
  using ModalDialog::ModalDialog;
  bool init() override;
  void openDialog(const std::string& text, Act sure = {}, Act quit = {}) {
    openDialog(Question{text, std::move(sure), std::move(quit)});
  }
  void openDialog(Question question);
  void close() override;

 private:
  void choose(Act QuestionDialog::*chosen);

  Act sure_, quit_;
};

}  // namespace GGAME
