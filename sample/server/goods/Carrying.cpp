/*
 * Handles the requests that move goods between a hero's containers or from there to the ground.
 * Each container that takes part has a door in `doors_`, a function that accepts or refuses goods
 * for a slot; the constructor sets the first ones and other topics can add theirs. `move` checks
 * the source, then asks the door of the destination through `mayPut`, and changes the hero only
 * after that. Putting on equipment goes through `move` as well, while throwing away has its own
 * checks and ends in `Ground`. Requests to move or throw are answered with a result whether they
 * succeed or not.
 */
#include "sample/server/goods/Carrying.h"

#include "sample/server/World.h"
#include "sample/server/goods/Ground.h"

namespace sample {
namespace {

const Topic::Entry<Carrying> entry;

// Braces fix the order of the two reads, container before index. As arguments in parentheses they
// could be read the other way round.
Slot slotOf(Fields& fields) { return {fields.u8(), fields.u8()}; }
Message about(ExtNotifyId::Id id, Slot slot) { return Message(id).u8(slot.carry).u8(slot.index); }
const Goods& goodsAt(const Hero& hero, Slot slot) { return hero.goodsAt(slot.carry, slot.index); }

Result mayWear(const Hero& hero, const Goods& goods, int place) {
  const auto& row = goods.config();
  if (!std::ranges::count(row.loc, place)) return WrongPlace;
  // A `sexneed` of 0 suits everybody.
  if (row.sexneed && row.sexneed != hero.sex) return WrongSex;
  return row.lvneed > hero.level ? LevelTooLow : Done;
}

/// Whatever it is that the hero wants to throw away. Null: there is none.
const char* obstacleToThrowing(const Hero& hero) {
  if (!hero.canAct()) return "Nothing can be dropped now.";
  if (hero.map->config.forbidThrow) return "Nothing may be dropped here.";
  // Null stands for no obstacle, so callers can use the result as a condition.
  return hero.map->isSafe(hero.cell) ? "Nothing may be dropped inside the safe zone." : nullptr;
}

}  // namespace

Carrying::Carrying(World& world) : Topic(world) {
  admit(Bag, [](auto&&...) { return Done; });
  admit(Body, mayWear);
  admit(Belt, [](const Hero&, const Goods& goods, int) {
    return goods.config().type == 3 || goods.config().type == 9 ? Done : WrongKindOfGoods;
  });

  // Refusing here differs from having no door: the answer is `BagFull` instead of `WrongPlace`,
  // and goods can still be moved out, since `move` wants a door at the source too.
  admit(Reserve, [](auto&&...) { return BagFull; });  // that is where clients send what finds no room in the bag

  on(ExtRequestId::MoveGoods, [this](Hero& hero, Fields fields) {
    const Slot from = slotOf(fields), to = slotOf(fields);
    const Result result = move(hero, from, to);
    hero.tell(about(ExtNotifyId::MoveGoodsErrorResp, from).u8(to.carry).u8(to.index).u8(result));
  });
  on(ExtRequestId::MoveGoodsSplit, [this](Hero& hero, Fields fields) {
    const Slot from = slotOf(fields), to = slotOf(fields);
    const int pieces = fields.u16(), result = move(hero, from, to, pieces);
    hero.tell(about(ExtNotifyId::MoveGoodsSplitErrResp, from).u8(to.carry).u8(to.index).u16(pieces).u8(result));
  });
  on(ExtRequestId::ThrowGoods, [this](Hero& hero, Fields fields) {
    const Slot from = slotOf(fields);
    // An empty slot has 0 pieces, which `throwAway` answers with `NoSuchGoods`.
    const Result result = throwAway(hero, from, goodsAt(hero, from).pieces());
    hero.tell(about(ExtNotifyId::ThrowGoodsErrorResp, from).u8(result));
    if (result != NotToBeThrown) return;
    // The result doesn't say which check failed, so the obstacles are looked up again. If there is
    // none, the goods themselves can't be thrown.
    const char* obstacle = obstacleToThrowing(hero);  // clients have no words for this answer
    hero.inform(obstacle ? obstacle : "This cannot be dropped.");
  });
  on(ExtRequestId::ThrowGoodsSplit, [this](Hero& hero, Fields fields) {
    const Slot from = slotOf(fields);
    const int pieces = fields.u16();
    hero.tell(about(ExtNotifyId::ThrowGoodsErrResp, from).u16(pieces).u8(throwAway(hero, from, pieces)));
  });
  on(ExtRequestId::ThrowGold, &Carrying::throwGold);
  on(ExtRequestId::SortBag, &Carrying::sort);
  on(ExtRequestId::GoldGemNotify, [](Hero& hero, Fields fields) {
    if (fields.u8())
      hero.tell(Message(ExtNotifyId::GoldGemNotifyResp).u8(Done).u64(uint64_t(hero.gold)).u64(uint64_t(hero.gems)));
  });
}

Result Carrying::mayPut(const Hero& hero, const Goods& goods, Slot slot) const {
  // The order matters: the hero is asked for its slots after the container is known to have a
  // door, and `at` below relies on that door.
  if (!doors_.contains(slot.carry) || slot.index < 0 || slot.index >= hero.slots(slot.carry)) return WrongPlace;
  return doors_.at(slot.carry)(hero, goods, slot.index);
}

Result Carrying::move(Hero& hero, Slot from, Slot to, std::optional<int> some) {
  // Copies, because `remove` and `put` change the slots while both values are still needed.
  const Goods goods = goodsAt(hero, from), there = goodsAt(hero, to);
  const int pieces = some.value_or(goods.pieces());
  if (!goods || !doors_.contains(from.carry) || pieces < 1 || pieces > goods.pieces()) return NoSuchGoods;
  if (!hero.isAlive() || from == to) return Refused;
  // `Done` counts as false here, so a refusal by the door leaves before anything has changed.
  if (const Result refusal = mayPut(hero, goods, to)) return refusal;

  if (!there) {
    hero.put(to.carry, to.index, hero.remove(from.carry, from.index, pieces));
  } else if (const int room = there.roomFor(goods); room >= pieces || (some && room)) {
    // Reached if all pieces fit, or if a split finds at least some room. With room for 10, a split
    // of 30 moves 10 and leaves 20, while a move of the whole 30 goes on to the exchange.
    Goods stack = there;
    stack.count += hero.remove(from.carry, from.index, std::min(pieces, room)).count;
    hero.put(to.carry, to.index, stack);
  } else {
    // Part of a stack can't change places with other goods, as its rest still fills the slot.
    if (pieces < goods.pieces()) return WrongPlace;
    // What has to make way takes the place of the newcomer, or one in the bag where it may not.
    const Slot back = mayPut(hero, there, from) == Done ? from : Slot{Bag, hero.freeSlot(Bag)};
    if (back.index < 0) return BagFull;
    // If the goods that make way go to the bag, nothing overwrites the old slot. Without this the
    // newcomer would exist twice.
    if (back != from) hero.remove(from.carry, from.index);
    hero.put(back.carry, back.index, there);
    hero.put(to.carry, to.index, goods);
  }
  return Done;
}

/// Equipment is put on: in a free place if it has one, else in its first.
bool Carrying::use(Hero& hero, int carry, int slot) {
  const Goods& goods = hero.goodsAt(carry, slot);
  const auto& places = goods.config().loc;
  // False leaves the goods to other topics; true means that the request has been answered, even by
  // a refusal.
  if (carry != Bag || !goods.isEquipment() || places.empty()) return false;
  // With the places 5 and 6 and a piece worn in 5, this finds 6. If both are taken it is 5, and
  // `move` exchanges the pieces.
  const auto free = std::ranges::find_if(places, [&](int place) { return !hero.goodsAt(Body, place); });
  const Result result = move(hero, {carry, slot}, {Body, free == places.end() ? places.front() : *free});
  hero.tell(about(ExtNotifyId::UseGoodsErrorResp, {carry, slot}).u8(result));
  return true;
}

Result Carrying::throwAway(Hero& hero, Slot from, int pieces) {
  const Goods& goods = goodsAt(hero, from);
  if ((from.carry != Bag && from.carry != Belt) || pieces < 1 || pieces > goods.pieces()) return NoSuchGoods;
  if (!goods.config().canthrow || obstacleToThrowing(hero)) return NotToBeThrown;
  // Dropped without an owner, so anybody may pick it up at once.
  world.topic<Ground>().drop({hero.map, hero.cell}, hero.remove(from.carry, from.index, pieces));
  return Done;
}

void Carrying::throwGold(Hero& hero, Fields fields) {
  const uint32_t amount = fields.u32();
  // The amount is widened to a signed type before the minus. Negated as 32 unsigned bits, 5 would
  // become 4294967291 and add gold. The hero pays here, before anything lies on the ground.
  const Result result = !amount || obstacleToThrowing(hero) ? NotToBeThrown
                        : hero.addGold(-int64_t(amount))    ? Done
                                                            : NoGold;
  if (result == Done) world.topic<Ground>().dropGold({hero.map, hero.cell}, amount);
  hero.tell(Message(ExtNotifyId::ThrowGoldResp).u8(result).u32(amount));
}

/// By the numbers of the goods, in full stacks.
void Carrying::sort(Hero& hero, Fields) {
  std::vector<Goods>& bag = hero.carried(Bag);
  std::vector<Goods> loose = bag, sorted;
  std::ranges::stable_sort(loose, {}, &Goods::id);
  for (Goods& goods : loose) {
    // With stacks of at most 20, a 15 followed by an 8 of the same goods merges 5: the first
    // becomes 20 and a stack of 3 is added behind it.
    const int merged = sorted.empty() ? 0 : std::min(goods.count, sorted.back().roomFor(goods));
    if (merged) sorted.back().count += merged;
    goods.count -= merged;
    // Empty slots and stacks merged completely are left out. Equipment that is worn out has a
    // count of 0 too, but it was never merged and so it stays.
    if (goods && (!merged || goods.count)) sorted.push_back(goods);
  }
  // Each old slot adds at most one entry, so this never cuts goods off; it fills the end with
  // empty slots.
  sorted.resize(bag.size());
  bag = sorted;
  hero.tell(Message(ExtNotifyId::SortBag).s16(hero.carryText(Bag)));
}

}  // namespace sample
