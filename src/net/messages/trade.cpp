// Trade between two players. The player's own goods go into it as into any container.
#include "model/trade/TradeModel.h"
#include "net/messages/Common.h"
#include "net/messages/ReadGoods.h"

namespace GNET {
namespace {

// Looked up at each call, so no pointer to the model is kept between messages.
GMODEL::TradeModel* trade() { return models()->getTradeModel(); }
void remark(const std::string& text) { addSystemLine(text, GGAME::MSG_TIP); }

}  // namespace

void GNetBehaviorMgr::requestLaunchTrade(unsigned short partnerId) { post(ExtRequestId::LaunchTrade, partnerId); }
// The amount goes out as 32 unsigned bits, so it has to be zero or more: -1 would arrive as
// 4294967295.
void GNetBehaviorMgr::requestTradeGoldAdd(int amount) { post(ExtRequestId::TradeGoldAdd, u32(amount)); }
void GNetBehaviorMgr::requestCancelTrade() { post(ExtRequestId::CancelTrade); }
void GNetBehaviorMgr::requestAgreeTrade() { post(ExtRequestId::AgreeTrade); }

// The asking side starts its trade here, once the result is good, and the asked side in
// onLaunchTradeNotify(). Both end in the same model call with the other player's id.
void GNetBehaviorMgr::onLaunchTradeResp(GMsg* msg) {
  const auto [partnerId, result] = read<u16, u8>(msg);
  if (isDone(result)) trade()->onLaunchNotify(partnerId);
}

void GNetBehaviorMgr::onLaunchTradeNotify(GMsg* msg) { trade()->onLaunchNotify(read<u16>(msg)); }

void GNetBehaviorMgr::onTradeGoldResp(GMsg* msg) { trade()->addHostCoin(read<u32>(msg)); }

void GNetBehaviorMgr::onTradeGoldNotify(GMsg* msg) { trade()->addRemoteCoin(read<u32>(msg)); }

void GNetBehaviorMgr::onTradeRemoteGoodsChangedNotify(GMsg* msg) {
  const auto [cell, type] = read<u8, u8>(msg);
  // The goods' own fields follow the type in the message, so cell and type must have been read
  // before readGoods() goes on from there. With type 0 nothing more is read and the model isn't
  // told.
  if (type) trade()->addRemoteGoods(cell, readGoods(type, msg));
}

// Comes for either player's consent; playerId decides which of the two texts appears. A bad result
// ends it before the model or the chat hears of a consent.
void GNetBehaviorMgr::onTradeAgreedNotify(GMsg* msg) {
  const auto [playerId, result] = read<u16, u8>(msg);
  if (!isDone(result)) return;
  trade()->onAgreedNotify();
  remark(GSET::text(isHost(playerId) ? TextKey::trade_host_confirm_tip : TextKey::trade_remote_confirm_tip));
}

void GNetBehaviorMgr::onTradeCanceledNotify(GMsg*) {
  trade()->onCanceledNotify();
  remark(GSET::text(TextKey::trade_cancel_tip));
}

void GNetBehaviorMgr::onTradeFinishedNotify(GMsg*) {
  trade()->onFinishedNotify();
  remark(GSET::text(TextKey::trade_success_tip));
}

}  // namespace GNET
