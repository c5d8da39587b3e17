/*
 * Moves, uses, sorts, throws and wears out the goods of a warrior, and checks slots, answers and
 * notices. Moves go straight to the Carrying topic, which returns a Result; most other actions are
 * sent as client requests and judged by the hero's state or the last notice. The tests rely on
 * what the warrior enters with, for instance 99 potions in bag slot 3 and the moon sabre in slot
 * 0.
 */
#include <gmock/gmock.h>

#include "sample/Rules.h"
#include "sample/server/goods/Carrying.h"
#include "sample/server/goods/Ground.h"

namespace sample {
namespace {

constexpr int potion = 14, whetstone = 110, wolfSabre = 1001, moonSabre = 1002, helmet = 1200;

struct GoodsRules : Rules {
  Hero& hero = enters(warrior, {30, 24});

  Result move(Slot from, Slot to, std::optional<int> some = {}) {
    return world.topic<Carrying>().move(hero, from, to, some);
  }
  // The second number is the size of a stack, or the wear left in a weapon.
  std::pair<int, int> at(int carry, int slot) {
    return {hero.goodsAt(carry, slot).id, hero.goodsAt(carry, slot).count};
  }
};

TEST_F(GoodsRules, StacksAreSplitMergedAndSorted) {
  EXPECT_EQ(move({Bag, 3}, {Bag, 20}, 30), Done);
  EXPECT_EQ(move({Bag, 3}, {Bag, 21}, 9), Done);
  EXPECT_EQ(move({Bag, 21}, {Bag, 20}), Done);
  // 99 - 30 - 9 = 60 stay, and 30 + 9 = 39 meet in slot 20. Sorting joins them to 99 again in slot
  // 0; slots 0 to 8 are then in use, which leaves 31 of 40 free.
  EXPECT_EQ(at(Bag, 3), std::pair(potion, 60));
  EXPECT_EQ(at(Bag, 20), std::pair(potion, 39));

  world.ask(hero, Message(ExtRequestId::SortBag));
  EXPECT_EQ(at(Bag, 0), std::pair(potion, 99));
  EXPECT_EQ(hero.freeSlot(Bag), 9);
  EXPECT_EQ(hero.freeSlots(Bag), 31);
}

TEST_F(GoodsRules, WhatMakesWayGoesWhereItMay) {
  world.ask(hero, Message(ExtRequestId::UseGoods).u8(Bag).u8(0));
  EXPECT_EQ(at(Body, WeaponSlot).first, moonSabre);
  EXPECT_EQ(at(Bag, 0).first, wolfSabre);

  // The helmet in bag slot 1 can't take the potions' place on the belt, so it goes to the first
  // free slot of the bag, 9.
  EXPECT_EQ(move({Belt, 0}, {Bag, 1}), Done);
  EXPECT_EQ(at(Bag, 1).first, potion);
  EXPECT_EQ(at(Bag, 9).first, helmet);
  EXPECT_FALSE(hero.goodsAt(Belt, 0));
}

TEST_F(GoodsRules, TheOpenCharacterWindowHearsOfEachChange) {
  const auto hears = [this](bool open, auto&& change) {
    world.ask(hero, Message(ExtRequestId::OpenAttr).u8(open));
    // Lets notices that are already due go out before the count, so that they aren't taken for
    // effects of the change.
    pass(50);
    const int before = count(hero, ExtNotifyId::AttrNotify);
    change();
    pass(1000);
    return count(hero, ExtNotifyId::AttrNotify) - before;
  };
  EXPECT_EQ(hears(true, [&] { world.ask(hero, Message(ExtRequestId::UseGoods).u8(Bag).u8(0)); }), 1);
  EXPECT_EQ(last(hero, ExtNotifyId::AttrNotify).u16(), tables().goods.getGoods(moonSabre)->words[12]) << "accuracy";
  EXPECT_EQ(hears(false, [&] { hero.setLevel(50); }), 0);
}

TEST_F(GoodsRules, ARefusedMoveChangesNothing) {
  hero.level = 39;
  const std::string before = hero.carryText(Bag);
  // The refusals in turn: the level, a helmet as a weapon, a helmet on the belt, a slot past the
  // last one, 39, part of a stack laid on other goods, and more pieces than the stack has.
  EXPECT_EQ(move({Bag, 0}, {Body, WeaponSlot}), LevelTooLow);
  EXPECT_EQ(move({Bag, 1}, {Body, WeaponSlot}), WrongPlace);
  EXPECT_EQ(move({Bag, 1}, {Belt, 5}), WrongKindOfGoods);
  EXPECT_EQ(move({Bag, 1}, {Bag, 40}), WrongPlace);
  EXPECT_EQ(move({Bag, 3}, {Bag, 4}, 5), WrongPlace);
  EXPECT_EQ(move({Bag, 4}, {Bag, 30}, 41), NoSuchGoods);
  EXPECT_EQ(hero.carryText(Bag), before);
}

TEST_F(GoodsRules, WhoeverHasNoRoomOrMayNotThrowIsToldSo) {
  while (hero.give(Goods::fresh(helmet))) continue;
  EXPECT_EQ(move({Body, WeaponSlot}, {Reserve, 0}), BagFull) << "so clients ask when they see no free cell";
  const auto refusal = [this] {
    world.ask(hero, Message(ExtRequestId::ThrowGoods).u8(Bag).u8(0));
    return last(hero, ExtNotifyId::ReceiveSystemMsg).s16();
  };
  world.carry(hero, world.home());
  EXPECT_EQ(refusal(), "Nothing may be dropped inside the safe zone.");
  world.arrive(hero, {world.map("Training Yard"), {20, 22}});
  EXPECT_EQ(refusal(), "Nothing may be dropped here.");
  EXPECT_TRUE(hero.goodsAt(Bag, 0));
}

TEST_F(GoodsRules, GoldIsThrownAsFarAsItLasts) {
  const auto throws = [&](uint32_t gold) {
    return asks(hero, Message(ExtRequestId::ThrowGold).u32(gold), ExtNotifyId::ThrowGoldResp).u8();
  };
  // One more than the hero owns. The refusal takes nothing, so 128400 - 400 = 128000 is left.
  EXPECT_EQ(throws(128401), NoGold);
  EXPECT_EQ(throws(400), Done);
  EXPECT_EQ(hero.gold, 128000);
  EXPECT_EQ(world.topic<Ground>().all().back().gold, 400);
}

TEST_F(GoodsRules, AWeaponWearsOutAndAWhetstoneMendsIt) {
  const int sharp = hero.powers.attack.high;
  // Nearly worn out, so that one blow is enough to weaken it.
  hero.carried(Body)[WeaponSlot].count = 5;
  Monster& boar = appears(221, {31, 24});
  world.announce(&Topic::hurt, boar, hero);
  EXPECT_LT(hero.powers.attack.high, sharp);
  EXPECT_EQ(count(hero, ExtNotifyId::GoodsDurationNotify), 1);

  world.ask(hero, Message(ExtRequestId::UseGoods).u8(Bag).u8(5));
  EXPECT_EQ(at(Body, WeaponSlot), std::pair(wolfSabre, 35000));
  EXPECT_EQ(hero.powers.attack.high, sharp);
  EXPECT_EQ(hero.countOf(whetstone), 2);
}

TEST_F(GoodsRules, ABookIsUsedUpOnlyByWhoLearnsFromIt) {
  constexpr int slayingBlow = 2, fireball = 21;
  hero.skills.erase(slayingBlow);
  // The order matters: book 302 teaches this warrior nothing, 300 teaches the erased skill and is
  // used up, and a second 300 finds the skill known and stays.
  for (const auto& [book, stays] : {std::pair(302, true), {300, false}, {300, true}}) {
    hero.put(Bag, 20, Goods::fresh(book));
    world.ask(hero, Message(ExtRequestId::UseGoods).u8(Bag).u8(20));
    EXPECT_EQ(bool(hero.goodsAt(Bag, 20)), stays) << book;
    EXPECT_EQ(last(hero, stays ? ExtNotifyId::ReceiveSystemMsg : ExtNotifyId::ReceiveCustomMsg).s16(),
              stays ? "This book has nothing to teach you." : "You have learnt Slaying Blow.");
  }
  EXPECT_TRUE(hero.skills.contains(slayingBlow));
  EXPECT_FALSE(hero.skills.contains(fireball));
}

}  // namespace
}  // namespace sample
