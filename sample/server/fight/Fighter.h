// What heroes and monsters share: life, strength, lasting effects, and being hit.
#pragma once

#include <map>

#include "base/MapObjType.h"
#include "data/Table.h"
#include "sample/server/map/Thing.h"

namespace sample {

class World;

/// Lasting effects, by the numbers that the client shows them under.
enum Effect : uint32_t {
  Ward = 1,
  Poisoned = 8,
  Paralysed = 256,
  BurningBlade = 1024,
  SpiritGuard = 0x4000000a,
};

struct Powers {
  GSET::Range defence, magicDefence, attack, magic, spirit;
};

class Fighter : public Thing {
 public:
  explicit Fighter(World& world) : world(world) {}

  virtual MapObjType type() const = 0;
  /// The hero who answers for what it does: itself, a pet's owner, or nobody.
  virtual Hero* master() = 0;
  /// Somewhere else, against its will, looking the way it did.
  virtual void pushTo(Cell to) = 0;

  bool isAlive() const { return map && hp > 0; }
  bool blocks() const override { return hp > 0; }
  bool mayHurt(Fighter& other);

  /// A blow or a spell of this force; defence takes some of it, or all.
  void hit(Fighter& victim, int skill, int force, bool magical = false);
  /// Takes so much life, whatever it wears.
  void wound(Fighter& by, int skill, int damage, bool critical = false);
  void heal(int life);

  bool has(uint32_t effect) const { return effects_.contains(effect); }
  void addEffect(uint32_t effect, int seconds);
  void removeEffect(uint32_t effect);
  void endEffects(int64_t dueBy = INT64_MAX);
  uint32_t effectBits() const;

  World& world;
  int level = 1, direction = 4;
  int hp = 0, hpMax = 0;
  Powers powers;

 protected:
  virtual Message lifeReport() const = 0;

 private:
  std::map<uint32_t, int64_t> effects_;  // when each ends
};

}  // namespace sample
