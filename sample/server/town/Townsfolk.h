// Heroes whom the server plays, with the requests that a client would send. They stroll or hunt, and talk.
#pragma once

#include "engine/io/json.h"
#include "sample/server/Topic.h"
#include "sample/server/map/Thing.h"

namespace sample {

class Townsfolk : public Topic {
 public:
  /// Where one of them spends the day. Topics may change it, to lead somebody off or to hold them still.
  struct Errand {
    Place place;
    int roam = 0;                  // how far from the place
    bool fights = false;           // whatever its attack mode lets it hurt
    const Hero* leader = nullptr;  // followed in place of the place
    bool held = false;             // it does nothing by itself
  };

  explicit Townsfolk(World& world);

  /// Makes one more, from an entry like those of "world/townsfolk.json", and lets it enter.
  Hero& add(const engine::Json& description);
  Errand& errandOf(const Hero& hero);
  /// Back to what its description says.
  void dismiss(const Hero& hero);

  void start() override;
  void tick() override;
  void moved(Hero& hero) override;
  void died(Fighter& victim, Fighter& by) override;

 private:
  struct Mind {
    Hero* hero;
    Errand errand;
    Cell goal;
    int64_t busyUntil = 0, speaksAt = 0;
  };

  Hero& make(const engine::Json& description);
  void greet(Hero& hero);
  void act(Mind& mind);
  void talk(Mind& mind);
  bool fight(Mind& mind);
  bool strike(Hero& hero, Fighter& enemy);
  void wander(Mind& mind);
  bool step(Hero& hero, Cell goal, bool runs);

  std::map<int, Mind> minds_;  // by the hero's id
};

}  // namespace sample
