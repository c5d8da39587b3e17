/*
 * Gives a sprite input handling: on mobile it listens to touches, elsewhere to the mouse, never to
 * both. The mouse handlers filter by enabled_, position and visibility and remember a press in
 * pressed_, so that subclasses get mouseDown, mouseMove and mouseUp as one sequence. Touches go
 * straight to the virtual onTouch methods, where onTouchBegan decides whether to take them.
 */
#include "widget/button/TouchableSprite.h"

#include "widget/GSpriteTool.h"
#include "widget/Screen.h"

using namespace engine;
using GASSIST::GSpriteTool;

namespace GCORE {

bool TouchableSprite::init() {
  if (!NineSprite::init()) return false;
  setNinePatch(false);
  if (Screen::mobile) {
    // The lambdas call virtual methods, so a subclass changes the behaviour by overriding and
    // needs no listener of its own.
    listen(TouchHandlers{.began = [this](Touch* touch, Event* event) { return onTouchBegan(touch, event); },
                         .moved = [this](Touch* touch, Event* event) { onTouchMoved(touch, event); },
                         .ended = [this](Touch* touch, Event* event) { onTouchEnded(touch, event); },
                         .cancelled = [this](Touch* touch, Event* event) { onTouchCancelled(touch, event); },
                         .swallow = true});
  } else {
    listen(MouseHandlers{.down = [this](MouseEvent* event) { onMouseDown(event); },
                         .up = [this](MouseEvent* event) { onMouseUp(event); },
                         .move = [this](MouseEvent* event) { onMouseMove(event); }});
  }
  return true;
}

bool TouchableSprite::checkVisible() { return GSpriteTool::isVisible(this, 10); }

Vec2 TouchableSprite::getTouchPoint(MouseEvent* event) { return event->location(); }

Vec2 TouchableSprite::getTouchPointInSprite(MouseEvent* event) { return toLocal(getTouchPoint(event)); }

bool TouchableSprite::captureMouseEvent(MouseEvent* event) {
  return GSpriteTool::worldPosInNode(this, event->location());
}

bool TouchableSprite::capturePoint(Vec2 world) { return GSpriteTool::worldPosInNode(this, world); }

void TouchableSprite::onMouseDown(MouseEvent* event) {
  if (!enabled_ || !captureMouseEvent(event)) return;
  event->stop();
  // mouseDown may drop the last other reference to this sprite, and pressed_ is still written
  // after it.
  const RefPtr<Node> held(this);
  mouseDown(event);
  pressed_ = true;
}

void TouchableSprite::onMouseMove(MouseEvent* event) {
  // There is no position test, so a press that began on the sprite keeps getting moves after the
  // pointer has left it.
  if (enabled_ && pressed_ && checkVisible()) mouseMove(event);
}

// The release of a press that began on the map is none on us.
void TouchableSprite::onMouseUp(MouseEvent* event) {
  if (!enabled_ || !checkVisible() || Screen::mouseCaptured) return;
  // A release over the sprite is stopped even if no press began here. In turn, mouseUp below also
  // comes for a release outside, so overrides must test the position themselves.
  if (captureMouseEvent(event)) event->stop();
  const RefPtr<Node> held(this);
  if (pressed_) mouseUp(event);
  pressed_ = false;
}

bool TouchableSprite::onTouchBegan(Touch* touch, Event*) {
  if (!enabled_ || !checkVisible()) return false;
  const Size size = getContentSize();
  // The area reaches 10 units further on the left only: a width of 60 takes x from -10 to 60.
  return Rect{-10, 0, size.width + 10, size.height}.contains(toLocal(touch->location));
}

}  // namespace GCORE
