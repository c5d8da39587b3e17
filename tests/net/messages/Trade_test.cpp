// Trade and stalls, between the server's messages and what the windows are said.
#include "model/goods/BagModel.h"
#include "model/trade/StallModel.h"
#include "model/trade/StallRemoteModel.h"
#include "model/trade/TradeModel.h"
#include "net/Hearing.h"
#include "net/Read.h"
#include "support/game/ChatLines.h"
#include "support/game/SaidDialogs.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/actors/players/GPlayerRemoteMgr.h"
#include "world/actors/players/GStallMgr.h"

namespace {

namespace Ask = GNET::ExtRequestId;
using testing::HasSubstr;
using testing::IsEmpty;

// The fixture is itself the listener of the remote stall. Its callbacks are empty because the
// tests look at the models, the dialogs and the requests sent.
struct Dealing : Hearing, SaidDialogs, GMODEL::StallRemoteNotify {
  Dealing() { remote.notify = this; }

  void addRemoteGoods(int, GCORE::StallGoods*) override {}
  void deleteRemoteGoods(int) override {}
  void onLookStall(const std::string&, unsigned char) override {}
  void onEndLookStall() override {}
  void notifyChooseGoods(int) override {}

  void seesOfflineStall(int id) {
    // Cells 0 and 1 hold goods for the tests to buy. Positions 20 and -1 lie just outside the
    // range 0 to 19 that Counter has room for.
    hear(extended(GNET::ExtNotifyId::RemoteTGStallInfoResp).u16(id).u8(0).s16(R"([{"pos":0,"id":10,"count":1,"gem":1},
        {"pos":1,"id":14,"count":1,"gem":5}, {"pos":20,"id":14}, {"pos":-1,"id":14}])"));
  }
  // Leaves the question open: nothing is bought until the test calls yes(). What was sent so far
  // is dropped, so that sent() then shows only what the answer caused.
  void asksToBuy(int cell) {
    remote.chooseGoods(cell);
    remote.buy();
    forgetSent();
  }

  GCORE::GPlayerHost& hero = *GCORE::GPlayerHost::getInstance();
  GMODEL::TradeModel& trade = *GMODEL::models()->getTradeModel();
  GMODEL::StallModel& stall = *GMODEL::models()->getStallModel();
  GMODEL::StallRemoteModel& remote = *GMODEL::models()->getStallRemoteModel();
};

/// The window of the own stall.
struct Counter : GMODEL::StallHostNotify {
  void showPriceDialog(const std::string&) override {}
  void addGoods(int, GCORE::StallGoods*) override {}
  void deleteGoods(int) override {}
  void clearAllGoods() override {}
  void onStartStall(const std::string&) override {}
  void onStopStall() override {}
  void openStallView() override {}
  // The only callback with an effect: it keeps the last visibility told for each cell.
  void notifyGoodsVisible(int cell, bool visible) override { shown[size_t(cell)] = visible; }

