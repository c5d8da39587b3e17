/*
 * Takes a trade from the request through both offers to its end, by way of the window for the
 * player's actions and the model for the server's messages. The partner has to be on the map, so
 * the helpers place one before the trade begins. Most checks look at what was sent, because a
 * refused step must leave no request behind.
 */
#include "ui/classic/trade/TradeBase.h"

#include "../friends/People.h"
#include "model/ModelManager.h"
#include "model/trade/TradeModel.h"
#include "ui/classic/trade/TradeHalves.h"
#include "world/map/GMap.h"

using screen::named;
using screen::shows;
using screen::Target;

namespace {

struct TradeWindow : People {
  // Puts a player on the cell before the hero; direction 0 looks at him, 2 does not.
  GCORE::GPlayer* addInFront(uint16_t id, int direction) {
    auto* player = addPlayer(id, {20, 21});
    player->setDirection(GCORE::GDirection(direction));
    return player;
  }
  void begins() {
    addInFront(7, 0);
    model.onLaunchNotify(7);
    frame();
    forgetSent();
  }

  GGAME::TradeBase& window = *root().getTrade();
  GMODEL::TradeModel& model = *GMODEL::models()->getTradeModel();
};
FOR_BOTH_CLASSIC(TradeWindow);

TEST_P(TradeWindow, BeginsOnlyWithTheOnePlayerWhoFacesTheHero) {
  // Counts as refused only if the notice appears and nothing was sent. The tap closes the notice,
  // so that the next call starts clean.
  const auto isRefused = [this](GCORE::GPlayer* partner) {
    window.launchTrade(partner);
    if (!shows("face to face")) return false;
    taps(named("confirm"));
    return sent().empty();
  };
  EXPECT_TRUE(isRefused(nullptr));
  auto* partner = addInFront(7, 2);
  EXPECT_TRUE(isRefused(partner));
  partner->setDirection(GCORE::GDirection(0));
  // Player 8 looks no different but stands too far off.
  EXPECT_TRUE(isRefused(addPlayer(8, {25, 25})));
  // Two players now share the cell and both face the hero, so the partner is not clear. Once the
  // second is dead he no longer counts.
  auto* second = addInFront(9, 0);
  EXPECT_TRUE(isRefused(partner));
  second->dead = true;
  EXPECT_FALSE(isRefused(partner));
  EXPECT_EQ(lastSent(Asked::LaunchTrade)->readChar16(), 7);

  forgetSent();
  hero.getMap()->name = "Training Yard";  // bans trades
  window.launchTrade(partner);
  EXPECT_THAT(sent(), IsEmpty());
}

TEST_P(TradeWindow, StaysWhenBothHaveAskedForTheTrade) {
  begins();
  // A toggle right after the start is ignored, as it may be the player's own request crossing the
  // other's. After 1.1 seconds it cancels the trade.
  window.toggleTrade(nullptr);
  EXPECT_TRUE(window.isVisible());
  pass(1.1f);
  window.toggleTrade(nullptr);
  EXPECT_THAT(sent(), ElementsAre(Asked::CancelTrade));
}

TEST_P(TradeWindow, ShowsTheOffersAndBeginsTheNextTradeEmpty) {
  // Nobody with the number 99 is on the map, so no window opens.
  model.onLaunchNotify(99);
  EXPECT_FALSE(window.isVisible());
  begins();
  EXPECT_TRUE(shows(Target("Player 7").in("partnerOffer")) && shows(named("bag")));
  // Cell 3 is filled twice and the later goods, 204, must replace the first.
  for (const auto& [cell, id] : {std::pair{3, 200}, {3, 204}, {10, 200}})
    model.addRemoteGoods(uint8_t(cell), std::make_unique<GCORE::GGoods>(uint16_t(id), 1, ""));
  // More than a signed 32-bit number can hold, so a wrong type would show.
  model.addRemoteCoin(4'000'000'000);
  model.onAgreedNotify();
  taps(named("partnerOffer/cell3"));
  EXPECT_EQ(window.getRemote()->grid()->getDataItem(3)->configId, 204);
  EXPECT_TRUE(shows("4,000,000,000") && shows(named("ownOffer/agreed")));

  model.onFinishedNotify();  // under the open tip
  pass(0.1f);
  model.onLaunchNotify(7);
  EXPECT_FALSE(window.getRemote()->grid()->getDataItem(3));
  EXPECT_FALSE(shows("4,000,000,000") || shows(named("agreed")));
}

TEST_P(TradeWindow, NothingIsTakenBackAndTheMapRestsUntilItIsClosed) {
  begins();
  hero.trade.setGoods(0, std::make_unique<GCORE::GGoods>(200, 1, ""));
  model.addHostCoin(5);
  for (const Target& offer : {named("ownOffer/cell0"), named("ownOffer/coins")}) {
    taps(offer);
    EXPECT_EQ(shows("stays on the table"), !byTouch());
    if (!byTouch()) taps(named("confirm"));
  }
  // A tap on the ground would otherwise make the hero walk; the list of requests at the end shows
  // that it did not.
  taps(pointOf({20, 25}));
  model.putGold();
  EXPECT_TRUE(shows("How many coins"));
  model.onAgreedNotify();
  EXPECT_TRUE(shows("How many coins")) << "somebody may be typing";
  taps(named("cancel"));
  model.putGold();
  EXPECT_TRUE(shows("Too late"));
  taps(named("confirm"));
  taps(named("ownOffer/close"));
  EXPECT_FALSE(window.isVisible());
  EXPECT_THAT(sent(), ElementsAre(Asked::CancelTrade));
}

}  // namespace
