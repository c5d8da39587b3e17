// Where monsters live, what their death brings, and the pets of heroes.
#pragma once

#include <list>

#include "sample/server/Topic.h"
#include "sample/server/fight/Monster.h"

namespace sample {

class Monsters : public Topic {
 public:
  explicit Monsters(World& world);

  /// Null for a kind that isn't in the table. A monster lives as long as the world, on a map or not.
  Monster* spawn(int kind, Place place);
  /// In place of the pet that the hero had.
  void summon(Hero& hero, int kind);
  std::list<Monster>& all() { return monsters_; }

  void start() override;
  void tick() override;
  void entered(Hero& hero) override;
  void left(Hero& hero) override;
  void moved(Hero& hero) override;
  void hurt(Fighter& victim, Fighter& by) override;
  void died(Fighter& victim, Fighter& by) override;

 private:
  Monster* make(int kind);
  Monster* petOf(const Hero& hero);
  void reward(Hero& hero, const Monster& monster);
  void switchPet(Hero& hero, Fields);
  void tellOfPet(Hero& hero);

  const engine::Json data_;
  std::list<Monster> monsters_;
};

}  // namespace sample
