#include "ui/common/dialog/MessageDialog.h"

#include "engine/scene/event.h"
#include "widget/AnswerKeys.h"

namespace GGAME {

bool MessageDialog::init() {
  if (!load("dialog/DialogTip2.csb")) return false;
  bindButton("sure", soundKind_);
  return true;
}

/// However the notice is closed, its way on is taken. Until then no key gets past it but the Enter of a typed line: the
/// next one would begin a line that nobody hears.
void MessageDialog::bindButton(engine::Str name, int soundKind) {
  const auto close = [this] {
    if (const Act wayOn = std::exchange(wayOn_, nullptr)) wayOn();
  };
  bindAnswer(name, soundKind, close);
  bindKeys(close, close);
  listen(engine::KeyHandlers{.pressed = [this](int key, engine::Event* event) {
    const bool endsLine = engine::key::isEnter(key) && isTypingOutside(*this);
    if (!wayOn_ || endsLine) return;
    event->stop();
    leavesEnter_ = false;  // whoever wrote line after line has seen by now that it isn't for the chat
  }});
}

void MessageDialog::openDialog(Notice notice) {
  wayOn_ = std::move(notice.onOk);
  open(notice.text, notice.byOthers);
  about = notice.about;
}

void MessageDialog::close() {
  ModalDialog::close();
  wayOn_ = nullptr;
}

}  // namespace GGAME
