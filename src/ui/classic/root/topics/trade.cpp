/*
 * Looks up the trade panel, which comes in two variants.
 */
#include "ui/classic/trade/Trade.h"

#include "ui/classic/root/ClassicRoot.h"

namespace GGAME {

TradeBase* ClassicRoot::getTrade() { return panel<TradeBase, Trade, TradeMobile>(Panel::Trade); }

}  // namespace GGAME
