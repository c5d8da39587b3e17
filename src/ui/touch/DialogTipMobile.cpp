/*
 * Shows a text with one button, whose act runs at most once for each opening.
 */
#include "ui/touch/DialogTipMobile.h"

namespace GGAME {

bool DialogTipMobile::init() {
  if (!ModalDialog::init() || !load("csbMobile/dialog/DialogTip2.csb")) return false;
  bindButton("sure", UITools::SoundSmall, [this] {
    // Emptied before the call, so an act that opens this dialog again doesn't lose the new one.
    if (const auto act = std::exchange(onClose_, nullptr)) act();
  });
  return true;
}

void DialogTipMobile::openDialog(const std::string& text, std::function<void()> onClose) {
  onClose_ = std::move(onClose);
  open(text);
}

}  // namespace GGAME
