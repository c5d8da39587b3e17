/*
 * Keeps one act for each answer. The buttons and Enter end in choose, which takes out the chosen
 * act and clears both before it calls. Escape goes through close() and runs neither, so it doesn't
 * count as a no.
 */
#include "ui/common/dialog/QuestionDialog.h"

namespace GGAME {

bool QuestionDialog::init() {
  if (!load("dialog/DialogTip.csb")) return false;
  const auto sure = [this] { choose(&QuestionDialog::sure_); };
  bindAnswer("sure", UITools::SoundBig, sure);
  bindAnswer("quit", UITools::SoundBig, [this] { choose(&QuestionDialog::quit_); });
  bindKeys(sure);
  return true;
}

void QuestionDialog::openDialog(Question question) {
  sure_ = std::move(question.onYes);
  quit_ = std::move(question.onNo);
  open(question.text, question.byOthers);
  about = question.about;
}

void QuestionDialog::close() {
  ModalDialog::close();
  sure_ = quit_ = nullptr;
}

void QuestionDialog::choose(Act QuestionDialog::*chosen) {
  const Act act = std::move(this->*chosen);
  sure_ = quit_ = nullptr;  // the answer may open this dialog anew
  if (act) act();
}

}  // namespace GGAME
