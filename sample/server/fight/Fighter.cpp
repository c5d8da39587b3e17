/*
 * Decides who may harm whom and carries a blow from its force to its outcome. A hit asks mayHurt,
 * subtracts a defence roll and passes what is left to wound, which lowers life and announces first
 * the hurt, then the death. Effects are kept with their end times, and whoever runs the clock must
 * call endEffects for them to expire.
 */
#include "sample/server/fight/Fighter.h"

#include "sample/server/World.h"

namespace sample {
namespace {

constexpr int criticalChance = 8;          // percent
constexpr uint32_t numbered = 0x40000000;  // marks an effect that is no single bit

bool wantsToHurt(const Hero& hero, const Hero& other) {
  switch (hero.attackMode) {
    case AttackMode::Peace:
      return false;
    case AttackMode::Evil:
      return other.pkValue > 0;
    case AttackMode::Guild:
      // Without a guild everyone is fair game; the Team mode treats a hero without a team alike.
      return hero.guild.empty() || hero.guild != other.guild;
    case AttackMode::Team:
      return !hero.team || hero.team != other.team;
    case AttackMode::Enemy:
      return hero.enemyGuilds.contains(other.guild);
    default:
      return true;
  }
}

}  // namespace

bool Fighter::mayHurt(Fighter& other) {
  if (!other.isAlive() || other.map != map) return false;
  const Hero *mine = master(), *theirs = other.master();
  if (mine == theirs) return false;  // nor do wild monsters fight each other
  if (!theirs) return true;
  if (theirs->playMode != PlayMode::Normal) return false;
  if (theirs->isCutOff() || map->isSafe(other.cell)) return false;
  // A wild attacker has no master and passes here, while a hero or pet must also stand outside
  // safe ground and obey the attack mode.
  return !mine || (!map->isSafe(cell) && wantsToHurt(*mine, *theirs));
}

void Fighter::hit(Fighter& victim, int skill, int force, bool magical) {
  if (!mayHurt(victim)) return;
  const bool critical = master() && world.happens(criticalChance);
  // Force 30 doubled by a critical blow is 60; a defence roll of 12 leaves 48, and a ward halves
  // that to 24. Two wards still halve only once.
  int damage =
      (critical ? force * 2 : force) - world.roll(magical ? victim.powers.magicDefence : victim.powers.defence);
  if (victim.has(Ward) || (magical && victim.has(SpiritGuard))) damage /= 2;
  if (damage > 0) return victim.wound(*this, skill, damage, critical);
  victim.tellWatchers(Message(ServerMsgId::SkillNoHurtBroadcast).u16(skill).u8(victim.type()).u16(victim.id));
  world.announce(&Topic::hurt, victim, *this);
}

void Fighter::wound(Fighter& by, int skill, int damage, bool critical) {
  // The dead take no more wounds, so one death is announced once.
  if (!isAlive()) return;
  hp = std::max(0, hp - damage);
  Message report(ServerMsgId::SkillHurtBroadcast);
  tellWatchers(report.u16(skill).u8(type()).u16(id).u32(uint32_t(damage)).u32(uint32_t(hp)).u8(critical).u8(0));
  world.announce(&Topic::hurt, *this, by);
  if (hp > 0) return;
  endEffects();
  world.announce(&Topic::died, *this, by);
}

void Fighter::heal(int life) {
  if (!isAlive() || hp == hpMax || !life) return;
  hp = std::min(hpMax, hp + life);
  tellWatchers(lifeReport());
}

void Fighter::addEffect(uint32_t effect, int seconds) {
  effects_[effect] = world.now() + seconds * 1000;
  tellWatchers(Message(ServerMsgId::BufferAdd).u8(type()).u16(id).u32(effect).u32(uint32_t(seconds)));
}

void Fighter::removeEffect(uint32_t effect) {
  if (effects_.erase(effect)) tellWatchers(Message(ServerMsgId::BufferDelete).u8(type()).u16(id).u32(effect));
}

void Fighter::endEffects(int64_t dueBy) {
  // Walks a copy, because removeEffect erases from effects_ and would invalidate the iterator.
  for (const auto& [effect, end] : std::map(effects_))
    if (end <= dueBy) removeEffect(effect);
}

uint32_t Fighter::effectBits() const {
  uint32_t bits = 0;
  // Poisoned and Paralysed give 8 + 256 = 264, while SpiritGuard carries the numbered mark and
  // adds nothing.
  for (const auto& [effect, end] : effects_) bits |= effect & numbered ? 0 : effect;
  return bits;
}

}  // namespace sample
