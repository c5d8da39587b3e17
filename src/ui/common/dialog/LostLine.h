// Says that the line to the server is lost and is being taken up again, for as long as that lasts.
#pragma once

#include "ui/common/dialog/ModalDialog.h"

namespace GGAME {

/// Only the ways out can be used meanwhile.
class LostLine : public ModalDialog {
 public:
  using ModalDialog::ModalDialog;
  bool init() override;
  void openView();  // what the player holds in the hand goes back
};

}  // namespace GGAME
