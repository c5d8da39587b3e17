#include "ui/classic/goods/GLayer_Drag.h"

#include "res/GTzFloorVoiceMgr.h"
#include "ui/classic/goods/BodyPositions.h"
#include "ui/classic/tip/AttrMenuMgr.h"
#include "world/actors/hero/GPlayerHost.h"

using namespace engine;
using namespace GCORE;

namespace GGAME {
namespace {

constexpr unsigned drug = 3;  // a type of goods

auto* sounds() { return GRES::GTzFloorVoiceMgr::getInstance(); }
auto* host() { return GPlayerHost::getInstance(); }

}  // namespace

bool GLayer_Drag::goodsOnDrag(int container, int cell) {
  const GLayer_Drag* layer = running();
  return layer && layer->isCarrying() && layer->source() == DropCode{container, cell};
}

bool GLayer_Drag::init() {
  if (!LayerDragBase::init()) return false;
  listen(MouseHandlers{.down = [this](MouseEvent* event) { onMouseDown(event); },
                       .move = [this](MouseEvent* event) { onMouseMove(event); }});
  return true;
}

bool GLayer_Drag::equipCanTouch(int position) const {
  if (!isCarrying()) return true;
  const GGoods* goods = getMovedGoods();
  if (position == body::head || position == LocHat) return body::fits(goods, body::head) || body::fits(goods, LocHat);
  return body::fits(goods, position);
}

void GLayer_Drag::execute(DropCode place, Vec2 point, Node* icon) {
  if (!isCarrying() && place != gold && !getGoods(place)) return;
  GASSIST::AttrMenuMgr::getInstance()->hideAttrMenu();
  setSpritePosition(point);
  if (!isCarrying()) return startDrag(place, icon);
  isMovingGold() ? requestThrow() : exchange(place);
}

// Picking up

void GLayer_Drag::startDrag(DropCode place, Node* icon) {
  place == gold ? sounds()->playEffectGold() : sounds()->playEffectPickGoods(getGoods(place));
  carry(place, getGoods(place));
  liftFrom(icon);
  checkBagFull();
}

/// Goods from a full bag change places with what waits in the reserve.
void GLayer_Drag::checkBagFull() {
  if (source_.container != CarryBag || host()->bag.getEmptySize() > 0 || host()->reserve.getFullSize() == 0) return;
  const DropCode parked{CarryReserve, 0};
  requestExchange(std::exchange(source_, parked), parked);
}

// Putting down

void GLayer_Drag::exchange(DropCode target) {
  const GGoods *goods = getMovedGoods(), *there = getGoods(target);
  if (!goods || target == source_) {
    sounds()->playEffectPutGoods(goods);
    return stopDrag(true);
  }
  if (!canMoveTo(source_.container, target.container)) return;
  if (there && target.container == CarryStore && host()->store.getEmptySize() == 0) return;

  const bool isWorn = source_.container == CarryBag && target.container == CarryBody;
  const bool leavesHandEmpty = !there || isWorn || source_.container == CarryStall || target.container == CarryStore ||
                               target.container == CarrySell || target.container == CarryStall ||
                               goods->canStacking(there);
  if (!leavesHandEmpty) return swapWith(target);
  sounds()->playEffectPutGoods(goods);
  requestExchange(source_, target);
  stopDrag(false);
}

/// The hand goes on with what lay there. The server puts that into the source cell, or if it can't lie there, into the
/// first free one.
void GLayer_Drag::swapWith(DropCode target) {
  const GGoods* there = getGoods(target);
  const DropCode from = source_;
  const bool isDisplaced = target.container == CarryBag &&
                           ((from.container == CarryBelt && there->type != drug) ||
                            (from.container == CarryBody && !body::fits(there, body::firstPosition(getMovedGoods()))));
  const DropCode next = isDisplaced ? firstFreePlace() : from;
  if (next.cell < 0) return;
  sounds()->playEffectPickGoods(there);
  carry(next, there);
  requestExchange(from, target);
}

// The mouse

void GLayer_Drag::onMouseDown(MouseEvent* event) {
  constexpr int rightButton = 1;
  if (!isCarrying()) return;
  if (event->button == rightButton) {
    event->stop();
    stopDrag(true);
  } else if (isThrowable() && isOnInterface && !isOnInterface(event)) {
    event->stop();
    requestThrow();
  }
}

void GLayer_Drag::onMouseMove(MouseEvent* event) {
  if (!isCarrying()) return;
  setSpritePosition(event->location());
  event->stop();
}

}  // namespace GGAME
