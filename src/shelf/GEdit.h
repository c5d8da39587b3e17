// Not in the program: a text field with a blinking caret that only logs what reaches it. It refuses the input method,
// so nothing is typed.
#pragma once

#include "engine/ui/textfield.h"

namespace CE {

class GEdit : public engine::TextField, public engine::TextFieldDelegate {
 public:
  static engine::RefPtr<GEdit> textFieldWithPlaceHolder(engine::Str placeHolder, engine::Size dimensions, int alignment,
                                                        engine::Str fontName, float fontSize);

  bool onTextFieldAttachWithIME(engine::TextField* field) override;
  bool onTextFieldDetachWithIME(engine::TextField* field) override;
  bool onTextFieldInsertText(engine::TextField* field, const char* text, size_t length) override;
  bool onTextFieldDeleteBackward(engine::TextField* field, const char* text, size_t length) override;

 private:
  void initCursor();
  void listenToTouches();
};

}  // namespace CE
