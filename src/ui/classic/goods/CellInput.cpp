/*
 * Translates mouse and touch events into calls on the delegate, with cell numbers from the
 * subclass's indexOfCell(). The mouse reports presses, moves and releases. A finger reports a
 * press with its cell, then moves without one, and at last a lift or a loss, as long as
 * MobileDragLayer still follows it.
 */
#include "ui/classic/goods/CellInput.h"

#include "ui/classic/goods/MobileDragLayer.h"
#include "world/GGameMgr.h"

using namespace engine;

namespace GGAME {

bool CellInput::covers(Vec2 own) const {
  const Size size = getContentSize();
  return Rect{0, 0, size.width, size.height}.contains(own);
}

bool CellInput::capturePoint(Vec2 world) { return enabled_ && checkVisible() && covers(toLocal(world)); }

// Asks every TouchableSprite above this one, however deeply it is nested, and stops at the first
// that intercepts the mouse.
bool CellInput::isWindowDragged() const {
  for (Node* above = parent(); above; above = above->parent()) {
    auto* window = dynamic_cast<TouchableSprite*>(above);
    if (window && window->interceptMouseEvent()) return true;
  }
  return false;
}

// The mouse

void CellInput::onMouseDown(MouseEvent* event) {
  constexpr int64_t doubleClickTime = 200;  // ms
  if (!captureMouseEvent(event)) return;
  // Stopped before the button is checked, so a press of any button on the cells goes no further.
  event->stop();
  if (!delegate || event->button != 0) return;
  const int cell = indexOfCell(getTouchPointInSprite(event));
  const Node* icon = delegate->iconOf(cell);
  // An empty cell may have no icon; the click is then counted on this grid itself.
  const auto click = GoodsHand::countClick(icon ? icon : this, cell, delegate->getGoods(cell), doubleClickTime);
  if (click == GoodsHand::Click::Nothing) return;
  // A double click that the delegate declines goes on as an ordinary click.
  if (click == GoodsHand::Click::Double && delegate->onDoubleClick(cell)) return;
  if (canResponseClick(cell)) delegate->onMouseClick(cell, event->location());
}

void CellInput::onMouseMove(MouseEvent* event) {
  if (!captureMouseEvent(event) || isWindowDragged()) return;
  event->stop();
  GGameMgr::getInstance()->setBlockMove(true);
  if (delegate) delegate->onMove(indexOfCell(getTouchPointInSprite(event)), event->location());
}

void CellInput::onMouseUp(MouseEvent* event) {
  if (!captureMouseEvent(event) || GGameMgr::getInstance()->mouseCaptured || isWindowDragged()) return;
  event->stop();
  if (delegate) delegate->onMouseRelease();
}

// A finger

bool CellInput::onTouchBegan(Touch* touch, Event* event) {
  if (!capturePoint(touch->location)) return false;
  event->stop();
  // Registered before the delegate hears of the press, since the later touch events are dropped
  // unless follows() accepts the finger.
  MobileDragLayer::follow(touch);
  if (delegate) delegate->onMouseClick(indexOfCell(toLocal(touch->location)), touch->location);
  return true;
}

void CellInput::onTouchMoved(Touch* touch, Event*) {
  if (delegate && MobileDragLayer::follows(touch)) delegate->onMove(-1, touch->location);
}

void CellInput::onTouchEnded(Touch* touch, Event*) {
  if (delegate && MobileDragLayer::follows(touch)) delegate->onTouchUp(touch->location);
}

void CellInput::onTouchCancelled(Touch* touch, Event*) {
  if (delegate && MobileDragLayer::follows(touch)) delegate->onTouchLost();
}

}  // namespace GGAME
