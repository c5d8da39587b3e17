// The list of heroes.
#pragma once

#include "ui/common/entry/RoleChooser.h"
#include "ui/desktop/dialog/DialogTip.h"

namespace GGAME {

// Fits the shared role chooser to the desktop: it passes the desktop look down and supplies
// DialogTip through makeTip.
class RoleView : public RoleChooser {
 public:
  static engine::RefPtr<RoleView> create() { return engine::create<RoleView>(); }
  RoleView() : RoleChooser(desktopLook, 111) {}

 private:
  engine::RefPtr<MessageDialog> makeTip() const override { return DialogTip::create(); }
};

}  // namespace GGAME
