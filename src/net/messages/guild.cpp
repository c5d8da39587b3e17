// Guilds: members, titles, alliances, wars, applications.
#include "engine/io/json.h"
#include "model/goods/BagModel.h"
#include "model/guild/GuildModel.h"
#include "net/GNetReqeustMgr.h"
#include "net/messages/Common.h"
#include "widget/Dialogs.h"

using GSET::text;

namespace GNET {
namespace {

using Name = const std::string&;
using Names = List<u8, Text>;

// Only the codes that some handler here treats specially. The others go to isDone() or just into
// the log.
enum Result : u8 { HasGuild = 70, NoSuchGuild = 72, MasterOffline = 78, TooLate = 84, Taken = 85 };

GMODEL::GuildModel* guild() { return models()->getGuildModel(); }

// The default title travels as an empty text.
std::string toWire(Name title) { return title == text(TextKey::guild_title_default) ? "" : title; }
// The reverse of toWire(). Titles have to pass through one of the two on their way out and in;
// otherwise the server would get the default title in the player's language, or the member list
// would show an empty one.
std::string fromWire(Name title) { return title.empty() ? text(TextKey::guild_title_default) : title; }

/// An answer that repeats so many names of the request, and matters only when it refuses.
template <size_t names>
void hearResult(GMsg* msg) {
  // The count must match the texts that precede the result, or the byte would be taken from the
  // middle of a name. hearResult<2> skips for instance a member and a title.
  read<std::array<Text, names>>(msg);
  isDone(read<u8>(msg));
}

/// The answer to an invitation of the player's own.
void hearInvited(u8 result) {
  // If it was refused, isDone() has dealt with it and no line follows.
  if (isDone(result)) addSystemLine(text(TextKey::team_invite_success_tip));
}

// The first two texts are the same pair by which onGuildWarStoppedNotify() deletes a war; the last
// two go together into the third member.
GuildWarItem toWar(const std::array<Text, 4>& texts) { return {texts[0], texts[1], {texts[2], texts[3]}}; }

GuildApplyItem toApplication(const engine::Json& event) {
  // A missing occupation counts as 0. 1 is the warrior and 3 the taoist; whatever else comes, 0
  // included, is shown as magic.
  const int occupation = event.value("occu", 0);
  return {event.value("name", ""),
          text(occupation == 1   ? TextKey::warrior
               : occupation == 3 ? TextKey::taoist
                                 : TextKey::magic),
          std::to_string(event.value("lv", 0)) + text(TextKey::level)};
}

// Founding and joining end alike: the guild's data are loaded and the player gets its name.
void enter(Name name) {
  guild()->loadGuildInfo();
  host()->setGuildName(name);
}

}  // namespace

// Founding and closing

void GNetReqeustMgr::requestCreateGuild(const std::string& name) {
  request(GMsg(ExtRequestId::CreateGuild, name), false);
}

void GNetReqeustMgr::requestCloseGuild(const std::string& name) {
  request(GMsg(ExtRequestId::CloseGuild, name), false);
}

void GNetReqeustMgr::onCloseGuildResponse(GMsg* msg) {
  // Has to happen whatever the result, so it comes before the message is even read.
  stopWaiting();
  // This guild is the name from the message and hides the helper guild() for the rest of the
  // method. The result is merely logged.
  const auto [guild, result] = read<Text, u8>(msg);
  engine::log("on recv close guild (%s) response %d \n", guild.c_str(), result);
  reportPing();
}

void GNetBehaviorMgr::onGuildCreateResp(GMsg* msg) {
  const auto [name, result] = read<Text, u8>(msg);
  // Nothing changes on a refusal: the player's guild name stays as it was.
  if (isDone(result)) enter(name);
}

// What a guild is

void GNetBehaviorMgr::requestGetGuildBasicInfo() { post(ExtRequestId::GetGuildBasicInfo); }
void GNetBehaviorMgr::requestGetGuildMembers() { post(ExtRequestId::GetGuildMembers); }
// The notice travels as a long text, as it does in the answer to GetGuildBasicInfo, and not as an
// ordinary one like the names.
void GNetBehaviorMgr::requestChangeNotice(Name notice) { post(ExtRequestId::ChangeNotice, GMsg::LongText{notice}); }

void GNetBehaviorMgr::onGuildBasicInfoResp(GMsg* msg) {
  // The fields are read in the order of the message. The two unused texts have to be taken as
  // well, or the notice would be read from the wrong place.
  const auto [result, name, unused, notice, masters, allies, enemies] =
      read<u8, Text, std::array<Text, 2>, LongText, Names, Names, Names>(msg);
  // 0 means success here, and the model gets either the error or the data.
  result ? guild()->onBasicInfoError(result) : guild()->onBasicInfo(name, notice, masters, allies, enemies);
}

void GNetBehaviorMgr::onGuildMembersResp(GMsg* msg) {
  // Anything but 0 is a refusal. The list is then left unread and the model keeps the members it
  // has.
  if (read<u8>(msg)) return;
  auto members = read<List<u16, GuildMember>>(msg);
  // Titles are translated before the model sees them, so an empty one becomes the default title in
  // the player's language.
  for (GuildMember& member : members) member.title = fromWire(member.title);
  guild()->onMembersInfo(members);
}

void GNetBehaviorMgr::onChangeNoticeResp(GMsg* msg) { isDone(read<u8>(msg)); }

// The notice itself isn't taken from this message; the model just learns that it has changed.
void GNetBehaviorMgr::onChangeNoticeNotify(GMsg*) { guild()->onNoticeChangedNotify(); }

// Coming and going

void GNetBehaviorMgr::requestGuildInvite(Name name) { post(ExtRequestId::GuildInvite, name); }
void GNetBehaviorMgr::requestGuildJoin(Name guild) { post(ExtRequestId::GuildJoin, guild); }
void GNetBehaviorMgr::requestGuildReject(Name guild, Name inviter) { post(ExtRequestId::GuildReject, guild, inviter); }
void GNetBehaviorMgr::requestGuildLeave() { post(ExtRequestId::GuildLeave); }
void GNetBehaviorMgr::requestGuildKick(Name name) { post(ExtRequestId::GuildKick, name); }

void GNetBehaviorMgr::onGuildInviteResp(GMsg* msg) {
  const auto [name, result] = read<Text, u8>(msg);
  // The model hears of each result, but HasGuild is left to it alone, so that it isn't reported a
  // second time below.
  guild()->onGuildInviteResp(result);
  if (result != HasGuild) hearInvited(result);
}

void GNetBehaviorMgr::onGuildInviteNotify(GMsg* msg) {
  const auto [name, inviter] = read<Text, Text>(msg);
  guild()->onGuildInvited(name, inviter);
}

void GNetBehaviorMgr::onGuildJoinResp(GMsg* msg) {
  const auto [name, result] = read<Text, u8>(msg);
  // The player's own entry. That the others have a new member comes separately, through
  // onGuildAddMemberNotify().
  if (isDone(result)) enter(name);
}

void GNetBehaviorMgr::onGuildAddMemberNotify(GMsg* msg) {
  auto member = read<GuildMember>(msg);
  member.title = fromWire(member.title);
  guild()->onAddMemberNotify(member);
  // The player may be the new member. That line is built from the player's own guild name, so
  // enter() has to have set it by then; anybody else is announced by name.
  addSystemLine(member.name == host()->getName() ? text(TextKey::guild_enter_tip1) + host()->getGuildName() +
                                                       text(TextKey::guild_enter_tip2) + member.title
                                                 : member.name + " " + text(TextKey::guild_new_member_tip),
                GGAME::MSG_TIP);
}

void GNetBehaviorMgr::onGuildRejectResp(GMsg*) {}

void GNetBehaviorMgr::onGuildRejectNotify(GMsg* msg) {
  // The first text has to be read to reach the name of the player who declined.
  const auto [unused, name] = read<Text, Text>(msg);
  addSystemLine(text(TextKey::player) + " " + name + " " + text(TextKey::guild_invite_reject_tip));
}

void GNetBehaviorMgr::onGuildLeaveResp(GMsg* msg) {
  const auto [name, result] = read<Text, u8>(msg);
  engine::log("GNetBehaviorMgr::onGuildLeaveResp guildName = %s, error = %d \n", name.c_str(), result);
  // After a refusal the player still belongs to the guild, so neither the model nor the name may
  // be cleared.
  if (!isDone(result)) return;
  guild()->onLeaveGuild();  // names the guild once more
  host()->setGuildName("");
}

void GNetBehaviorMgr::onGuildLeaveNotify(GMsg* msg) {
  const auto name = read<Text>(msg);
  // This is about another member, so it changes the list but not the player's own guild name.
  guild()->onDeleteMemberNotify(name);
  addSystemLine(name + " " + text(TextKey::guild_member_leave_tip), GGAME::MSG_TIP);
}

void GNetBehaviorMgr::onGuildKickResp(GMsg* msg) { hearResult<1>(msg); }

void GNetBehaviorMgr::onGuildKickedNotify(GMsg* msg) {
  // The text isn't needed. The player's guild name is cleared before the model is told, the other
  // way round than on leaving, where the model still uses it.
  read<Text>(msg);
  host()->setGuildName("");
  guild()->onGuildKicked();
  addSystemLine(text(TextKey::kicked_from_guild));
}

void GNetBehaviorMgr::onGuildMemberOnlineNotify(GMsg* msg) {
  const auto name = read<Text>(msg);
  guild()->onMemberOnlineNotify(name);
}

void GNetBehaviorMgr::onGuildMemberOfflineNotify(GMsg* msg) {
  const auto name = read<Text>(msg);
  guild()->onMemberOfflineNotify(name);
}

// Titles

void GNetBehaviorMgr::requestChangeGuildTitle(Name member, Name title) {
  // Only the title is translated; the member's name goes out as it is.
  post(ExtRequestId::ChangeGuildTitle, member, toWire(title));
}
void GNetBehaviorMgr::requestGuildAddTitle(Name title) { post(ExtRequestId::GuildAddTitle, toWire(title)); }
void GNetBehaviorMgr::requestDeleteGuildTitle(Name title) { post(ExtRequestId::DeleteGuildTitle, toWire(title)); }
void GNetBehaviorMgr::requestUpdateGuildTitle(Name oldTitle, Name newTitle) {
  // Either of them can be the default title, so both are translated.
  post(ExtRequestId::UpdateGuildTitle, toWire(oldTitle), toWire(newTitle));
}

// Two names come back, the member and the title. Success changes nothing here: the model is told
// by onChangeGuildTitleNotify().
void GNetBehaviorMgr::onChangeGuildTitleResp(GMsg* msg) { hearResult<2>(msg); }
void GNetBehaviorMgr::onGuildAddTitleResp(GMsg* msg) { hearResult<1>(msg); }
void GNetBehaviorMgr::onDeleteGuildTitleResp(GMsg* msg) { hearResult<1>(msg); }
void GNetBehaviorMgr::onUpdateGuildTitleResp(GMsg* msg) { hearResult<2>(msg); }

void GNetBehaviorMgr::onChangeGuildTitleNotify(GMsg* msg) {
  const auto [member, title] = read<Text, Text>(msg);
  guild()->onMemberChangeTitleNotify(member, fromWire(title));
}

void GNetBehaviorMgr::onGuildAddTitleNotify(GMsg* msg) {
  // Translated first, because the model knows the default title by its text and not as an empty
  // one.
  const std::string title = fromWire(read<Text>(msg));
  guild()->onAddTitleNotify(title);
}

void GNetBehaviorMgr::onDeleteGuildTitleNotify(GMsg* msg) {
  const std::string title = fromWire(read<Text>(msg));
  guild()->onDeleteTitleNotify(title);
}

void GNetBehaviorMgr::onUpdateGuildTitleNotify(GMsg* msg) {
  const auto [before, after] = read<Text, Text>(msg);
  // If the default title was renamed, before arrives empty, and the model could not find it
  // without the translation.
  guild()->onUpdateTitleNotify(fromWire(before), fromWire(after));
}

// Alliances

void GNetBehaviorMgr::requestAddLeague(Name guild) { post(ExtRequestId::AddLeague, guild); }
void GNetBehaviorMgr::requestDeleteLeague(Name guild) { post(ExtRequestId::DeleteLeague, guild); }
void GNetBehaviorMgr::requestLeagueInviteAnswer(Name guild, Name master, bool accept) {
  // Consent and refusal share one request; the last byte is 1 for yes and 0 for no.
  post(ExtRequestId::LeagueInviteAnswer, guild, master, u8(accept));
}

void GNetBehaviorMgr::onAddLeagueResp(GMsg* msg) {
  const auto [name, result] = read<Text, u8>(msg);
  // This refusal has a text of its own and must return, or hearInvited() would report it again.
  if (result == MasterOffline) return addSystemLine(text(TextKey::target_guild_master_offline));
  hearInvited(result);
}

void GNetBehaviorMgr::onLeagueInviteNotify(GMsg* msg) {
  const auto [name, master] = read<Text, Text>(msg);
  guild()->onLeagueInvitedNotify(name, master);
}

void GNetBehaviorMgr::onLeagueInviteAnswerResp(GMsg* msg) { hearResult<2>(msg); }
void GNetBehaviorMgr::onLeagueInviteAnswerNotify(GMsg*) {}
void GNetBehaviorMgr::onDeleteLeagueResp(GMsg* msg) { hearResult<1>(msg); }

void GNetBehaviorMgr::onGuildAddLeagueNotify(GMsg* msg) {
  const auto name = read<Text>(msg);
  // The model is told as well as the player; the line goes to the guild's messages, not to the
  // tips like those on members.
  guild()->onGuildAddLeagueNotify(name);
  addSystemLine(text(TextKey::along_with) + " " + name + " " + text(TextKey::guild_league_tip), GGAME::MSG_GUILD);
}

void GNetBehaviorMgr::onGuildDeleteLeagueNotify(GMsg* msg) {
  // All three names go to the model, and no line is written from here.
  const auto [actor, first, second] = read<Text, Text, Text>(msg);
  guild()->onGuildDeleteLeagueNotify(actor, first, second);
}

// Wars

void GNetBehaviorMgr::requestGuildWar(Name guild) { post(ExtRequestId::GuildWar, guild); }

void GNetBehaviorMgr::onGuildWarResp(GMsg* msg) {
  const auto [name, result] = read<Text, u8>(msg);
  // This one names the guild that wasn't found. The other results go to isDone(), and unlike an
  // invitation a declared war adds no line on success.
  if (result == NoSuchGuild)
    return addSystemLine(text(TextKey::tips) + ": " + text(TextKey::guild) + " " + name + " " +
                         text(TextKey::not_exist));
  isDone(result);
}

void GNetBehaviorMgr::onGuildWarNotify(GMsg* msg) {
  const auto [actor, first, second] = read<Text, Text, Text>(msg);
  guild()->onGuildWarNotify(actor, first, second);
}

void GNetBehaviorMgr::onGuildDeleteEnemyNotify(GMsg* msg) {
  const auto name = read<Text>(msg);
  guild()->onGuildDeleteEnemyNotify(name);
}

// One war as it begins, made of the same four texts as each entry of the list in guildWarNotify().
void GNetBehaviorMgr::onGuildWarStartNotify(GMsg* msg) { guild()->addGuildWar(toWar(read<std::array<Text, 4>>(msg))); }
void GNetBehaviorMgr::onGuildWarDelayedNotify(GMsg*) {}

void GNetBehaviorMgr::onGuildWarStoppedNotify(GMsg* msg) {
  const auto [first, second] = read<Text, Text>(msg);
  // The first two names are enough to tell which war is over.
  guild()->deleteGuildWar({first, second});
}

void GNetBehaviorMgr::guildWarNotify(GMsg* msg) {
  std::vector<GuildWarItem> wars;
  // The wars are collected first and handed over in one call, even if the list is empty.
  for (const auto& texts : read<List<u16, std::array<Text, 4>>>(msg)) wars.push_back(toWar(texts));
  guild()->addGuildWar(std::move(wars));
}

// Applications

void GNetBehaviorMgr::requestGuildGetAll() { post(ExtRequestId::GuildGetAll, u16(0), u16(10000)); }
void GNetBehaviorMgr::requestJoinGuild(Name guild) { post(ExtRequestId::JoinGuild, guild); }
void GNetBehaviorMgr::requestAgreeApply(Name name) { post(ExtRequestId::AgreeApply, name); }
void GNetBehaviorMgr::requestRejectApply(Name name) { post(ExtRequestId::RejectApply, name); }
void GNetBehaviorMgr::requestGuildEvent() { post(ExtRequestId::GuildEvent); }

void GNetBehaviorMgr::onGuildGetAllResp(GMsg* msg) {
  // The order of the fields is that of the message, so it can't be changed for looks.
  struct Row {
    Text name;
    u16 online, members;
    Text master;
  };
  // Two numbers stand before the list and must be read, though nothing uses them.
  const auto [unused, rows] = read<std::array<u16, 2>, List<u16, Row>>(msg);
  std::vector<GuildListItem> guilds;
  for (const Row& row : rows)
    guilds.push_back({row.name, std::to_string(row.online) + "/" + std::to_string(row.members), row.master});
  // The model gets online and members as one text: 12 of 50 becomes "12/50".
  guild()->onGuildList(std::move(guilds));
}

void GNetBehaviorMgr::onJoinGuildResp(GMsg* msg) {
  const auto [name, result] = read<Text, u8>(msg);
  engine::log("GNetBehaviorMgr::onJoinGuildResp guilaName = %s, error = %d", name.c_str(), result);
  // Two codes lead to the same message. Any other result, success included, is only logged, as
  // isDone() isn't asked here.
  if (result == HasGuild || result == Taken) GGAME::dialogs::tell(text(TextKey::you_already_have_guild));
}

void GNetBehaviorMgr::onAgreeApplyResp(GMsg* msg) {
  const auto [name, result] = read<Text, u8>(msg);
  engine::log("GNetBehaviorMgr::onAgreeApplyResp rolename = %s, error = %d", name.c_str(), result);
  // TooLate counts here too, since the applicant can have found a guild in the meantime.
  if (result == HasGuild || result == TooLate || result == Taken)
    GGAME::dialogs::tell(text(TextKey::already_has_guild));
}

void GNetBehaviorMgr::onRejectApplyResp(GMsg* msg) {
  const auto [name, result] = read<Text, u8>(msg);
  // No message for the player, whatever the result; the log is its only trace.
  engine::log("GNetBehaviorMgr::onRejectApplyResp rolename = %s, error = %d", name.c_str(), result);
}

void GNetBehaviorMgr::onRejectApplyNotify(GMsg* msg) {
  const auto [name, unused] = read<Text, Text>(msg);
  addSystemLine(name + " " + text(TextKey::guild_apply_reject_tip));
}

/// Either the guilds that the player has applied to, or who has applied to the player's; an empty list is both.
void GNetBehaviorMgr::onGuildEventNotify(GMsg* msg) {
  const auto json = read<LongText>(msg);
  const engine::Json events(json);
  std::vector<std::string> appliedTo;
  std::vector<GuildApplyItem> applications;
  // Filled anew by each Get(), so its contents must be used before the next round.
  engine::Json event;
  for (int i = 0; i < events.size(); ++i) {
    // An entry that can't be had is skipped and the rest still count.
    if (!events.Get(i, event)) continue;
    // "r" marks somebody's application to the player's guild. Everything else, an entry without
    // "t" included, is taken for a guild that the player has applied to.
    if (event.value("t", "") == "r") {
      applications.push_back(toApplication(event));
    } else {
      appliedTo.push_back(event.value("name", ""));
    }
  }
  // With two guilds applied to, only onPlayerEvent() runs; with three applications, only
  // onMasterEvent(). An empty list calls both with nothing, which clears out neither side by
  // guesswork but tells each that it has no entries. In a mixed list the guilds win and the
  // applications are not passed on.
  if (!appliedTo.empty() || applications.empty()) guild()->onPlayerEvent(appliedTo);
  if (appliedTo.empty()) guild()->onMasterEvent(std::move(applications));
}

}  // namespace GNET
