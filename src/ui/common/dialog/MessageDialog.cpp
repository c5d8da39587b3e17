#include "ui/common/dialog/MessageDialog.h"

namespace GGAME {

bool MessageDialog::init() {
  if (!load("dialog/DialogTip2.csb")) return false;
  bindAnswer("sure", soundKind_, [this] { sure(); });
  bindKeys([this] { sure(); });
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
