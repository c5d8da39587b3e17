/*
 * Runs a monster as a small state machine paced by busyUntil_. Each call of act drops a target
 * that is out of bounds, looks for another, then fights or strolls, and the chosen step sets the
 * time before which nothing more happens. Distances are measured from home, which for a pet is
 * wherever its owner stands. Blows land later through a timer, so they are checked again on
 * landing.
 */
#include "sample/server/fight/Monster.h"

#include "sample/server/World.h"

namespace sample {
namespace {

constexpr int leash = 10;                            // cells beyond its ground at which it gives up a chase
constexpr int strolling = 30;                        // percent of its idle moments
constexpr int lookingAround = 500, blowLands = 350;  // ms

}  // namespace

Monster::Monster(World& world, const GSET::GMonsterConfig& kind, const engine::Json& habits)
    : Fighter(world), kind(kind), habits(habits) {
  level = kind.lv;
  hpMax = int(kind.hpMax);
  powers = {.defence = kind.def, .magicDefence = kind.pdef, .attack = kind.atk};
}

void Monster::showTo(Hero& hero) const {
  Message message(ServerMsgId::MonsterEnter);
  message.u16(id).u16(kind.id).cell(cell).u8(direction).u32(effectBits()).u8(hp > 0 ? 0 : 2).u32(uint32_t(hp)).s8("");
  hero.tell(message);
  if (owner) hero.tell(Message(ServerMsgId::MonsterChangeOwner).u16(id).s8(owner->name).u16(1));
}

void Monster::appear(Place place) {
  vanish();
  hp = hpMax;
  busyUntil_ = world.now() + kind.appearSpeed;
  place.map->add(*this, place.map->freeCellNear(place.cell));
}

void Monster::vanish() {
  if (map) map->remove(*this);
  endEffects();
  target = nullptr;
  id = 0;  // clients may still show it fading
}

void Monster::pushTo(Cell to) {
  busyUntil_ = world.now() + kind.moveSpeed * cell.Distance(to);
  map->move(*this, to, Message(ServerMsgId::MonsterMoveReverse).u16(id).cell(to).u8(direction));
}

void Monster::provoke(Fighter& by) {
  // A flinch can only lengthen the wait: with 100 ms left and a hitSpeed of 200 it becomes 200,
  // but 600 ms left stay 600.
  busyUntil_ = std::max(busyUntil_, world.now() + kind.hitSpeed);
  if (!target) target = &by;
}

void Monster::act() {
  if (!isAlive() || resting || !kind.moveSpeed || has(Paralysed) || world.now() < busyUntil_) return;
  // A default wait, which a step or blow replaces; without it an idle monster would search for
  // targets on every tick.
  busyUntil_ = world.now() + lookingAround;
  // This must come before the leash test, or a pet would be measured against its owner's former
  // place.
  if (owner) home = owner->place();
  if (target && (!mayHurt(*target) || target->cell.Distance(home.cell) > roam + leash)) target = nullptr;
  if (!target) target = notice();
  target ? fight() : stroll();
}

Fighter* Monster::notice() {
  // Takes the first fighter that qualifies in the map's order, without comparing distances. A kind
  // without "sight" searches a radius of 0.
  for (Fighter* other : map->fightersAround(cell, habits.value("sight", 0)))
    if (mayHurt(*other) && other->cell.Distance(home.cell) <= roam + leash) return other;
  return nullptr;
}

void Monster::fight() {
  if (!isNear(*target, habits.value("reach", 1))) return stepToward(target->cell);
  const int skill = habits.value("skill", 100), missile = habits.value("missile", 0);
  direction = directionTo(cell, target->cell);
  busyUntil_ = world.now() + kind.atkInterval;
  tellWatchers(Message(ServerMsgId::MonsterSkillBroadcast).u16(id).u16(skill).u8(1).u8(direction));
  if (missile) {
    Message flight(ServerMsgId::SkillTrackShellBroadcast);
    tellWatchers(flight.u16(missile).u8(type()).u16(id).u8(1).u8(target->type()).u16(target->id).u16(blowLands));
  }
  // The victim is captured now because target may change in the meantime. On landing, hit asks
  // mayHurt again, so one who has died, changed maps or reached safe ground is spared.
  world.after(blowLands, [this, victim = target, skill = missile ? missile : skill] {
    if (isAlive()) hit(*victim, skill, world.roll(powers.attack), kind.hurtType);
  });
}

void Monster::stroll() {
  if (cell.Distance(home.cell) > roam) return stepToward(home.cell);
  busyUntil_ = world.now() + kind.moveInterval;
  if (owner || !world.happens(strolling)) return;
  const Cell next = ahead(cell, world.roll(0, 7));
  if (next.Distance(home.cell) <= roam && map->isFree(next)) stepToward(next);
}

void Monster::stepToward(Cell goal) {
  const Cell next = map->stepToward(cell, goal);
  // Wild monsters don't step onto safe ground, but pets do. When no step is made, the wait set by
  // the caller stands.
  if (next == cell || (!owner && map->isSafe(next))) return;
  direction = directionTo(cell, next);
  busyUntil_ = world.now() + std::max(kind.moveSpeed, kind.moveInterval);
  map->move(*this, next, Message(ServerMsgId::MonsterMove).u16(id).cell(next).u8(direction));
}

}  // namespace sample
