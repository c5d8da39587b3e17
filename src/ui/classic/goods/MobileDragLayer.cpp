/*
 * Tells a finger's tap from a drag and moves goods along with the drag. onReadyDragStart() notes
 * place and point, onDragMove() picks up once the finger has gone far enough, and onDragEnd()
 * drops onto the uncovered panel below, onto the map, or back.
 */
#include "ui/classic/goods/MobileDragLayer.h"

#include <cmath>

#include "res/GTzFloorVoiceMgr.h"
#include "ui/classic/goods/GoodsPanel.h"
#include "ui/classic/tip/AttrMenuMgr.h"

using namespace engine;

namespace GGAME {
namespace {

constexpr float tapReach = 16;

/// The one that has a cell there, unless something lies over it.
GoodsPanel* panelAt(Vec2 point) {
  const auto isMeant = [=](GoodsPanel* panel) {
    return panel->captureDragItem(point).cell >= 0 && !panel->isCovered(point);
  };
  const auto& all = GoodsPanel::all();
  const auto found = std::ranges::find_if(all, isMeant);
  return found == all.end() ? nullptr : *found;
}

}  // namespace

void MobileDragLayer::onReadyDragStart(DropCode place, Vec2 point) {
  stopDrag(isCarrying());  // of another finger
  touched_ = place;
  seen_ = {place.container, place.cell};
  start_ = point;
  if (place == gold) GRES::GTzFloorVoiceMgr::getInstance()->playEffectGold();
}

void MobileDragLayer::onDragStart() {
  GASSIST::AttrMenuMgr::getInstance()->hideAttrMenu();
  // If the goods seen at the press have left meanwhile, nothing is picked up, or the finger would
  // take whatever lies there now.
  const bool haveOthersCome = seen_.asSeen() && !seen_.find();
  if (isBlocked() || haveOthersCome) return;
  pickUp(touched_);
}

void MobileDragLayer::onDragMove(Vec2 point) {
  // A way of (10, 12) is about 15.6 and still a tap; (12, 12) is about 17 and starts the drag,
  // once per touch.
  if (!moved_ && std::hypot(point.x - start_.x, point.y - start_.y) > tapReach) {
    moved_ = true;
    onDragStart();
  }
  moveTo(point);
}

bool MobileDragLayer::onDragEnd(Vec2 point) {
  const bool carried = isCarrying();
  if (carried) handleTouchUp(point);
  moved_ = false;
  return carried;
}

void MobileDragLayer::stopDrag(bool showSource) {
  moved_ = false;
  LayerDragBase::stopDrag(showSource);
}

void MobileDragLayer::letGo() {
  finger_ = nobodys;
  stopDrag(true);
}

void MobileDragLayer::handleTouchUp(Vec2 point) {
  if (isBlocked() || hasSlipped(start_, point)) return putBack();
  if (GoodsPanel* panel = panelAt(point)) return putDown(panel->captureDragItem(point), goodsRules::ofClassicDrag);
  // Goods are dropped outside only if the root says that the point is off the interface; without
  // its answer they go back.
  isOnInterface && !isOnInterface(point) ? drop(point, goodsRules::ofClassicDrag) : putBack();
}

}  // namespace GGAME
