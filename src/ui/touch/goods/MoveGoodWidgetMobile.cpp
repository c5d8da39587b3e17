/*
 * Turns touches into taps, drags and drops of goods. onBegan() closes open tips and notes the
 * newest finger; grip() then ties a cell to that finger. onMoved() picks the goods up once the
 * finger has gone far enough, and onEnded() puts them down, runs the tap or does both. While one
 * finger carries goods, new touches are refused.
 */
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
  // Reading the place also forgets it, so the same tip can't make a later touch count as a second
  // tap.
  const DropCode described{std::exchange(tips->lastContainer, -1), std::exchange(tips->lastPos, -1)};
  clearAllChosen();
  root.closeTipDialog();

  auto* bag = models()->getBagModel();
  // A second tap has to hit the very bag cell that the tip described.
  if (described.container != GCORE::CarryBag || root.captureItem(point) != described) return nullptr;
  if (bag->isStallState(described.cell) || !tips->lastGoods.find()) return nullptr;
  return [=, goods = tips->lastGoods] {
    // Looked up again, because the goods may have gone between the touch and its end.
    if (goods.find()) bag->useGoods(described.cell);
  };
}

/// Any touch closes the tips. One on a tip does nothing else, unless it is the second one on the goods below.
kit::Act dismissTips(GameRoot& root, engine::Vec2 point, Event& event) {
  // Asked before closeTip(), which may leave no tip to hit.
  const bool isOnTip = root.isOnTip(point);
  root.closeTip();
  kit::Act secondTap = root.isTipDialogVisible() ? dismissGoodsTip(root, point) : nullptr;
  // With a second tap the event goes on, because the cell below must still call grip(), where the
  // tap is taken up.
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
                                     if (fingers_.erase(touch->id)) putBack();
                                   }});
  return true;
}

bool MoveGoodWidgetMobile::onBegan(const Touch& touch, Event& event) {
  if (fingers_.erase(touch.id)) putBack();  // its end was lost
  // The refused touch changes neither the newest finger nor its second tap.
  if (carries()) return false;
  GameRoot* root = GameRoot::running();
  secondTap_ = root ? dismissTips(*root, touch.location, event) : nullptr;
  // grip() isn't told which finger it is for and relies on this.
  newest_ = touch.id;
  moveTo(touch.location);
  return true;
}

void MoveGoodWidgetMobile::grip(Grip grip) {
  if (carries()) return;
  // Takes the place of the cell's own tap, so the goods are used instead.
  if (secondTap_) grip.onTap = secondTap_;
  const bool dragsAtOnce = grip.dragsFrom == 0;
  // For a grip that drags at once the drag counts as begun, which keeps onMoved() from picking up
  // again.
  fingers_[newest_] = {std::move(grip), 0, dragsAtOnce};
  if (dragsAtOnce) pickUpWith(newest_);
}

void MoveGoodWidgetMobile::pickUpWith(int finger) {
  pickUp(fingers_.at(finger).grip.place);
  // The other fingers are forgotten only if something was really picked up; otherwise they keep
  // their grips.
  if (carries()) std::erase_if(fingers_, [=](auto& entry) { return entry.first != finger; });
}

void MoveGoodWidgetMobile::onMoved(const Touch& touch) {
  const auto found = fingers_.find(touch.id);
  if (found == fingers_.end()) return;
  // letGo() empties the map, so the found entry mustn't be used after it.
  if (isBlocked(touch)) return letGo();
  auto& [grip, moveDistance, dragBegun] = found->second;
  moveTo(touch.location);
  const engine::Vec2 way = touch.location - touch.start;
  // Keeps the farthest distance: a finger that went 30 across and 40 up has 50, and still has it
  // after coming back, so it doesn't turn into a tap.
  moveDistance = std::max(moveDistance, int(std::hypot(way.x, way.y)));
  // The order matters: the drag is marked only when the distance suffices. With dragsFrom at 20, a
  // distance of 12 returns, 25 marks the drag and goes on, and 30 returns because it has begun.
  if (moveDistance < grip.dragsFrom || std::exchange(dragBegun, true)) return;
  if (isMeantFor(grip.node.get())) pickUpWith(touch.id);  // others may have come there
}

void MoveGoodWidgetMobile::onEnded(const Touch& touch) {
  // Takes the entry out of the map but keeps it alive here, since the grip is needed until the tap
  // has run.
  const auto found = fingers_.extract(touch.id);
  if (!found) return;
  if (isBlocked(touch)) return putBack();
  const auto& [grip, moveDistance, dragBegun] = found.mapped();
  const bool tapped = grip.alwaysTaps || moveDistance <= Grip::tapReach;
  if (!tapped && hasSlipped(touch.start, touch.location)) return putBack();
  if (!isEmpty()) onMoveEnd(tapped ? touch.start : touch.location, tapped);  // a tap may slip off its cell
  // Putting the goods down may have taken the cell off the stage, and then its tap is dropped.
  if (tapped && grip.onTap && grip.node->isOnStage()) grip.onTap();
}

void MoveGoodWidgetMobile::onMoveEnd(engine::Vec2 point, bool tapped) {
  GameRoot* root = GameRoot::running();
  const DropCode place = root ? root->captureItem(point) : DropCode{DropCode::covered};
  if (place.container < 0) return drop(point, goodsRules::ofDrag);
  // A place inside a container needs a cell, except on CarryBody, which takes goods anywhere.
  const bool takesGoods = place.cell >= 0 || place.container == GCORE::CarryBody;  // also beside its cells
  if (place.container == DropCode::covered || !takesGoods) return putBack();
  putDown(place, goodsRules::ofDrag, tapped ? goodsRules::Tapped : 0);
}

void MoveGoodWidgetMobile::letGo() {
  fingers_.clear();
  putBack();
}

}  // namespace GGAME
