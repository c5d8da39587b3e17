/*
 * Keeps the loot of all maps in one list and lets heroes pick it up. `loot_` owns each piece while
 * the map holds it as a thing, so a piece must leave the map before it leaves the list. New loot
 * goes to the end with the current time, which keeps the list sorted by age for `sweep`.
 */
#include "sample/server/goods/Ground.h"

#include "sample/server/World.h"

namespace sample {
namespace {

constexpr int ownedFor = 30, liesFor = 180;  // seconds

const Topic::Entry<Ground> entry;

}  // namespace

void Loot::showTo(Hero& hero) const {
  // The field has 16 bits: 100000 gold shows as 65535, but whoever takes it gets the full amount.
  const int count = goods ? goods.pieces() : int(std::min<int64_t>(gold, UINT16_MAX));
  hero.tell(Message(ServerMsgId::GoodsEnter).u16(id).cell(cell).u8(goods ? 2 : 1).u16(goods.id).u16(count));
}

Ground::Ground(World& world) : Topic(world) { on(ExtRequestId::PickupGoods, &Ground::pickUp); }

Loot& Ground::newLoot(const Hero* owner) {
  Loot& loot = loot_.emplace_back();
  loot.owner = owner;
  loot.droppedAt = world.now();
  return loot;
}

void Ground::drop(Place place, const Goods& goods, const Hero* owner) {
  Loot& loot = newLoot(owner);
  loot.goods = goods;
  // Comes last, so that the loot is complete when the map gets it.
  lay(loot, place);
}

void Ground::dropGold(Place place, int64_t gold, const Hero* owner) {
  Loot& loot = newLoot(owner);
  loot.gold = gold;
  lay(loot, place);
}

void Ground::lay(Loot& loot, Place place) {
  // -1 is the place itself, 0 to 7 are the cells around it.
  for (int direction = -1; direction < 8; ++direction) {
    const Cell cell = direction < 0 ? place.cell : ahead(place.cell, direction);
    const auto liesThere = [&](const Loot& other) { return other.map == place.map && other.cell == cell; };
    if (place.map->isFree(cell) && std::ranges::none_of(loot_, liesThere)) return place.map->add(loot, cell);
  }
  // With all nine cells taken, loot shares the place itself.
  place.map->add(loot, place.cell);
}

void Ground::tick() { sweep(world.now() - liesFor * 1000); }

void Ground::sweep(int64_t droppedBy) {
  for (; !loot_.empty() && loot_.front().droppedAt <= droppedBy; loot_.pop_front())
    loot_.front().map->remove(loot_.front());
}

void Ground::pickUp(Hero& hero, Fields fields) {
  fields.cell();  // the hero's own counts
  const int count = fields.u8();
  Message answer(ExtNotifyId::PickupGoods);
  answer.u8(count);
  for (int i = 0; i < count; ++i) {
    Loot* loot = hero.map->find<Loot>(fields.u16());
    const int seconds = loot ? secondsBarred(*loot, hero) : 0;
    // Loot that isn't on this map has no seconds to wait, so `take` gets the null and answers it.
    answer.u8(seconds ? NotYoursYet : take(hero, loot)).u8(seconds);
  }
  hero.tell(answer);
}

int Ground::secondsBarred(const Loot& loot, const Hero& hero) const {
  if (!loot.owner || mayTake(hero, *loot.owner)) return 0;
  // Begun seconds don't count: 12.9 s after the drop, 18 are left.
  return std::max(0, ownedFor - int((world.now() - loot.droppedAt) / 1000));
}

int Ground::take(Hero& hero, Loot* loot) {
  if (!loot || !hero.canAct()) return NoSuchGoods;
  if (!hero.isNear(*loot, 0)) return TooFar;
  // The hero must receive it first; if that fails, the loot stays where it is.
  if (loot->goods ? !hero.give(loot->goods) : !hero.addGold(loot->gold)) return BagFull;
  hero.map->remove(*loot);
  // Compared by address, since two pieces can have equal contents.
  loot_.remove_if([loot](const Loot& other) { return &other == loot; });
  return Done;
}

}  // namespace sample
