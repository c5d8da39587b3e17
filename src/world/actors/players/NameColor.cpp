/*
 * Tests from the strongest claim to the weakest and returns at the first that holds, so the order
 * of the tests is the precedence: with a PK value of 201 a player is red even in a siege.
 */
#include "world/actors/players/NameColor.h"

#include "model/ModelManager.h"
#include "model/guild/GuildModel.h"
#include "world/actors/players/GPlayer.h"

using namespace engine;

namespace GCORE {

Color3B nameColorOf(const GPlayer& player) {
  constexpr int murderer = 201, notorious = 100;  // PK values
  constexpr Color3B aggressor{165, 96, 56};
  if (player.pkValue >= murderer) return color::red;

  const GMODEL::GuildModel& guilds = *GMODEL::models()->getGuildModel();
  const std::string& guild = player.getGuildName();
  if (guilds.isQRNActive() && player.inQRNArea()) {
    // Green also ends the search: while the siege applies to this player, the guild war below is
    // not asked.
    if (guild.empty() || !guilds.inQRNWar(guild)) return color::green;
    return guilds.isAlly(guild) ? color::blue : color::orange;
  }
  // A guild that is neither ally nor enemy falls through to the personal colours.
  if (!guild.empty() && guilds.inGuildWar() && player.inWarArea()) {
    if (guilds.isAlly(guild)) return color::blue;
    if (guilds.isGuildWarEnemy(guild)) return color::orange;
  }

  if (player.greyValue) return aggressor;
  return player.pkValue >= notorious ? color::yellow : color::white;
}

}  // namespace GCORE
