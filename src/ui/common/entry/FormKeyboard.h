// Whoever fills in a form on the way into the game can type at once.
#pragma once

#include <span>

#include "widget/text/GMyInputBox.h"

namespace GGAME {

class FormKeyboard {
 public:
  using Boxes = std::span<CE::GMyInputBox* const>;

  /// Each frame, with the boxes of the form that nothing covers, if there is one. When it comes into sight, its first
  /// empty box has the keyboard or, if all are filled, the last: there Enter sends the form. When it was only covered,
  /// the keyboard is where it was.
  void update(Boxes inSight);

  /// Before the screen speaks: Enter is meant for what it says.
  void leave();
  void goesOnLater() { wasTyping_ = true; }  // the player reads something else, and has sent nothing

  /// Before a form is sent, by a key as by a click. Whoever has forgotten a box finds the keyboard there afterwards.
  static void finish(Boxes form, bool needsAll);

 private:
  void begin() const;
  void comeBack();
  void noteBox();

  Boxes form_;
  CE::GMyInputBox* box_ = nullptr;  // of the form, the last that had the keyboard
  bool isCovered_ = false, wasTyping_ = false;
};

}  // namespace GGAME
