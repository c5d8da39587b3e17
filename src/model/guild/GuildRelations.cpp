// The guild model's alliances, wars and siege.
#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "model/ModelManager.h"
#include "model/chat/SystemLine.h"
#include "model/guild/GuildModel.h"
#include "net/GNetBehaviorMgr.h"

using GSET::text;

namespace GMODEL {
namespace {

auto* server() { return GNET::GNetBehaviorMgr::getInstance(); }

std::string questionAbout(const std::string& guild, const char* key) {
  return text(TextKey::guild_league_confirm_tip) + " " + guild + " " + text(TextKey::guild) + text(key);
}

std::string newsAbout(const std::string& guild, const char* key) {
  return text(TextKey::along_with) + " " + guild + " " + text(key);
}

}  // namespace

// Finds the guild that faces the player's own, in whichever place it stands: for own guild A, both
// (A, B) and (B, A) give B. Having no guild gives "" as well, because isGuildMate is then false
// for both names.
std::string GuildModel::otherSide(Name guildA, Name guildB) const {
  return isGuildMate(guildA) ? guildB : isGuildMate(guildB) ? guildA : "";
}

// Allies and enemies

void GuildModel::addLeague() {
  askName(TextKey::guild_league_ally_tip, [](Name guild) {
    const GuildModel& model = *models()->getGuildModel();
    // The own guild and a guild at war with it are turned down here with a line to the player, and
    // no request goes out.
    if (model.isGuildMate(guild)) return addSystemLine(text(TextKey::guild_war_league_tip));
    if (model.isGuildWarEnemy(guild))
      return addSystemLine(text(TextKey::guild_war_on) + " " + guild + " " + text(TextKey::guild_war_on_tip));
    server()->requestAddLeague(guild);
  });
}

void GuildModel::cancelLeague() {
  askName(TextKey::guild_league_ally_cancel_tip, [](Name guild) {
    models()->getGuildModel()->confirm(questionAbout(guild, TextKey::guild_league_ally_cancel_confirm_tip),
                                       [guild] { server()->requestDeleteLeague(guild); });
  });
}

void GuildModel::onLeagueInvitedNotify(Name guild, Name master) {
  // The inner lambda copies guild, master and yes, since the answer may come after this method has
  // returned and its references have ended.
  const auto answer = [&](bool yes) { return [=] { server()->requestLeagueInviteAnswer(guild, master, yes); }; };
  ask(text(TextKey::guild) + " " + guild + text(TextKey::guild_master) + " " + master + " " +
          text(TextKey::guild_league_invite_tip),
      answer(true), answer(false), &allies_);
}

void GuildModel::onGuildAddLeagueNotify(Name guild) {
  // isAlly holds for the own guild too, so that one can't enter its own list, and a repeated
  // notice changes nothing.
  if (isAlly(guild)) return;
  allies_.push_back(guild);
  std::erase(enemies_, guild);
  notifyBasicInfoChanged();
}

void GuildModel::onGuildDeleteLeagueNotify(Name, Name guildA, Name guildB) {
  const std::string other = otherSide(guildA, guildB);
  // std::erase returns how many it removed; 0 means the guild was no ally, so there is nothing to
  // redraw or announce.
  if (other.empty() || !std::erase(allies_, other)) return;
  notifyBasicInfoChanged();
  addSystemLine(newsAbout(other, TextKey::guild_league_ally_delete_tip), GGAME::MSG_GUILD);
}

// Expects a name that isn't empty, which both callers check. The guild is listed once however
// often this is called, and leaving allies_ in the same step keeps it from being ally and enemy at
// once.
void GuildModel::addEnemy(Name guild) {
  if (!isEnemy(guild)) enemies_.push_back(guild);
  std::erase(allies_, guild);
  notifyBasicInfoChanged();
}

void GuildModel::onGuildWarNotify(Name, Name guildA, Name guildB) {
  const std::string other = otherSide(guildA, guildB);
  if (!other.empty()) addEnemy(other);
}

void GuildModel::onGuildDeleteEnemyNotify(Name guild) {
  if (std::erase(enemies_, guild)) notifyBasicInfoChanged();
}

bool GuildModel::isAlly(Name guild) const { return isGuildMate(guild) || contains(allies_, guild); }
bool GuildModel::isEnemy(Name guild) const { return contains(enemies_, guild); }

// Wars

void GuildModel::addGuildWar() {
  askName(TextKey::guild_league_enemy_tip, [](Name guild) {
    GuildModel& model = *models()->getGuildModel();
    if (model.isGuildMate(guild)) return addSystemLine(text(TextKey::guild_war_error_tip));
    model.confirm(questionAbout(guild, TextKey::guild_war_confirm_tip), [guild] { server()->requestGuildWar(guild); });
  });
}

// A war between two other guilds is only recorded; one against the player's guild is also
// announced and makes the other side an enemy, which ends an alliance with it.
void GuildModel::addGuildWar(const GuildWarItem& war) {
  wars_.push_back(war);
  // Name is a const reference, so it keeps the returned string alive until the end of the if.
  if (Name other = otherSide(war.first, war.second); !other.empty()) {
    addSystemLine(newsAbout(other, TextKey::guild_war_start_tip));
    addEnemy(other);
  }
  notifyGuildWarChanged();
}

// Replaces the whole list, so wars missing from the new one are forgotten. Unlike the overload for
// a single war, it leaves allies_ and enemies_ as they are.
void GuildModel::addGuildWar(std::vector<GuildWarItem> wars) {
  wars_ = std::move(wars);
  for (const GuildWarItem& war : wars_) {
    if (Name other = otherSide(war.first, war.second); !other.empty())
      addSystemLine(newsAbout(other, TextKey::guild_war_keep_tip));
  }
  notifyGuildWarChanged();
}

void GuildModel::deleteGuildWar(const GuildWarItem& war) {
  // Both names must stand in the same places as when the war was added; the details play no part.
  const auto found = std::ranges::find_if(
      wars_, [&](const GuildWarItem& known) { return known.first == war.first && known.second == war.second; });
  if (found == wars_.end()) return;
  if (Name other = otherSide(war.first, war.second); !other.empty())
    addSystemLine(newsAbout(other, TextKey::guild_war_end_tip));
  wars_.erase(found);
  notifyGuildWarChanged();
}

bool GuildModel::inGuildWar() const {
  return std::ranges::any_of(
      wars_, [this](const GuildWarItem& war) { return isGuildMate(war.first) || isGuildMate(war.second); });
}

bool GuildModel::isGuildWarEnemy(Name guild) const {
  // otherSide gives "" for a war between two other guilds, so without the first test an empty name
  // would count as an enemy.
  return !guild.empty() &&
         std::ranges::any_of(wars_, [&](const GuildWarItem& war) { return otherSide(war.first, war.second) == guild; });
}

// The castle siege

void GuildModel::setQRNActive(bool active) {
  // forgetSiege notifies by itself, so the end of a siege needs no second notice below; a start
  // notifies only once the flag is set.
  if (!active) forgetSiege();
  siegeActive_ = active;
  addSystemLine(text(active ? TextKey::guild_qrn_start_tip : TextKey::guild_qrn_end_tip));
  if (active) notifyGuildWarChanged();
}

// siegeOwner_ stays, so isQRNOwner still knows the owner after the siege.
void GuildModel::forgetSiege() {
  siegeActive_ = false;
  siegeGuilds_.clear();
  notifyGuildWarChanged();
}

}  // namespace GMODEL
