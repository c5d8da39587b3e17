/*
 * Makes a line of text clickable by putting a Label inside a touchable sprite whose content size
 * serves as the hit area. Press handlers switch to the pressed colour, release handlers switch
 * back and call clicked if the release is still on the text. clicked then asks isMeantFor before
 * it plays the sound and tells the delegate.
 */
#include "widget/button/TouchableLabel.h"

#include "base/StringTool.h"
#include "base/TextKeys.h"
#include "res/GTzFloorVoiceMgr.h"
#include "widget/button/Meant.h"

using namespace engine;

namespace GGAME {

bool TouchableLabel::init() {
  if (!TouchableSprite::init()) return false;
  auto label = Label::create("", fontPath, fontSize_);
  label->setAnchorPoint({0, 0});
  addChild(label);
  label_ = label;
  setContentSize({10, fontSize_});
  return true;
}

void TouchableLabel::setTextColor(Color4B normal, Color4B pressed) {
  normalColor_ = normal;
  pressedColor_ = pressed;
  label_->setTextColor(normal);
}

std::string TouchableLabel::getString() const { return label_->getString(); }

void TouchableLabel::setString(Str text) {
  label_->setString(text);
  // A fixed width wins over the text. Otherwise the hit area is as wide as the text measures at
  // fontSize_.
  if (fixedWidth_) return;
  setContentSize({float(GASSIST::StringTool::stringWidth(text, fontSize_)), getContentSize().height});
}

void TouchableLabel::setFontSize(float size) {
  fontSize_ = size;
  label_->setFontSize(size);
  setContentSize({getContentSize().width, size});
}

void TouchableLabel::enableUnderline(bool on) { label_->setUnderline(on); }

void TouchableLabel::setTag(int tag) {
  Node::setTag(tag);
  label_->setTag(tag);
}

void TouchableLabel::setCustomContentSizeWidth(float width) {
  fixedWidth_ = true;
  setContentSize({width, getContentSize().height});
}

void TouchableLabel::clicked() {
  if (!isMeantFor(this)) return;
  GRES::GTzFloorVoiceMgr::getInstance()->playEffectClickButtonDialog();
  // Last, because the delegate may remove this label.
  if (delegate) delegate->onTouched(this);
}

void TouchableLabel::mouseDown(MouseEvent*) { label_->setTextColor(pressedColor_); }

void TouchableLabel::mouseUp(MouseEvent* event) {
  // The colour returns even if the release is elsewhere, since mouseUp follows any press that
  // began here.
  label_->setTextColor(normalColor_);
  if (captureMouseEvent(event)) clicked();
}

bool TouchableLabel::isTouched(Touch* touch, Event* event) {
  // The qualified call matters: the label's own onTouchBegan calls this method and would recurse.
  if (TouchableSprite::onTouchBegan(touch, event)) return true;
  const Size size = getContentSize();
  // The base may have refused because of enabled_ or visibility, so both are checked again. A text
  // of 60 by 12 takes x from -10 to 70 and y from -10 to 22 here.
  return touchMargin && enabled_ && checkVisible() &&
         Rect{-10, -10, size.width + 20, size.height + 20}.contains(toLocal(touch->location));
}

bool TouchableLabel::onTouchBegan(Touch* touch, Event* event) {
  if (!isTouched(touch, event)) return false;
  label_->setTextColor(pressedColor_);
  return true;
}

void TouchableLabel::onTouchEnded(Touch* touch, Event* event) {
  label_->setTextColor(normalColor_);
  if (isTouched(touch, event)) clicked();
}

}  // namespace GGAME
