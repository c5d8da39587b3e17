// One text and one button.
#pragma once

#include "ui/common/dialog/ModalDialog.h"

namespace GGAME {

class MessageDialog : public ModalDialog {
 public:
  explicit MessageDialog(const Look& look, int soundKind = UITools::SoundBig)
      : ModalDialog(look), soundKind_(soundKind) {}
  bool init() override;
  void openDialog(const std::string& text, Act sure = {});

 protected:
  void sure();

 private:
  const int soundKind_;
  Act sure_;
};

}  // namespace GGAME
