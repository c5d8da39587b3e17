// Whoever fills in a form on the way into the game can type at once.
#pragma once

#include <span>

#include "widget/text/GMyInputBox.h"

namespace GGAME {

class FormKeyboard {
 public:
  using Boxes = std::span<CE::GMyInputBox* const>;

  /// Each frame, with the boxes of the form that nothing covers, if there is one. When it comes into sight, its first
  /// empty box has the keyboard or, if all are filled, the last: there Enter sends the form.
  void update(Boxes inSight);

  /// Before the screen speaks: Enter is meant for what it says.
  static void leave();

 private:
  const void* last_ = nullptr;
};

}  // namespace GGAME
