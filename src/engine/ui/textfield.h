// A label that can be typed into.
#pragma once

#include "engine/scene/ime.h"
#include "engine/scene/label.h"

namespace engine {

struct TextFieldDelegate {  // true refuses
  virtual ~TextFieldDelegate() = default;
  virtual bool onTextFieldAttachWithIME(TextField*) { return false; }
  virtual bool onTextFieldDetachWithIME(TextField*) { return false; }
  virtual bool onTextFieldInsertText(TextField*, const char* /*utf8*/, size_t /*bytes*/) { return false; }
  virtual bool onTextFieldDeleteBackward(TextField*, const char* /*utf8*/, size_t /*bytes*/) { return false; }
};

struct TextField : Label, IMEDelegate {
  static RefPtr<TextField> create();
  bool initWithPlaceHolder(Str text, Str font, float size, Size area = {}, int hAlign = AlignLeft);
  void setPlaceHolder(Str text);
  void setTextFieldDelegate(TextFieldDelegate* delegate);
};

}  // namespace engine