  std::array<bool, 20> shown{};
};

// Directions run from 0 to 7 and opposite ones differ by 4. The hero looks to 2, so the partner at
// 5 does not face him and the one at 6 does. Even then a named player who is not beside the hero
// gets no request; without a name, the one in front is taken.
TEST_F(Dealing, ATradeBeginsOnlyFaceToFace) {
  auto* partner = addPlayer(7, hero.getPosition().moved(2));
  hero.setDirection(2);
  forgetSent();
  partner->setDirection(5);
  trade.launchTrade(nullptr);
  partner->setDirection(6);
  trade.launchTrade(addPlayer(8, {25, 25}));
  EXPECT_THAT(sent(), IsEmpty());
  trade.launchTrade(nullptr);
  EXPECT_EQ(lastSent(Ask::LaunchTrade)->readChar16(), 7);
}

TEST_F(Dealing, WhoeverWantsToTradeTurnsToThePartnerBesideHim) {
  const auto here = hero.getPosition();
  // Seen from the hero, 7 stands at 4 and looks to 2, which is not at him. 8 stands at 6 and looks
  // to 2, straight at him. 9 looks at him too, but from two cells away.
  auto *asked = addPlayer(7, here.moved(4)), *greeter = addPlayer(8, here.moved(6)),
       *far = addPlayer(9, here.moved(0, 2));
  asked->setDirection(2), greeter->setDirection(2), far->setDirection(4);
  const auto turnsTo = [&](GCORE::GPlayer* partner) {
    hero.setDirection(1);
    forgetSent();
    trade.launchTrade(partner);
    return hero.getDirection();
  };
  // The hero turns from 1 to 4, but the request waits, since the other would have to look to 0 to
  // face him.
  EXPECT_EQ(turnsTo(asked), 4);
  EXPECT_THAT(sent(), ElementsAre(GNET::ClientMsgId::Turn)) << "he has still to turn, too";
  EXPECT_EQ(turnsTo(nullptr), 6) << "who looks at the hero has asked first";
  EXPECT_THAT(sent(), ElementsAre(GNET::ClientMsgId::Turn, Ask::LaunchTrade));
  // Someone at 1 would have to look to 5 to face the hero, so 8 is still the one chosen.
  addPlayer(10, here.moved(1))->setDirection(1);
  EXPECT_EQ(turnsTo(nullptr), 6) << "who stands in front looks away";
  EXPECT_EQ(turnsTo(far), 1);
  hero.goMoveDirect(here.moved(2));
  EXPECT_EQ(turnsTo(greeter), 1) << "not in the middle of a step";

  EXPECT_THAT(said, HasSubstr("face to face"));
  // The trade has begun from the other side, so the hint still on display must go.
  hear(extended(::Notify::LaunchTradeNotify).u16(7));
  EXPECT_EQ(said, "") << "the other has turned, too";
}

// Runs each of the two questions against each of the four endings. The dialog stays open after the
// ending, so the check has to come when the number is typed: by then the trade it was meant for is
// agreed or over, and no request may leave.
TEST_F(Dealing, AnAnswerCountsWhileItsTradeRunsAndIsNotAgreed) {
  // A stack of 5, because the move asks for a number only when there is something to divide.
  hero.bag.setGoods(0, std::make_unique<GCORE::GGoods>(10, 5, ""));
  addPlayer(7, {25, 25});
  const std::function<void()> questions[] = {
      [&] { trade.putGold(); },
      [&] { GMODEL::models()->getBagModel()->moveGoods(GCORE::CarryBag, 0, GCORE::CarryTrade, 0); }};
  const std::function<void()> endings[] = {[&] { hear(extended(::Notify::TradeAgreedNotify).u16(7).u8(0)); },
                                           [&] { hear(extended(::Notify::TradeCanceledNotify)); },
                                           [&] { hear(extended(::Notify::TradeFinishedNotify)); },
                                           [&] { trade.abandon(); }};
  for (const auto& asks : questions)
    for (const auto& ends : endings) {
      hear(extended(::Notify::LaunchTradeNotify).u16(7));
      asks();
      EXPECT_THAT(said, HasSubstr("How many"));
      ends();
      EXPECT_THAT(said, HasSubstr("How many")) << "he may be typing";
      forgetSent();
      type("1");
      EXPECT_THAT(sent(), IsEmpty());
    }
}

TEST_F(Dealing, CoinsThatAreUnderWayAreNotLaidASecondTime) {
  addPlayer(7, {25, 25});
  hear(extended(::Notify::LaunchTradeNotify).u16(7));
  // Returns how many gold requests one attempt sends: 1 if it goes out, 0 if an earlier one still
  // waits for its answer.
  const auto lays = [this] {
    forgetSent();
    trade.putGold(), type("100");
    return std::ranges::count(sent(), Ask::TradeGoldAdd);
  };
  EXPECT_EQ(lays(), 1);
  EXPECT_EQ(lays(), 0);
  // The answer frees the way for the next request. The attempt after it stays unanswered, and 5.1
  // seconds later another may go out all the same.
  hear(extended(::Notify::TradeGoldResp).u32(100));
  EXPECT_EQ(lays(), 1);
  pass(5.1f);
  EXPECT_EQ(lays(), 1) << "the answer was lost";
}

TEST_F(Dealing, OnlyProperAmountsAreSent) {
  hero.bag.setGoods(0, std::make_unique<GCORE::GGoods>(10, 1, ""));
  stall.openPriceDialog(0);
  forgetSent();
  // 2147483648 is one more than a signed 32-bit number holds. 4294967297 would wrap to 1 in 32
  // bits and pass for a proper price, and 1500000001 is one above the highest price accepted
  // below.
  for (const char* typed : {"", "0", "12a", "2147483648"}) trade.putGold(typed);
  for (const char* typed : {"", "0", "10,000", "5k", "1500000001", "4294967297"}) stall.confirmPutStall(typed);
  EXPECT_THAT(sent(), IsEmpty());
  trade.putGold("500");
  stall.confirmPutStall("1500000000");
  hero.bag.setGoods(0, std::make_unique<GCORE::GGoods>(14, 1, ""));
  stall.confirmPutStall("1");  // was meant for other goods
  EXPECT_THAT(sent(), ElementsAre(Ask::TradeGoldAdd, Ask::TGStallAddGoods));
}

// Three pieces of cell 0 are being priced when the stack in cell 1 raises its own question about
// the count. As that one is never answered, the price must still go to the part of cell 0.
TEST_F(Dealing, AnUnansweredCountLeavesThePartBeingPricedAlone) {
  GMODEL::BagModel& bag = *GMODEL::models()->getBagModel();
  for (int cell : {0, 1}) hero.bag.setGoods(cell, std::make_unique<GCORE::GGoods>(10, 5, ""));
  ASSERT_TRUE(hero.bag.getGoods(1)->isStacking());
  bag.stallCount = 3;
  stall.openPriceDialog(0);
  bag.moveToStall(1);
  forgetSent();
  stall.confirmPutStall("70");
  EXPECT_THAT(sent(), ElementsAre(Ask::TGStallAddGoodsSplit));

  // The stack has shrunk below the part of 3 that was chosen, so the request carries the 2 that
  // are left. Its fields are read as cell, coins, gems and count.
  hero.bag.getGoods(0)->count = 2;
  stall.confirmPutStall("70");
  EXPECT_EQ((GNET::read<GNET::u8, GNET::u32, GNET::u32, GNET::u16>(lastSent(Ask::TGStallAddGoodsSplit).get())),
            std::tuple(0, 70, 0, 2));
}

TEST_F(Dealing, CellsAreBoughtNoFurtherThanWasOffered) {
  stall.openBuyGridDialog(14);
  // Comes between the question and its confirmation and must not change what is bought: the
  // request still says 5.
  stall.onBuyGridResp(0, 2);  // answers an earlier purchase
  stall.confirmBuyGrid();
  EXPECT_EQ(lastSent(GNET::ClientMsgId::BuyStallCell)->readChar8(), 5);
}

TEST_F(Dealing, APurchaseGoesToTheStallThatIsLookedAt) {
  // The offline stall is looked at first, so that a leftover of it would show up as the wrong kind
  // of request or as id 3 instead of 7.
  seesOfflineStall(3);
  Message kept = extended(GNET::ExtNotifyId::StallGetInfoResp).u16(7).u8(0).u8(0).s8("Mine").u8(2).u16(0);
  // The text of the goods says position 9, yet cell 1 is bought and sent: that position does not
  // decide the cell here.
  hear(kept.u16(1).u32(90).u32(0).s16(R"({"pos":9,"id":14,"count":1})"));
  asksToBuy(1);
  yes();
  ASSERT_THAT(sent(), ElementsAre(Ask::StallBuy));
  const auto request = lastSent(Ask::StallBuy);
  EXPECT_EQ(request->readChar16(), 7);
  EXPECT_EQ(request->readChar8(), 1);
}

TEST_F(Dealing, NothingIsBoughtThatChangedUnderTheQuestion) {
  auto& stalls = *GCORE::GStallMgr::getInstance();
  // Between question and answer the goods go, another stall is opened, the stall leaves, or a
  // stall enters anew under the same id. The last matters because comparing ids alone would not
  // notice it.
  const std::function<void()> changes[] = {[&] { remote.onDeleteByStallPos(1); }, [&] { seesOfflineStall(4); },
                                           [&] { stalls.stallExit(3); },
                                           [&] {
                                             stalls.stallEnter({.id = 3, .cell = {25, 25}});
                                           }};
  for (const auto& change : changes) {
    // Each round sets up stall and goods again, since the change before may have removed them.
    stalls.stallEnter({.id = 3, .cell = {25, 25}});
    seesOfflineStall(3);
    asksToBuy(1);
    change();
    yes();
    EXPECT_THAT(sent(), IsEmpty());
  }
}

// The response holds a result but no cell, so the model has to match answers to its open purchases
// in the order they were sent, here 1, 0, 1. Result 46 is about missing gems and leaves the goods
// of cell 1 in place; each 28 removes the goods it belongs to, first cell 0, then cell 1.
TEST_F(Dealing, ARefusalIsAboutTheGoodsThatWereAskedForInThatOrder) {
  seesOfflineStall(3);
  for (const int cell : {1, 0, 1}) asksToBuy(cell), yes();
  hear(extended(GNET::ExtNotifyId::TGStallBuyResp).u8(46));
  EXPECT_THAT(said, HasSubstr("Gems for " + remote.getRemoteGoods(1)->dispname));
  hear(extended(GNET::ExtNotifyId::TGStallBuyResp).u8(28));
  EXPECT_FALSE(remote.getRemoteGoods(0));
  EXPECT_TRUE(remote.getRemoteGoods(1));
  hear(extended(GNET::ExtNotifyId::TGStallBuyResp).u8(28));
  EXPECT_FALSE(remote.getRemoteGoods(1));
}

TEST_F(Dealing, GoodsThatCannotBeTakenBackAreShownAgain) {
  Counter counter;
  stall.notify = &counter;
  hero.stall.setGoods(2, std::make_unique<GCORE::StallGoods>(10, 1, ""));
  // The first refusal has only the result 63 and names no cell, so the cell must be known from the
  // removal itself. The second names cell 2 ahead of the result.
  for (const Message& refusal :
       {extended(::Notify::TGStallDelGoodsResp).u8(63), extended(::Notify::StallDeleteGoodsResp).u8(2).u8(63)}) {
    stall.setGoodsVisible(2, false);
    hear(refusal);
    EXPECT_TRUE(counter.shown[2]);
  }
}

// The stall only refers to cells of the bag: goods on offer stay where they are, and isOffered()
// tells whether a bag cell is taken.
TEST_F(Dealing, WhatIsOfferedInPersonStaysInTheBag) {
  for (int cell : {3, 4}) hero.bag.setGoods(cell, std::make_unique<GCORE::GGoods>(10, 5, ""));
  // A refusal, then a success for a cell with nothing in it: neither may put goods into the stall.
  hear(extended(::Notify::StallAddGoodsResp).u8(3).u8(63));
  hear(extended(::Notify::StallAddGoodsResp).u8(9).u8(0).u8(0).u32(1).u32(0));  // an empty cell of the bag
  EXPECT_EQ(hero.stall.getSize(), 0);
  // Bag cell 3 goes to stall cell 1 for 90 coins. The split names its count of 2 before the result
  // and puts bag cell 4 into stall cell 2 for 7 gems. The removal after them is refused with 67
  // and changes nothing.
  hear(extended(::Notify::StallAddGoodsResp).u8(3).u8(0).u8(1).u32(90).u32(0));
  hear(extended(::Notify::StallAddGoodsSplitResp).u8(4).u16(2).u8(0).u8(2).u32(0).u32(7));
  hear(extended(::Notify::StallDeleteGoodsResp).u8(1).u8(67));
  ASSERT_EQ(hero.stall.getSize(), 2);
  EXPECT_EQ(stall.getHostGoods(1)->goldPrice, 90);
  EXPECT_EQ(stall.getHostGoods(2)->gemPrice, 7);
  EXPECT_TRUE(stall.isOffered(3) && stall.isOffered(4));

  // Result 0 ends the offer, but the goods themselves are still in the bag.
  hear(extended(::Notify::StallDeleteGoodsResp).u8(1).u8(0));
  EXPECT_FALSE(stall.getHostGoods(1) || stall.isOffered(3));
  EXPECT_TRUE(hero.bag.getGoods(3));
  // The other way round, goods that leave the bag are no longer offered either.
  hero.bag.deleteGoods(4);
  EXPECT_FALSE(stall.isOffered(4));
}

TEST_F(Dealing, ASaleIsReportedWithItsBuyerAndPrice) {
  ChatLines chat;
  addPlayer(7, {25, 25}, "Ann");
  chat.take();
  // This message has an empty name, so the buyer is looked up by id: 7 is Ann, while 8 is not
  // there and yields no line. The next message brings the name Bob along and needs no such player.
  for (int buyer : {7, 8}) hear(extended(::Notify::StallBuyNotify).u16(buyer).s8("").u32(90).u32(0).u8(0).u16(204));
  hear(extended(::Notify::TGStallBuyNotify).u16(8).s8("Bob").u32(0).u32(5).u8(0).u16(204));
  EXPECT_THAT(chat.take(), ElementsAre("[Stall] Ann paid 90 Coins for Jade", "[Stall] Bob paid 5 Gems for Jade"));
}

TEST_F(Dealing, TheProgramEndsForItsStallOnlyIfThePlayerAskedForThat) {
  // The round with false comes first, because hasEnded() is not reset between the two.
  for (const bool asked : {false, true}) {
    hub.stallOffline = asked;
    hear(Message(Server::StallOfflineResp));
    EXPECT_EQ(engine::Director::hasEnded(), asked);
  }
}

TEST_F(Dealing, ThePartnersGoodsLastUntilTheTradeEnds) {
  ChatLines chat;
  chat.take();
  const auto offered = [](int cell, int type, int id) {
    return extended(GNET::ExtNotifyId::TradeRemoteGoodsChangedNotify).u8(cell).u8(type).u16(id).u16(1);
  };
  // The second offer replaces the first in cell 2. The third, of type 0, and the cut ones after it
  // must leave that cell as it is, so id 14 remains.
  for (const Message& message : {offered(2, 3, 10), offered(2, 3, 14), offered(2, 0, 12), offered(10, 3, 12)})
    hear(message);
  hearCut(offered(2, 4, 1002).s16("").u32(5).s16(""));
  EXPECT_EQ(trade.getRemoteGoods(2)->configId, 14);
  hear(extended(GNET::ExtNotifyId::TradeAgreedNotify).u16(7).u8(0));
  hear(extended(GNET::ExtNotifyId::TradeCanceledNotify));
  EXPECT_FALSE(trade.getRemoteGoods(2) || trade.agreed);
  EXPECT_THAT(chat.take(), ElementsAre("The other side agrees", "The trade was cancelled"));
}

}  // namespace
