// The guild model's two lists: all guilds, and the applications to the player's own.
#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "model/ModelManager.h"
#include "model/guild/GuildModel.h"
#include "net/GNetBehaviorMgr.h"
#include "widget/Dialogs.h"

namespace GMODEL {
namespace {

auto* server() { return GNET::GNetBehaviorMgr::getInstance(); }

}  // namespace

void GuildModel::requestAllGuildList() {
  // Asking again while the view is visible closes it, and no request goes out.
  if (applyNotify && applyNotify->isApplyViewVisible()) return applyNotify->notifyOpenView(false);
  server()->requestGuildGetAll();
  // Asked for after the list, since the marks for the player's own applications are set on the
  // guilds that are already here.
  requestGuildEvent();
}

void GuildModel::onGuildList(std::vector<GuildListItem> guilds) {
  // allGuilds_ keeps the whole list for later searches; the shown rows are a copy that a search
  // may narrow.
  shownGuilds_.rows = allGuilds_ = std::move(guilds);
  openGuildListView(true);
}

void GuildModel::openGuildListView(bool open) {
  shownGuilds_.page = 1;
  shownGuilds_.showIn(applyNotify);
  if (applyNotify) applyNotify->notifyOpenView(open);
}

void GuildModel::changeGuildListPage(bool next) {
  if (shownGuilds_.turn(next)) shownGuilds_.showIn(applyNotify);
}

void GuildModel::searchGuild(const std::string& part) {
  // Drops the rows and the page of the search before. Each search starts from all guilds, so a
  // shorter text finds again what a longer one had hidden. Upper and lower case matter.
  shownGuilds_ = {};
  std::ranges::copy_if(allGuilds_, std::back_inserter(shownGuilds_.rows),
                       [&](const GuildListItem& guild) { return guild.name.find(part) != std::string::npos; });
  shownGuilds_.showIn(applyNotify);
}

void GuildModel::applyGuild(Name guild) {
  if (inGuild()) return GGAME::dialogs::tell(GSET::text(TextKey::err_already_in_guild_tip));
  server()->requestJoinGuild(guild);
}

void GuildModel::onPlayerEvent(const Names& appliedTo) {
  // The shown rows are copies, so both lists need the marks: these for the next search, those
  // below for the page on view.
  for (GuildListItem& guild : allGuilds_) guild.applied |= contains(appliedTo, guild.name);
  for (GuildListItem& guild : shownGuilds_.rows) guild.applied = contains(appliedTo, guild.name);
  shownGuilds_.showIn(applyNotify);
}

void GuildModel::requestGuildEvent() { server()->requestGuildEvent(); }

void GuildModel::onMasterEvent(std::vector<GuildApplyItem> applications) {
  applications_.rows = std::move(applications);
  // The new list may be shorter than the one before, so the page is put right before anything is
  // shown.
  applications_.keepPageInRange();
  // The signal goes on with any open application and off once the list comes back empty.
  notifyApplyFling(!applications_.rows.empty());
  applications_.showIn(applyListNotify);
}

void GuildModel::openApplyListView(bool open) {
  applications_.page = 1;
  applications_.showIn(applyListNotify);
  if (applyListNotify) applyListNotify->notifyOpemView(open);
}

void GuildModel::changeApplyListPage(bool next) {
  if (applications_.turn(next)) applications_.showIn(applyListNotify);
}

void GuildModel::agreeApply(Name name, bool agree) {
  // The list isn't touched here; it changes when the server sends the applications anew.
  agree ? server()->requestAgreeApply(name) : server()->requestRejectApply(name);
}

}  // namespace GMODEL
