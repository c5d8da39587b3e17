#include "ui/classic/goods/LayerDragBase.h"

#include "net/GNetBehaviorMgr.h"
#include "ui/classic/goods/BodyPositions.h"
#include "ui/classic/goods/CellIcon.h"
#include "ui/classic/goods/GoodsPanel.h"
#include "world/GGameMgr.h"
#include "world/actors/hero/GPlayerHost.h"

using namespace GCORE;

namespace GGAME {
namespace {

constexpr unsigned setOf(auto... containers) { return ((1u << containers) | ...); }

constexpr unsigned kept = setOf(CarryBag, CarryBody, CarryBelt, CarryStore, CarryReserve, CarryFunction);
constexpr struct {
  int from;
  unsigned to;
} allowedMoves[] = {{CarryBag, kept | setOf(CarrySell, CarryStall, CarryTrade)},
                    {CarryBody, setOf(CarryBag)},
                    {CarryBelt, kept},
                    {CarryStore, kept & ~setOf(CarryBody)},
                    {CarryReserve, kept},
                    {CarrySell, setOf(CarryBag)},
                    {CarryStall, setOf(CarryBag)},
                    {CarryTrade, kept},
                    {CarryFunction, kept}};

auto* requests() { return GNET::GNetBehaviorMgr::getInstance(); }

}  // namespace

bool LayerDragBase::canMoveTo(int fromContainer, int toContainer) {
  if (toContainer < 0 || toContainer > CarryFunction) return false;
  return std::ranges::any_of(allowedMoves,
                             [=](auto& moves) { return moves.from == fromContainer && moves.to & setOf(toContainer); });
}

GGoods* LayerDragBase::getGoods(DropCode place) { return goodsAt(place.container, place.cell); }

DropCode LayerDragBase::firstFreePlace() {
  for (const int container : {CarryBag, CarryReserve}) {
    const int cell = GPlayerHost::getInstance()->getCarry(container)->getFirstEmptyPos();
    if (cell >= 0) return {container, cell};
  }
  return {};
}

LayerDragBase::~LayerDragBase() {
  if (running_ == this) running_ = nullptr;
}

bool LayerDragBase::init() {
  if (!Layer::init()) return false;
  running_ = this;
  setName("hand");
  icon_ = CellIcon::add(this, 0, {}, {35, 32}).icon;
  holder_ = icon_->parent();
  holder_->setName("held");
  scheduleUpdate();
  return true;
}

void LayerDragBase::update(float dt) { icon_->update(dt); }

// Holding

void LayerDragBase::carry(DropCode source, const GGoods* goods) {
  source_ = source;
  carrying_ = true;
  held_ = {source.container, source.cell, goods};
  goods ? icon_->setGoods(held_.asSeen()) : icon_->showGold();
}

void LayerDragBase::liftFrom(Node* cellIcon) {
  if (cellIcon) cellIcon->setVisible(false);
  const GoodsPanel* figure = GoodsPanel::of(CarryBody);
  if (figure && source_ == DropCode{CarryBody, LocHat}) figure->iconOf(body::head)->setVisible(true);  // it lay beneath
}

void LayerDragBase::setSpritePosition(engine::Vec2 world) { holder_->setPosition(toLocal(world)); }

void LayerDragBase::stopDrag(bool showSource) {
  const int container = std::exchange(source_, {}).container;
  carrying_ = false;
  icon_->setGoods(nullptr);
  held_ = {};
  onThrowGold = nullptr;
  const bool hasPanel = container >= 0 && container != CarryReserve && container != DropCode::gold;
  if (showSource && hasPanel) GGameMgr::getInstance()->updateCarryDisplay(container);
}

// Letting go

void LayerDragBase::requestExchange(DropCode from, DropCode to) {
  if (to.container == CarrySell || to.container == CarryStall) {
    if (GoodsPanel* panel = GoodsPanel::of(to.container)) panel->onGoodsDropped(from.container, from.cell);
    return stopDrag(true);
  }
  if (from.container == CarryStall) return requests()->requestStallDeleteGoods(from.cell);
  const GGoods* goods = getGoods(from);
  if (from.container == CarryBag && to.container == CarryBody && body::isZodiac(goods))
    to.cell = body::firstPosition(goods);
  requests()->requestMoveGoods(from.container, from.cell, to.container, to.cell);
}

bool LayerDragBase::isThrowable() const {
  return isMovingGold() || source_.container == CarryBag || source_.container == CarryBelt;
}

void LayerDragBase::requestThrow() {
  const bool thrown = getMovedGoods();
  if (thrown) requests()->requestThrowGoods(source_.container, source_.cell);
  if (isMovingGold() && onThrowGold) onThrowGold();
  stopDrag(!thrown);
}

}  // namespace GGAME
