#include "ui/common/dialog/MessageDialog.h"

namespace GGAME {

bool MessageDialog::init() {
  if (!load("dialog/DialogTip2.csb")) return false;
  const auto sure = [this] {
    if (const Act act = std::exchange(sure_, nullptr)) act();
  };
  bindAnswer("sure", soundKind_, sure);
  bindKeys(sure);
  return true;
}

void MessageDialog::openDialog(const std::string& text, Act sure) {
  sure_ = std::move(sure);
  open(text);
}

}  // namespace GGAME
