// Teams.
#include "model/map/MinimapModel.h"
#include "model/team/TeamMember.h"
#include "model/team/TeamModel.h"
#include "net/messages/Common.h"

namespace GNET {

// The list arrives in the server's order and is rearranged here before TeamModel gets it, so the
// model can show it as it comes.
void GNetWorkMgr::onTeamNotify(GMsg* msg) {
  auto [teamId, pickMode, members] = read<u16, u8, List<u8, GGAME::TeamMember>>(msg);
  // An empty list has no place behind its first entry, so begin() + 1 needs the test. The
  // partition is stable: within the online and the offline group the server's order stays. A
  // master M with mates A offline, B online, C offline and D online becomes M, B, D, A, C,
  // whatever the state of M is.
  if (!members.empty())  // the master stays first, and those who are online follow
    std::stable_partition(members.begin() + 1, members.end(), [](auto& member) { return member.state == 1; });
  models()->getTeamModel()->onTeamNotify(teamId, pickMode, members);
}

// Where a mate stands concerns the minimap, so this bypasses TeamModel and leaves the member list
// as it is.
void GNetWorkMgr::onTeamMatesNotity(GMsg* msg) {
  const auto [id, name, cell] = read<u16, Text, Cell>(msg);
  models()->getMinimapModel()->onTeamNotifyBig(id, name, cell);
}

// Takes the mate off the minimap; TeamModel still lists the member until a new list comes through
// onTeamNotify().
void GNetWorkMgr::onTeamMatesOffline(GMsg* msg) {
  const auto [id, name] = read<u16, Text>(msg);
  models()->getMinimapModel()->onTeamMatesLeave(id, name);
}

// The flag travels as one byte, 1 for open and 0 for closed.
void GNetBehaviorMgr::requestChangeTeamMode(bool open) { post(ExtRequestId::ChangeTeamMode, u8(open)); }
void GNetBehaviorMgr::requestChangePickMode(u8 mode) { post(ExtRequestId::ChangePickMode, mode); }
void GNetBehaviorMgr::requestAgreeInvited(u16 teamId) { post(ExtRequestId::AgreeInvited, teamId); }
void GNetBehaviorMgr::requestRefuseTeam(u16 teamId, const Text& name) { post(ExtRequestId::RefuseTeam, teamId, name); }
void GNetBehaviorMgr::requestLeavaTeam() { post(ExtRequestId::LeaveTeam); }
void GNetBehaviorMgr::requestKickFromTeam(const Text& name) { post(ExtRequestId::KickFromTeam, name); }
void GNetBehaviorMgr::requestChangeTeamMaster(const Text& name) { post(ExtRequestId::ChangeTeamMaster, name); }

void GNetBehaviorMgr::requestCreateTeam(const Text& name, u8 pickMode) {
  post(ExtRequestId::CreateTeam, name, pickMode);
}

// The host's copy is written before the model is told, so both hold the same mode when the model
// reacts. onChangePickModeResp() keeps the same order.
void GNetBehaviorMgr::onChangeTeamModeResp(GMsg* msg) {
  const u8 mode = host()->teamMode = read<u8>(msg);
  models()->getTeamModel()->setOpenState(mode);
}

void GNetBehaviorMgr::onChangePickModeResp(GMsg* msg) {
  const u8 mode = host()->pickMode = read<u8>(msg);
  models()->getTeamModel()->onPickModeChanged(mode);
}

void GNetBehaviorMgr::onCreateTeamResp(GMsg* msg) {
  using namespace TextKey;
  // The result byte picks the line to show: 50 prints team_full, 0 the success tip. A code without
  // an entry, such as 52, prints nothing.
  constexpr std::pair<u8, const char*> results[] = {
      {0, team_invite_success_tip}, {48, err_player_offline}, {49, forbid_invite_team}, {50, team_full},
      {51, not_team_master},        {53, already_in_team},    {54, already_has_team}};
  const auto [result, name] = read<u8, Text>(msg);
  for (const auto& [code, key] : results) {
    if (code == result) addSystemLine(GSET::text(key));
  }
}

void GNetBehaviorMgr::onInvitedTeamNotify(GMsg* msg) {
  const auto [teamId, inviter, pickMode] = read<u16, Text, u8>(msg);
  models()->getTeamModel()->onInviteNotify(teamId, inviter, pickMode);
}

// ErrorMgr gets the result whatever it is, 0 included; joining itself changes no model here.
void GNetBehaviorMgr::onAgreeInvitedResp(GMsg* msg) {
  const auto [teamId, result] = read<u16, u8>(msg);
  GASSIST::ErrorMgr::getInstance()->notifyErrorMsg(result);
}

void GNetBehaviorMgr::onRefuseTeamResp(GMsg* msg) {
  const auto [teamId, name] = read<u16, Text>(msg);
  addSystemLine(name + GSET::text(TextKey::refuse_enter_team_tip));
}

void GNetBehaviorMgr::onLeaveTeamResp(GMsg*) { models()->getTeamModel()->onLeft(); }
void GNetBehaviorMgr::onKickFromTeamResp(GMsg*) {}  // the list of the team that follows says it all

// The id is read without being compared: the model drops its team whichever number came.
void GNetBehaviorMgr::onKickedFromTeamNotify(GMsg* msg) {
  read<u16>(msg);  // the team
  models()->getTeamModel()->onKicked();
}

// Just the result is passed on; neither the host nor TeamModel changes its master here.
void GNetBehaviorMgr::onChangeTeamMasterResp(GMsg* msg) {
  const auto [name, result] = read<Text, u8>(msg);
  isDone(result);
}

}  // namespace GNET
