// Friends and the blacklist.
#include "base/Pending.h"
#include "net/GNetBehaviorMgr.h"

namespace GNET {

void GNetBehaviorMgr::onAddBlacklistResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onDeleteBlacklistResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onQueryAllFrinedsResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onQueryAllBlacklistResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onPlayerOnlineNotify(GMsg*) { PENDING(); }

}  // namespace GNET
