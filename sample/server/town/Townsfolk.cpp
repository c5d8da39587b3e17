/*
 * Plays the townsfolk by giving each a mind that acts on the world's ticks. A mind acts only when
 * its hero can, isn't held and its busy time is over; it then talks, changes map, fights, walks or
 * strolls. Moves, blows and rebirth go to the world as requests, like a client's. Other topics
 * steer a mind through its errand, and dismissing it restores the errand from the description.
 */
#include "sample/server/town/Townsfolk.h"

#include "sample/server/World.h"

namespace sample {
namespace {

constexpr int sight = 7, atHeel = 2;                                // cells
constexpr int stepTime = 620, blowTime = 1100, liesDeadFor = 8000;  // ms
constexpr int greetsAfter = 1500, greetingTime = 10000;             // ms
constexpr GSET::Range pause{2000, 7000}, secondsBetweenWords{25, 70};

void face(Hero& hero, const Hero& other) {
  const int direction = directionTo(hero.cell, other.cell);
  // The new direction is set either way; messages go out only if it differs from the old one.
  if (std::exchange(hero.direction, direction) == direction) return;
  hero.tellOthers(Message(ServerMsgId::TurnBroadcast).u16(hero.id).u8(direction));
  // A client turns its own hero only when it is pushed, be it not a step far.
  hero.tell(Message(ServerMsgId::PlayerMoveReverseBroadcast).u16(hero.id).cell(hero.cell).u8(direction));
}

const Topic::Entry<Townsfolk> entry;

}  // namespace

Townsfolk::Townsfolk(World& world) : Topic(world) {
  each(readData("world/townsfolk.json"), "townsfolk", [this](const engine::Json& description) { make(description); });
}

Townsfolk::Errand& Townsfolk::errandOf(const Hero& hero) { return minds_.at(hero.id).errand; }

// Those made from the data enter only now. Whoever was added with add() is on a map already and is
// passed over.
void Townsfolk::start() {
  for (auto& [id, mind] : minds_)
    if (!mind.hero->map) world.enter(*mind.hero);
}

Hero& Townsfolk::make(const engine::Json& description) {
  Hero& hero = world.addHero(description);
  // The mind must exist before dismiss(), which looks it up to fill in the errand.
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
  // The whole errand is replaced, so the leader and the hold are dropped as well.
  mind.errand = {world.placeOf(hero.description), hero.description.value("roam", 0),
                 hero.description.value("fights", false)};
  mind.goal = mind.errand.place.cell;
}

void Townsfolk::tick() {
  for (auto& [id, mind] : minds_)
    if (mind.hero->canAct() && !mind.errand.held && world.now() >= mind.busyUntil) act(mind);
}

void Townsfolk::moved(Hero& hero) {
  if (hero.isTownsman()) return;
  world.after(greetsAfter, [this, &hero, map = hero.map, cell = hero.cell] {
    // Each move starts its own check, and those made on the way fail because the hero has gone on.
    // Only a stop of 1.5 seconds is greeted.
    if (hero.canAct() && hero.map == map && hero.cell == cell) greet(hero);
  });
}

/// Whoever stops beside one of them is looked in the face, as a trade asks for; first of all by whom it looks at.
/// Whoever looks at another player has business there.
void Townsfolk::greet(Hero& hero) {
  const auto* faced = dynamic_cast<Hero*>(hero.map->fighterAt(ahead(hero.cell, hero.direction)));
  if (faced && !faced->isTownsman()) return;
  Mind* greeter = nullptr;
  for (auto& [id, mind] : minds_) {
    const bool isBusy = !mind.hero->canAct() || mind.errand.fights || mind.errand.leader;
    if (isBusy || mind.hero->map != hero.map || !mind.hero->isNear(hero, 1)) continue;
    // The first idle neighbour will do until the one straight ahead is found.
    if (!greeter || mind.hero->cell == ahead(hero.cell, hero.direction)) greeter = &mind;
  }
  if (!greeter) return;
  greeter->busyUntil = world.now() + greetingTime;
  face(*greeter->hero, hero);
  face(hero, *greeter->hero);
}

void Townsfolk::died(Fighter& victim, Fighter&) {
  Hero* hero = victim.master();
  // Only the death of the hero itself counts, not that of a fighter it is master of.
  if (hero == &victim && hero->isTownsman())
    world.after(liesDeadFor, [this, hero] { world.ask(*hero, Message(ExtRequestId::Reborn)); });
}

void Townsfolk::act(Mind& mind) {
  Hero& hero = *mind.hero;
  const Errand& errand = mind.errand;
  const Place place = errand.leader && errand.leader->map ? errand.leader->place() : errand.place;
  // A step's time is the default; fight() and wander() put a longer one in its place, so this must
  // come before them.
  mind.busyUntil = world.now() + stepTime;
  talk(mind);
  if (place.map && place.map != hero.map) return world.arrive(hero, place);
  const int away = hero.cell.Distance(place.cell), roam = errand.leader ? atHeel : errand.roam;
  // A follower fights only within 7 cells of its leader, so that the hunt doesn't draw it away.
  if (errand.fights && (!errand.leader || away <= sight) && fight(mind)) return;
  // Behind a leader it stands at up to 2 cells, walks at 3 or 4 and runs from 5.
  if (away > roam)
    step(hero, place.cell, away > roam + 2);
  else if (!errand.leader)
    wander(mind);
}

void Townsfolk::talk(Mind& mind) {
  if (world.now() < mind.speaksAt) return;
  // The first call only sets the time, 25 to 70 seconds ahead, so that they don't all speak at the
  // start.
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
    // A failed step gives false, and act() then goes on to walk or stroll.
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
  // One step is made per act until the goal is reached or the way is blocked; then a new goal is
  // drawn, followed by a pause. A goal left over from another place is too far from the centre and
  // is dropped.
  if (mind.goal.Distance(centre) <= roam && step(*mind.hero, mind.goal, false)) return;
  mind.goal = {centre.x + world.roll(-roam, roam), centre.y + world.roll(-roam, roam)};
  // A goal in a wall is given up for the cell it stands on, so the next act draws again.
  if (!map || map->isWall(mind.goal)) mind.goal = mind.hero->cell;
  mind.busyUntil = world.now() + world.roll(pause);
}

bool Townsfolk::step(Hero& hero, Cell goal, bool runs) {
  Cell next = hero.cell == goal ? goal : hero.map->stepToward(hero.cell, goal);
  if (next == hero.cell) return false;
  const Cell second = ahead(next, directionTo(hero.cell, next));
  // It runs only straight ahead: from (0,0) towards (5,0) the next cells are (1,0) and (2,0), so
  // it moves two. Where the way bends, it moves one.
  if (runs && hero.map->stepToward(next, goal) == second) next = second;
  return world.ask(hero, Message(ClientMsgId::Move).cell(next));
}

}  // namespace sample
