// Guilds: members, titles, alliances, wars, applications.
#include "base/Pending.h"
#include "net/GNetReqeustMgr.h"
#include "net/messages/Common.h"

namespace GNET {

void GNetReqeustMgr::requestCreateGuild(const std::string& name) {
  request(GMsg(ExtRequestId::CreateGuild, name), false);
}

void GNetReqeustMgr::requestCloseGuild(const std::string& name) {
  request(GMsg(ExtRequestId::CloseGuild, name), false);
}

void GNetReqeustMgr::onCloseGuildResponse(GMsg* msg) {
  stopWaiting();
  const auto [guild, result] = read<Text, u8>(msg);
  engine::log("on recv close guild (%s) response %d \n", guild.c_str(), result);
  reportPing();
}

void GNetBehaviorMgr::onGuildCreateResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::requestGuildInvite(const std::string& name) { post(ExtRequestId::GuildInvite, name); }
void GNetBehaviorMgr::onGuildInviteResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onGuildInviteNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onGuildJoinResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onGuildAddMemberNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onGuildRejectResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onGuildRejectNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onGuildLeaveResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onGuildLeaveNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onGuildKickResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onGuildKickedNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onGuildBasicInfoResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onGuildMembersResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onGuildMemberOnlineNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onGuildMemberOfflineNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onChangeGuildTitleResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onChangeGuildTitleNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onChangeNoticeResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onChangeNoticeNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onAddLeagueResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onLeagueInviteNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onLeagueInviteAnswerResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onLeagueInviteAnswerNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onGuildAddLeagueNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onDeleteLeagueResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onGuildDeleteEnemyNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onGuildDeleteLeagueNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onGuildWarResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onGuildWarNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onGuildWarStartNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onGuildWarDelayedNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onGuildWarStoppedNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::guildWarNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onGuildAddTitleResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onGuildAddTitleNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onDeleteGuildTitleResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onDeleteGuildTitleNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onUpdateGuildTitleResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onUpdateGuildTitleNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onGuildGetAllResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onJoinGuildResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onAgreeApplyResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onRejectApplyResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onGuildEventNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onRejectApplyNotify(GMsg*) { PENDING(); }

}  // namespace GNET
