/*
 * Keeps the goods of the one stall the player is looking at and buys from it. An offline stall
 * arrives as a whole list, while goods can also be added or deleted cell by cell, and each change
 * is passed on to the window. A purchase goes from the chosen cell through a question to the
 * server, and both kinds of answer meet in onResult, which acts only if that stall is still the
 * one on view. Answers from offline stalls rely on a queue kept in the order of sending.
 */
#include "model/trade/StallRemoteModel.h"

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "model/ModelManager.h"
#include "model/chat/SystemLine.h"
#include "net/GNetBehaviorMgr.h"
#include "widget/Dialogs.h"
#include "widget/UIRoot.h"
#include "world/actors/players/GPlayerRemoteMgr.h"
#include "world/actors/players/GStallMgr.h"

namespace GMODEL {
namespace {

using GSET::text;
using stall::Price;
namespace dialogs = GGAME::dialogs;

// Other codes pass through onResult without effect.
enum Result { Bought = 0, Gone = 28, TooLittleGold = 45, TooFewGems = 46 };

auto* requests() { return GNET::GNetBehaviorMgr::getInstance(); }
auto* figureOf(unsigned short stallId) { return GCORE::GStallMgr::getInstance()->findPlayerStall(stallId); }

/// By name and, of a stack, how many the price is for.
std::string lotOf(const GCORE::StallGoods& goods) {
  // A stack of 5 reads as the name followed by "(5 ...)"; a single piece gets the bare name.
  if (!goods.isStacking() || goods.count < 2) return goods.dispname;
  return goods.dispname + " (" + std::to_string(goods.count) + " " + text(TextKey::stall_together) + ")";
}

}  // namespace

// Looking

void StallRemoteModel::lookTGRemoteStall(unsigned short stallId) { requests()->requestRemoteTGStallInfo(stallId); }

void StallRemoteModel::onLookRemote(unsigned short playerId, unsigned char extraCells, const std::string& name) {
  lookedAt_ = {playerId};
  if (notify) notify->onLookStall(name, extraCells);
}

void StallRemoteModel::onTGLookRemoteStall(unsigned short stallId, unsigned char extraCells, const std::string& list) {
  // Clears first, because this ends the old view and resets lookedAt_. The window then hears of
  // the new stall before its first goods.
  clearRemote();
  lookedAt_ = {stallId, true};
  const auto* figure = figureOf(stallId);
  if (notify) notify->onLookStall(figure ? figure->getStallName() : "", extraCells);
  for (stall::Offer& offer : stall::offersOf(list)) {
    // Read before the call: the move in the argument list could otherwise empty the offer first.
    const int cell = offer->stallPos;
    addRemoteGoods(cell, std::move(offer));
  }
}

void StallRemoteModel::closeRemoteStall(unsigned short id, bool offline) {
  // Word about a stall that is no longer on view must not close the present one. The same number
  // may also belong to a player and to an offline stall, so both parts are compared.
  if (lookedAt_ != Seller{id, offline}) return;
  GGAME::UIRoot::getInstance()->emptyHand();
  clearRemote();
}

void StallRemoteModel::onHostLeaveMap() {
  underWay_.clear();  // a line that was lost has taken their answers with it
  if (lookedAt_.id) clearRemote();
}

void StallRemoteModel::clearRemote() {
  lookedAt_ = {};
  chosen_ = -1;
  // Takes back an open purchase question, which was about these goods.
  dialogs::withdraw(this);
  const auto stillShown = std::exchange(remoteGoods_, {});
  if (notify) notify->onEndLookStall();
}

// The cells. Goods are deleted only after the window has let go of them.

GCORE::StallGoods* StallRemoteModel::getRemoteGoods(int cell) const {
  // A negative cell turns into a huge size_t, so this one comparison refuses -1 as well as 20.
  return size_t(cell) < remoteGoods_.size() ? remoteGoods_[size_t(cell)].get() : nullptr;
}

void StallRemoteModel::addRemoteGoods(int cell, stall::Offer goods) {
  if (size_t(cell) >= remoteGoods_.size() || !goods->config) return;
  // After the swap the parameter holds the former goods and keeps them alive until the window has
  // its new pointer.
  remoteGoods_[size_t(cell)].swap(goods);
  if (notify) notify->addRemoteGoods(cell, getRemoteGoods(cell));
}

void StallRemoteModel::onDeleteByStallPos(int cell) {
  if (!getRemoteGoods(cell)) return;
  const auto stillShown = std::move(remoteGoods_[size_t(cell)]);
  if (notify) notify->deleteRemoteGoods(cell);
  if (cell == chosen_) chooseGoods(-1);
}

void StallRemoteModel::chooseGoods(int cell) {
  // An empty cell or one out of range counts as choosing nothing.
  chosen_ = getRemoteGoods(cell) ? cell : -1;
  if (notify) notify->notifyChooseGoods(chosen_);
}

void StallRemoteModel::setChooseState(int cell, bool chosen) {
  if (notify) notify->setChooseState(cell, chosen);
}

bool StallRemoteModel::isChooseState(int cell) const { return notify && notify->isChooseState(cell); }

void StallRemoteModel::clearChooseState() {
  if (notify) notify->clearChooseState();
}

// Buying

void StallRemoteModel::buy(const std::string& afterPrice) {
  const auto* goods = getRemoteGoods(chosen_);
  if (!goods || !notify) return;
  const Price price(*goods);
  const std::string question = text(TextKey::stall_buy_tip1) + " " + price.text() + afterPrice +
                               text(TextKey::stall_buy_tip2) + " " + lotOf(*goods) + text(TextKey::stall_buy_tip3);
  // Stall and cell are fixed when the question is asked, so choosing another cell meanwhile
  // doesn't change what is bought. If the goods have gone by the time of the yes, nothing is sent.
  const auto onYes = [this, purchase = Purchase{lookedAt_, chosen_}] {
    if (getRemoteGoods(purchase.cell)) send(purchase);
  };
  dialogs::confirm(question, onYes, {}, this);
}

void StallRemoteModel::send(Purchase purchase) {
  // Needs no queue, since this kind of answer names seller and cell itself.
  if (!purchase.seller.offline) return requests()->requestStallBuy(purchase.seller.id, purchase.cell);
  underWay_.push_back(purchase);
  requests()->requestTGStallBuy(purchase.seller.id, purchase.cell);
}

void StallRemoteModel::onStallBuyResp(unsigned char result, unsigned char cell, unsigned short sellerId) {
  onResult(result, {{sellerId}, cell}, GCORE::GPlayerRemoteMgr::getInstance()->findPlayer(sellerId));
}

void StallRemoteModel::onTGBuyResp(unsigned char result, unsigned short stallId, unsigned char cell) {
  // Answers come in the order of the requests. A refusal names neither stall nor cell.
  Purchase asked;
  // Every answer takes one entry out, a success too, or later refusals would be matched to the
  // wrong purchase. With an empty queue the cell stays -1, and onResult finds no goods there.
  if (!underWay_.empty()) asked = underWay_.front(), underWay_.pop_front();
  onResult(result, result == Bought ? Purchase{{stallId, true}, cell} : asked, figureOf(stallId));
}

void StallRemoteModel::onResult(unsigned char result, Purchase purchase, const GCORE::GPlayer* seller) {
  const auto* goods = getRemoteGoods(purchase.cell);
  if (!goods || purchase.seller != lookedAt_) return;
  if (result == Gone) {
    onDeleteByStallPos(purchase.cell);
  } else if (result == TooLittleGold || result == TooFewGems) {
    dialogs::tell(text(TextKey::stall_buy_err_tip1) + " " + text(result == TooFewGems ? TextKey::gem : TextKey::coin) +
                  " " + text(TextKey::stall_buy_err_tip2) + " " + goods->dispname);
  } else if (result == Bought && seller) {
    const Price price(*goods);
    // The line is put together before the deletion below, which destroys the goods it reads from.
    const std::string line = text(TextKey::note_tip) + text(TextKey::stall_buy_note_tip1) + price.text() +
                             text(TextKey::stall_buy_note_tip2) + seller->getName() + text(TextKey::de) +
                             goods->dispname;
    onDeleteByStallPos(purchase.cell);
    addSystemLine(line, GGAME::MSG_BROADCAST);
  }
}

StallRemoteModel* ModelManager::getStallRemoteModel() { return get<StallRemoteModel>(); }

}  // namespace GMODEL
