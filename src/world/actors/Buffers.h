// The lasting effects that the server puts on players and monsters.
#pragma once

#include <cstdint>

enum BUFID : uint32_t {
  BUF_SHIELD = 0x1,
  BUF_INVISIBLE = 0x2,
  BUF_POISON_RED = 0x4,
  BUF_POISON_GREEN = 0x8,
  BUF_NAME_RED = 0x10,  // of monsters, as the next
  BUF_NAME_YELLOW = 0x40,
  BUF_PARALYSED = 0x100,
  BUF_FROZEN = 0x200,
  BUF_FIRE_SWORD = 0x400,  // the next blow is a charged one
  BUF_KAITIAN = 0x800,
  BUF_GUARD = 0x1000,
  BUF_ROOTED = 0x2000,
  BUF_FOSSIL = 0x10000,
  BUF_STUNNED = 0x20000,
  BUF_GREAT_SHIELD = 0x80000,
  BUF_SUN_SWORD = 0x100000,
  // These are numbers, not bits.
  BUF_GHOST_SHIELD = 0x4000000a,
  BUF_HOLY_ARMOR = 0x4000000b,
  BUF_PROGRESS = 0x4000000d,
};
