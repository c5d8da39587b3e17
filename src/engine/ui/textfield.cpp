/*
 * Keeps the typed text apart from what the label shows. A new text, place-holder or colour is
 * stored first and then passed to Label by show(). Typing arrives through insertText() and
 * deleteBackward(), which ask the delegate before the text changes.
 */
#include "engine/ui/textfield.h"

#include "engine/base/utf8.h"

namespace engine {

RefPtr<TextField> TextField::create() { return engine::create<TextField>(); }

bool TextField::initWithPlaceHolder(Str text, Str font, float size, Size area, int hAlign) {
  if (!init()) return false;
  setFontName(font);
  setFontSize(size);
  setArea(area);
  setAlign(hAlign, AlignTop);
  setPlaceHolder(text);
  return true;
}

RefPtr<Node> TextField::makeSame() const { return create(); }

void TextField::copyFrom(const Node& original) {
  Label::copyFrom(original);
  auto& from = static_cast<const TextField&>(original);
  text_ = from.text_;
  placeHolder_ = from.placeHolder_;
  color_ = from.color_;
  show();
}

void TextField::setPlaceHolder(Str text) {
  placeHolder_ = text;
  show();
}

void TextField::setString(Str text) {
  text_ = text;
  show();
}

void TextField::setTextColor(Color4B color) {
  color_ = color;
  show();
}

void TextField::show() {
  Label::setString(text_.empty() ? placeHolder_ : text_);
  Label::setTextColor(text_.empty() ? Color4B(color::gray) : color_);
}

// The delegate answers true to refuse, hence the negation; without a delegate the answer is yes.
bool TextField::canAttachWithIME() { return !delegate_ || !delegate_->onTextFieldAttachWithIME(this); }

bool TextField::canDetachWithIME() { return !delegate_ || !delegate_->onTextFieldDetachWithIME(this); }

void TextField::insertText(const char* utf8, size_t bytes) {
  // The delegate may let go of the field while it runs.
  const RefPtr<TextField> held(this);
  if (delegate_ && delegate_->onTextFieldInsertText(this, utf8, bytes)) return;
  setString(text_ + std::string(utf8, bytes));
}

void TextField::deleteBackward() {
  if (text_.empty()) return;
  const RefPtr<TextField> held(this);
  Utf8Text text(text_);
  // A whole character, which can take several bytes: two for an é at the end.
  const std::string last = text.at(text.length() - 1);
  if (delegate_ && delegate_->onTextFieldDeleteBackward(this, last.data(), last.size())) return;
  text.erase(text.length() - 1);
  setString(text.str());
}

}  // namespace engine
