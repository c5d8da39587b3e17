// Trade between two players.
#include "base/Pending.h"
#include "net/GNetBehaviorMgr.h"

namespace GNET {

void GNetBehaviorMgr::onLaunchTradeResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onTradeGoldResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onTradeGoldNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onLaunchTradeNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onTradeCanceledNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onTradeRemoteGoodsChangedNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onTradeAgreedNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onTradeFinishedNotify(GMsg*) { PENDING(); }

}  // namespace GNET
