/*
 * Turns what the player does in the bag into requests to the server, and passes changes of cells
 * and money on to the view. The goods themselves lie in the player host's bag; nothing here moves
 * them, a request only asks for it. Where a stack is concerned, a prompt asks for the count first,
 * so the rest of the action runs later in a callback and has to look the goods up again. Gold and
 * gems are the amounts kept here, and the property model hears of their changes as well.
 */
#include "model/goods/BagModel.h"

#include "base/GTime.h"
#include "base/LeadingInt.h"
#include "base/StringTool.h"
#include "base/TextKeys.h"
#include "data/MapConfigMgr.h"
#include "data/StringConfigMgr.h"
#include "model/ModelManager.h"
#include "model/character/PropertyModel.h"
#include "model/chat/SystemLine.h"
#include "model/trade/StallModel.h"
#include "model/trade/TradeModel.h"
#include "net/GNetBehaviorMgr.h"
#include "widget/Dialogs.h"
#include "widget/UIRoot.h"
#include "widget/text/GMyInputBox.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/goods/GoodsMgr.h"
#include "world/goods/GoodsUnderWay.h"
#include "world/goods/SeenGoods.h"
#include "world/map/GMap.h"

namespace GMODEL {
namespace {

using GASSIST::StringTool;
using GCORE::CarryBag;
using GCORE::GGoods;
using GCORE::goodsAt;
using GCORE::SeenGoods;
namespace dialogs = GGAME::dialogs;

constexpr int bagSize = GCORE::GBagCarry::MaxSize;
constexpr int64_t sortPause = 10'000;  // ms
constexpr int64_t mostGoldThrown = 1'500'000'000;
constexpr unsigned usedAtOnce[] = {3, 4, 8, 9, 11};  // types of goods

auto* host() { return GCORE::GPlayerHost::getInstance(); }
auto* requests() { return GNET::GNetBehaviorMgr::getInstance(); }
bool canUse(int cell) { return GASSIST::GoodsMgr::getInstance()->canUse(CarryBag, cell); }

// A stack of one counts as single goods, so the player isn't asked how many.
bool areSeveral(const GGoods& goods) { return goods.isStacking() && goods.count >= 2; }

/// 0 for all that isn't a number.
int64_t typedAmount(const std::string& text) { return StringTool::isDigital(text) ? GBASE::leadingInt(text) : 0; }

/// Says why not.
bool mayThrowHere() {
  // Without a map only the safe area can forbid it. Where both forbid it, the player reads the
  // map's reason.
  const auto* map = host()->getMap();
  const bool forbidden = map && GSET::MapConfigMgr::getInstance()->forbidThrow(map->name);
  if (!forbidden && !host()->inSafeArea()) return true;
  addSystemLine(GSET::text(forbidden ? TextKey::discard_good_forbid_tips : TextKey::area_good_forbid_tips));
  return false;
}

}  // namespace

// What the player does

void BagModel::sortBag() {
  const int64_t now = GBASE::GTime::getCurrentTick();
  // The first sort finds no earlier tick and passes. After one at 50'000, a click at 59'999 is
  // refused and one at 60'000 goes through.
  if (lastSortTick_ && now - *lastSortTick_ < sortPause) return addSystemLine(GSET::text(TextKey::err_bag_refresh_tip));
  lastSortTick_ = now;
  if (isStallState()) return addSystemLine(GSET::text(TextKey::err_bag_refresh_tip1));
  GGAME::UIRoot::getInstance()->emptyHand();
  requests()->requestSortBag();
}

// Types in usedAtOnce go straight to the server. A book asks first, so the result is false even
// though a request may follow once the player agrees. Other types are left to the caller with
// false.
bool BagModel::useGoods(int cell) {
  const GGoods* goods = getBagGoods(cell);
  if (!goods || !canUse(cell)) return false;
  if (std::ranges::count(usedAtOnce, goods->type)) {
    requests()->requestUseGoods(CarryBag, cell);
    return true;
  }
  if (goods->type != GCORE::GoodsBook) return false;
  // The bag can change while the question is open, so the book is looked up and checked again
  // before the request goes out.
  const auto study = [cell, book = SeenGoods(CarryBag, cell)] {
    if (book.find() && canUse(cell)) requests()->requestUseGoods(CarryBag, cell);
  };
  dialogs::confirm(GSET::text(TextKey::use_book_tip) + " \"" + goods->dispname + "\"?", study,
                   [this, cell] { setGoodsVisible(cell, true); });
  return false;
}

void BagModel::moveGoods(int fromContainer, int fromCell, int toContainer, int toCell) {
  const GGoods* goods = goodsAt(fromContainer, fromCell);
  if (!goods) return;
  // Single goods move at once, as a whole; only stacks go through the prompt and the split
  // request.
  if (!areSeveral(*goods)) return requests()->requestMoveGoods(fromContainer, fromCell, toContainer, toCell);
  const bool isOffer = toContainer == GCORE::CarryTrade;
  // isOpen is taken now, when the prompt opens, and asked in the callback: an offer for a trade
  // that has ended meanwhile is dropped without a word.
  const auto move = [=, this, isOpen = models()->getTradeModel()->isStillOpen()](uint16_t count) {
    if (isOffer && !isOpen()) return;
    // If cell 5 was the target and holds goods by the time of the answer, the part goes to the
    // first free cell instead. Other containers keep the cell that was asked for. A negative cell
    // means there is no room, and nothing is sent.
    const bool isTaken = toContainer == CarryBag && getBagGoods(toCell);  // by others, while the player typed
    const int cell = isTaken ? getFirstEmptyPos() : toCell;
    if (cell < 0) return addSystemLine(GSET::text(TextKey::err_bag_space));
    requests()->requestMoveGoodsSplit(fromContainer, fromCell, toContainer, cell, count);
  };
  askCount(GSET::text(TextKey::split_input_num_tip), fromContainer, fromCell, move);
}

void BagModel::moveToStall(int cell) {
  const GGoods* goods = getBagGoods(cell);
  if (!goods) return;
  const auto askPrice = [this, cell](uint16_t count) {
    // Set before the price dialog opens, so that the count is already in place for the offer.
    stallCount = count;
    models()->getStallModel()->openPriceDialog(cell);
  };
  // Single goods skip the question; the 0 stands for all there is.
  if (!areSeveral(*goods)) return askPrice(0);
  askCount(GSET::text(TextKey::stall_input_num_tip), CarryBag, cell, askPrice);
}

void BagModel::throwGoods(int container, int cell) {
  // After a refusal the goods are shown in their cell again, since no answer from the server will
  // follow to do it.
  if (!mayThrowHere()) return models()->notifyGoodsVisible(container, cell, true);
  const GGoods* goods = goodsAt(container, cell);
  if (!goods) return;
  if (!areSeveral(*goods)) return requests()->requestThrowGoods(container, cell);
  askCount(GSET::text(TextKey::split_input_num_tip), container, cell,
           [=](uint16_t count) { requests()->requestThrowGoodsSplit(container, cell, count); });
}

/// The classic interfaces leave it to the server whether that is allowed here, as with goods.
void BagModel::throwGold(bool briefly) {
  if (!briefly && !mayThrowHere()) return;
  const auto onAnswer = [briefly](const std::string& text) {
    const int64_t amount = typedAmount(text);
    // Text that isn't a number has become 0 and fails here like a typed 0. The upper limit fits
    // into 32 bits, so the cast loses nothing.
    if (amount >= 1 && amount <= mostGoldThrown) return requests()->requestThrowGold(unsigned(amount));
    if (!briefly) dialogs::tell(GSET::text(TextKey::stall_tariff_gem_err_tip));
  };
  dialogs::prompt({.text = GSET::text(TextKey::throw_gold_tip),
                   .onAnswer = onAnswer,
                   .mode = CE::GMyInputBox::ModeNumeric,
                   .maxLength = briefly ? 8 : 0});
}

// The cell must hold goods when this is called, because the prompt's initial count is read from
// them unchecked; the callers return early on an empty cell. The callback gets a count from 1 up
// to what the stack holds when the answer comes.
void BagModel::askCount(const std::string& question, int container, int cell, std::function<void(uint16_t)> then) {
  const auto onAnswer = [=, seen = SeenGoods(container, cell)](const std::string& text) {
    const GGoods* goods = seen.find();
    if (!goods) return addSystemLine(GSET::text(TextKey::err_goods_not_found));
    // Limited before the cast: 70'000 typed for a stack of 30 gives 30, while casting first would
    // make it 4'464. Zero or no number ends it silently.
    if (const int64_t count = typedAmount(text); count > 0) then(uint16_t(std::min<int64_t>(count, goods->count)));
  };
  dialogs::prompt({.text = question,
                   .onAnswer = onAnswer,
                   .initial = std::to_string(goodsAt(container, cell)->count),
                   .mode = CE::GMyInputBox::ModeNumeric});
}

// The cells

GGoods* BagModel::getBagGoods(int cell) const { return host()->bag.getGoods(cell); }
int BagModel::getFirstEmptyPos() const { return GCORE::GoodsUnderWay::getInstance()->firstFreeCell(CarryBag); }

void BagModel::setGoods(int cell) {
  GGoods* goods = getBagGoods(cell);
  // The bag itself decides: a change notice for a cell that is empty by now is passed on as a
  // deletion.
  if (!goods) return deleteGoods(cell);
  if (notify) notify->onGoodsChanged(cell, goods);
  showAllGoods();
}

void BagModel::deleteGoods(int cell) {
  if (notify) notify->onGoodsDeleted(cell);
  showAllGoods();
}

void BagModel::setGoodsVisible(int cell, bool visible) {
  if (notify) notify->notifyGoodsVisible(cell, visible);
}

// Sets each cell visible exactly if it holds goods. As setGoods and deleteGoods end here, a change
// in one cell also brings back goods that were hidden in another.
void BagModel::showAllGoods() {
  for (int cell = 0; cell < bagSize; ++cell) setGoodsVisible(cell, getBagGoods(cell));
}

void BagModel::setChooseState(int cell, bool chosen) {
  if (notify) notify->setChooseState(cell, chosen);
}

// The view keeps the choice, not the model. An empty cell, or no view, means not chosen.
bool BagModel::isChooseState(int cell) const { return getBagGoods(cell) && notify && notify->isChooseState(cell); }

void BagModel::clearChooseState() {
  if (notify) notify->clearChooseState();
}

// The stall

void BagModel::setGoodsPreStall(int cell, bool marked) {
  if (notify) notify->notifyGoodsPreStall(cell, marked);
  // Shown both when the mark is set and when it is taken away, since goods on offer stay in their
  // cell.
  setGoodsVisible(cell, true);
}

void BagModel::onStallChanged(bool on) {
  if (notify) notify->notifyOnStall(on);
}

bool BagModel::isStallState(int cell) const { return models()->getStallModel()->isOffered(cell); }

bool BagModel::isStallState() const {
  for (int cell = 0; cell < bagSize; ++cell)
    if (isStallState(cell)) return true;
  return false;
}

// Money

void BagModel::onGoldChanged(int64_t amount) {
  // Stored first, so that whoever is told below and reads it gets the new amount.
  gold = amount;
  if (notify) notify->setGold(amount, StringTool::i2money(amount));
  models()->getPropertyModel()->onStateChanged();
}

void BagModel::onGemChanged(int64_t amount) {
  gem = amount;
  if (notify) notify->setGem(amount, StringTool::i2money(amount));
  models()->getPropertyModel()->onStateChanged();
}

void BagModel::openGoldGemNotify(bool on) {
  on ? requests()->requestOpenGoldGemNotify() : requests()->requestCloseGoldGemNotify();
}

void BagModel::onThrowGoldResp(unsigned char code) {
  constexpr unsigned char notEnoughGold = 45;
  // Other codes pass without a word.
  if (code == notEnoughGold) dialogs::tell(GSET::text(TextKey::err_throw_gold_tip));
}

BagModel* ModelManager::getBagModel() { return get<BagModel>(); }

}  // namespace GMODEL
