#include "base/Pending.h"
#include "ui/classic/root/ClassicRoot.h"

namespace GGAME {

GuildBase* ClassicRoot::getGuild() {
  PENDING();
  return nullptr;
}

void ClassicRoot::onGuildEntered(Text /*guild*/) { PENDING(); }

void ClassicRoot::onGuildLeft() { PENDING(); }

void ClassicRoot::onGuildInvited(Text /*guild*/, Text /*inviter*/) { PENDING(); }

void ClassicRoot::onGuildInfo(Text /*name*/, Text /*notice*/, Texts /*masters*/, Texts /*allies*/, Texts /*enemies*/,
                              int /*result*/) {
  PENDING();
}

void ClassicRoot::onGuildNoticeChanged() { PENDING(); }

void ClassicRoot::onGuildMembers(const std::vector<GuildMember>& /*all*/) { PENDING(); }

void ClassicRoot::onGuildMemberAdded(const GuildMember& /*member*/) { PENDING(); }

void ClassicRoot::onGuildMemberDeleted(Text /*name*/) { PENDING(); }

void ClassicRoot::onGuildMemberOnline(Text /*name*/, bool /*online*/) { PENDING(); }

void ClassicRoot::onGuildMemberTitle(Text /*name*/, Text /*title*/) { PENDING(); }

void ClassicRoot::onGuildTitleAdded(Text /*title*/) { PENDING(); }

void ClassicRoot::onGuildTitleDeleted(Text /*title*/) { PENDING(); }

void ClassicRoot::onGuildTitleRenamed(Text /*before*/, Text /*after*/) { PENDING(); }

void ClassicRoot::onLeagueInvited(Text /*guild*/, Text /*master*/) { PENDING(); }

void ClassicRoot::onLeagueMade(Text /*guild*/) { PENDING(); }

void ClassicRoot::onLeagueEnded(Text /*oneGuild*/, Text /*otherGuild*/) { PENDING(); }

void ClassicRoot::onGuildWar(Text /*oneGuild*/, Text /*otherGuild*/) { PENDING(); }

void ClassicRoot::onGuildWarEnded(Text /*guild*/) { PENDING(); }

void ClassicRoot::loadGuild() { PENDING(); }

}  // namespace GGAME
