/*
 * Keeps the whole text in content_ and shows the stretch of it around the caret that fits
 * boxWidth. Typing, keys and the mouse change content_ or cursorPos_ and end in render(), which
 * clamps the caret, masks a secret text, has fit() choose the stretch and places the caret. The
 * caret and its blinking live only while the input method is attached. Mouse presses attach and
 * detach by themselves; on mobile a tap only calls tapCallback.
 */
#include "shelf/InputBox.h"

#include <algorithm>

#include "base/StringTool.h"
#include "engine/scene/director.h"
#include "shelf/IBeam.h"
#include "widget/Screen.h"
#include "widget/text/Blocks.h"

using namespace engine;
using GASSIST::StringTool;

namespace GCORE {

constexpr float steadyTime = 1, blinkTime = 0.5f;  // of the caret: after a change, and then

RefPtr<InputBox> InputBox::createBySystem(Str placeHolder, Str fontName, float fontSize) {
  auto box = engine::create<InputBox>();
  if (!box) return nullptr;
  box->setFontName(fontName);
  box->setFontSize(fontSize);
  box->setPlaceHolder(placeHolder);
  const auto pointer = createIBeam(box->textColor_, fontSize);
  box->addChild(pointer, 10000);
  box->pointer_ = pointer;
  return box;
}

bool InputBox::init() {
  if (!Label::init()) return false;
  highlight_ = CE::addBlock(this, {}, color::blue, -1);
  caret_ = CE::addBlock(this, {}, textColor_);
  highlight_->setAnchorPoint({0, 0});
  caret_->setAnchorPoint({0.5f, 0});
  caret_->setVisible(false);
  listenToInput();
  return true;
}

void InputBox::attachToParent(Node* parent) {
  if (parent) parent->addChild(this, 100);
}

// The text and its look

void InputBox::setString(Str text) {
  content_ = Utf8Text(text);
  render();
}

// content_ is set without a render, because moving the caret to its end draws it, whether here or
// in setAttachWithIME().
void InputBox::setStringWithAttachIME(Str text) {
  resetLocal();
  content_ = Utf8Text(text);
  attached_ ? setCursorPositionByChar(content_.length()) : void(attachWithIME());
}

void InputBox::resetLocal() {
  mouseDown_ = false;
  highlight_->setVisible(false);
  setString("");
}

void InputBox::setSecureTextEntry(bool on) {
  secure_ = on;
  render();
}

void InputBox::setPasswordTextStyle(Str style) {
  // Only the first character serves as the mask; an empty style keeps the old one.
  if (!style.empty()) passwordStyle_ = Utf8Text(style).at(0);
  render();
}

void InputBox::setPlaceHolder(Str text) {
  placeHolder_ = text;
  render();
}

void InputBox::setColorSpaceHolder(Color4B color) {
  placeHolderColor_ = color;
  render();
}

void InputBox::setTextColor(Color4B color) {
  textColor_ = color;
  render();
}

int InputBox::widthOf(Str text) const { return int(StringTool::stringWidth(text, fontSize())); }

std::string InputBox::shownUpTo(float x) const {
  return StringTool::maxStringInWidth(shown_.str(), fontSize(), int(x));
}

void InputBox::render() {
  // The one place that bounds the caret, so callers may pass -1 or one past the end, and a shorter
  // text pulls it back.
  cursorPos_ = std::clamp(cursorPos_, 0, content_.length());
  std::string text = secure_ ? "" : content_.str();
  // One mask for each character, so that caret positions mean the same in the masked text.
  for (int i = 0; secure_ && i < content_.length(); ++i) text += passwordStyle_;
  shown_ = Utf8Text(fit(text));
  Label::setString(text.empty() ? placeHolder_ : shown_.str());
  Label::setTextColor(text.empty() ? placeHolderColor_ : textColor_);
  if (!caret_) return;
  caret_->setTextureRect({0, 0, 2, fontSize()});
  caret_->setColor({textColor_.r, textColor_.g, textColor_.b});
  // The caret stands behind the shown characters before it: with firstShown_ 7 and cursorPos_ 9,
  // behind two.
  caret_->setPosition(float(widthOf(shown_.sub(0, cursorPos_ - firstShown_))), 0);
}

/// The part around the caret that fits the box. It moves no further than it has to.
std::string InputBox::fit(const Utf8Text& text) {
  const bool fitsWhole = widthOf(text.str()) < boxWidth;
  firstShown_ = fitsWhole ? 0 : std::min(firstShown_, cursorPos_);
  if (fitsWhole) return text.str();
  const auto takeBefore = [&](int end, int width) {
    const std::string taken = StringTool::leftDisplayString(text.sub(0, end), fontSize(), width).text;
    firstShown_ = end - Utf8Text(taken).length();
    return taken;
  };
  std::string part = text.sub(firstShown_, cursorPos_ - firstShown_);
  if (widthOf(part) > boxWidth) return takeBefore(cursorPos_, boxWidth);
  part += StringTool::rightDisplayString(text.sub(cursorPos_), fontSize(), boxWidth - widthOf(part));
  // Room left at the end of the text is filled with characters from before the part, which moves
  // firstShown_ back.
  return takeBefore(firstShown_, boxWidth - widthOf(part)) + part;
}

// Typing

void InputBox::setAttachWithIME(bool on) {
  // A repeated call with the same state must not move the caret or call back again.
  if (std::exchange(attached_, on) == on) return;
  caret_->setVisible(on);
  on ? scheduleUpdate() : unscheduleUpdate();
  setCursorPositionByChar(on ? content_.length() : 0);
  // The callback may drop the last other reference to the box or replace attachCallback, so both
  // are held while it runs.
  const RefPtr<Node> held(this);
  if (const auto callback = attachCallback) callback(this, on);
}

void InputBox::setCursorPositionByChar(int position) {
  cursorPos_ = position;
  blinkTimer_ = steadyTime;
  render();
}

void InputBox::showDefault() { setCursorPositionByChar(firstShown_ + shown_.length()); }

// A piece is taken whole or not at all, and its length counts in characters. WithDigit wants a
// digit in each piece: "a1" passes, "a" alone doesn't. Only typing comes through here; setString()
// is not limited.
bool InputBox::accepts(Str piece) const {
  if (piece.empty() || content_.length() + Utf8Text(piece).length() > maxLength) return false;
  if (inputType < NoDigitsOrChinese || inputType > WithDigit) return true;
  if (StringTool::containChinese(piece)) return false;
  return inputType == NoChinese || StringTool::containDigit(piece) == (inputType == WithDigit);
}

void InputBox::insertText(const char* bytes, size_t length) {
  const std::string piece(bytes, length);
  if (!accepts(piece)) return;
  content_.insert(cursorPos_, piece);
  setCursorPositionByChar(cursorPos_ + Utf8Text(piece).length());
}

void InputBox::deleteBackward() {
  if (!attached_ || cursorPos_ == firstShown_) return;  // nothing goes unseen
  content_.erase(cursorPos_ - 1);
  setCursorPositionByChar(cursorPos_ - 1);
}

void InputBox::controlKey(int pressed) {
  if (!attached_) return;
  switch (pressed) {
    case key::Home:
    case key::KpHome:
      return setCursorPositionByChar(0);
    case key::End:
      return setCursorPositionByChar(content_.length());
    case key::Left:
      return setCursorPositionByChar(cursorPos_ - 1);
    case key::Right:
      return setCursorPositionByChar(cursorPos_ + 1);
    case key::Escape:
      detachWithIME();
  }
}

void InputBox::update(float dt) {
  // After a change the caret shows for 1 s while the timer runs down to 0, hides until -0.5, then
  // restarts at 0.5: half a second on, half a second off.
  if ((blinkTimer_ -= dt) < -blinkTime) blinkTimer_ = blinkTime;
  caret_->setOpacity(blinkTimer_ >= 0 ? 255 : 0);
}

// Fingers and the mouse

void InputBox::listenToInput() {
  if (!Screen::mobile) {
    listen(MouseHandlers{.down = [this](MouseEvent* event) { onMouseDown(event); },
                         .up = [this](MouseEvent*) { mouseDown_ = false; },
                         .move = [this](MouseEvent* event) { onMouseMove(event); }});
    return;
  }
  listen(TouchHandlers{.began = [this](Touch* touch, Event*) { return !isAsleep() && contains(touch->location); },
                       .ended =
                           [this](Touch* touch, Event*) {
                             if (const auto callback = tapCallback; callback && contains(touch->location))
                               callback(this);
                           }});
}

bool InputBox::contains(Vec2 world) const {
  return Rect{0, 0, float(boxWidth), float(boxHeight)}.contains(toLocal(world));
}

void InputBox::onMouseDown(MouseEvent* event) {
  if (isAsleep() || !inputEnabled) return;
  highlight_->setVisible(false);
  mouseDown_ = contains(event->location());
  // The event is not stopped here, so whatever lies outside the box can still get the press.
  if (!mouseDown_) return void(detachWithIME());
  event->stop();
  pressPoint_ = toLocal(event->location());
  // Must be read before attaching, which can scroll the text to its end. With firstShown_ 7 and a
  // press behind the second shown character, the caret goes to 9.
  const int first = firstShown_, position = first + Utf8Text(shownUpTo(pressPoint_.x)).length();
  attachWithIME();  // which goes to the end
  // Puts the old stretch back, so the text doesn't jump under the mouse.
  firstShown_ = first;
  setCursorPositionByChar(position);
}

void InputBox::onMouseMove(MouseEvent* event) {
  const bool isInside = !isAsleep() && inputEnabled && contains(event->location());
  showPointer(isInside);
  if (!isInside) return;
  if (pointer_) pointer_->setPosition(toLocal(event->location()));
  event->stop();
}

void InputBox::showPointer(bool isInside) {
  // Acts only on a change, so the system cursor is switched once on entering and once on leaving.
  if (!pointer_ || pointer_->isVisible() == isInside) return;
  pointer_->setVisible(isInside);
  Director::setCursorVisible(!isInside);
}

void InputBox::onExit() {
  Label::onExit();
  // Otherwise the system cursor would stay hidden if the box left while the mouse was over it.
  showPointer(false);
}

void InputBox::onSelectedMove(Vec2 point) {
  if (!mouseDown_) return;
  // Both ends snap to the edges of shown characters, and minmax lets the drag go either way. This
  // only paints a mark; typing and deleting take no notice of it.
  const auto [left, right] = std::minmax({widthOf(shownUpTo(pressPoint_.x)), widthOf(shownUpTo(point.x))});
  highlight_->setVisible(left < right);
  highlight_->setPosition(float(left), 0);
  highlight_->setTextureRect({0, 0, float(right - left), fontSize()});
}

}  // namespace GCORE
