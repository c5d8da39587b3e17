// How each skill that a player can learn is aimed, and what else the client has to know of it.
#pragma once

#include <cstdint>

namespace GCORE {

enum class SkillKind : uint8_t {
  Atk,          // a blow
  AtkFire,      // charges the next blow
  SavageBump,   // a rush straight ahead
  Direct,       // needs no aim
  Direction,    // goes one way
  Aoe,          // strikes a place
  Target,       // strikes or helps somebody
  TraceTarget,  // flies after somebody
};

struct SkillRule {
  enum Trait : uint8_t {
    HangUp = 1,    // can wait on the pad for a tap on the map
    Buffer = 2,    // without a target it is meant for the caster
    Lockable = 4,  // stays with the target that it was last cast at
    Track = 8,     // the player walks up to the enemy for it
    NotSelf = 16,  // never aimed at the caster
    Passive = 32,  // can't be cast
  };

  unsigned short id;
  SkillKind kind;
  uint8_t traits = 0;
};

const SkillRule* findSkillRule(unsigned short id);  // null: no skill for players

}  // namespace GCORE
