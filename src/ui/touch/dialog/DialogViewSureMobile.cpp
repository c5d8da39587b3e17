/*
 * Shows one text and hands the press of its button to the callback given to openDialog().
 */
#include "ui/touch/dialog/DialogViewSureMobile.h"

namespace GGAME {

bool DialogViewSureMobile::init() {
  if (!ModalDialog::init() || !load("csbMobile/dialog/DialogTip2.csb")) return false;
  bindButton("sure", soundKind_, [this] {
    // Emptied before the call, so the callback may set a new one.
    if (const auto act = std::exchange(sure_, nullptr)) act(this);
  });
  return true;
}

void DialogViewSureMobile::openDialog(const std::string& text, UITools::Callback sure) {
  sure_ = std::move(sure);
  open(text);
}

}  // namespace GGAME
