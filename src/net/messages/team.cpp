// Teams.
#include "base/Pending.h"
#include "model/map/MinimapModel.h"
#include "model/team/TeamMember.h"
#include "model/team/TeamModel.h"
#include "net/messages/Common.h"

namespace GNET {

void GNetWorkMgr::onTeamNotify(GMsg* msg) {
  auto [teamId, pickMode, members] = read<u16, u8, List<u8, GGAME::TeamMember>>(msg);
  if (!members.empty())  // the master stays first, and those who are online follow
    std::stable_partition(members.begin() + 1, members.end(), [](auto& member) { return member.state == 1; });
  classic()->onTeam(teamId, pickMode, members);
  models()->getTeamModel()->onTeamNotify(teamId, pickMode, members);
}

void GNetWorkMgr::onTeamMatesNotity(GMsg* msg) {
  const auto [id, name, cell] = read<u16, Text, Cell>(msg);
  classic()->onTeamMateMoved(id, name, cell);
  models()->getMinimapModel()->onTeamNotifyBig(id, name, cell);
}

void GNetWorkMgr::onTeamMatesOffline(GMsg* msg) {
  const auto [id, name] = read<u16, Text>(msg);
  classic()->onTeamMateLeft(id, name);
  models()->getMinimapModel()->onTeamMatesLeave(id, name);
}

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
