#include "ui/classic/trade/TradeBase.h"

#include "../friends/People.h"
#include "ui/classic/trade/TradeHalves.h"

using screen::named;
using screen::shows;
using screen::Target;

namespace {

struct TradeWindow : People {
  GCORE::GPlayer* addInFront(uint16_t id, int direction) {
    auto* player = addPlayer(id, {20, 21});
    player->setDirection(GCORE::GDirection(direction));
    return player;
  }
  void begins() {
    addInFront(7, 0);
    root().onTradeLaunched(7);
    frame();
    forgetSent();
  }

  GGAME::TradeBase& window = *root().getTrade();
};
FOR_BOTH_CLASSIC(TradeWindow);

TEST_P(TradeWindow, BeginsOnlyWithTheOnePlayerWhoFacesTheHero) {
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
  EXPECT_TRUE(isRefused(addPlayer(8, {25, 25})));
  auto* second = addInFront(9, 0);
  EXPECT_TRUE(isRefused(partner));
  second->dead = true;
  EXPECT_FALSE(isRefused(partner));
  EXPECT_EQ(lastSent(Asked::LaunchTrade)->readChar16(), 7);
}

TEST_P(TradeWindow, ShowsCopiesOfTheOffersAndBeginsTheNextTradeEmpty) {
  root().onTradeLaunched(99);
  EXPECT_FALSE(window.isVisible());
  begins();
  EXPECT_TRUE(shows(Target("Player 7").in("partnerOffer")) && shows(named("bag")));
  for (const auto& [cell, id] : {std::pair{3, 200}, {3, 204}, {10, 200}})
    root().onTradeRemoteGoods(cell, GCORE::GGoods(uint16_t(id), 1, ""));
  root().onTradeRemoteCoin(4'000'000'000);
  root().onTradeAgreed();
  taps(named("partnerOffer/cell3"));
  EXPECT_EQ(window.getRemote()->grid()->getDataItem(3)->configId, 204);
  EXPECT_TRUE(shows("4000000000") && shows(named("ownOffer/agreed")));

  root().onTradeFinished();  // under the open tip
  pass(0.1f);
  root().onTradeLaunched(7);
  EXPECT_FALSE(window.getRemote()->grid()->getDataItem(3));
  EXPECT_FALSE(shows("4000000000") || shows(named("agreed")));
}

TEST_P(TradeWindow, NothingIsTakenBackAndTheMapRestsUntilItIsClosed) {
  begins();
  hero.trade.setGoods(0, std::make_unique<GCORE::GGoods>(200, 1, ""));
  root().onTradeHostCoin(5);
  for (const Target& offer : {named("ownOffer/cell0"), named("ownOffer/coins")}) {
    taps(offer);
    EXPECT_EQ(shows("stays on the table"), !byTouch());
    if (!byTouch()) taps(named("confirm"));
  }
  taps(pointOf({20, 25}));
  taps(named("ownOffer/close"));
  EXPECT_FALSE(window.isVisible());
  EXPECT_THAT(sent(), ElementsAre(Asked::CancelTrade));
}

}  // namespace
