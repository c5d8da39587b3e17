#include "ui/classic/goods/MobileDragLayer.h"

#include <cmath>

#include "res/GTzFloorVoiceMgr.h"
#include "ui/classic/goods/BodyPositions.h"
#include "ui/classic/goods/GoodsPanel.h"
#include "ui/classic/tip/AttrMenuMgr.h"
#include "world/GGameMgr.h"

using namespace engine;
using namespace GCORE;

namespace GGAME {
namespace {

constexpr float tapReach = 16;

auto* sounds() { return GRES::GTzFloorVoiceMgr::getInstance(); }

/// The uppermost one that has a cell there.
GoodsPanel* panelAt(Vec2 point) {
  GoodsPanel* found = nullptr;
  for (GoodsPanel* panel : GoodsPanel::all()) {
    if (panel->captureDragItem(point).cell >= 0 && (!found || panel->getIndex() > found->getIndex())) found = panel;
  }
  return found;
}

}  // namespace

bool MobileDragLayer::init() {
  if (!LayerDragBase::init()) return false;
  holder_->setScale(GGameMgr::getInstance()->classicScale);
  return true;
}

void MobileDragLayer::onReadyDragStart(DropCode place, Vec2 point, Node* icon) {
  stopDrag(isCarrying());  // of another finger
  source_ = place;
  start_ = point;
  cellIcon_ = icon;
  if (isMovingGold()) sounds()->playEffectGold();
}

void MobileDragLayer::onDragStart() {
  const GGoods* goods = getGoods(source_);
  if (!goods && !isMovingGold()) return;
  carry(source_, goods);
  liftFrom(cellIcon_.get());
  GASSIST::AttrMenuMgr::getInstance()->hideAttrMenu();
}

void MobileDragLayer::onDragMove(Vec2 point) {
  if (!moved_ && std::hypot(point.x - start_.x, point.y - start_.y) > tapReach) {
    moved_ = true;
    onDragStart();
  }
  setSpritePosition(point);
}

bool MobileDragLayer::onDragEnd(Vec2 point) {
  const bool carried = isCarrying();
  if (carried) handleTouchUp(point);
  stopDrag(false);
  return carried;
}

void MobileDragLayer::stopDrag(bool showSource) {
  moved_ = false;
  LayerDragBase::stopDrag(showSource);
}

void MobileDragLayer::handleTouchUp(Vec2 point) {
  GoodsPanel* panel = panelAt(point);
  if (!panel) return isThrowable() && isOnInterface && !isOnInterface(point) ? requestThrow() : stopDrag(true);
  const DropCode target = panel->captureDragItem(point);
  if (isMovingGold()) return panel->onGoldDropped(target.cell);
  if (!canHoldGoods(target)) return stopDrag(true);
  sounds()->playEffectPutGoods(getMovedGoods());
  requestExchange(source_, target);
}

bool MobileDragLayer::canHoldGoods(DropCode target) const {
  const GGoods* goods = getMovedGoods();
  if (!goods || target == source_ || !canMoveTo(source_.container, target.container)) return false;
  if (target.container == CarryBelt) return goods->type == 3 || goods->type == 9;
  return target.container != CarryBody || body::fits(goods, target.cell);
}

}  // namespace GGAME
