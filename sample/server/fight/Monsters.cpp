/*
 * Fills the world with herds from the data, drives each monster on every tick and reacts to what
 * heroes and fighters do. Wild monsters and pets share one list and are told apart by owner. Death
 * leads to a reward at once, and to the removal of the corpse and a possible return by timer.
 * Since those timers hold plain pointers, monsters are taken off the map but stay in the list.
 */
#include "sample/server/fight/Monsters.h"

#include "sample/server/Day.h"
#include "sample/server/World.h"
#include "sample/server/goods/Ground.h"

namespace sample {
namespace {

constexpr int petStaysWithin = 2, petIsFetchedFrom = 12;  // cells from its owner

const Topic::Entry<Monsters> entry;

}  // namespace

Monsters::Monsters(World& world) : Topic(world), data_(readData("world/monsters.json")) {
  on(ExtRequestId::SwitchPetState, &Monsters::switchPet);
}

void Monsters::start() {
  each(data_, "herds", [this](const engine::Json& herd) {
    const Place home = world.placeOf(herd);
    const int roam = herd.value("roam", 0);
    for (int i = 0; i < herd.value("count", 1); ++i) {
      const Cell cell{home.cell.x + world.roll(-roam, roam), home.cell.y + world.roll(-roam, roam)};
      Monster* monster = spawn(herd.value("kind", 0), {home.map, cell});
      // Leaves only this herd's callback, so an unknown kind or place skips the herd and the
      // others still appear.
      if (!monster) return;
      // Replaces the scattered cell that spawn stored, so the whole herd roams around one centre.
      monster->home = home;
      monster->roam = roam;
      monster->returns = true;
    }
  });
}

Monster* Monsters::make(int kind) {
  const auto* config = tables().monsters.getMonsterConfig(uint16_t(kind));
  if (!config) {
    engine::log("sample world: no monster %d", kind);
    return nullptr;
  }
  engine::Json habits;
  each(data_, "kinds", [&](const engine::Json& entry) {
    if (entry.value("id", 0) == kind) habits = entry;
  });
  // A list never moves its elements, which keeps pointers in timers and targets valid as more
  // monsters are added.
  return &monsters_.emplace_back(world, *config, habits);
}

Monster* Monsters::spawn(int kind, Place place) {
  Monster* monster = place.map ? make(kind) : nullptr;
  if (!monster) return nullptr;
  monster->home = place;
  monster->appear(place);
  return monster;
}

void Monsters::summon(Hero& hero, int kind) {
  if (Monster* old = petOf(hero)) old->vanish();
  // Finds a pet of this kind even if it is dead or off the map and uses it again, so repeated
  // summoning doesn't lengthen the list.
  const auto known =
      std::ranges::find_if(monsters_, [&](auto& pet) { return pet.owner == &hero && pet.kind.id == kind; });
  Monster* pet = known == monsters_.end() ? make(kind) : &*known;
  if (!pet) return;
  pet->owner = &hero;
  pet->roam = petStaysWithin;
  pet->resting = false;
  pet->appear({hero.map, ahead(hero.cell, hero.direction)});
  pet->tellWatchers(Message(ServerMsgId::MonsterAppear).u16(pet->id));
  tellOfPet(hero);
}

Monster* Monsters::petOf(const Hero& hero) {
  const auto found = std::ranges::find_if(monsters_, [&](auto& pet) { return pet.owner == &hero && pet.isAlive(); });
  return found == monsters_.end() ? nullptr : &*found;
}

void Monsters::tellOfPet(Hero& hero) {
  const Monster* pet = petOf(hero);
  hero.tell(Message(ExtNotifyId::PetStateNotifyResponse).u8(pet != nullptr).u8(pet && pet->resting));
}

void Monsters::switchPet(Hero& hero, Fields) {
  Monster* pet = petOf(hero);
  if (pet) hero.tell(Message(ExtNotifyId::PetState).u8(pet->resting = !pet->resting));
}

void Monsters::tick() {
  for (Monster& monster : monsters_) monster.act();
}

void Monsters::entered(Hero& hero) { tellOfPet(hero); }  // also of none: it may have gone meanwhile

void Monsters::left(Hero& hero) {
  if (Monster* pet = petOf(hero)) pet->vanish();
}

void Monsters::moved(Hero& hero) {
  Monster* pet = petOf(hero);
  if (!pet || pet->isNear(hero, petIsFetchedFrom)) return;
  pet->vanish();
  // Adds the pet directly instead of calling appear, which would restore its full life at every
  // fetch. Its effects and target are still lost through vanish.
  hero.map->add(*pet, hero.map->freeCellNear(hero.cell));
}

void Monsters::hurt(Fighter& victim, Fighter& by) {
  if (auto* monster = dynamic_cast<Monster*>(&victim)) monster->provoke(by);
  const auto helps = [this](Fighter& owner, Fighter& against) {
    // Only a hero is its own master, so blows by or against a pet or a wild monster don't call a
    // pet to help on that side. Unlike provoke, this replaces a target that the pet already has.
    if (Monster* pet = owner.master() == &owner ? petOf(*owner.master()) : nullptr) pet->target = &against;
  };
  helps(victim, by);
  helps(by, victim);
}

void Monsters::died(Fighter& victim, Fighter& by) {
  auto* monster = dynamic_cast<Monster*>(&victim);
  if (!monster) return;
  // Life is already 0 here, so petOf no longer finds this pet and the owner is told so.
  if (monster->owner) tellOfPet(*monster->owner);
  // The master is rewarded, so a pet's kill counts for its owner, while a slain pet brings
  // nothing.
  if (Hero* hero = by.master(); hero && !hero->isTownsman() && !monster->owner) reward(*hero, *monster);
  world.after(data_.value("corpsesStay", 0), [monster] {
    // It may have been summoned again or have returned before the corpse was due to go.
    if (!monster->isAlive()) monster->vanish();
  });
  if (monster->returns) world.after(data_.value("returnAfter", 0), [monster] { monster->appear(monster->home); });
}

void Monsters::reward(Hero& hero, const Monster& monster) {
  hero.gainExperience(monster.habits.value("experience", 0));
  Ground& ground = world.topic<Ground>();
  // Gold of 100 drops as a roll between 50 and 100, and each entry under "drops" then has its own
  // chance.
  if (const int gold = monster.habits.value("gold", 0))
    ground.dropGold(monster.place(), world.roll(gold / 2, gold), &hero);
  each(monster.habits, "drops", [&](const engine::Json& drop) {
    if (!world.happens(drop.value("chance", 100))) return;
    Goods goods = Goods::fresh(drop.value("id", 0));
    if (goods.isEquipment()) {
      engine::Json origin;
      origin.set("map", monster.map->name());
      origin.set("mon", monster.kind.dispname);
      origin.set("role", hero.name);
      origin.set("time", dayOf(world.now()));
      goods.origin = origin.print();
    }
    ground.drop(monster.place(), goods, &hero);
  });
}

}  // namespace sample
