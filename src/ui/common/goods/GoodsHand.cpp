/*
 * Carries goods or gold from one cell to another, leaving them in their container until they are
 * put down. pickUp() notes where they came from in source_ and what they were in held_. putDown()
 * checks that they are still there, turns the place into a target, gathers facts about both and
 * lets a rule table choose the action, which carryOut() turns into a request or a call of a model.
 * source_ counts by the cells of the container, places from windows by those of the window, and
 * realPlace() leads from the latter to the former.
 */
#include "ui/common/goods/GoodsHand.h"

#include "base/GTime.h"
#include "base/TextKeys.h"
#include "data/GGoodsConfigMgr.h"
#include "engine/scene/director.h"
#include "model/ModelManager.h"
#include "model/character/PropertyModel.h"
#include "model/chat/SystemLine.h"
#include "model/goods/BagModel.h"
#include "model/goods/StoreModel.h"
#include "model/hud/PanelModel.h"
#include "model/npc/FuncPlatModel.h"
#include "model/trade/StallModel.h"
#include "model/trade/TradeModel.h"
#include "net/GNetBehaviorMgr.h"
#include "ui/common/goods/SpriteStuff.h"
#include "widget/button/Meant.h"
#include "world/GGameMgr.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/goods/GoodsMgr.h"
#include "world/goods/GoodsUnderWay.h"

