// Trade between two players. The player's own goods go into it as into any container.
#include "model/trade/TradeModel.h"
#include "net/messages/Common.h"
#include "net/messages/ReadGoods.h"

namespace GNET {
namespace {

GMODEL::TradeModel* trade() { return models()->getTradeModel(); }
void remark(const std::string& text) { addSystemLine(text, GGAME::MSG_TIP); }

void begin(u16 partnerId) {
  classic()->onTradeLaunched(partnerId);
  trade()->onLaunchNotify(partnerId);
}

}  // namespace

void GNetBehaviorMgr::requestLaunchTrade(unsigned short partnerId) { post(ExtRequestId::LaunchTrade, partnerId); }
void GNetBehaviorMgr::requestTradeGoldAdd(int amount) { post(ExtRequestId::TradeGoldAdd, u32(amount)); }
void GNetBehaviorMgr::requestCancelTrade() { post(ExtRequestId::CancelTrade); }
void GNetBehaviorMgr::requestAgreeTrade() { post(ExtRequestId::AgreeTrade); }

void GNetBehaviorMgr::onLaunchTradeResp(GMsg* msg) {
  const auto [partnerId, result] = read<u16, u8>(msg);
  if (isDone(result)) begin(partnerId);
}

void GNetBehaviorMgr::onLaunchTradeNotify(GMsg* msg) { begin(read<u16>(msg)); }

void GNetBehaviorMgr::onTradeGoldResp(GMsg* msg) {
  const auto gold = read<u32>(msg);
  classic()->onTradeHostCoin(gold);
  trade()->addHostCoin(gold);
}

void GNetBehaviorMgr::onTradeGoldNotify(GMsg* msg) {
  const auto gold = read<u32>(msg);
  classic()->onTradeRemoteCoin(gold);
  trade()->addRemoteCoin(gold);
}

void GNetBehaviorMgr::onTradeRemoteGoodsChangedNotify(GMsg* msg) {
  const auto [cell, type] = read<u8, u8>(msg);
  if (!type) return;
  auto goods = readGoods(type, msg);
  classic()->onTradeRemoteGoods(cell, *goods);
  trade()->addRemoteGoods(cell, std::move(goods));
}

void GNetBehaviorMgr::onTradeAgreedNotify(GMsg* msg) {
  const auto [playerId, result] = read<u16, u8>(msg);
  if (!isDone(result)) return;
  classic()->onTradeAgreed();
  trade()->onAgreedNotify();
  remark(GSET::text(isHost(playerId) ? TextKey::trade_host_confirm_tip : TextKey::trade_remote_confirm_tip));
}

void GNetBehaviorMgr::onTradeCanceledNotify(GMsg*) {
  classic()->onTradeCanceled();
  trade()->onCanceledNotify();
  remark(GSET::text(TextKey::trade_cancel_tip));
}

void GNetBehaviorMgr::onTradeFinishedNotify(GMsg*) {
  classic()->onTradeFinished();
  trade()->onFinishedNotify();
  remark(GSET::text(TextKey::trade_success_tip));
}

}  // namespace GNET
