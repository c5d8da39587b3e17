#include "model/trade/TradeModel.h"

#include "base/Pending.h"

namespace GMODEL {

void TradeModel::launchTrade(GCORE::GPlayer*) { PENDING(); }
void TradeModel::addHostGoods(uint8_t, GCORE::GGoods*) { PENDING(); }
auto TradeModel::getRemoteGoods(int) -> GCORE::GGoods* {
  PENDING();
  return {};
}
void TradeModel::clearChooseState() { PENDING(); }
void TradeModel::putGold() { PENDING(); }

}  // namespace GMODEL
