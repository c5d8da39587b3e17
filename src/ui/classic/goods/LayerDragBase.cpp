/*
 * Carries out what the classic interfaces do with goods or gold in the hand, once the rules have
 * named an action. Offers and traded gold are passed to the panel at the target, while throwing
 * and withdrawing become requests here. Everything else is left to GoodsHand. The static helpers
 * look up free cells and whether a cell's goods are in the hand, and work without a hand too.
 */
#include "ui/classic/goods/LayerDragBase.h"

#include "model/ModelManager.h"
#include "model/goods/BagModel.h"
#include "net/GNetBehaviorMgr.h"
#include "res/GTzFloorVoiceMgr.h"
#include "ui/classic/goods/BodyPositions.h"
#include "ui/classic/goods/CellIcon.h"
#include "ui/classic/goods/GoodsPanel.h"
#include "world/GGameMgr.h"
#include "world/goods/GoodsUnderWay.h"

using namespace GCORE;

namespace GGAME {

DropCode LayerDragBase::firstFreePlace() {
  const auto* underWay = GoodsUnderWay::getInstance();
  // The order matters: the reserve is used only when the bag has no free cell.
  for (const int container : {CarryBag, CarryReserve}) {
    const int cell = underWay->firstFreeCell(container);
    if (cell >= 0) return {container, cell};
  }
  return {};
}

bool LayerDragBase::goodsOnDrag(int container, int cell) {
  const LayerDragBase* hand = running();
  return hand && hand->isSourceGood(container, cell);
}

LayerDragBase::LayerDragBase()
    : GoodsHand({35, 32}, CellIcon::iconScale, GGameMgr::isMobile() ? Screen::classicScale : 1) {}

bool LayerDragBase::init() {
  if (!GoodsHand::init()) return false;
  scheduleUpdate();
  return true;
}

/// A sign goes to its own position, whatever cell it is dropped on.
DropCode LayerDragBase::aimedAt(DropCode place) const {
  const bool isSignsCell = place.container == CarryBody && place.cell >= body::firstZodiac;
  const GGoods* goods = getMovedGoods();
  // Only signs dropped on a sign's cell are redirected; other goods keep the cell they were aimed
  // at.
  return isSignsCell && body::isZodiac(goods) ? DropCode{CarryBody, body::firstPosition(goods)} : place;
}

/// Nobody is asked how many. So the player gives away only as many as he has in the hand.
void LayerDragBase::carryOut(goodsRules::Action action, DropCode target) {
  using enum goodsRules::Action;
  const bool givesAway = action == Throw || action == Offer || (action == Move && target.container == CarryTrade);
  if (givesAway && !holdsAll()) return putBack();
  // Kept now, because putBack() and clearGood() below empty the hand before the source is used.
  const auto [container, cell] = source();
  const bool takesOther = action == Swap || action == Displace;
  // In an exchange the sound is that of the goods lying at the target, not of those put down.
  // Without a target container, as on the map, none is played here.
  if (target.container >= 0 && action != Keep && action != PutBack)
    GRES::GTzFloorVoiceMgr::getInstance()->playEffectPutGoods(takesOther ? getGoods(target) : getMovedGoods());

  GoodsPanel* panel = GoodsPanel::of(target.container);
  auto* requests = GNET::GNetBehaviorMgr::getInstance();
  switch (action) {
    case Offer:
      // The goods return to their cell first, since the panel has yet to ask and the offer may
      // come to nothing. Without a panel that is all that happens.
      putBack();
      return panel ? panel->onGoodsDropped(container, cell) : void();
    case TradeGold:
      clearGood();
      return panel ? panel->onGoldDropped(target.cell) : void();
    case Withdraw:
      clearGood();
      return requests->requestStallDeleteGoods(cell);
    case Throw:
      clearGood();
      return requests->requestThrowGoods(container, cell);
    case ThrowGold:
      clearGood();
      return GMODEL::models()->getBagModel()->throwGold(true);
    default:
      GoodsHand::carryOut(action, target);
  }
}

}  // namespace GGAME
