/*
 * Edits one line of text with caret, selection, scrolling and an optional password display.
 * caretPos_ and anchorPos_ count characters, not bytes, and the selection lies between them.
 * Changes to the text go through renderText, which redraws the line and calls moveCaret, and that
 * calls updateDisplay to place everything. The delegate hears of typed and deleted text, but not
 * of setString.
 */
#include "shelf/GMyEdit.h"

#include <algorithm>
#include <cmath>

#include "engine/gfx/font.h"
#include "widget/text/Blocks.h"

using namespace engine;

namespace CE {

RefPtr<GMyEdit> GMyEdit::create(Str text, Str fontName, float fontSize, float width, float height,
                                Color4B backgroundColor, Color4B selectionColor, Color4B textColor, bool password) {
  auto edit = engine::create<GMyEdit>();
  if (!edit) return nullptr;
  paintBlock(*edit, {width, height}, backgroundColor);
  edit->password_ = password;
  edit->textColor_ = textColor;
  edit->cover_ = addBlock(edit, {}, selectionColor);
  edit->line_ = addBlock(edit, {}, color::white, 1);
  edit->cursor_ = addBlock(edit, {2, height}, textColor, 30);

  // Besides showing the placeholder, the label holds the font name and size with which the text is
  // measured and drawn.
  const auto label = Label::create("", fontName, fontSize);
  label->setTextColor({127, 127, 127});
  label->setAnchorPoint({0, 0.5f});
  label->setPosition(0, height / 2);
  edit->addChild(label);
  edit->placeLabel_ = label;

  // Needs the blocks and the label from above, since it draws at once.
  edit->setString(text);
  edit->listenToTouches();
  edit->blink_.setAction(GEditAction::Blink, 0.3f);
  edit->scheduleUpdate();
  return edit;
}

// The text

void GMyEdit::setString(Str text) {
  text_ = Utf8Text(text);
  caretPos_ = text_.length();
  renderText();
}

// A limit of 0 or less means none.
void GMyEdit::setMaxLength(int characters) {
  maxLength_ = characters;
  renderText();
}

void GMyEdit::insertText(const char* bytes, size_t length) {
  if (!getFocus()) return;
  // The delegate may let go of the edit during its calls; this reference keeps it alive to the end
  // of the method.
  const RefPtr<Node> held(this);
  // Typing replaces the selection. The deletion reports its own change, so the delegate then hears
  // of two.
  doDelete();
  std::string piece(bytes, length);
  // Control bytes are dropped. A password also loses all bytes above 127, so it has one byte, and
  // one star, for each character.
  std::erase_if(piece, [this](unsigned char byte) { return byte < ' ' || byte == 127 || (password_ && byte > 127); });
  if (piece.empty()) return;
  const int characters = Utf8Text(piece).length();
  text_.insert(caretPos_, piece);
  // Moves by characters: "aé" has three bytes in UTF-8 but moves the caret by 2.
  caretPos_ += characters;
  renderText();
  if (editDelegate) editDelegate->onInsertText(this, piece, characters);
  tellChange();
}

void GMyEdit::deleteBackward() {
  // With the caret at the start this asks to erase from -1, which erase ignores.
  if (getFocus()) anchorPos_ != caretPos_ ? doDelete() : erase(caretPos_ - 1, 1);
}

void GMyEdit::doSelectAll() {
  anchorPos_ = 0;
  moveCaret(text_.length(), true);
}

// The selection may run either way: anchor 5 and caret 2 erase 3 characters from 2. Without a
// selection the count is 0 and nothing happens.
void GMyEdit::doDelete() { erase(std::min(anchorPos_, caretPos_), std::abs(anchorPos_ - caretPos_)); }

void GMyEdit::doCut() {
  if (!password_) doDelete();
}

// Drawing again ends in moveCaret, which also brings the anchor to the caret, so no selection is
// left. A start at the end of the text, as from the Delete key there, does nothing.
void GMyEdit::erase(int from, int count) {
  if (count == 0 || from < 0 || from >= text_.length()) return;
  text_.erase(from, count);
  caretPos_ = from;
  renderText();
  tellChange();
}

void GMyEdit::tellChange() {
  if (editDelegate) editDelegate->onTextChange(this, text_.str());
}

void GMyEdit::tellFocus(bool has) {
  // Calls a copy, so the callback may replace or clear focusCallback while it runs.
  if (const auto callback = focusCallback) callback(this, has);
}

// Keys and fingers

/// Backspace comes from the input method, which repeats it too.
void GMyEdit::press(Key key) {
  // moveCaret limits the position, so an arrow at either end stays there. It also drops the
  // selection.
  if (key == GEditAction::Left) moveCaret(caretPos_ - 1);
  if (key == GEditAction::Right) moveCaret(caretPos_ + 1);
  if (key == GEditAction::Delete) anchorPos_ != caretPos_ ? doDelete() : erase(caretPos_, 1);
}

void GMyEdit::listenToTouches() {
  listen(TouchHandlers{.began = [this](Touch* touch, Event*) { return !isAsleep() && contains(touch->location); },
                       .ended =
                           [this](Touch* touch, Event*) {
                             // A touch that began on the edit but ends beside it takes the focus
                             // away, unless it was a drag.
                             if (!isDragging()) contains(touch->location) ? setFocus() : killFocus();
                           },
                       .swallow = true});
}

// Drawing

std::string GMyEdit::shownUpTo(int end) const { return password_ ? std::string(size_t(end), '*') : text_.sub(0, end); }

// Measures the whole text before the position instead of adding up single characters, so the caret
// agrees with the line as it is drawn.
float GMyEdit::xOf(int position) const {
  return float(Fonts::textWidth(placeLabel_->fontName(), placeLabel_->fontSize(), shownUpTo(position)));
}

// With characters ending at 10 and 20 and no scrolling, a touch at 8 counts as 11 and gives
// position 1, while one at 6 counts as 9 and gives 0.
int GMyEdit::positionAt(Vec2 world) const {
  constexpr float tolerance = 3;
  const float x = scrollX_ + toLocal(world).x + tolerance;
  int position = 0;
  while (position < text_.length() && xOf(position + 1) <= x) ++position;
  return position;
}

void GMyEdit::renderText() {
  if (maxLength_ > 0 && caretPos_ > maxLength_) text_ = Utf8Text(text_.sub(0, maxLength_));
  const std::string shown = shownUpTo(text_.length());
  placeLabel_->setVisible(shown.empty());
  line_->setVisible(!shown.empty());
  if (!shown.empty())
    line_->setTexture(Texture::fromText(shown, placeLabel_->fontName(), placeLabel_->fontSize(), textColor_));
  // Limits the caret to the text as it now is and places line, caret and selection anew.
  moveCaret(caretPos_);
}

void GMyEdit::moveCaret(int to, bool selects) {
  caretPos_ = std::clamp(to, 0, text_.length());
  // Without selects the anchor follows the caret, which ends the selection.
  if (!selects) anchorPos_ = caretPos_;
  updateDisplay();
}

void GMyEdit::updateDisplay() {
  const auto [width, height] = getContentSize();
  const float whole = xOf(text_.length()), caretX = xOf(caretPos_), lineHeight = line_->getContentSize().height;
  // The inner clamp scrolls just far enough to show the caret, the outer one keeps the view within
  // the text. With a width of 100, a text of 250 and the caret at 180, a scroll of 0 becomes 80
  // and the caret stands at the right edge.
  scrollX_ = std::clamp(std::clamp(scrollX_, caretX - width, caretX), 0.f, std::max(0.f, whole - width));
  line_->setTextureRect({scrollX_, 0, std::min(width, whole), lineHeight});
  line_->setPosition(0, std::floor((height + lineHeight) / 2));
  cursor_->setVisible(getFocus());
  cursor_->setPosition(caretX - scrollX_, height);

  // The end at the anchor may be scrolled out of view and is cut to the edit: an anchor at 30 with
  // a scroll of 80 gives 0, not -50. Without a selection both ends meet and the cover has no
  // width.
  const auto [left, right] = std::minmax({caretX - scrollX_, std::clamp(xOf(anchorPos_) - scrollX_, 0.f, width)});
  cover_->setVisible(getFocus());
  cover_->setTextureRect({0, 0, right - left, height});
  cover_->setPosition(left, height);
}

}  // namespace CE
