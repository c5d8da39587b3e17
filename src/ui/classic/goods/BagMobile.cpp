#include "ui/classic/goods/BagMobile.h"

#include "ui/classic/goods/MobileDragLayer.h"

using namespace engine;

namespace GGAME {

bool BagMobile::onTouchBegan(Touch* touch, Event* event) {
  MobileDragLayer* drag = MobileDragLayer::running();
  if (!capturePoint(touch->location)) return BagBase::onTouchBegan(touch, event);  // the close spot reaches further
  holdsCoins_ = drag && isOnCoins(toLocal(touch->location));
  if (!holdsCoins_) return BagBase::onTouchBegan(touch, event);
  drag->onReadyDragStart(MobileDragLayer::gold, touch->location, nullptr);
  drag->onThrowGold = onThrowGold;
  return true;
}

void BagMobile::onTouchMoved(Touch* touch, Event* event) {
  holdsCoins_ ? void(onMove(-1, touch->location)) : BagBase::onTouchMoved(touch, event);
}

void BagMobile::onTouchEnded(Touch* touch, Event* event) {
  std::exchange(holdsCoins_, false) ? void(onTouchUp(touch->location)) : BagBase::onTouchEnded(touch, event);
}

bool BagMobile::onSecondTap(int cell) {
  if (!grid()->isLocked(cell)) useGoods(cell);
  return true;
}

}  // namespace GGAME
