#include "ui/classic/goods/GDlgBag.h"

#include "ui/classic/goods/GLayer_Drag.h"
#include "world/goods/GCarry.h"

namespace GGAME {

void GDlgBag::onMouseDown(engine::MouseEvent* event) {
  if (!captureMouseEvent(event) || !isOnCoins(getTouchPointInSprite(event))) return BagBase::onMouseDown(event);
  event->stop();
  GLayer_Drag* drag = GLayer_Drag::running();
  if (!drag || drag->isCarrying() || event->button != 0) return;
  drag->onThrowGold = onThrowGold;
  drag->execute(GLayer_Drag::gold, event->location(), nullptr);
}

bool GDlgBag::onDoubleClick(int cell) {
  // From a full bag the first click has sent the goods to the reserve: others lie in the cell by now.
  const GLayer_Drag* drag = GLayer_Drag::running();
  if (drag && drag->source().container == GCORE::CarryReserve) return false;
  if (!grid()->isLocked(cell)) useGoods(cell);
  return true;
}

void GDlgBag::onHover(engine::Vec2 own) { ingot_->boundingBox().contains(own) ? showGemsAttr() : showHint(); }

void GDlgBag::onGoodsUsed(bool notUsed) {
  if (GLayer_Drag* drag = GLayer_Drag::running()) drag->stopDrag(notUsed);
}

}  // namespace GGAME
