// Neither the NPCs' shelves and tables nor the stalls that are kept in person make or lose goods or gold.
#include "sample/Rules.h"
#include "sample/server/npc/Npcs.h"

namespace sample {
namespace {

constexpr int moonSabre = 1002, helmet = 1200, helmetSlot = 1, ring = 1203, ringSlot = 2, woodenSabre = 1000,
              potion = 14, potionSlot = 3;

struct Dealing : Rules {
  int idOf(const std::string& npc) { return world.topic<Npcs>().named(npc)->id; }
  void says(int npc, const std::string& word) { world.ask(hero, Message(ExtRequestId::NPCRequest).u16(npc).s8(word)); }
  // Ends when give refuses, so nothing more of this kind fits afterwards.
  void fillsBag(Hero& one) {
    while (one.give(Goods::fresh(1010))) continue;
  }

  Hero& hero = enters(warrior, {32, 19});
  const int64_t gold = hero.gold;
  const int smith = idOf("Smith Tie"), pedlar = idOf("Pedlar Lin");
};

TEST_F(Dealing, APieceIsSoldOnceAndOnlyToWhoeverCanPayAndCarryIt) {
  says(smith, "openShop");
  // Asks for page 9 with five pieces to a page. The smith has 12 pieces, so pages 0 to 2 exist and
  // the last holds 12 - 10 = 2; a number past the end leads there.
  Fields page =
      asks(hero, Message(ExtRequestId::NPCGoods).u16(smith).u16(woodenSabre).u8(5).u8(9), ExtNotifyId::NPCSell2Level);
  page.u16(), page.u16();
  // Braces evaluate their values from left to right, which keeps the reads in the order of the
  // message.
  EXPECT_EQ((std::array{page.u16(), page.u8(), page.u8()}), (std::array{12, 2, 2}));  // the last page
  const int piece = page.u16(), wear = page.u16();
  const int64_t price = page.u32();
  const auto buys = [&] {
    Fields answer =
        asks(hero, Message(ExtRequestId::NPCBuy).u16(smith).u16(woodenSabre).u16(piece), ExtNotifyId::NPCBuyResponse);
    return answer.u16(), answer.u8();
  };

  // The same purchase is refused for two reasons before it succeeds. Gold equal to the price must
  // survive the refusal for a full bag, or the third try would fail.
  hero.gold = price - 1;
  EXPECT_EQ(buys(), NoGold);
  hero.gold = price;
  fillsBag(hero);
  EXPECT_EQ(buys(), BagFull);
  hero.remove(Bag, 0);
  EXPECT_EQ(buys(), Done);
  EXPECT_EQ(hero.goodsAt(Bag, 0).count, wear);
  EXPECT_EQ(hero.gold, 0);
  // The hero has no gold left either, so the missing piece is noticed before the empty purse.
  EXPECT_EQ(buys(), NoSuchGoods);
}

TEST_F(Dealing, OnlyTheSpecialRepairKeepsAllThatAPieceCanBear) {
  const Goods worn = hero.goodsAt(Bag, helmetSlot);
  // Puts back the gold and the worn helmet first, so both repairs start alike. The piece has to be
  // laid on the table before the repair is agreed to. The ordinary repair costs 110 and lowers the
  // maximum to 18900; the special one costs three times as much and keeps 20000.
  const auto repairs = [&](ExtRequestId::Id lay, ExtRequestId::Id agree) {
    hero.gold = gold;
    hero.put(Bag, helmetSlot, worn);
    world.ask(hero, Message(lay).u8(Bag).u8(helmetSlot).u16(smith));
    world.ask(hero, Message(agree).u16(smith));
    const Goods& mended = hero.goodsAt(Bag, helmetSlot);
    return std::array{int(gold - hero.gold), mended.count, mended.durationMax};
  };
  EXPECT_EQ(repairs(ExtRequestId::MoveGoodForRepair, ExtRequestId::NPCRepair), (std::array{110, 18900, 18900}));
  EXPECT_EQ(repairs(ExtRequestId::MoveGoodForSRepair, ExtRequestId::NPCSRepair), (std::array{330, 20000, 20000}));
}

TEST_F(Dealing, WhatIsLeftOnATableComesBack) {
  for (const int slot : {0, helmetSlot})
    world.ask(hero, Message(ExtRequestId::MoveGoodForSell).u8(Bag).u8(slot).u16(pedlar));
  world.ask(hero, Message(ExtRequestId::NPCSell).u16(smith));  // who buys nothing
  world.ask(hero, Message(ExtRequestId::MoveGoods).u8(Bag).u8(ringSlot).u8(Platform).u8(0));
  world.leave(hero);
  world.enter(hero);
  says(pedlar, "sell");
  // Exactly one of each: none would mean a lost piece, two a doubled one.
  for (const int goods : {moonSabre, helmet, ring}) EXPECT_EQ(hero.countOf(goods), 1) << goods;
  EXPECT_EQ(hero.gold, gold);
}

struct KeptStall : Dealing {
  KeptStall() {
    // The second request for the same slot adds no second offer, so the potions of the next line
    // become cell 1. The sabre costs 500 gold, the nine potions 7 gems, and the buyer gets just
    // that much.
    for (int times = 0; times < 2; ++times) world.ask(hero, Message(ExtRequestId::StallAddGoods).u8(0).u32(500).u32(0));
    world.ask(hero, Message(ExtRequestId::StallAddGoodsSplit).u8(potionSlot).u32(0).u32(7).u16(9));
    world.ask(hero, Message(ClientMsgId::StallStart).s8("Odds and ends"));
    buyer.gold = 500, buyer.gems = 7;
  }
  int buys(int cell) {
    Fields answer = asks(buyer, Message(ExtRequestId::StallBuy).u16(hero.id).u8(cell), ExtNotifyId::StallBuyResp);
    return answer.u16(), answer.u8(), answer.u8();
  }

