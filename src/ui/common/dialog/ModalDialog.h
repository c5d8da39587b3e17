// The base of the small windows that ask and tell. While one is visible, nothing below it gets a touch or a click.
#pragma once

#include <string>

#include "engine/ui/text.h"
#include "ui/common/LaidOut.h"

namespace GGAME {

class ModalDialog : public LaidOut {
 public:
  using LaidOut::LaidOut;
  virtual void close() { setVisible(false); }  // without an answer

  const void* about = nullptr;  // what its text is about, until it says the next

 protected:
  /// The layout holds a frame "panel", which follows the finger, with the text "info" and the buttons.
  bool load(engine::Str name, engine::Str panel = "panel", engine::Str info = "info");
  /// The button hides the dialog before it acts; the dialog stays alive meanwhile, whatever that does.
  void bindAnswer(engine::Str name, int soundKind, Act act);
  /// Escape hides the dialog, and so does Enter if it has an answer.
  void bindKeys(Act onEnter, Act onEscape = {});
  void open(const std::string& text, bool byOthers = false);  // the frame back at its place

  bool leavesEnter_ = false;  // to the chat

 private:
  void answer(const Act& act);

  engine::Widget* panel_ = nullptr;
  engine::Text* info_ = nullptr;
};

}  // namespace GGAME
