#include "ui/classic/guild/Guild.h"

#include "ui/classic/root/ClassicRoot.h"

namespace GGAME {

GuildBase* ClassicRoot::getGuild() { return panel<GuildBase, Guild, GuildMobile>(Panel::Guild); }

void ClassicRoot::loadGuild() { getGuild()->backLoad(); }
void ClassicRoot::onGuildEntered(Text) { loadGuild(); }
void ClassicRoot::onGuildLeft() { getGuild()->onGuildLeft(); }
void ClassicRoot::onGuildInvited(Text guild, Text inviter) { GuildBase::onGuildInvited(guild, inviter); }
void ClassicRoot::onGuildNoticeChanged() { getGuild()->onNoticeChangedNotify(); }

void ClassicRoot::onGuildInfo(Text name, Text notice, Texts masters, Texts allies, Texts enemies, int result) {
  getGuild()->onBasicInfo(name, notice, masters, allies, enemies, result);
}

// Members and titles

void ClassicRoot::onGuildMembers(const std::vector<GuildMember>& all) { getGuild()->onMembersInfo(all); }
void ClassicRoot::onGuildMemberAdded(const GuildMember& member) { getGuild()->onAddMemberNotify(member); }
void ClassicRoot::onGuildMemberDeleted(Text name) { getGuild()->onDeleteMemberNotify(name); }
void ClassicRoot::onGuildMemberTitle(Text name, Text title) { getGuild()->onMemberChangeTitleNotify(name, title); }
void ClassicRoot::onGuildTitleAdded(Text title) { getGuild()->onAddTitleNotify(title); }
void ClassicRoot::onGuildTitleDeleted(Text title) { getGuild()->onDeleteTitleNotify(title); }
void ClassicRoot::onGuildTitleRenamed(Text before, Text after) { getGuild()->onUpdateTitleNotify(before, after); }

void ClassicRoot::onGuildMemberOnline(Text name, bool online) {
  online ? getGuild()->onMemberOnlineNotify(name) : getGuild()->onMemberOfflineNotify(name);
}

// Allies and enemies

void ClassicRoot::onLeagueInvited(Text guild, Text master) { GuildBase::onLeagueInvitedNotify(guild, master); }
void ClassicRoot::onLeagueMade(Text guild) { getGuild()->onGuildAddLeagueNotify(guild); }
void ClassicRoot::onLeagueEnded(Text one, Text other) { getGuild()->onGuildDeleteLeagueNotify(one, other); }
void ClassicRoot::onGuildWar(Text one, Text other) { getGuild()->onGuildWarNotify(one, other); }
void ClassicRoot::onGuildWarEnded(Text guild) { getGuild()->onGuildDeleteEnemyNotify(guild); }

}  // namespace GGAME
