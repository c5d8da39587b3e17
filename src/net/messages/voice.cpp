// The guild's voice chat.
#include "base/Pending.h"
#include "net/GNetBehaviorMgr.h"

namespace GNET {

void GNetBehaviorMgr::onGuildTalkEnter(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onGuildTalkLeave(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onGuildEnableTalkNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onGuildTalkModeNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onGuildTalkInfoResp(GMsg*) { PENDING(); }

}  // namespace GNET
