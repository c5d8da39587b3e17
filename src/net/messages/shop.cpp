// The shop and consignment.
#include "base/Pending.h"
#include "net/GNetBehaviorMgr.h"
#include "net/GNetWorkMgr.h"
#include "world/GGameMgr.h"

using GGAME::GGameMgr;

namespace GNET {

void GNetWorkMgr::onShopChange(GMsg*) { GGameMgr::getInstance()->shopChanged = true; }

void GNetWorkMgr::DoGameMessage_Lua(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onShopBuyResponse(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onRechargeNotify(GMsg*) { PENDING(); }

}  // namespace GNET
