// Whom the hero may attack, in short words.
#pragma once

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"

namespace GMODEL {

inline constexpr int peaceMode = 0;  // no other player is an enemy
inline constexpr const char* atkModeKeys[] = {TextKey::mobile_gam_peace, TextKey::mobile_gam_all,
                                              TextKey::mobile_gam_evil,  TextKey::mobile_gam_guild,
                                              TextKey::mobile_gam_team,  TextKey::mobile_gam_enemy};

/// "" for an unknown one.
inline std::string atkModeName(int mode) {
  return size_t(mode) < std::size(atkModeKeys) ? GSET::text(atkModeKeys[mode]) : "";
}

}  // namespace GMODEL
