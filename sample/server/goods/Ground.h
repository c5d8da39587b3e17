// Goods and gold that lie on the ground until somebody picks them up.
#pragma once

#include <list>

#include "sample/server/Topic.h"
#include "sample/server/goods/Goods.h"
#include "sample/server/map/Thing.h"

namespace sample {

struct Loot : Thing {
  void showTo(Hero& hero) const override;
  Message leaving() const override { return Message(ServerMsgId::GoodsLeave).u16(id); }

  Goods goods;
  int64_t gold = 0;             // when it isn't goods
  const Hero* owner = nullptr;  // who found it: for a while, not everybody may take it
  int64_t droppedAt = 0;
};

class Ground : public Topic {
 public:
  explicit Ground(World& world);

  /// On the place or beside it, where nothing lies yet.
  void drop(Place place, const Goods& goods, const Hero* owner = nullptr);
  void dropGold(Place place, int64_t gold, const Hero* owner = nullptr);
  void sweep(int64_t droppedBy);  // takes away what has lain since then or longer
  const std::list<Loot>& all() const { return loot_; }
  /// Can this hero take at once what the owner has found? The topic of teams says so.
  std::function<bool(const Hero& taker, const Hero& owner)> mayTake;

  void tick() override;

 private:
  Loot& newLoot(const Hero* owner);
  void lay(Loot& loot, Place place);
  void pickUp(Hero& hero, Fields fields);
  int secondsBarred(const Loot& loot, const Hero& hero) const;
  int take(Hero& hero, Loot* loot);

  std::list<Loot> loot_;  // the oldest first
};

}  // namespace sample
