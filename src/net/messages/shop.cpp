// The shop and consignment.
#include "base/Pending.h"
#include "net/GNetBehaviorMgr.h"
#include "net/GNetWorkMgr.h"

namespace GNET {

void GNetWorkMgr::DoGameMessage_Lua(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onShopBuyResponse(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onRechargeNotify(GMsg*) { PENDING(); }

}  // namespace GNET
