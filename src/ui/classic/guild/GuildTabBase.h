// A page of the guild's window. Only the window's arrows scroll it.
#pragma once

#include "engine/ui/listview.h"

namespace GGAME {

class GuildTabBase : public engine::ListView {
 public:
  static constexpr engine::Size size{570, 324};

  bool init() override;
  void scrollUp() { scrollBy(-step_); }
  void scrollDown() { scrollBy(step_); }

 protected:
  void autoJumpToLast() { jumpToPercentVertical(percent_); }

  float step_ = 40;

 private:
  void scrollBy(float distance);

  float scrolled_ = 0, percent_ = 0;
};

}  // namespace GGAME
