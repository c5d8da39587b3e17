/*
 * Asks a question with two answers. openDialog() stores both callbacks before it shows the text,
 * and a pressed button leads to answer(), which runs the chosen one.
 */
#include "ui/touch/dialog/DialogViewMobile.h"

namespace GGAME {

bool DialogViewMobile::init() {
  if (!ModalDialog::init() || !load("csbMobile/dialog/DialogTip.csb")) return false;
  bindButton("sure", UITools::SoundBig, [this] { answer(&DialogViewMobile::sure_); });
  bindButton("quit", UITools::SoundBig, [this] { answer(&DialogViewMobile::quit_); });
  return true;
}

void DialogViewMobile::openDialog(const std::string& text, UITools::Callback sure, UITools::Callback quit) {
  sure_ = std::move(sure);
  quit_ = std::move(quit);
  open(text);
}

void DialogViewMobile::answer(UITools::Callback DialogViewMobile::*chosen) {
  // Moved out first, because clearing the members would otherwise empty the callback before it
  // runs.
  const auto act = std::move(this->*chosen);
  sure_ = quit_ = nullptr;  // the answer may open this dialog anew
  if (act) act(this);
}

}  // namespace GGAME
