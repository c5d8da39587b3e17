/*
 * Adds dragging of the coins to the bag's touch handling. A touch that starts on the coins is
 * remembered by its id, and its later events go to the drag functions instead of the grid's.
 * Touches elsewhere, or without a running drag layer, go to BagBase.
 */
#include "ui/classic/goods/BagMobile.h"

#include "ui/classic/goods/MobileDragLayer.h"

using namespace engine;

namespace GGAME {

bool BagMobile::onTouchBegan(Touch* touch, Event* event) {
  MobileDragLayer* drag = MobileDragLayer::running();
  if (!drag || !capturePoint(touch->location) || !isOnCoins(toLocal(touch->location)))
    return BagBase::onTouchBegan(touch, event);
  fingerOnCoins_ = touch->id;
  // The later handlers act on a finger while follows() accepts it, so it is registered before the
  // drag is prepared.
  MobileDragLayer::follow(touch);
  drag->onReadyDragStart(MobileDragLayer::gold, touch->location);
  return true;
}

void BagMobile::onTouchMoved(Touch* touch, Event* event) {
  if (fingerOnCoins_ != touch->id) return BagBase::onTouchMoved(touch, event);
  if (MobileDragLayer::follows(touch)) onMove(-1, touch->location);
}

void BagMobile::onTouchEnded(Touch* touch, Event* event) {
  if (fingerOnCoins_ != touch->id) return BagBase::onTouchEnded(touch, event);
  fingerOnCoins_.reset();
  if (MobileDragLayer::follows(touch)) onTouchUp(touch->location);
}

void BagMobile::onTouchCancelled(Touch* touch, Event*) {
  if (fingerOnCoins_ != touch->id) return;
  fingerOnCoins_.reset();
  if (MobileDragLayer::follows(touch)) onTouchLost();
}

kit::Act BagMobile::secondTap(int cell) {
  return [=, this] {
    // The lock is checked at the tap, not when the action is made.
    if (!grid()->isLocked(cell)) useGoods(cell);
  };
}

}  // namespace GGAME
