#include "ui/common/dialog/MessageDialog.h"

namespace GGAME {

bool MessageDialog::init() {
  if (!load("dialog/DialogTip2.csb")) return false;
  // However it is closed, what follows must follow: it may be the only way on.
  const auto close = [this] { sure(); };
  bindAnswer("sure", soundKind_, close);
  bindKeys(close, close);
  return true;
}

void MessageDialog::sure() {
  if (const Act act = std::exchange(sure_, nullptr)) act();
}

void MessageDialog::openDialog(const std::string& text, Act sure) {
  sure_ = std::move(sure);
  open(text);
}

}  // namespace GGAME
