// Teams.
#include "base/Pending.h"
#include "net/GNetBehaviorMgr.h"
#include "net/GNetWorkMgr.h"

namespace GNET {

void GNetWorkMgr::onTeamMatesNotity(GMsg*) { PENDING(); }
void GNetWorkMgr::onTeamMatesOffline(GMsg*) { PENDING(); }
void GNetWorkMgr::onTeamNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onChangeTeamModeResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onChangePickModeResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onCreateTeamResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onInvitedTeamNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onAgreeInvitedResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onRefuseTeamResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onLeaveTeamResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onKickFromTeamResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onKickedFromTeamNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onChangeTeamMasterResp(GMsg*) { PENDING(); }

}  // namespace GNET
