// One text and one button, for the entry screens: the click is a small one.
#pragma once

#include "ui/common/dialog/MessageDialog.h"
#include "ui/touch/TouchLook.h"

namespace GGAME {

class DialogTipMobile : public MessageDialog {
 public:
  static engine::RefPtr<DialogTipMobile> create() { return engine::create<DialogTipMobile>(); }
  DialogTipMobile() : MessageDialog(touchLook, UITools::SoundSmall) {}
};

}  // namespace GGAME
