// Not in the program: a text field with a caret behind its text.
#pragma once

#include "engine/scene/sprite.h"
#include "engine/ui/textfield.h"

class CursorTextField : public engine::TextField {
 public:
  static engine::RefPtr<CursorTextField> textFieldWithPlaceHolder(engine::Str placeHolder, engine::Str fontName,
                                                                  float fontSize);
  void openIME();
  void closeIME();
  engine::Rect getRect() const;  // around its middle

  void setString(engine::Str text) override;

 private:
  engine::Sprite* caret_ = nullptr;
};
