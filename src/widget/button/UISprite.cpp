/*
 * Provides what a window made of one picture needs: hits by pixel, raising to the front, dragging
 * and a close button. The superMouse and superTouch methods are the building blocks for a window's
 * handlers; a press goes to the close button first and may start a drag only if that wasn't hit. A
 * drag lives in dragging_ and two start points between press and release.
 */
#include "widget/button/UISprite.h"

#include <algorithm>

#include "res/GTzFloorVoiceMgr.h"
#include "widget/GSpriteTool.h"
#include "widget/Screen.h"
#include "widget/UIGeometry.h"

using namespace engine;
using GASSIST::GSpriteTool;

namespace GCORE {

UISprite::UISprite() {
  if (Screen::mobile) closeArea_.setEasyToHit();
}

bool UISprite::init(Str file) { return TouchableSprite::init() && updateFile(file); }

bool UISprite::updateFile(Str file) {
  auto texture = Textures::load(file);
  // The old picture and its mask stay together if the new one can't be loaded.
  if (!texture) return false;
  pixels_.setFile(file);
  return initWithTexture(texture);
}

void UISprite::show() {
  // A window that is already visible is not raised by this.
  if (isVisible()) return;
  raiseUp();
  setVisible(true);
}

void UISprite::close() {
  if (isVisible()) setVisible(false);
}

void UISprite::toggle() { isVisible() ? close() : show(); }

// The counter is shared and only grows here, so a window raised later gets a higher order: after
// one got 7, the next gets 8.
void UISprite::raiseUp() { setLocalZOrder(GGAME::uiLayerZOrder++); }

// What the window's picture covers

bool UISprite::captureMouseEvent(MouseEvent* event) {
  // The rectangle is tested before the pixels, so the mask is asked only about points inside the
  // window.
  return TouchableSprite::captureMouseEvent(event) && !inBlank(toLocal(event->location()));
}

bool UISprite::capturePoint(Vec2 world) { return TouchableSprite::capturePoint(world) && !inBlank(toLocal(world)); }

bool UISprite::onTouchBegan(Touch* touch, Event* event) {
  if (!TouchableSprite::onTouchBegan(touch, event) || inBlank(toLocal(touch->location))) return false;
  event->stop();
  return true;
}

bool UISprite::dragExclude(MouseEvent* event) const { return isDragExcluded(event->location()); }

bool UISprite::dragExclude(Touch* touch) const { return isDragExcluded(touch->location); }

bool UISprite::isDragExcluded(Vec2 world) const {
  // The nodes are held weakly, so listing one here doesn't keep it alive.
  return std::any_of(dragExcludes_.begin(), dragExcludes_.end(),
                     [&](const WeakPtr<Node>& node) { return GSpriteTool::worldPosInNode(node.get(), world); });
}

// Dragging

void UISprite::startDrag(Vec2 pointer) {
  dragging_ = true;
  dragPointer_ = pointer;
  dragPosition_ = position();
}

bool UISprite::dragTo(Vec2 pointer) {
  if (!dragEnabled_ || !dragging_) return false;
  // Measures from the start of the drag, not from the last move, so what earlier moves lost to the
  // screen's edge doesn't add up.
  UIGeometry::dragWithinScreen(this, dragPosition_ + UIGeometry::distanceBeside(this, dragPointer_, pointer));
  return true;
}

// The close button

bool UISprite::onCloseUp(Vec2 world) {
  // release() both ends the press and says whether it was a click, so it may be called only once
  // for each release.
  if (!closeArea_.release(world)) return false;
  close();
  return true;
}

bool UISprite::clickClose(Vec2 world) {
  // A disabled button never reaches release(), and the sound plays only if the window has really
  // closed.
  if (!closeArea_.isEnabled() || !onCloseUp(world)) return false;
  GRES::GTzFloorVoiceMgr::getInstance()->playEffectClickButtonSmall();
  return true;
}

bool UISprite::isCloseTouched(Touch* touch, Event* event) {
  if (!checkVisible() || !closeArea_.isEnabled() || !onCloseDown(touch->location)) return false;
  raiseUp();
  event->stop();
  return true;
}

// The handlers of a window

bool UISprite::superMouseDown(MouseEvent* event) {
  // Any mouse button raises the window, but only button 0 goes on to close or drag it.
  raiseUp();
  if (event->button != 0) return false;
  const Vec2 pointer = getTargetPosition(event);
  if (closeArea_.isEnabled() && onCloseDown(pointer)) {
    event->stop();
    return true;
  }
  if (dragEnabled_ && !dragExclude(event)) startDrag(pointer);
  // False even when a drag has begun: true is kept for a press on the close button.
  return false;
}

bool UISprite::superMouseMove(MouseEvent* event) { return dragTo(getTargetPosition(event)); }

bool UISprite::superMouseUp(MouseEvent* event) {
  // Ends the drag whichever button is released, before the close button is considered.
  dragging_ = false;
  return event->button == 0 && clickClose(getTargetPosition(event));
}

bool UISprite::superTouchBegan(Touch* touch, Event* event) {
  if (!checkVisible()) return false;
  raiseUp();
  if (closeArea_.isEnabled() && onCloseDown(touch->location)) {
    event->stop();
    return true;
  }
  // The touch may lie anywhere at this point, so capturePoint must confirm that it is on the
  // picture. Unlike with the mouse, a started drag returns true.
  if (!dragEnabled_ || !capturePoint(touch->location) || dragExclude(touch)) return false;
  startDrag(touch->location);
  return true;
}

bool UISprite::superTouchMoved(Touch* touch, Event*) { return dragTo(touch->location); }

bool UISprite::superTouchEnded(Touch* touch, Event*) {
  dragging_ = false;
  return clickClose(touch->location);
}

}  // namespace GCORE
