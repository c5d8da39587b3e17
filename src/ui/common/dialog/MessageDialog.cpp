#include "ui/common/dialog/MessageDialog.h"

namespace GGAME {

bool MessageDialog::init() {
  if (!load("dialog/DialogTip2.csb")) return false;
  bindButton("sure", soundKind_);
  return true;
}

/// However the notice is closed, its way on is taken. No other key gets past it until then.
void MessageDialog::bindButton(engine::Str name, int soundKind) {
  const auto close = [this] { wayOn_.take(); };
  bindAnswer(name, soundKind, close);
  bindKeys(close, close);
  listen(engine::KeyHandlers{.pressed = [this](int, engine::Event* event) {
    if (wayOn_) event->stop();
  }});
}

void MessageDialog::openDialog(const std::string& text, Act sure, const void* about) {
  if (wayOn_.delays([=, this] { openDialog(text, sure, about); })) return;
  wayOn_ = WayOn(std::move(sure));
  open(text);
  this->about = about;
}

void MessageDialog::close() {
  ModalDialog::close();
  wayOn_.giveUp();
}

}  // namespace GGAME
