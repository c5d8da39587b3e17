// One text and one button, for the entry screens: the click is a small one.
#pragma once

#include "ui/touch/dialog/DialogViewSureMobile.h"

namespace GGAME {

class DialogTipMobile : public DialogViewSureMobile {
 public:
  static engine::RefPtr<DialogTipMobile> create() { return engine::create<DialogTipMobile>(); }
  DialogTipMobile() : DialogViewSureMobile(UITools::SoundSmall) {}
  void openDialog(const std::string& text, std::function<void()> onClose = {}) {
    DialogViewSureMobile::openDialog(text, [onClose = std::move(onClose)](engine::Widget*) {
      if (onClose) onClose();
    });
  }
};

}  // namespace GGAME
