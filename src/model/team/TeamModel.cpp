/*
 * Keeps the client's picture of the player's team and stands between the server and the team
 * window. Wishes such as inviting, kicking or changing the pick mode go out as requests, and the
 * member list is replaced only when the server sends a new one. onTeamNotify compares that list
 * with the old one for the chat lines before storing it. Leaving, being kicked and a list too
 * short for a team all end in clear(). The window hangs on notify, which may be unset, so the
 * state is kept without it.
 */
#include "model/team/TeamModel.h"

#include <algorithm>
#include <utility>

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "model/ModelManager.h"
#include "model/chat/SystemLine.h"
#include "model/hud/PanelModel.h"
#include "model/map/MinimapModel.h"
#include "model/voice/SpeechModel.h"
#include "net/GNetBehaviorMgr.h"
#include "widget/Dialogs.h"
#include "world/GGameMgr.h"
#include "world/actors/hero/GPlayerHost.h"

using namespace TextKey;
using GGAME::TeamMember;
using GSET::text;

namespace GMODEL {
namespace {

auto* host() { return GCORE::GPlayerHost::getInstance(); }
auto* server() { return GNET::GNetBehaviorMgr::getInstance(); }

void tellTeam(const std::string& line) { addSystemLine(line, GGAME::MSG_TEAM); }

std::string pickModeText(unsigned char mode) {
  return text(mode == TeamModel::AllPick ? pick_mode_all : pick_mode_master);
}

const TeamMember* find(const TeamModel::Members& members, const std::string& name) {
  const auto found = std::ranges::find(members, name, &TeamMember::name);
  return found == members.end() ? nullptr : &*found;
}

// Takes its first list by value, so the caller's stays whole. Names alone decide: {A, B, C}
// without {A, C} leaves {B}, even if the state of A differs between the lists.
TeamModel::Members without(TeamModel::Members members, const TeamModel::Members& others) {
  std::erase_if(members, [&](const TeamMember& member) { return find(others, member.name); });
  return members;
}

}  // namespace

bool TeamModel::isMaster() const {
  return !members_.empty() && !members_[0].name.empty() && members_[0].name == host()->getName();
}

bool TeamModel::isTeamMates(const std::string& name) const { return !name.empty() && find(members_, name); }

// What the player wants

void TeamModel::inviteTeam(const std::string& name) {
  if (!name.empty()) server()->requestCreateTeam(name, host()->pickMode);
}

void TeamModel::fastCreateTeam() {
  GCORE::GRole* role = GGAME::GGameMgr::getInstance()->getHoverRole();
  // What is under the mouse may be nothing, the player or no player at all; only another living
  // player is invited.
  if (role && role != host() && role->getObjType() == MAP_OBJ_PLAYER && !role->dead) inviteTeam(role->getName());
}

void TeamModel::leaveTeam() {
  const auto leave = [] {
    server()->requestLeavaTeam();
    // Clears at once instead of waiting for the answer. onLeft then finds teamId_ at 0 and does
    // nothing, unless a new list came in between.
    models()->getTeamModel()->clear();
  };
  GGAME::dialogs::confirm(text(leave_team_confirm_tip), leave);
}

void TeamModel::kick(const std::string& name) { server()->requestKickFromTeam(name); }
void TeamModel::raise(const std::string& name) { server()->requestChangeTeamMaster(name); }

bool TeamModel::mayChangePickMode() const {
  if (teamId_) addSystemLine(text(can_not_change_pick_mode));
  return !teamId_;
}

void TeamModel::changePickMode(unsigned char mode) {
  if (mayChangePickMode()) server()->requestChangePickMode(mode);
}

void TeamModel::changeOpenState() {
  // open_ is not touched by the request below; it changes when setOpenState is called.
  if (members_.size() >= 2) return addSystemLine(text(can_not_change_team_mode));
  server()->requestChangeTeamMode(!open_);
}

void TeamModel::openTeamView() {
  if (!notify) return;
  updatePickMode(teamId_ ? pickMode_ : host()->pickMode);
  notify->openTeamView();
}

// What the server tells

void TeamModel::onTeamNotify(unsigned short teamId, unsigned char pickMode, Members members) {
  models()->getMinimapModel()->onTeamNotifySmall(members);
  // Must run while members_ still holds the old list, which is replaced or cleared below;
  // afterwards nobody could tell who left or joined.
  checkTeamMates(members);
  if (teamId == 0 || members.size() < 2) return clear();

  GGAME::dialogs::withdraw(this);  // invitations to others
  teamId_ = teamId;
  members_ = std::move(members);
  updatePickMode(pickMode);
  // At least two members are certain here, so the first one and the range after it exist.
  if (notify) notify->updateDisplay(members_[0], {members_.begin() + 1, members_.end()});
  setOpenState(1);
  models()->getSpeechModel()->onEnterTeam();
}

void TeamModel::checkTeamMates(const Members& now) const {
  // Nothing is said on joining, when the old list is empty, nor when the new one is too short to
  // be a team.
  if (!members_.empty() && now.size() >= 2 && now[0].name != members_[0].name)
    tellTeam(text(team_master_change) + now[0].name);

  const Members gone = without(members_, now);
  if (!gone.empty()) models()->getMinimapModel()->onTeamMatesLeave(gone);
  for (const TeamMember& member : gone) tellTeam(member.name + text(leave_team_tip));
  for (const TeamMember& member : without(now, members_)) tellTeam(member.name + text(join_team_tip));
  // Only those in both lists can have changed state; newcomers were told of above.
  for (const auto& [name, state] : now) {
    if (const TeamMember* before = find(members_, name); before && before->state != state)
      tellTeam(text(team_member_state_tip) + " " + name + " " +
               text(state == 1 ? team_member_online : team_member_offline));
  }
}

void TeamModel::onInviteNotify(unsigned short teamId, const std::string& inviter, unsigned char pickMode) {
  const std::string question = text(player) + " " + inviter + " " + text(invited_enter_team_tip) + '"' +
                               pickModeText(pickMode) + '"' + text(invited_enter_team_tip1);
  const auto accept = [teamId] { server()->requestAgreeInvited(teamId); };
  const auto refuse = [teamId, inviter] { server()->requestRefuseTeam(teamId, inviter); };
  // Passing this ties the question to the team, so that onTeamNotify can withdraw it once the
  // player is in one.
  GGAME::dialogs::ask(question, accept, refuse, this);
}

void TeamModel::onKicked() {
  GGAME::dialogs::news(text(notify_kicked_from_team));
  clear();
}

/// A list of the team may have come since the player asked to leave it.
void TeamModel::onLeft() {
  if (teamId_) clear();
}

void TeamModel::setOpenState(unsigned char state) {
  // exchange stores the new state and hands back the old: open_ true with state 1 gives no change.
  // The line is then still written, unless a window listens that wants changes only.
  const bool changed = std::exchange(open_, state != 0) != (state != 0);
  if (changed || !notify || !notify->tellsOnlyChanges())
    addSystemLine("[" + text(open_ ? team_mode_open : team_mode_close) + "]", GGAME::MSG_TIP);
  if (notify) notify->updateTeamMode(open_);
  models()->getPanelModel()->onTeamModeChanged(open_);
}

/// The player's own rule: a team has that of its leader.
void TeamModel::onPickModeChanged(unsigned char mode) {
  if (!teamId_) updatePickMode(mode);
}

void TeamModel::updatePickMode(unsigned char mode) {
  pickMode_ = mode;
  // A mode above AllPick has no text of its own; it is stored but not shown.
  if (notify && mode <= AllPick) notify->updatePickMode(pickModeText(mode));
}

// Also reached when there was no team, as by a list with id 0, so each step has to bear being
// repeated.
void TeamModel::clear() {
  models()->getSpeechModel()->leaveTeamChannel();
  teamId_ = 0;
  members_.clear();
  if (notify) {
    notify->clear();
    setOpenState(host()->teamMode);
    updatePickMode(host()->pickMode);
  }
  models()->getMinimapModel()->onLeaveTeam();
}

TeamModel* ModelManager::getTeamModel() { return get<TeamModel>(); }

}  // namespace GMODEL
