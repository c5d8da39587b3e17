// The list of heroes.
#pragma once

#include "ui/common/entry/RoleChooser.h"
#include "ui/touch/dialog/DialogTipMobile.h"

namespace GGAME {

// Leaves the choosing to RoleChooser and adds the touch look, a number for its constructor and the
// kind of tip it shows.
class RoleViewMobile : public RoleChooser {
 public:
  static engine::RefPtr<RoleViewMobile> create() { return engine::create<RoleViewMobile>(); }
  RoleViewMobile() : RoleChooser(touchLook, 166) {}

 private:
  engine::RefPtr<MessageDialog> makeTip() const override { return DialogTipMobile::create(); }
};

}  // namespace GGAME
