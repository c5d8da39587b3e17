/*
 * Runs the world that the topics act in. Each tick sets the time, runs the plans that are due and
 * then calls the tick hook of the topics. Requests come in through ask, which looks up the
 * handlers that topics registered in their constructors. Heroes stay in one list whether they are
 * on a map or not: a null map means away, and enter, leave, carry and arrive move them while
 * telling the topics.
 */
#include "sample/server/World.h"

#include "sample/server/hero/Reports.h"

namespace sample {
namespace {

constexpr int thinkingTime = 600;  // ms that townsfolk take to answer

}  // namespace

World::World(const std::string& file) : Accounts(file) {
  // The order matters: loading accounts places heroes, which needs the maps, and start comes last
  // because topics may then use maps, heroes and each other.
  for (const std::string& name : textsOf(scene(), "maps"))
    if (const auto* config = tables().maps.getMapConfig(name)) maps_.emplace_back(*config);
  loadAccounts(*this);
  for (auto& [name, make] : Topic::makers()) topics_[name] = make(*this);
  announce(&Topic::start);
}

World::~World() = default;

void World::tick(int64_t now) {
  // The time is set first, so plans made during this tick count from it. A plan is taken out of
  // the list before it runs, since it may add others; one added with 0 ms still runs in this tick.
  now_ = now;
  while (!plans_.empty() && plans_.begin()->first <= now_) plans_.extract(plans_.begin()).mapped()();
  announce(&Topic::tick);
}

Map* World::map(const std::string& name) {
  const auto found = std::ranges::find(maps_, name, &Map::name);
  return found == maps_.end() ? nullptr : &*found;
}

Place World::placeOf(const engine::Json& entry) {
  const std::string name = entry.value("map", "");
  Map* found = map(name);
  if (!found) engine::log("sample world: no map \"%s\" for %s", name.c_str(), entry.print().c_str());
  return {found, {entry.value("x", 0), entry.value("y", 0)}};
}

Hero* World::hero(const std::string& name) {
  const auto found = std::ranges::find(heroes_, name, &Hero::name);
  // A forgotten hero stays in the list with an empty name, so an empty name must not find it.
  return name.empty() || found == heroes_.end() ? nullptr : &*found;
}

Hero* World::present(const std::string& name) {
  Hero* found = hero(name);
  return found && found->map ? found : nullptr;
}

Hero* World::present(int id) {
  const auto found = std::ranges::find(heroes_, id, &Hero::id);
  return found != heroes_.end() && found->map ? &*found : nullptr;
}

Hero& World::addHero(const engine::Json& description) {
  Hero& hero = heroes_.emplace_back(*this, description);
  // Ids count from 1 in the order of the list.
  hero.id = int(heroes_.size());
  hero.lastPlace = description.has("map") ? placeOf(description) : home();
  return hero;
}

void World::tellAll(const Message& message) {
  for (Hero& hero : heroes_)
    if (hero.map) hero.tell(message);
}

void World::informOnceThere(Hero& hero, const std::string& text, int ms) {
  // When the hero is away or cut off, this plans itself again every 1000 ms until the text can be
  // delivered.
  after(ms, [=, this, &hero] { hero.map && !hero.isCutOff() ? hero.inform(text) : informOnceThere(hero, text, 1000); });
}

void World::enter(Hero& hero) {
  // A hero still on a map, as after a broken connection, goes on from where it stands; otherwise
  // from where it left.
  const Place place = hero.map ? hero.place() : hero.lastPlace;
  if (!place.map) return;
  hero.tell(wholeHero(hero));
  hero.isNew = false;
  arrive(hero, place);
  announce(&Topic::entered, hero);
}

void World::leave(Hero& hero) {
  if (!hero.map) return;
  // Topics hear of it while the hero still has its map, and the place must be saved before remove.
  announce(&Topic::left, hero);
  hero.lastPlace = hero.place();
  hero.client.reset();
  hero.map->remove(hero);
}

void World::carry(Hero& hero, Place place, int skill) {
  if (place.map != hero.map) return arrive(hero, place);
  const Cell cell = place.map->freeCellNear(place.cell);
  hero.map->move(hero, cell, Message(ServerMsgId::TransferTo).u16(hero.id).cell(cell).u8(hero.direction).u8(skill));
  announce(&Topic::moved, hero);
}

void World::arrive(Hero& hero, Place place) {
  if (!place.map) return;
  if (hero.map) hero.map->remove(hero);
  const Cell cell = place.map->freeCellNear(place.cell);
  hero.tell(Message(ServerMsgId::EnterMap)
                .s8(place.map->config.res_name)
                .s8(place.map->name())
                .cell(cell)
                .u8(hero.direction));
  place.map->add(hero, cell);
  announce(&Topic::moved, hero);
}

bool World::ask(Hero& hero, int id, Fields fields) {
  if (!hero.map) return false;
  // An extended request carries its own id as the first u16; reading it here leaves the handlers
  // the fields behind it.
  const auto [first, end] =
      id == ClientMsgId::Extended ? extendedRequests_.equal_range(fields.u16()) : requests_.equal_range(id);
  for (auto handler = first; handler != end; ++handler) handler->second(hero, fields);
  return first != end;
}

bool World::ask(Hero& hero, const Message& request) {
  const std::string frame = request.frame();
  // The cast keeps ids above 127 from turning negative where char is signed.
  return ask(hero, uint8_t(frame[2]), Fields(frame));
}

void World::overhear(Hero& hero, const Message& message) {
  const auto [first, end] = reactions_.equal_range(message.id());
  for (auto reaction = first; reaction != end; ++reaction) {
    // The message is copied because the caller's may be gone when the time comes. The hero may
    // have left by then too, so its map is checked again.
    after(thinkingTime, [&hero, message, &react = reaction->second] {
      if (hero.map) react(hero, message.fields());
    });
  }
}

bool World::use(Hero& hero, int carry, int slot) {
  // Stops at the first topic that has dealt with the goods; later ones are not asked.
  return std::ranges::any_of(topics_, [&](auto& entry) { return entry.second->use(hero, carry, slot); });
}

}  // namespace sample
