// Rankings.
#include "base/Pending.h"
#include "net/GNetBehaviorMgr.h"

namespace GNET {

void GNetBehaviorMgr::onRanklistAllResponse(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onRanklistMagicResponse(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onRanklistTaoistResponse(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onRanklistWarriorResponse(GMsg*) { PENDING(); }

}  // namespace GNET
