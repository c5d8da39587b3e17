#include "ui/classic/trade/Trade.h"

#include "ui/classic/root/ClassicRoot.h"

namespace GGAME {

TradeBase* ClassicRoot::getTrade() { return panel<TradeBase, Trade, TradeMobile>(Panel::Trade); }

void ClassicRoot::onTradeLaunched(uint16_t partnerId) { getTrade()->onLaunchNotify(partnerId); }
void ClassicRoot::onTradeHostCoin(uint32_t gold) { getTrade()->addHostCoin(gold); }
void ClassicRoot::onTradeRemoteCoin(uint32_t gold) { getTrade()->addRemoteCoin(gold); }
void ClassicRoot::onTradeRemoteGoods(int cell, const GCORE::GGoods& goods) { getTrade()->addRemoteGoods(cell, goods); }
void ClassicRoot::onTradeAgreed() { getTrade()->onAgreedNotify(); }
void ClassicRoot::onTradeCanceled() { getTrade()->onCanceledNotify(); }
void ClassicRoot::onTradeFinished() { getTrade()->onFinishedNotify(); }

}  // namespace GGAME
