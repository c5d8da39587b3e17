// One text and one button, for the entry screens.
#pragma once

#include "ui/touch/ModalDialog.h"

namespace GGAME {

class DialogTipMobile : public ModalDialog {
 public:
  static engine::RefPtr<DialogTipMobile> create() { return engine::create<DialogTipMobile>(); }
  bool init() override;
  void openDialog(const std::string& text, std::function<void()> onClose = {});

 private:
  std::function<void()> onClose_;
};

}  // namespace GGAME
