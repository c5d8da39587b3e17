// A label that can be typed into.
#pragma once

#include "engine/scene/ime.h"
#include "engine/scene/label.h"

namespace engine {

// Each question comes before the change it is about. The answers here allow everything, so a
// delegate overrides only what it may want to refuse.
struct TextFieldDelegate {  // true refuses
  virtual ~TextFieldDelegate() = default;
  virtual bool onTextFieldAttachWithIME(TextField*) { return false; }
  virtual bool onTextFieldDetachWithIME(TextField*) { return false; }
  virtual bool onTextFieldInsertText(TextField*, const char* /*utf8*/, size_t /*bytes*/) { return false; }
  // The bytes are those of the character about to go; an empty field doesn't ask.
  virtual bool onTextFieldDeleteBackward(TextField*, const char* /*utf8*/, size_t /*bytes*/) { return false; }
};

/// While it is empty it shows a place-holder, in grey.
struct TextField : Label, IMEDelegate {
  static RefPtr<TextField> create();
  bool initWithPlaceHolder(Str text, Str font, float size, Size area = {}, int hAlign = AlignLeft);
  void setPlaceHolder(Str text);
  // Not owned: the delegate has to outlive the field or be reset with nullptr.
  void setTextFieldDelegate(TextFieldDelegate* delegate) { delegate_ = delegate; }

  void setString(Str text) override;
  // The typed text alone, while the string held by Label may be the place-holder.
  std::string getString() const override { return text_; }
  void setTextColor(Color4B color) override;

  bool canAttachWithIME() override;
  bool canDetachWithIME() override;
  std::string getContentText() override { return text_; }
  void insertText(const char* utf8, size_t bytes) override;
  void deleteBackward() override;
  bool isAsleep() const override { return TextInput::isHidden(*this); }

 protected:
  RefPtr<Node> makeSame() const override;
  void copyFrom(const Node& original) override;

 private:
  void show();

  std::string text_, placeHolder_;
  // For typed text; kept here because the label itself is grey while the place-holder shows.
  Color4B color_;
  TextFieldDelegate* delegate_ = nullptr;
};

}  // namespace engine
