// The skills that the client's own rules know by name, and the keys that skills can be put on.
#pragma once

enum SKILLID : unsigned short {
  SKILL_SLAY = 2,
  SKILL_ASSASSINATE = 3,
  SKILL_SEMICIRCLE = 4,
  SKILL_SAVAGE_BUMP = 5,
  SKILL_FIRE_SWORD = 6,
  SKILL_KAITIAN = 7,
  SKILL_SUN_SWORD = 8,
  SKILL_FIREBALL = 21,
  SKILL_HELLFIRE = 24,
  SKILL_THUNDER = 25,
  SKILL_GREAT_FIREBALL = 26,
  SKILL_BLINK = 27,
  SKILL_FIREWALL = 29,
  SKILL_MAGIC_SHIELD = 32,
  SKILL_ICE_STORM = 35,
  SKILL_HEAL = 71,
  SKILL_POISON = 73,
  SKILL_SOUL_FIRE = 74,
  SKILL_INVISIBLE = 76,
  SKILL_ATTACK = 100,
  SKILL_COLLECT = 105,
  SKILL_MINING = 106,
  SKILL_NONE = 256,
};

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
