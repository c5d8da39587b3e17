#include "base/Pending.h"
#include "ui/classic/root/ClassicRoot.h"

namespace GGAME {

TradeBase* ClassicRoot::getTrade() {
  PENDING();
  return nullptr;
}

void ClassicRoot::onTradeLaunched(uint16_t /*partnerId*/) { PENDING(); }

void ClassicRoot::onTradeHostCoin(uint32_t /*gold*/) { PENDING(); }

void ClassicRoot::onTradeRemoteCoin(uint32_t /*gold*/) { PENDING(); }

void ClassicRoot::onTradeRemoteGoods(int /*cell*/, const GCORE::GGoods& /*goods*/) { PENDING(); }

void ClassicRoot::onTradeAgreed() { PENDING(); }

void ClassicRoot::onTradeCanceled() { PENDING(); }

void ClassicRoot::onTradeFinished() { PENDING(); }

}  // namespace GGAME
