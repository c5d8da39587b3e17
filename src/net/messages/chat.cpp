// Chat, broadcasts and errors.
#include "base/Pending.h"
#include "net/GNetBehaviorMgr.h"
#include "net/GNetWorkMgr.h"

namespace GNET {

void GNetWorkMgr::onSystemBroadcast(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onSendPlayerError(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onReceiveChatMsg(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onReceiveErrorMsg(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onReceiveCustomMsg(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onReceiveSystemMsg(GMsg*) { PENDING(); }

}  // namespace GNET
