#include "sample/server/town/Townsfolk.h"

#include "sample/server/World.h"

namespace sample {
namespace {

constexpr int sight = 7, atHeel = 2;                                // cells
constexpr int stepTime = 620, blowTime = 1100, liesDeadFor = 8000;  // ms
constexpr GSET::Range pause{2000, 7000}, secondsBetweenWords{25, 70};

const Topic::Entry<Townsfolk> entry;

}  // namespace

Townsfolk::Townsfolk(World& world) : Topic(world) {
  each(readData("world/townsfolk.json"), "townsfolk", [this](const engine::Json& description) { make(description); });
}

Townsfolk::Errand& Townsfolk::errandOf(const Hero& hero) { return minds_.at(hero.id).errand; }

void Townsfolk::start() {
  for (auto& [id, mind] : minds_)
    if (!mind.hero->map) world.enter(*mind.hero);
}

Hero& Townsfolk::make(const engine::Json& description) {
  Hero& hero = world.addHero(description);
  minds_.emplace(hero.id, Mind{&hero});
  dismiss(hero);
  return hero;
}

Hero& Townsfolk::add(const engine::Json& description) {
  Hero& hero = make(description);
  world.enter(hero);
  return hero;
}

void Townsfolk::dismiss(const Hero& hero) {
  Mind& mind = minds_.at(hero.id);
  mind.errand = {world.placeOf(hero.description), hero.description.value("roam", 0),
                 hero.description.value("fights", false)};
  mind.goal = mind.errand.place.cell;
}

void Townsfolk::tick() {
  for (auto& [id, mind] : minds_)
    if (mind.hero->canAct() && !mind.errand.held && world.now() >= mind.busyUntil) act(mind);
}

void Townsfolk::died(Fighter& victim, Fighter&) {
  Hero* hero = victim.master();
  if (hero == &victim && hero->isTownsman())
    world.after(liesDeadFor, [this, hero] { world.ask(*hero, Message(ExtRequestId::Reborn)); });
}

void Townsfolk::act(Mind& mind) {
  Hero& hero = *mind.hero;
  const Errand& errand = mind.errand;
  const Place place = errand.leader && errand.leader->map ? errand.leader->place() : errand.place;
  mind.busyUntil = world.now() + stepTime;
  talk(mind);
  if (place.map && place.map != hero.map) return world.arrive(hero, place);
  const int away = hero.cell.Distance(place.cell), roam = errand.leader ? atHeel : errand.roam;
  if (errand.fights && (!errand.leader || away <= sight) && fight(mind)) return;
  if (away > roam)
    step(hero, place.cell, away > roam + 2);
  else if (!errand.leader)
    wander(mind);
}

void Townsfolk::talk(Mind& mind) {
  if (world.now() < mind.speaksAt) return;
  const bool isFirst = !std::exchange(mind.speaksAt, world.now() + 1000 * world.roll(secondsBetweenWords));
  const auto lines = textsOf(mind.hero->description, "says");
  if (!isFirst && !lines.empty()) mind.hero->say(lines[size_t(world.roll(0, int(lines.size()) - 1))]);
}

bool Townsfolk::fight(Mind& mind) {
  Hero& hero = *mind.hero;
  const Errand& errand = mind.errand;
  for (Fighter* other : hero.map->fightersAround(hero.cell, sight)) {
    const bool isItsBusiness =
        errand.leader || hero.isNear(*other, 1) || other->cell.Distance(errand.place.cell) <= errand.roam + atHeel;
    const bool isHarmless = !other->powers.attack.high;
    if (!isItsBusiness || isHarmless || !hero.mayHurt(*other)) continue;
    if (!strike(hero, *other)) return step(hero, other->cell, false);
    mind.busyUntil = world.now() + blowTime;
    return true;
  }
  return false;
}

/// With its spell while the mana lasts, else with its weapon. False when the enemy is out of reach.
bool Townsfolk::strike(Hero& hero, Fighter& enemy) {
  const auto* spell = tables().skills.getSkillCfg(hero.description.value("spell", uint16_t()));
  if (spell && hero.mp >= spell->mpCost.back() && hero.isNear(enemy, spell->rangeCast.front()))
    return world.ask(hero,
                     Message(ClientMsgId::Cast).u16(spell->id).u8(3).cell(enemy.cell).u8(enemy.type()).u16(enemy.id));
  return hero.isNear(enemy, 1) &&
         world.ask(hero, Message(ClientMsgId::Attack).u16(100).u8(directionTo(hero.cell, enemy.cell)));
}

void Townsfolk::wander(Mind& mind) {
  const auto& [map, centre] = mind.errand.place;
  const int roam = mind.errand.roam;
  if (mind.goal.Distance(centre) <= roam && step(*mind.hero, mind.goal, false)) return;
  mind.goal = {centre.x + world.roll(-roam, roam), centre.y + world.roll(-roam, roam)};
  if (!map || map->isWall(mind.goal)) mind.goal = mind.hero->cell;
  mind.busyUntil = world.now() + world.roll(pause);
}

bool Townsfolk::step(Hero& hero, Cell goal, bool runs) {
  Cell next = hero.cell == goal ? goal : hero.map->stepToward(hero.cell, goal);
  if (next == hero.cell) return false;
  const Cell second = ahead(next, directionTo(hero.cell, next));
  if (runs && hero.map->stepToward(next, goal) == second) next = second;
  return world.ask(hero, Message(ClientMsgId::Move).cell(next));
}

}  // namespace sample
