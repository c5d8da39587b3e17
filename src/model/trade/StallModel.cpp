/*
 * Runs the player's stall: its cells, the goods and prices in it, the offline stall and the one
 * kept in person. Methods called for the player check what they can and send requests; the answers
 * arrive in the on... methods, which store the state and tell the window through notify, if there
 * is one. A price takes two steps: openPriceDialog remembers the bag cell, then confirmPutStall or
 * confirmOffer sends it. Both loading the stall and collecting its profit ask for the same
 * information, and collectProfit_ decides how the answer is used.
 */
#include "model/trade/StallModel.h"

#include "base/LeadingInt.h"
#include "base/StringTool.h"
#include "base/TextKeys.h"
#include "data/StallCellConfigMgr.h"
#include "data/StringConfigMgr.h"
#include "engine/scene/director.h"
#include "model/ModelManager.h"
#include "model/chat/SystemLine.h"
#include "model/goods/BagModel.h"
#include "model/trade/StallOffers.h"
#include "net/GNetBehaviorMgr.h"
#include "widget/Dialogs.h"
#include "world/GGameMgr.h"
#include "world/actors/hero/GPlayerHost.h"

namespace GMODEL {
namespace {

using GASSIST::StringTool;
using GSET::text;
using stall::baseCells;
using stall::maxCells;
namespace dialogs = GGAME::dialogs;

constexpr int lowestLevel = 50;
constexpr unsigned char tooFewGems = 46;

auto* host() { return GCORE::GPlayerHost::getInstance(); }
auto* requests() { return GNET::GNetBehaviorMgr::getInstance(); }
BagModel* bag() { return models()->getBagModel(); }

/// 0 for what is none, which the player is told.
unsigned acceptedPrice(const std::string& typed, bool inGems, GGAME::Act onTold = {}) {
  // Text that is no number becomes 0 and is refused like a price out of range. As 1 is the lowest
  // price, 0 is free to mean refusal to the callers.
  const int64_t price = StringTool::isDigital(typed) ? GBASE::leadingInt(typed) : 0;  // "10,000" is not 10
  if (price >= 1 && price <= StallModel::highestPrice) return unsigned(price);
  dialogs::tell(text(inGems ? TextKey::stall_tariff_gem_err_tip : TextKey::stall_tariff_gold_err_tip),
                std::move(onTold));
  return 0;
}

}  // namespace

void StallModel::openStallView() {
  if (host()->level < lowestLevel) return addSystemLine(text(TextKey::stall_level_tips));
  // Shows the cells known so far at once; the goods follow when the server answers the request
  // below.
  onOpenCellChanged();
  loadTGStall();
  if (notify) notify->openStallView();
}

// The cells

bool StallModel::isCellOpened(int cell) const { return cell < maxCells && cell < baseCells + openedCells; }
bool StallModel::isFull() const { return host()->stall.getSize() >= baseCells + openedCells; }

void StallModel::openBuyGridDialog(int cell) {
  if (isCellOpened(cell)) return;
  // Cells count from 0, and the first baseCells are free. If baseCells were 10 with 2 more opened,
  // cell 14 would give wanted 5 and buyCount_ 3, priced for the extra cells 3 to 5.
  const int wanted = cell - baseCells + 1;
  buyCount_ = wanted - openedCells;
  if (buyCount_ < 1 || !notify) return;
  const unsigned price = GSET::StallCellConfigMgr::getInstance()->getGemPrice(short(openedCells + 1), short(wanted));
  notify->showOpenCellDialog(StringTool::i2money(price));
}

void StallModel::confirmBuyGrid() {
  // Sends the new total of extra cells, not the number to add: 2 opened and 3 wanted sends 5.
  if (buyCount_ > 0) requests()->buyStallCell(uint8_t(openedCells + buyCount_));
}

void StallModel::onBuyGridResp(unsigned char result, unsigned char count) {
  if (result == tooFewGems) dialogs::tell(text(TextKey::err_gem_not_enough));
  // Result 0 is success, and count is the total of extra cells from now on.
  if (!result) setOpenedCells(count);
}

void StallModel::setOpenedCells(int count) {
  // Needs the old openedCells, so it stands before the assignment. With 2 opened and 3 offered the
  // offer ends at 5; when the count rises to 4, buyCount_ drops to 1 and the end is still 5.
  if (buyCount_ > 0) buyCount_ -= count - openedCells;  // an open offer still ends at the cell that it named
  openedCells = uint8_t(count);
  onOpenCellChanged();
}

void StallModel::onOpenCellChanged() {
  if (notify) notify->onCellChanged(openedCells);
}

void StallModel::setChooseState(int cell, bool chosen) {
  if (notify && isCellOpened(cell)) notify->setChooseState(cell, chosen);
}

bool StallModel::isChooseState(int cell) const { return notify && isCellOpened(cell) && notify->isChooseState(cell); }

void StallModel::clearChooseState() {
  if (notify) notify->clearChooseState();
}

// Their goods

GCORE::StallGoods* StallModel::getHostGoods(int cell) const { return host()->stall.getStallGoods(cell); }

bool StallModel::isOffered(int bagCell) const {
  for (int cell = 0; cell < maxCells; ++cell)
    if (const auto* goods = getHostGoods(cell); goods && goods->bagPos == bagCell) return true;
  return false;
}

void StallModel::openPriceDialog(int bagCell) {
  priceBagPos_ = bagCell;
  pricedGoods_ = {GCORE::CarryBag, bagCell};
  // Looked up here for the name only. The confirming methods look again, because the bag may
  // change while the player types.
  const GCORE::GGoods* goods = pricedGoods_.find();
  if (goods && notify) notify->showPriceDialog(goods->dispname);
}

void StallModel::confirmPutStall(const std::string& typed) {
  const unsigned price = acceptedPrice(typed, true);
  if (!price) return;
  // A stallCount of 0 offers the whole pile. Otherwise a part is split off, at most what is still
  // there: 30 wanted of 20 left sends 20.
  const uint16_t wanted = bag()->stallCount;
  const GCORE::GGoods* goods = wanted ? pricedGoods_.find() : pricedGoods_.findAll();
  if (!goods) return addTooLateLine();
  if (!wanted) return requests()->requestTGStallAddGoods(priceBagPos_, price, 0);
  requests()->requestTGStallAddGoodsSplit(priceBagPos_, price, 0, std::min(wanted, goods->count));
}

bool StallModel::confirmOffer(const std::string& typed, bool inGems, std::function<void()> onRefused) {
  const unsigned price = acceptedPrice(typed, inGems, std::move(onRefused));
  if (!price) return false;
  pricedGoods_.findAll() ? requests()->requestStallAddGoods(priceBagPos_, inGems ? 0 : price, inGems ? price : 0)
                         : addTooLateLine();
  // True means only that the price was accepted; it is also the answer when the goods were gone
  // and the player got the line about being too late.
  return true;
}

void StallModel::addGoods(int cell, GCORE::StallGoods* goods) {
  if (notify) notify->addGoods(cell, goods);
}

void StallModel::deleteGoods(int cell) {
  if (notify) notify->deleteGoods(cell);
}

void StallModel::setGoodsVisible(int cell, bool visible) {
  if (notify) notify->notifyGoodsVisible(cell, visible);
}

void StallModel::showAllGoods() {
  // The pointer serves as the flag: a cell with goods is shown, an empty one hidden.
  for (int cell = 0; cell < maxCells; ++cell) setGoodsVisible(cell, getHostGoods(cell));
}

void StallModel::addTGGoods(int cell, const std::string& record) {
  stall::Offer offer = stall::offerOf(engine::Json(record));
  // The given cell counts, whatever the record holds, and it must be written before the offer is
  // moved away.
  offer->stallPos = cell;
  host()->stall.setGoods(cell, std::move(offer));
}

void StallModel::deleteTGGoods(int cell) { host()->stall.deleteGoods(cell); }

void StallModel::onDeleteByBagPos(int bagCell) {
  for (int cell = 0; cell < maxCells; ++cell)
    if (const auto* goods = getHostGoods(cell); goods && goods->bagPos == bagCell) host()->stall.deleteGoods(cell);
}

// The offline stall

std::string StallModel::defaultName() { return "[" + host()->getName() + "]" + text(TextKey::stall_title); }

std::optional<std::string> StallModel::acceptedName(const std::string& typed) {
  // An empty name is replaced by the default, which skips the word check.
  if (typed.empty()) return defaultName();
  if (!StringTool::hasSensitiveWords(typed)) return typed;
  dialogs::tell(text(TextKey::err_input_style_tip));
  return {};
}

void StallModel::startTGStall(const std::string& name) {
  // The name is kept now, because onStartTGStall brings only the time and takes the name for the
  // window from here.
  if (const auto accepted = acceptedName(name)) requests()->requestTGStartStall(stallName_ = *accepted);
}

void StallModel::stopTGStall() {
  if (offlineStallStart > 0) requests()->requestTGStallStop();
}

void StallModel::loadTGStall() {
  loaded_ = true;
  collectProfit_ = false;  // the answer to that wish may have been lost
  getTGStallInfo();
}

void StallModel::reloadTGStall() {
  // Before the first load there is nothing to renew, so nothing is asked.
  if (loaded_) loadTGStall();
}

void StallModel::getTGStallInfo() { requests()->requestTGStallGetInfo(); }

void StallModel::getTGMoney() {
  // Set before asking, so that onTGStallInfo takes the answer as one about profit.
  collectProfit_ = true;
  getTGStallInfo();
}

void StallModel::stallOffline() {
  if (offlineStallStart <= 0 || !notify) return;
  dialogs::confirm(text(TextKey::stall_offline_confirm_tip), [] {
    // onStallOfflineResp ends the program only if this is set, so it goes before the request.
    GGAME::GGameMgr::getInstance()->stallOffline = true;
    requests()->requestLeaveQuote(-1);
  });
}

void StallModel::onStartTGStall(int64_t start) {
  offlineStallStart = start;
  if (notify) notify->onStartStall(stallName_);
}

void StallModel::onStopTGStall() {
  // Stands before the test for a window, so that the stall counts as stopped even when none
  // listens.
  offlineStallStart = 0;
  if (!notify) return;
  notify->clearAllGoods();
  notify->onStopStall();
}

void StallModel::onTGStallInfo(int64_t start, int64_t gem, int64_t gold, const std::string& list) {
  // Compares the old start with the new one, so it must come before the assignment.
  if (offlineStallStart > 0 && start <= 0 && notify) notify->onStopStall();  // it ended when nobody listened
  offlineStallStart = start;
  // An answer to getTGMoney ends here and leaves the goods in the cells as they are.
  if (collectProfit_) return onGetTGMoney(gem, gold);
  // The list names only the cells that are filled, so all are emptied first; otherwise goods no
  // longer offered would remain.
  for (int cell = 0; cell < maxCells; ++cell) host()->stall.deleteGoods(cell);
  for (stall::Offer& offer : stall::offersOf(list)) {
    // Read before the move, after which the offer no longer holds its goods.
    const int cell = offer->stallPos;
    host()->stall.setGoods(cell, std::move(offer));
  }
}

void StallModel::onGetTGMoney(int64_t gem, int64_t /*gold*/) {
  // Reset before anything else, so that the next information is read as a list of goods again,
  // whatever the player answers.
  collectProfit_ = false;
  if (gem <= 0) return dialogs::tell(text(TextKey::tg_stall_profit_empty_tip));
  dialogs::confirm(
      text(TextKey::tg_stall_profit_take_tip1) + StringTool::i2money(gem) + text(TextKey::tg_stall_profit_take_tip2),
      [] { requests()->requestTGStallGetMoney(); });
}

void StallModel::onStallOfflineResp() {
  if (GGAME::GGameMgr::getInstance()->stallOffline) engine::Director::end();
}

// The stall that the player keeps in person

void StallModel::startStall(const std::string& name) {
  if (!host()->stall.getSize()) return addSystemLine(text(TextKey::err_tg_stall_empty));
  if (!host()->locationCanStall()) return dialogs::tell(text(TextKey::stall_err_location_tip));
  // When the name is refused, acceptedName has already told the player, so nothing more is said
  // here.
  if (const auto accepted = acceptedName(name)) requests()->requestStall(*accepted);
}

void StallModel::stopStall() {
  if (offlineStallStart > 0) requests()->requestStallStop();
}

void StallModel::onStartStall(const std::string& name) {
  if (notify) notify->onStartStall(name);
  // The bag is told whether or not a window listens; onStopStall does the same.
  bag()->onStallChanged(true);
}

void StallModel::onStopStall() {
  if (notify) {
    notify->clearAllGoods();
    notify->onStopStall();
  }
  bag()->onStallChanged(false);
}

StallModel* ModelManager::getStallModel() { return get<StallModel>(); }

}  // namespace GMODEL
