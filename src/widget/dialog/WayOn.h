// What the button of a notice leads to.
#pragma once

#include <vector>

#include "widget/Dialogs.h"

namespace GGAME {

/// It may be the only way on. What is to be shown in the notice's place comes after it.
class WayOn {
 public:
  WayOn() = default;
  explicit WayOn(Act act) : act_(std::move(act)) {}

  explicit operator bool() const { return bool(act_); }
  bool delays(Act next);  // false: it leads nowhere, so nothing has to wait
  void take();
  void giveUp();  // the notice no longer holds

 private:
  Act act_;
  std::vector<Act> waiting_;
};

}  // namespace GGAME
