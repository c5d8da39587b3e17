// A question with two answers.
#pragma once

#include "ui/touch/dialog/ModalDialog.h"

namespace GGAME {

class DialogViewMobile : public ModalDialog {
 public:
  static engine::RefPtr<DialogViewMobile> create() { return engine::create<DialogViewMobile>(); }
  bool init() override;
  void openDialog(const std::string& text, UITools::Callback sure = {}, UITools::Callback quit = {});

 private:
  // A pointer to the member lets both buttons share one path, so that either answer drops both
  // callbacks, also the one not chosen.
  void answer(UITools::Callback DialogViewMobile::*chosen);

  UITools::Callback sure_, quit_;
};

}  // namespace GGAME
