// How the questions about guilds are worded, in every interface.
#pragma once

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"

namespace GMODEL::GuildQuestions {

using GSET::text;
using Name = const std::string&;

// The inviter comes before the guild in the text, the reverse of the parameters; both are strings,
// so swapped arguments still compile.
inline std::string join(Name guild, Name inviter) {
  return inviter + " " + text(TextKey::guild_invite_tip1) + " " + guild + " " + text(TextKey::guild);
}

inline std::string ally(Name guild, Name master) {
  return text(TextKey::guild) + " " + guild + text(TextKey::guild_master) + " " + master + " " +
         text(TextKey::guild_league_invite_tip);
}

// One frame serves several questions, as key picks the closing words; no space is put before them,
// nor between guild and guild_master in ally().
inline std::string about(Name guild, const char* key) {
  return text(TextKey::guild_league_confirm_tip) + " " + guild + " " + text(TextKey::guild) + text(key);
}

inline std::string kick(Name member) {
  return text(TextKey::kick_from_guild_tip1) + " : " + member + " " + text(TextKey::kick_from_guild);
}

}  // namespace GMODEL::GuildQuestions
