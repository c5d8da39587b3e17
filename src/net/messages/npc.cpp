// Talking to NPCs; buying, selling and repairing there.
#include "base/Pending.h"
#include "net/GNetBehaviorMgr.h"

namespace GNET {

void GNetBehaviorMgr::onMoveGoodForSellResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onMoveGoodForRepairResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onMoveGoodForSRepairResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onNPCFunctionTypesNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onNPCBuyResponse(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onNPCBuyAutoResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onNPCBuyNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onNPCSellNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onNPCRepair(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onNPCSpecialRepair(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onNPCSell2Level(GMsg*) { PENDING(); }

}  // namespace GNET