  Hero& buyer = enters(mage, {34, 19});
};

TEST_F(KeptStall, SellsEachOfferOnceAndClosesWhenItIsEmpty) {
  const int64_t gems = hero.gems;
  const int potions = hero.countOf(potion), buyersPotions = buyer.countOf(potion);
  EXPECT_EQ(buys(0), Done);
  EXPECT_EQ(buys(0), NoSuchGoods);
  EXPECT_EQ(buys(1), Done);
  EXPECT_EQ((std::array{hero.gold - gold, hero.gems - gems, buyer.gold, buyer.gems}),
            (std::array<int64_t, 4>{500, 7, 0, 0}));
  EXPECT_EQ((std::array{hero.countOf(moonSabre), buyer.countOf(moonSabre)}), (std::array{0, 1}));
  EXPECT_EQ((std::array{hero.countOf(potion), buyer.countOf(potion)}), (std::array{potions - 9, buyersPotions + 9}));
  EXPECT_EQ(count(buyer, ServerMsgId::StallStopBroadcast), 1);
}

TEST_F(KeptStall, SellsNothingThatWasSwappedOrDoesntFitOrWhoseKeeperHasLeft) {
  // The offer was for the sabre in slot 0; now the helmet lies there.
  world.ask(hero, Message(ExtRequestId::MoveGoods).u8(Bag).u8(helmetSlot).u8(Bag).u8(0));
  EXPECT_EQ(buys(0), NoSuchGoods);
  // Potions of the buyer's own could take in the nine as one stack, so they go before the bag is
  // filled.
  buyer.take(potion, buyer.countOf(potion));
  fillsBag(buyer);
  EXPECT_EQ(buys(1), BagFull);
  world.leave(hero);
  world.enter(hero);
  EXPECT_EQ(buys(1), TooFar);
  EXPECT_TRUE(hero.canAct());
  pass(50);
  EXPECT_EQ(last(hero, ExtNotifyId::ReceiveSystemMsg).s16(), "Your stall has closed.");
  EXPECT_EQ((std::array{buyer.gold, buyer.gems}), (std::array<int64_t, 2>{500, 7}));
}

}  // namespace
}  // namespace sample
