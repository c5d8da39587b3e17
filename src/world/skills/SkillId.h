// What the client's own rules know of single skills, and the keys that skills can be put on.
#pragma once

#include "base/KnownSkills.h"

/// It takes its caster to another place.
constexpr bool movesCaster(unsigned short skill) { return skill == SKILL_SAVAGE_BUMP || skill == SKILL_BLINK; }
/// Its missile shows and sounds the hit when it arrives.
constexpr bool hitsByMissile(unsigned short skill) {
  return skill == SKILL_FIREBALL || skill == SKILL_GREAT_FIREBALL || skill == SKILL_SOUL_FIRE;
}
/// The picture of its hit is light, and is added to what lies below.
constexpr bool hitGlows(unsigned short skill) { return skill != 242; }

namespace GGAME {

/// 1 to 8 are F1 to F8, 11 to 18 the same with Ctrl.
enum SkillKey : int { SkillKeyNone = 0 };

}  // namespace GGAME
