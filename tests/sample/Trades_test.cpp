// Goods and gold are never made or lost by a trade.
#include "sample/Rules.h"

namespace sample {
namespace {

constexpr int moonSabre = 1002;

// Each test starts one word before the end of a trade: the sabre has moved from bag slot 0 into
// the trade, 100 gold stand against it, and only the giver's agreement is open. The tick comes
// before the taker agrees, so that the goods have been seen.
struct Trading : Rules {
  Trading() {
    world.ask(giver, Message(ExtRequestId::LaunchTrade).u16(taker.id));
    world.ask(giver, Message(ExtRequestId::MoveGoods).u8(Bag).u8(0).u8(Trade).u8(0));
    world.ask(taker, Message(ExtRequestId::TradeGoldAdd).u32(100));
    pass(50);
    world.ask(taker, Message(ExtRequestId::AgreeTrade));
  }
  // The giver agrees at last, which must move nothing: one cancellation in all, whether it came
  // earlier or now, and sabre and gold where they were.
  void expectNothingChanged() {
    world.ask(giver, Message(ExtRequestId::AgreeTrade));
    EXPECT_EQ(count(taker, ExtNotifyId::TradeCanceledNotify), 1);
    EXPECT_EQ(giver.countOf(moonSabre), 1);
    EXPECT_EQ(taker.countOf(moonSabre), 0);
    EXPECT_EQ(taker.gold, takersGold);
  }

  Hero &giver = enters("沈青", {31, 19}), &taker = enters("兰", {32, 19});
  // Read before the constructor's body offers the 100; it must be declared after taker.
  const int64_t takersGold = taker.gold;
};

TEST_F(Trading, EndsWhenSeenGoodsAreTakenBack) {
  world.ask(giver, Message(ExtRequestId::MoveGoods).u8(Trade).u8(0).u8(Bag).u8(0));
  expectNothingChanged();
}

TEST_F(Trading, EndsWhenOneLeaves) {
  world.leave(giver);
  world.enter(giver);
  expectNothingChanged();
}

TEST_F(Trading, WhatFindsNoRoomAtItsEndIsNoPartOfTheNextAndComesBackWithRoom) {
  while (giver.give(Goods::fresh(1000))) continue;
  // The bag filled up while the sabre lay in the trade, so cancelling finds no slot for it.
  world.ask(giver, Message(ExtRequestId::CancelTrade));
  pass(50);
  EXPECT_TRUE(last(giver, ExtNotifyId::ReceiveSystemMsg).s16().starts_with("Your bag is full."));
  world.ask(taker, Message(ExtRequestId::LaunchTrade).u16(giver.id));
  // Neither puts anything in, so a finished trade that leaves both without the sabre shows that it
  // was not offered again.
  for (Hero* one : {&giver, &taker}) world.ask(*one, Message(ExtRequestId::AgreeTrade));
  EXPECT_EQ(count(giver, ExtNotifyId::TradeFinishedNotify), 1);
  EXPECT_EQ(giver.countOf(moonSabre) + taker.countOf(moonSabre), 0);
  giver.remove(Bag, 5);
  // One tick is enough to put the sabre into the slot just freed.
  pass(50);
  EXPECT_EQ(giver.goodsAt(Bag, 5).id, moonSabre);
}

TEST_F(Trading, NeedsRoomInTheBagAndSaysInWhose) {
  while (taker.give(Goods::fresh(1000))) continue;
  expectNothingChanged();
  EXPECT_EQ(last(taker, ExtNotifyId::ReceiveSystemMsg).s16(), "Your bag is too full.");
  EXPECT_EQ(last(giver, ExtNotifyId::ReceiveSystemMsg).s16(), "兰's bag is too full.");
}

TEST_F(Rules, AFullBagTakesWhatFitsOnItsStacksAndWhereGoodsWereGivenAway) {
  constexpr int potion = 24, ring = 1203, staff = 1010;
  Hero &giver = enters("沈青", {31, 19}), &taker = enters("兰", {32, 19});
  taker.give(Goods::fresh(potion, 60));
  while (taker.give(Goods::fresh(staff))) continue;
  // Each round frees one slot of the taker by offering a staff. 60 + 40 potions are one more than
  // a stack, so the odd potion and the ring would need two slots and the trade fails; 60 + 39 = 99
  // fit and leave the slot to the ring.
  for (const int potions : {40, 39}) {  // a stack has 99
    world.ask(giver, Message(ExtRequestId::LaunchTrade).u16(taker.id));
    giver.put(Trade, 0, Goods::fresh(potion, potions));
    giver.put(Trade, 1, Goods::fresh(ring));
    taker.put(Trade, 0, taker.remove(Bag, 9));
    for (Hero* one : {&giver, &taker}) world.ask(*one, Message(ExtRequestId::AgreeTrade));
    EXPECT_EQ(taker.countOf(ring), potions == 39) << potions;
  }
  EXPECT_EQ(giver.countOf(staff), 1);
}

TEST_F(Rules, WhoeverStopsBesideATownsmanStandsFaceToFaceAndCanTrade) {
  Hero& hazel = *world.hero("Hazel");
  Hero& hero = enters("兰", {hazel.cell.x, hazel.cell.y - 1});
  // Hazel already looks at the hero's cell, while the hero looks away from her, so only the hero
  // has to turn, to 4.
  hero.direction = hazel.direction = 0;
  pass(2000);
  EXPECT_EQ(hero.direction, 4);
  EXPECT_EQ(hazel.direction, 0);
  EXPECT_EQ(count(hero, ServerMsgId::PlayerMoveReverseBroadcast), 1) << "so its own client turns it";

  world.ask(hero, Message(ExtRequestId::LaunchTrade).u16(hazel.id));
  pass(1000);
  EXPECT_EQ(count(hero, ExtNotifyId::TradeRemoteGoodsChangedNotify), 1);
  pass(30000);
  EXPECT_EQ(count(hero, ExtNotifyId::TradeCanceledNotify), 0) << "she strolls on once they are done";
}

TEST_F(Rules, ATownsmanDoesntTurnPlayersAwayFromEachOther) {
  const Cell beside = world.hero("Hazel")->cell.moved(0);
  // Three in a column: the hero stands between Hazel and the other, and the two players already
  // face each other.
  Hero &hero = enters("兰", beside), &other = enters("沈青", beside.moved(0));
  hero.direction = 0, other.direction = 4;
  pass(2000);
  EXPECT_EQ(hero.direction, 0);
}

}  // namespace
}  // namespace sample
