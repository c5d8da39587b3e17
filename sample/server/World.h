// All that the sample servers know: accounts, heroes, maps, and the topics that hold the rules. Kept in memory only.
#pragma once

#include <list>
#include <map>
#include <random>

#include "engine/base/clock.h"
#include "sample/server/Result.h"
#include "sample/server/Topic.h"
#include "sample/server/entry/Accounts.h"
#include "sample/server/hero/Hero.h"
#include "sample/server/map/Map.h"

namespace sample {

class World : public Accounts {
 public:
  explicit World(const std::string& file);
  ~World();

  /// Of the last tick, in ms since 1970. The rules know no other time.
  int64_t now() const { return now_; }
  void tick(int64_t now);
  void after(int ms, std::function<void()> action) { plans_.emplace(now_ + ms, std::move(action)); }

  // Chance, the same in every run
  int roll(int low, int high) { return high > low ? low + int(dice_() % uint32_t(high - low + 1)) : low; }
  int roll(GSET::Range range) { return roll(range.low, range.high); }
  bool happens(int percent) { return roll(1, 100) <= percent; }

  std::list<Map>& maps() { return maps_; }
  Map* map(const std::string& name);
  /// Of an entry with "map", "x" and "y".
  Place placeOf(const engine::Json& entry);
  /// Where heroes begin, and come back to life.
  Place home() { return placeOf(scene().value("home", engine::Json())); }

  /// Townsfolk and those who are away too. A hero lives as long as the world: pointers to it may be kept.
  std::list<Hero>& heroes() { return heroes_; }
  Hero* hero(const std::string& name);
  Hero* present(const std::string& name);  // only when it is in the world
  Hero* present(int id);
  Hero& addHero(const engine::Json& description);
  void tellAll(const Message& message);
  /// Now, or when a hero who is away has come back.
  void informOnceThere(Hero& hero, const std::string& text, int ms = 0);

  /// Into the world where it was last, and out of it.
  void enter(Hero& hero);
  void leave(Hero& hero);
  /// To the free cell that is nearest to the place. A skill adds its effect to a jump within one map.
  void carry(Hero& hero, Place place, int skill = 0);
  /// As `carry`, but its client starts the map afresh.
  void arrive(Hero& hero, Place place);

  /// A request, of a client or of a hero whom the server plays. False when no topic answers such.
  bool ask(Hero& hero, int id, Fields fields);
  bool ask(Hero& hero, const Message& request);
  /// One of the townsfolk was told this.
  void overhear(Hero& hero, const Message& message);

  /// Not in a topic's constructor: the other may not exist yet.
  template <class T>
  T& topic() {
    return static_cast<T&>(*topics_.at(typeid(T).name()));
  }
  /// Calls a hook of all topics: `announce(&Topic::moved, hero)`.
  template <class... Parameters, class... Arguments>
  void announce(void (Topic::*hook)(Parameters...), Arguments&&... arguments) {
    for (auto& [name, topic] : topics_) (*topic.*hook)(arguments...);
  }
  bool use(Hero& hero, int carry, int slot);

 private:
  friend class Topic;
  using Handlers = std::multimap<int, Topic::Handler>;

  int64_t now_ = engine::Clock::now();
  std::mt19937 dice_{2718};
  std::list<Map> maps_;
  std::list<Hero> heroes_;
  Handlers requests_, extendedRequests_, reactions_;
  std::multimap<int64_t, std::function<void()>> plans_;
  std::map<std::string, std::unique_ptr<Topic>> topics_;
};

}  // namespace sample
