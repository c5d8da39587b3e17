/*
 * Gives the mouse its part in the bag: a press on the coins goes to the running drag layer, other
 * presses to the grid, and the layer learns whether goods were used.
 */
#include "ui/classic/goods/GDlgBag.h"

#include "ui/classic/goods/GLayer_Drag.h"

namespace GGAME {

void GDlgBag::onMouseDown(engine::MouseEvent* event) {
  if (!captureMouseEvent(event) || !isOnCoins(getTouchPointInSprite(event))) return BagBase::onMouseDown(event);
  event->stop();
  GLayer_Drag* drag = GLayer_Drag::running();
  if (drag && event->button == 0) drag->execute(GLayer_Drag::gold, event->location());
}

bool GDlgBag::onDoubleClick(int cell) {
  if (!grid()->isLocked(cell)) useGoods(cell);
  // Also true for a locked cell, so no single click follows.
  return true;
}

void GDlgBag::onHover(engine::Vec2 own) { ingot_->boundingBox().contains(own) ? showGemsAttr() : showHint(); }

void GDlgBag::onGoodsUsed(bool notUsed) {
  if (GLayer_Drag* drag = GLayer_Drag::running()) drag->stopDrag(notUsed);
}

}  // namespace GGAME
