/*
 * Covers both sides of a stall: the hero's own, where goods from the bag get a price and wait for
 * the server's reply, and another player's, where they are bought. The tariff box belongs to one
 * bag cell and to the goods that lay there when it opened, so several tests swap the goods or
 * break off the click halfway. Replies are played in by hand, since no request is answered by
 * itself.
 */
#include "ui/classic/stall/Stall.h"

#include "engine/scene/ime.h"
#include "model/ModelManager.h"
#include "model/trade/StallRemoteModel.h"
#include "net/Read.h"
#include "support/game/ChatLines.h"
#include "support/game/ClassicStage.h"
#include "ui/classic/goods/BagBase.h"
#include "ui/classic/stall/StallTariff.h"

using namespace GGAME;
using namespace GNET;
using screen::named;
using screen::shows;
using testing::Contains;
using testing::ElementsAre;
using testing::Not;

namespace {

constexpr uint16_t sabre = 1000, helmet = 1200, keeper = 9;

struct ClassicStall : ClassicBoth {
  ClassicStall() {
    hero.bag.setGoods(2, std::make_unique<GCORE::GGoods>(sabre, 20000, ""));
    root().getStall();
  }

  // Opens the tariff for bag cell 2, picks a currency, types and confirms. Earlier requests are
  // forgotten just before OK, so what is sent afterwards comes from that tap alone.
  void asksFor(const std::string& typed, const char* currency) {
    root().getStallTariff()->setBagPos(2);
    EXPECT_TRUE(shows("Wooden Sabre"));
    taps(named(currency));  // the box is still the one to type in
    screen::retype(typed);
    frame();
    forgetSent();
    taps("OK");
  }
  // Plays the server's consent: the goods of bag cell 2 now lie in stall cell 0.
  void offerIsAccepted() {
    receive(ServerMsgId::Extended, u16(ExtNotifyId::StallAddGoodsResp), u8(2), u8(0), u8(0), u32(5), u32(0));
  }
};
FOR_BOTH_CLASSIC(ClassicStall);

TEST_P(ClassicStall, APriceIsANumberUpToOneAndAHalfThousandMillion) {
  // The request holds the bag cell, the coins and the gems; the currency not chosen is 0.
  const auto offered = [&] { return read<u8, u32, u32>(lastSent(ExtRequestId::StallAddGoods).get()); };
  asksFor("1500000000", "tariff/coins");
  EXPECT_EQ(offered(), std::tuple(2, 1'500'000'000u, 0u));
  asksFor("0001", "tariff");  // gems again, without being chosen
  EXPECT_EQ(offered(), std::tuple(2, 0u, 1u));

  root().getStallTariff()->setBagPos(2);
  screen::retype("7");
  hits(engine::key::Enter);
  EXPECT_EQ(offered(), std::tuple(2, 0u, 7u));

  // The last two would pass if they were cut to 32 bits: 9999999999 becomes 1410065407 and
  // 4294967297 becomes 1, both within the limit.
  for (const char* typed : {"0", "1500000001", "9999999999", "4294967297"}) {
    asksFor(typed, "tariff/gems");
    EXPECT_TRUE(shows("Please enter a number")) << typed;
    EXPECT_THAT(sent(), Not(Contains(ExtRequestId::StallAddGoods)));
    // Enter has to close the notice here, not send the price again.
    hits(engine::key::Enter);
    EXPECT_FALSE(shows("Please enter a number")) << "it has been read";
  }
  // With the keyboard taken from the box, opening the tariff must attach it again, or the 8 would
  // go nowhere.
  engine::TextInput::attached()->detachWithIME();
  root().getStallTariff()->setBagPos(2);
  screen::retype("8");  // after the refusal, too, and after a click elsewhere
  hits(engine::key::Enter);
  EXPECT_EQ(offered(), std::tuple(2, 0u, 8u));
}

TEST_P(ClassicStall, APriceIsNotGivenToOtherGoodsThatHaveTakenTheCell) {
  root().getStallTariff()->setBagPos(2);
  screen::retype("5");
  // The box was opened for the sabre, so OK must drop the price and close instead of offering the
  // helmet for 5.
  hero.bag.setGoods(2, std::make_unique<GCORE::GGoods>(helmet, 20000, ""));
  taps("OK");
  EXPECT_THAT(sent(), Not(Contains(ExtRequestId::StallAddGoods)));
  EXPECT_FALSE(shows(named("tariff")));
}

TEST_F(ClassicDesktop, AsksForNoPriceOnceADialogHasTakenTheReleaseOfTheButton) {
  hero.bag.setGoods(2, std::make_unique<GCORE::GGoods>(sabre, 20000, ""));
  root().getStall()->show();
  taps(named("bag/cell2"));
  presses(placeOf(named("stall/cell0")));
  // The dialog opens between press and release, so the stall never gets the release. The later tap
  // on cell 1 must not complete that old press.
  dialogs::ask("Join the team?", [] {});
  releases(placeOf(named("stall/cell0")));
  taps(named("cancel"));
  taps(named("stall/cell1"));
  EXPECT_FALSE(shows(named("tariff")));
}

TEST_F(ClassicDesktop, AsksForNoPriceOfOtherGoodsThatComeWhileTheButtonIsDown) {
  hero.bag.setGoods(2, std::make_unique<GCORE::GGoods>(sabre, 20000, ""));
  root().getStall()->show();
  taps(named("bag/cell2"));
  presses(placeOf(named("stall/cell0")));
  // The goods change while the button is down, so the release no longer concerns what was pressed.
  hero.bag.setGoods(2, std::make_unique<GCORE::GGoods>(helmet, 20000, ""));
  releases(placeOf(named("stall/cell0")));
  EXPECT_FALSE(shows(named("tariff")));
}

TEST_P(ClassicStall, OpensOnlyWithGoodsAndRoom) {
  ChatLines chat;
  root().getStall()->show();
  chat.take();
  taps("Open");
  EXPECT_THAT(chat.take(), ElementsAre("Put something on your stall first."));
  offerIsAccepted();
  // With goods on the stall the first condition is met, and the monster now takes the room, so
  // only the second refusal can answer.
  addMonster(5, {21, 20});
  taps("Open");
  EXPECT_TRUE(shows("no room for a stall"));
  EXPECT_THAT(sent(), Not(Contains(ClientMsgId::StallStart)));
}

TEST_P(ClassicStall, AnOfferGoesWithItsGoods) {
  root().getStall()->show();
  offerIsAccepted();
  EXPECT_TRUE(root().getBag()->grid()->isLocked(2));
  EXPECT_TRUE(shows(named("stall/cell0/icon")));
  receive(ServerMsgId::Extended, u16(ExtNotifyId::StallDeleteGoodsResp), u8(0), u8(0));
  EXPECT_FALSE(root().getBag()->grid()->isLocked(2));
  offerIsAccepted();
  // Goods that leave the bag take their offer along without any reply from the server.
  hero.bag.deleteGoods(2);
  EXPECT_FALSE(shows(named("stall/cell0/icon")));
}

TEST_P(ClassicStall, ThatOfAnotherSellsUntilItsKeeperStopsOrTheHeroLeaves) {
  auto& model = *GMODEL::models()->getStallRemoteModel();
  const auto looks = [&] {
    model.onLookRemote(keeper, 0, "Blades");
    for (int cell = 0; cell < 20; ++cell) {
      auto offer = std::make_unique<GCORE::StallGoods>(sabre, 20000, "");
      // Both prices are set, and the question below names the gems, not the 100 coins.
      offer->goldPrice = 100, offer->gemPrice = 5000;
      model.addRemoteGoods(cell, std::move(offer));
    }
  };
  looks();
  // Nothing is chosen yet, so the button must not ask.
  taps("Buy");
  EXPECT_FALSE(shows("Pay"));
  taps(named("remoteStall/cell1"));
  if (byTouch()) taps(named("tip"));  // it covers the button
  taps("Buy");
  EXPECT_TRUE(shows("Pay 5,000 Gems and take Wooden Sabre?"));
  taps(named("confirm"));
  EXPECT_EQ((read<u16, u8>(lastSent(ExtRequestId::StallBuy).get())), std::tuple(keeper, 1));

  model.onDeleteByStallPos(1);
  EXPECT_FALSE(shows(named("remoteStall/cell1/icon")));
  // Word that some other keeper has stopped must leave this stall open, with the rest of its
  // offers.
  model.closeRemoteStall(keeper + 1);
  EXPECT_TRUE(shows(named("remoteStall/cell9/icon")));
  model.closeRemoteStall(keeper);
  frame();
  EXPECT_FALSE(shows(named("remoteStall")));

  looks();
  hero.onLeaveMap();
  EXPECT_FALSE(shows(named("remoteStall")));
}

}  // namespace
