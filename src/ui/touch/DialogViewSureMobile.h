// One text and one button, for the game.
#pragma once

#include "ui/touch/ModalDialog.h"

namespace GGAME {

class DialogViewSureMobile : public ModalDialog {
 public:
  static engine::RefPtr<DialogViewSureMobile> create() { return engine::create<DialogViewSureMobile>(); }
  bool init() override;
  void openDialog(const std::string& text, UITools::Callback sure = {});

 private:
  UITools::Callback sure_;
};

}  // namespace GGAME
