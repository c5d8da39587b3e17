// The base of the small windows that ask and tell. While one is visible, nothing below it gets a touch.
#pragma once

#include <string>

#include "engine/ui/text.h"
#include "engine/ui/widget.h"
#include "widget/UITools.h"

namespace GGAME {

class ModalDialog : public engine::Widget {
 protected:
  /// The layout holds a frame "panel", which follows the finger, with the text "info" and the buttons.
  bool load(engine::Str layout);
  /// The button hides the dialog before it acts; the dialog stays alive meanwhile, whatever that does.
  void bindButton(engine::Str name, int soundKind, std::function<void()> act);
  void open(const std::string& text);  // the frame back at its place

  engine::Widget* panel() const { return panel_; }

 private:
  engine::Widget* panel_ = nullptr;
  engine::Text* info_ = nullptr;
};

}  // namespace GGAME