namespace GGAME {
namespace {

using namespace GCORE;
using namespace goodsRules;
using GMODEL::models;

constexpr int helmet = 2;  // a hat is worn in the same slot of the window
constexpr DropCode fashion{CarryBody, LocFashion}, hat{CarryBody, LocHat};

GMODEL::BagModel* bag() { return models()->getBagModel(); }
bool isStallRunning() {
  return models()->getStallModel()->offlineStallStart > 0 || GPlayerHost::getInstance()->isStalling();
}
bool isForBelt(const GGoods& goods) { return GASSIST::GoodsMgr::isForBelt(goods.type); }

GGoods* goodsAt(DropCode place) { return GCORE::goodsAt(place.container, place.cell); }

/// By the cells of the container, not those of its window.
DropCode realPlace(DropCode place) {
  // Convert a place from a window once and no more: source_ has already been through this.
  if (place.container == CarryStore) place.cell = models()->getStoreModel()->getRealPos(place.cell);
  return place;
}

bool isUnderWay(DropCode real) { return GoodsUnderWay::getInstance()->has(real.container, real.cell); }

// Takes a cell as its window shows it, and converts it just to ask whether it is under way. A
// container that is neither named here nor listed gives nothing back, so goods once put into a
// trade can't be picked up from it.
bool mayTakeFrom(DropCode place) {
  if (isUnderWay(realPlace(place))) return false;
  if (place.container == CarryBag) return !bag()->isStallState(place.cell);
  if (place.container == CarryStall) return !isStallRunning();
  constexpr int others[] = {CarryBody, CarryBelt, CarryStore, CarrySell, CarryFunction};
  return std::ranges::count(others, place.container);
}

/// After something was taken from there or given back: cells don't show what is in the hand.
void showAnew(DropCode place, bool taken) {
  if (place == fashion) models()->getPropertyModel()->setFashionNudeShow(taken);
  GGameMgr::getInstance()->updateCarryDisplay(place.container);
}

/// Would they be put back where these came from?
bool fitsBack(const GGoods& goods, DropCode source) {
  // Belt and body take back only what suits them, and CarrySell takes back nothing; any other
  // source accepts whatever comes.
  if (source.container == CarryBelt) return isForBelt(goods);
  if (source.container == CarryBody) return goods.hasEquipLoc(EquipLoc(source.cell));
  return source.container != CarrySell;
}

/// On the body: a free one, if it has several. None for what can't be worn.
DropCode ownPlace(const GGoods& goods) {
  if (goods.type != GoodsEquipment || goods.config->loc.empty()) return {CarryBody};
  const auto& cells = goods.config->loc;
  const auto isFree = [](int cell) { return !goodsAt({CarryBody, cell}); };
  // With cells {6, 7}, 6 worn and 7 free, this gives 7; with both worn it gives 6, whose goods
  // then have to make way.
  const auto free = std::ranges::find_if(cells, isFree);
  return {CarryBody, free == cells.end() ? cells.front() : *free};
}

// A trade closes once it is agreed, a stall while it runs or when it is full. Other containers
// never count as closed.
bool isClosed(int container) {
  if (container == CarryTrade) return models()->getTradeModel()->agreed;
  return container == CarryStall && (isStallRunning() || models()->getStallModel()->isFull());
}

/// What the player can't see. Empty: that isn't why.
std::string reasonAgainst(DropCode source, DropCode target) {
  // The negative cell comes from freePlace(), which aimedAt() puts in place of any bag cell for
  // goods from the store.
  if (source.container == CarryStore && target.container == CarryBag && target.cell < 0)
    return GSET::text(TextKey::err_bag_space);
  // A stall can be running and full at once; then the running one is given as the reason.
  if (source.container != CarryBag || !isClosed(target.container)) return "";
  if (target.container == CarryTrade) return GMODEL::tooLateText();
  return GSET::text(isStallRunning() ? TextKey::err_tg_stall_on : TextKey::err_tg_stall_full_position);
}

/// In the chat, and over the windows, which may cover it. The classic interfaces have only the chat.
void refuse(const std::string& reason) {
  GMODEL::addSystemLine(reason);
  models()->getPanelModel()->addTopLeftTips(1, reason);
}

}  // namespace

// The side of the cell is rounded to a whole number: an icon scale of 1.25 makes 52.5, which
// becomes 53. Hands built by the other constructor leave gearFindsItsCell_ false.
GoodsHand::GoodsHand(const Look& look)
    : cell_(std::round(42 * look.iconScale), std::round(42 * look.iconScale)),
      iconScale_(look.iconScale),
      scale_(look.scale()),
      gearFindsItsCell_(look.goodsByDrag) {}

GoodsHand::~GoodsHand() {
  // A newer hand may have taken over in init() before this one goes, and must stay the running
  // one.
  if (running_ == this) running_ = nullptr;
}

bool GoodsHand::init() {
  if (!Widget::init()) return false;
  running_ = this;
  setName("hand");
  setAnchorPoint({0, 0});
  setContentSize(engine::Director::visibleSize());
  const auto holder = Widget::create();
  holder->setContentSize(cell_);
  holder->setScale(scale_);
  addChild(holder);
  icon_ = SpriteStuff::createIn(holder, iconScale_);
  ignoreSecondTaps();
  listen(engine::KeyHandlers{.pressed = [this](int key, engine::Event* event) {
    // With an empty hand the key goes on to whoever else listens for it.
    if (key != engine::key::Escape || isEmpty()) return;
    event->stop();
    giveUp();
  }});
  return true;
}

void GoodsHand::update(float dt) { icon_->update(dt); }

// Moves the holder around the icon, not the hand itself, which spans the whole screen.
void GoodsHand::moveTo(engine::Vec2 world) { icon_->parent()->setPosition(toLocal(world)); }

bool GoodsHand::isSourceGood(int container, int cell) const {
  if (container != source_.container || realPlace({container, cell}) != source_) return false;
  const GGoods* there = goodsAt(source_);
  // An empty cell still counts as the source; other goods that have arrived there don't.
  return !there || held_.isStill(there);
}

GGoods* GoodsHand::getSourceGoods() const { return held_.find(); }

// Works on firstClick_, which all hands share and which says what a second click there would mean.
// With atMost 300, a click at 1000 on goods with an empty hand is Single and expects Double;
// another at 1200 on the same goods is Double, but at 1300 it is no longer soon and starts anew.
GoodsHand::Click GoodsHand::countClick(const engine::Node* place, int cell, const GGoods* there, int64_t atMost) {
  const int kind = there ? there->configId : 0;
  const int64_t now = GBASE::GTime::getCurrentTick();
  const bool isSoon = place == firstClick_.place && cell == firstClick_.cell && now - firstClick_.time < atMost;
  // Returns without noting this click, so that the time still runs from the one that made the rest
  // meaningless.
  if (isSoon && firstClick_.second == Click::Nothing) return Click::Nothing;
  // The click before found its goods under way and took nothing, so this one stands in for it as
  // the first.
  const bool isFirstAgain = isSoon && firstClick_.second == Click::Single;
  const bool isSecond = isSoon && !isFirstAgain && kind == firstClick_.kind;
  // A loaded hand is never late: its click is about what it holds, whatever has come under it.
  const bool carries = running_ && !running_->isEmpty(), isLate = !carries && !isMeantFor(place);
  // Such a click is complete in itself, and a quick one after it on the same cell will mean
  // nothing.
  const bool isWhole = isLate || isFirstAgain || (!isSecond && carries);
  firstClick_ = {place, cell, kind, now, isWhole ? Click::Nothing : Click::Double};
  return isLate ? Click::Nothing : isSecond ? Click::Double : Click::Single;
}

// Taking

void GoodsHand::pickUp(DropCode place) {
  constexpr int64_t haste = 500;  // ms, from when a finger came down: it may rest before it drags
  // The distance counts both ways, since the finger may have come down before the hand was emptied
  // or after. Emptied at 10000, a press at 9800 is hasty and one at 10600 isn't.
  isHasty_ = std::abs(engine::Input::pressTime() - emptied_) < haste;
  if (place == DropCode{CarryBag, DropCode::goldCell}) {
    // Gold leaves held_ empty, so getSourceGoods() is null for it; whoever needs goods has to ask
    // about gold first.
    source_ = {DropCode::gold};
    return icon_->showGold();
  }
  // Hat and helmet share a slot, and the hat comes off first.
  if (place == DropCode{CarryBody, helmet} && goodsAt(hat)) place = hat;
  const DropCode source = realPlace(place);
  // This has to follow countClick(), which would overwrite it, and precede the return below, since
  // goods under way may not be taken.
  if (isUnderWay(source)) firstClick_.second = Click::Single;
  if (!mayTakeFrom(place)) return;
  if (const GGoods* goods = goodsAt(source)) {
    hold(source, goods);
    showAnew(source, true);
  }
}

void GoodsHand::hold(DropCode source, const GGoods* goods) {
  source_ = source;
  // The picture is made from held_, so held_ has to be set before it.
  held_ = {source.container, source.cell, goods};
  icon_->setGoods(held_.asSeen());
}

// Doesn't redraw the source, so its cell goes on looking empty. Where it should show its goods
// again, call putBack().
void GoodsHand::clearGood() {
  icon_->setGoods(nullptr);
  held_ = {};
  source_ = {};
}

void GoodsHand::putBack() {
  // clearGood() wipes source_, hence the copy. The redraw comes last, because cells hide what the
  // hand still holds.
  const DropCode source = source_;
  clearGood();
  showAnew(source, false);
}

void GoodsHand::giveUp() {
  putBack();
  firstClick_ = {};
}

/// Also the empty hand keeps the moment: the player may be about to take something for the window that goes.
void GoodsHand::emptyHand() {
  if (!running_) return;
  running_->emptied_ = GBASE::GTime::getCurrentTick();
  running_->letGo();
}

void GoodsHand::letGo() {
  if (isEmpty()) return;
  giveUp();
  hasChanged(this);
}

/// It lies in front of all that a dialog may have covered, goods and ground alike. The right button hasn't answered it.
void GoodsHand::ignoreSecondTaps() {
  const auto stopSecond = [](engine::Vec2 place, engine::Event* event) {
    if (endsDoubleTap(place)) event->stop();
  };
  listen(engine::TouchHandlers{
      .began = [=](engine::Touch* touch, engine::Event* event) { return stopSecond(touch->location, event), false; }});
  listen(engine::MouseHandlers{.down = [=](engine::MouseEvent* event) {
    if (event->button == 0) stopSecond(event->location(), event);
  }});
}

void GoodsHand::ignoreLateClicks() {
  // Here any mouse button is stopped, while ignoreSecondTaps() looks at button 0 alone.
  const auto stopLate = [this](engine::Event* event) {
    if (!isMeantFor(this)) event->stop();
  };
  listen(engine::TouchHandlers{.began = [=](engine::Touch*, engine::Event* event) { return stopLate(event), false; }});
  listen(engine::MouseHandlers{.down = stopLate});
}

// Putting down

void GoodsHand::drop(engine::Vec2 world, Rules rules) { isMouseMove(world) ? putDown({}, rules) : putBack(); }

bool GoodsHand::hasSlipped(engine::Vec2 from, engine::Vec2 to) const {
  constexpr int farthest = 45;  // points; the next cell is 60 away
  // The distance loses its fraction before it is compared: 45.9 still counts as a slip, 46
  // doesn't.
  return source_.container == CarryBelt && int(from.distance(to)) <= farthest;
}

void GoodsHand::putDown(DropCode place, Rules rules, Facts known) {
  // The goods may have been moved or replaced while they were held. Past this line
  // getSourceGoods() is null for gold alone, and carryOut() relies on that when it throws goods.
  if (source_.container != DropCode::gold && !getSourceGoods()) return putBack();
  const DropCode target = aimedAt(place);
  // After a swap the hand holds goods whose move isn't finished yet, and these can't be put down
  // before it is.
  if (isUnderWay(source_) || isUnderWay({target.container, GoodsUnderWay::allCells})) return putBack();
  // The caller adds what can't be seen from the places, such as Tapped, which factsOf() never
  // sets.
  const Action action = rules(source_.container, target.container, known | factsOf(place, target));
  // Asked before carryOut(), which may clear source_. It is told only when the rules leave the
  // goods where they are.
  const std::string reason = reasonAgainst(source_, target);
  if (!reason.empty() && (action == Action::PutBack || action == Action::Keep)) refuse(reason);
  // Only throwing is held back: the window that was aimed at may have gone and left the ground
  // under the finger. Other targets are still there to be seen.
  if (isHasty_ && (action == Action::Throw || action == Action::ThrowGold)) return giveUp();
  carryOut(action, target);
}

DropCode GoodsHand::freePlace() const { return {CarryBag, bag()->getFirstEmptyPos()}; }

DropCode GoodsHand::aimedAt(DropCode place) const {
  // Whatever bag cell was aimed at, goods from the store go to the first free one.
  if (source_.container == CarryStore && place.container == CarryBag) return freePlace();
  const GGoods* goods = getSourceGoods();
  if (!goods || place.container != CarryBody) return place;
  if (place.cell == helmet && (source_ == hat || goods->hasEquipLoc(LocHat))) return hat;
  // Gear that fits the cell aimed at stays there; otherwise ownPlace() chooses, and what can't be
  // worn gets no cell.
  return gearFindsItsCell_ && !goods->hasEquipLoc(EquipLoc(place.cell)) ? ownPlace(*goods) : place;
}

// Looks at both places: gold field, mark and the goods lying there belong to the cell aimed at,
// while Fits, SameCell and Full belong to the target that aimedAt() made of it.
Facts GoodsHand::factsOf(DropCode place, DropCode target) const {
  const auto fact = [](Fact fact, bool holds) -> Facts { return holds ? fact : 0; };
  const bool isOwnContainer = place.container == source_.container;
  const Facts ofWindow =
      fact(GoldField, place.cell == DropCode::goldCell) | fact(Closed, !isOwnContainer && isClosed(place.container));
  const GGoods* goods = getSourceGoods();
  if (!goods) return ofWindow;

  const GGoods* there = goodsAt(realPlace(place));
  const GCarry* carry = GPlayerHost::getInstance()->getCarry(target.container);
  // The bag is asked through freePlace(), which a derived hand may answer differently. A container
  // without a GCarry counts as having room.
  const bool isFull = target.container == CarryBag ? freePlace().cell < 0 : carry && carry->getFirstEmptyPos() < 0;
  // On the platform, fitting means that its model allows the bag cell; on the body, that the goods
  // can be worn in the slot. Nowhere else does anything fit.
  const bool fits = target.container == CarryFunction
                        ? source_.container == CarryBag && models()->getFuncPlatModel()->isAllow(source_.cell)
                        : target.container == CarryBody && goods->hasEquipLoc(EquipLoc(target.cell));
  return ofWindow | fact(Stacking, goods->isStacking()) | fact(ForBelt, isForBelt(*goods)) | fact(Fits, fits) |
         fact(SameCell, realPlace(target) == source_) | fact(Empty, !there) |
         fact(Marked, place.container == CarryBag && bag()->isStallState(place.cell)) |
         fact(HoldsSame, there && goods->canStacking(there)) | fact(HoldsBeltGoods, there && isForBelt(*there)) |
         fact(FitsBack, there && fitsBack(*there, source_)) | fact(Full, isFull);
}

/// Where the server has the last word, the cell looks empty until it answers; where the player is asked first, it
/// doesn't.
void GoodsHand::carryOut(Action action, DropCode target) {
  // A copy, not a reference: clearGood() and hold() change source_ before the requests below are
  // sent.
  const auto [container, cell] = source_;
  auto* requests = GNET::GNetBehaviorMgr::getInstance();
  switch (action) {
    case Action::Keep:
      return;
    case Action::PutBack:
      return putBack();
    case Action::Move:
      clearGood();
      return requests->requestMoveGoods(container, cell, target.container, target.cell);
    case Action::Swap:
    case Action::Displace:
      // The hand now takes what lay on the target, and source_ becomes the cell these goods are
      // moving to. Swapping bag cell 3 with belt cell 1 leaves the hand with the belt's goods and
      // bag cell 3 as their source. They are read before the request, while they still lie on the
      // target.
      hold(action == Action::Swap ? source_ : freePlace(), goodsAt(target));
      requests->requestMoveGoods(container, cell, target.container, target.cell);
      return GoodsUnderWay::getInstance()->add(source_.container, source_.cell);  // until they are there
    case Action::MoveSome:
      putBack();
      return bag()->moveGoods(container, cell, target.container, target.cell);
    case Action::Use:
      putBack();
      return void(models()->getPanelModel()->useGoods(cell));
    case Action::Offer:
      putBack();
      return bag()->moveToStall(cell);
    case Action::Withdraw:
      clearGood();
      return requests->requestTGStallDelGoods(cell);
    case Action::TradeGold:
      putBack();
      return models()->getTradeModel()->putGold();
    case Action::Throw:
      // A stack of 5 goes back to its cell first; a single piece, or a stack of 1, leaves the hand
      // and its cell at once.
      getSourceGoods()->isStacking() && getSourceGoods()->count >= 2 ? putBack() : clearGood();
      return bag()->throwGoods(container, cell);
    case Action::ThrowGold:
      clearGood();
      return bag()->throwGold();
  }
}

}  // namespace GGAME
