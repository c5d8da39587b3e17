#include "ui/touch/goods/MoveGoodWidgetMobile.h"

#include "model/ModelManager.h"
#include "model/character/PropertyModel.h"
#include "model/character/RemotePropertyModel.h"
#include "model/character/SkillMobileModel.h"
#include "model/goods/BagModel.h"
#include "model/goods/StoreModel.h"
#include "model/npc/FuncPlatModel.h"
#include "model/tip/AttrModelMobile.h"
#include "model/trade/StallModel.h"
#include "model/trade/StallRemoteModel.h"
#include "model/trade/TradeModel.h"
#include "ui/common/root/GameRoot.h"
#include "widget/button/Meant.h"
#include "world/goods/GCarry.h"

namespace GGAME {
namespace {

using engine::Event;
using engine::Touch;
using GMODEL::models;

void clearAllChosen() {
  models()->getBagModel()->clearChooseState();
  models()->getPropertyModel()->clearChooseState();
  models()->getRemotePropertyModel()->clearChooseState();
  models()->getTradeModel()->clearChooseState();
  models()->getStallModel()->clearChooseState();
  models()->getStallRemoteModel()->clearChooseState();
  models()->getStoreModel()->clearChooseState();
  models()->getFuncPlatModel()->clearChooseState();
  models()->getSkillMobileModel()->clearChooseState();
}

/// Closes the tip about goods. A tap there uses them when they lie in the bag; null: it does nothing special.
kit::Act dismissGoodsTip(GameRoot& root, engine::Vec2 point) {
  auto* tips = models()->getAttrModelMobile();
  const DropCode described{std::exchange(tips->lastContainer, -1), std::exchange(tips->lastPos, -1)};
  clearAllChosen();
  root.closeTipDialog();

  auto* bag = models()->getBagModel();
  if (described.container != GCORE::CarryBag || root.captureItem(point) != described) return nullptr;
  if (bag->isStallState(described.cell) || !tips->lastGoods.find()) return nullptr;
  return [=, goods = tips->lastGoods] {
    if (goods.find()) bag->useGoods(described.cell);
  };
}

/// Any touch closes the tips. One on a tip does nothing else, unless it is the second one on the goods below.
kit::Act dismissTips(GameRoot& root, engine::Vec2 point, Event& event) {
  const bool isOnTip = root.isOnTip(point);
  root.closeTip();
  kit::Act secondTap = root.isTipDialogVisible() ? dismissGoodsTip(root, point) : nullptr;
  if (isOnTip && !secondTap) event.stop();
  return secondTap;
}

/// A dialog has opened under the finger.
bool isBlocked(const Touch& touch) {
  const GameRoot* root = GameRoot::running();
  return root && root->isBlocked(touch.location);
}

}  // namespace

bool MoveGoodWidgetMobile::init() {
  if (!GoodsHand::init()) return false;
  listen(engine::TouchHandlers{.began = [this](Touch* touch, Event* event) { return onBegan(*touch, *event); },
                               .moved = [this](Touch* touch, Event*) { onMoved(*touch); },
                               .ended = [this](Touch* touch, Event*) { onEnded(*touch); },
                               .cancelled =
                                   [this](Touch* touch, Event*) {
                                     if (follows(*touch)) letGo();
                                   }});
  return true;
}

bool MoveGoodWidgetMobile::onBegan(const Touch& touch, Event& event) {
  if (follows(touch)) letGo();  // its end was lost
  if (grip_) return false;
  GameRoot* root = GameRoot::running();
  secondTap_ = root ? dismissTips(*root, touch.location, event) : nullptr;
  finger_ = touch.id;
  moveTo(touch.location);
  return true;
}

void MoveGoodWidgetMobile::grip(Grip grip) {
  if (grip_) return;
  grip_ = std::move(grip);
  if (secondTap_) grip_->onTap = secondTap_;
  moveDistance_ = 0;
  dragBegun_ = grip_->dragsFrom == 0;
  if (dragBegun_) pickUp(grip_->place);
}

void MoveGoodWidgetMobile::onMoved(const Touch& touch) {
  if (!follows(touch)) return;
  if (isBlocked(touch)) return letGo();
  moveTo(touch.location);
  const engine::Vec2 way = touch.location - touch.start;
  moveDistance_ = std::max(moveDistance_, int(std::hypot(way.x, way.y)));
  if (moveDistance_ < grip_->dragsFrom || std::exchange(dragBegun_, true)) return;
  if (isMeantFor(grip_->node.get())) pickUp(grip_->place);  // others may have come there
}

void MoveGoodWidgetMobile::onEnded(const Touch& touch) {
  if (!follows(touch)) return;
  if (isBlocked(touch)) return letGo();
  const Grip grip = *std::exchange(grip_, std::nullopt);
  const bool tapped = grip.alwaysTaps || moveDistance_ <= Grip::tapReach;
  if (!tapped && hasSlipped(touch.start, touch.location)) return putBack();
  if (!isEmpty()) onMoveEnd(tapped ? touch.start : touch.location, tapped);  // a tap may slip off its cell
  if (tapped && grip.onTap && grip.node->isOnStage()) grip.onTap();
}

void MoveGoodWidgetMobile::onMoveEnd(engine::Vec2 point, bool tapped) {
  GameRoot* root = GameRoot::running();
  const DropCode place = root ? root->captureItem(point) : DropCode{DropCode::covered};
  if (place.container < 0) return drop(point, goodsRules::ofDrag);
  const bool takesGoods = place.cell >= 0 || place.container == GCORE::CarryBody;  // also beside its cells
  if (place.container == DropCode::covered || !takesGoods) return putBack();
  putDown(place, goodsRules::ofDrag, tapped ? goodsRules::Tapped : 0);
}

void MoveGoodWidgetMobile::letGo() {
  grip_.reset();
  putBack();
}

}  // namespace GGAME
