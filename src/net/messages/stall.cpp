// Stalls, also those of players who are away.
#include "base/Pending.h"
#include "net/GNetBehaviorMgr.h"
#include "net/GNetWorkMgr.h"

namespace GNET {

void GNetWorkMgr::DoGameMessage_TGStallOnline(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_TGStallOffline(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onStallAddGoodsSplitResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onBuyStallCellResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onStallAddGoodsResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onStallDeleteGoodsResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onStallGetInfoResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onStallBuyResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onStallBuyNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onStallOfflineResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onTGStallGetInfoResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onTGStallAddGoodsResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onTGStallAddGoodsSplitResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onTGStallDelGoodsResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onTGStallGetMoneyResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onTGStartStallResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onTGStallStopResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onRemoteTGStallInfoResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onTGStallBuyResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onTGStallBuyNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onTGStallStopNotify(GMsg*) { PENDING(); }

void GNetBehaviorMgr::requestStallGetInto(unsigned short) { PENDING(); }

}  // namespace GNET
