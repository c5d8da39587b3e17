// One text and one button.
#pragma once

#include "ui/touch/dialog/ModalDialog.h"

namespace GGAME {

class DialogViewSureMobile : public ModalDialog {
 public:
  static engine::RefPtr<DialogViewSureMobile> create() { return engine::create<DialogViewSureMobile>(); }
  // init() passes the sound on to bindButton(), so it has to be known at construction. create()
  // gives no argument and thus gets SoundBig.
  explicit DialogViewSureMobile(int soundKind = UITools::SoundBig) : soundKind_(soundKind) {}
  bool init() override;
  void openDialog(const std::string& text, UITools::Callback sure = {});

 private:
  const int soundKind_;
  UITools::Callback sure_;
};

}  // namespace GGAME
