/*
 * Runs the player's side of a trade: finds a partner face to face, asks the server to begin, and
 * mirrors what the server reports into the window. Goods and coins appear only when the server's
 * notices bring them, and an agreement by either side freezes the table. Questions to the player
 * can outlast a trade, so trades are counted and a late answer is checked against the count.
 * Finishing and cancelling share one path that resets all the state.
 */
#include "model/trade/TradeModel.h"

#include "base/LeadingInt.h"
#include "base/StringTool.h"
#include "base/TextKeys.h"
#include "data/MapConfigMgr.h"
#include "data/StringConfigMgr.h"
#include "model/ModelManager.h"
#include "model/chat/SystemLine.h"
#include "net/GNetBehaviorMgr.h"
#include "widget/Dialogs.h"
#include "widget/UIRoot.h"
#include "widget/text/GMyInputBox.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/map/GBattleNodeMgr.h"
#include "world/map/GMap.h"

namespace GMODEL {
namespace {

using GASSIST::StringTool;
using GCORE::GPlayer;

auto* host() { return GCORE::GPlayerHost::getInstance(); }
auto* requests() { return GNET::GNetBehaviorMgr::getInstance(); }

/// Null unless exactly one who lives stands on that side of the hero.
const GPlayer* neighbour(GCORE::GDirection side) {
  if (!GCORE::isDirection(side)) return nullptr;
  const GCORE::GCell cell = host()->getPosition().moved(side);
  const auto* cells = GCORE::GBattleNodeMgr::getInstance();
  if (cells->getPlayerCount(cell.x, cell.y, false) != 1) return nullptr;
  const GPlayer* found = nullptr;
  cells->enumPlayer(cell.x, cell.y, [&](GPlayer* player) {
    if (!player->dead) found = player;
  });
  return found;
}

const GPlayer* facingPlayer() {
  const GCORE::GDirection front = host()->getDirection();
  const GPlayer* other = neighbour(front);
  // Both must look at each other: the hero at the other's cell, and the other in the reverse
  // direction.
  return other && TradeModel::isOpposite(front, other->getDirection()) ? other : nullptr;
}

/// Where the partner stands beside the hero. If none is named, it is whoever looks at the hero, else whoever stands in
/// front, else anybody.
GCORE::GDirection sideOf(const GPlayer* partner) {
  GCORE::GDirection found = GCORE::noDirection;
  // Below the lowest claim, so that a neighbour with a claim of 0 is still taken when there is no
  // better one.
  int best = -1;
  for (GCORE::GDirection side = 0; side < GCORE::directionCount; ++side) {
    const GPlayer* other = neighbour(side);
    if (!other || (partner && partner != other)) continue;
    // Looking at the hero counts 2 and standing in front of him 1. One at his side who looks at
    // him (2) thus beats one in front who looks away (1), and both together make 3. On a tie the
    // lower direction stays.
    const int claim = TradeModel::isOpposite(side, other->getDirection()) * 2 + (side == host()->getDirection());
    if (claim > best) best = claim, found = side;
  }
  return found;
}

}  // namespace

// What the player does

bool TradeModel::isOpposite(GCORE::GDirection a, GCORE::GDirection b) {
  return GCORE::isDirection(a) && b == GCORE::getReverseDir(a);
}

void TradeModel::launchTrade(GPlayer* partner) {
  const auto* map = host()->getMap();
  if (map && GSET::MapConfigMgr::getInstance()->forbidTrade(map->name))
    return addSystemLine(GSET::text(TextKey::trade_forbid_tips));
  // The hero turns only while idle and outside a trade. Whatever comes of the turn, the check
  // after it decides whether the two really face each other.
  if (!running_ && host()->stateMachine.getIdle()) host()->goTurn(sideOf(partner));
  const GPlayer* other = facingPlayer();
  if (!other || (partner && partner != other)) return canNotTradeTip();
  requests()->requestLaunchTrade(other->getID());
}

void TradeModel::canNotTradeTip() { GGAME::dialogs::tell(GSET::text(TextKey::trade_require_tip), {}, this); }

void TradeModel::putGold(int mostDigits) {
  if (agreed) return GGAME::dialogs::tell(tooLateText(), [] {});  // it keeps the digits that follow from the belt
  // Both captures hold the state at the moment of asking: which trade it was, and whether an
  // earlier amount was still on its way. In the latter case the new amount is not sent, and the
  // player is told it is too late.
  const auto onAnswer = [this, isOpen = isStillOpen(), isSecond = gold_.isUnderWay()](auto& typed) {
    if (!isOpen()) return;
    isSecond ? addTooLateLine() : putGold(typed);
  };
  GGAME::dialogs::prompt({.text = GSET::text(TextKey::trade_input_coin_tip),
                          .onAnswer = onAnswer,
                          .mode = CE::GMyInputBox::ModeNumeric,
                          .maxLength = mostDigits,
                          .about = this});
}

void TradeModel::putGold(const std::string& amount) {
  // Text that isn't a number becomes 0 and ends silently below, as does a typed 0.
  const int64_t gold = StringTool::isDigital(amount) ? GBASE::leadingInt(amount) : 0;
  // Checked before the cast to int, so 2147483647 is the largest amount that is sent.
  if (gold > INT32_MAX) return GGAME::dialogs::tell(GSET::text(TextKey::err_gold_not_enough));
  if (gold < 1) return;
  // The wait lasts until addHostCoin or the end of the trade.
  gold_.begin();
  requests()->requestTradeGoldAdd(int(gold));
}

void TradeModel::confirmTrade() { requests()->requestAgreeTrade(); }
void TradeModel::cancelTrade() { requests()->requestCancelTrade(); }

void TradeModel::abandon() {
  if (!running_) return;
  cancelTrade();
  // Resets at once. Since running_ is then false, a second call sends nothing.
  onCanceledNotify();
}

std::function<bool()> TradeModel::isStillOpen() const {
  // The count is copied now and compared later. If trade 3 was cancelled and trade 4 has begun,
  // the answer is false although a trade is running. The function holds a bare pointer to the
  // model and must not outlive it.
  return [this, asked = begun_] {
    const bool isOpen = running_ && !agreed && begun_ == asked;
    if (!isOpen) addTooLateLine();
    return isOpen;
  };
}

// The cells

GCORE::GGoods* TradeModel::getHostGoods(int cell) const { return host()->trade.getGoods(cell); }

GCORE::GGoods* TradeModel::getRemoteGoods(int cell) const {
  return size_t(cell) < remoteGoods_.size() ? remoteGoods_[size_t(cell)].get() : nullptr;
}

void TradeModel::setChooseState(int cell, bool hostSide, bool chosen) {
  // Once either side has agreed, the marks stay as they are.
  if (notify && !agreed) notify->setChooseState(cell, hostSide, chosen);
}

bool TradeModel::isChooseState(int cell, bool hostSide) const {
  return notify && notify->isChooseState(cell, hostSide);
}

void TradeModel::clearChooseState() {
  if (notify && !agreed) notify->clearChooseState();
}

// What the server says

void TradeModel::onLaunchNotify(unsigned short playerId) {
  const GPlayer* partner = GCORE::GBattleNodeMgr::getInstance()->findTargetPlayer(playerId);
  if (!partner) return;
  GGAME::UIRoot::getInstance()->emptyHand();
  GGAME::dialogs::withdraw(this);  // that he stood otherwise
  running_ = true;
  // Makes answers to questions from earlier trades count as late.
  ++begun_;
  agreed = false;
  if (notify) notify->onTradeStart(host()->getName(), partner->getName());
  addSystemLine(GSET::text(TextKey::along_with) + " " + partner->getName() + GSET::text(TextKey::trade_start_tip),
                GGAME::MSG_TIP);
}

void TradeModel::addHostGoods(uint8_t cell, GCORE::GGoods* goods) {
  if (notify) notify->onHostAddGoods(cell, goods);
}

void TradeModel::addRemoteGoods(uint8_t cell, std::unique_ptr<GCORE::GGoods> goods) {
  if (cell >= cellCount) return;
  remoteGoods_[cell].swap(goods);  // the window still shows what was there
  if (notify) notify->onRemoteAddGoods(cell, getRemoteGoods(cell));
}

void TradeModel::addHostCoin(unsigned amount) {
  // Comes before the test for 0, so that an answer of 0 ends the wait too. Such an answer leaves
  // the amount on the table unchanged.
  gold_.end();
  if (!amount) return;
  hostCoin = amount;
  if (notify) notify->onHostAddGold(StringTool::i2money(amount));
}

void TradeModel::addRemoteCoin(unsigned amount) {
  if (!amount) return;
  remoteCoin = amount;
  if (notify) notify->onRemoteAddGold(StringTool::i2money(amount));
}

void TradeModel::onAgreedNotify() {
  agreed = true;
  // An open question about an amount has lost its point by now.
  GGAME::dialogs::withdraw(this);
  if (notify) notify->onAgreeNotify();
}

void TradeModel::onCanceledNotify() {
  GGAME::UIRoot::getInstance()->emptyHand();
  running_ = agreed = false;
  hostCoin = remoteCoin = 0;
  gold_.end();
  GGAME::dialogs::withdraw(this);
  // Empties the cells but keeps the goods alive to the end of the method, because the window may
  // hold pointers to them until onTradeCancel.
  const auto stillShown = std::exchange(remoteGoods_, {});
  if (notify) notify->onTradeCancel();
}

TradeModel* ModelManager::getTradeModel() { return get<TradeModel>(); }

}  // namespace GMODEL
