// One text and one button, for the entry screens.
#pragma once

#include "ui/common/dialog/MessageDialog.h"
#include "ui/desktop/DesktopLook.h"

namespace GGAME {

class DialogTip : public MessageDialog {
 public:
  static engine::RefPtr<DialogTip> create() { return engine::create<DialogTip>(); }
  DialogTip() : MessageDialog(desktopLook) {}

  bool init() override {
    if (!load("tool/DialogTip.csb", "dialogTip", "textTip")) return false;
    bindButton("surePanel", UITools::SoundSmall);
    return true;
  }
};

}  // namespace GGAME
