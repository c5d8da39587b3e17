// A day in the market, by touch and with the mouse.
#include <gmock/gmock.h>

#include "model/ModelManager.h"
#include "model/trade/StallModel.h"
#include "model/trade/TradeModel.h"
#include "sample/server/World.h"
#include "support/Player.h"
#include "ui/common/root/GameRoot.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/map/GMapTool.h"

namespace {

using GMODEL::models;

constexpr int jade = 204, herb = 200, helmet = 1200, bracelet = 1202, ring = 1203;

struct TradeTour : testing::TestWithParam<const char*> {
  sample::World& world() { return player.server().world(); }
  sample::Hero& hero() { return *world().hero("沈青"); }

  void does(const Player::Target& target) {
    player.taps(target);
    player.lets(0.5f);
  }
  void brings(const std::string& from, const std::string& to) {
    if (GetParam() != std::string("touch")) return does(named(from)), does(named(to));
    player.drags(named(from), named(to));
    player.lets(0.5f);
  }
  void tapsFigure(GCORE::GCell cell) { does(GASSIST::GMapTool::cellPos2worldPosWithScale(cell) + engine::Vec2{0, 30}); }
  void buys(int cell) {
    does(named("otherStall/panel" + std::to_string(cell + 1)));
    does(named("otherStall/panelBuy"));
    does("Yes");
  }

  Player player{{.family = GetParam()}};
};

TEST_P(TradeTour, TheBooksAgreeAfterTradingBuyingAndSelling) {
  player.logsIn();
  player.entersWorld("沈青");
  auto* host = GCORE::GPlayerHost::getInstance();
  const int64_t gold = hero().gold, gems = hero().gems;
  const int jades = hero().countOf(jade), herbs = hero().countOf(herb);
  hero().setLevel(50);
  world().carry(hero(), {hero().map, {36, 20}});
  player.lets(1);
  host->goTurn(4);
  player.lets(1);

  models()->getTradeModel()->launchTrade(nullptr);
  player.waitsFor(named("trade/bg1/panel1/icon"));
  brings("bag/panel2", "trade/bg2/panel1");
  brings("bag/panelGold", "trade/bg2/panelGold");
  does(named("inputPanel"));
  screen::retype("250");
  does("All right");
  player.photographs("trade");
  does("Agree");
  player.waitsUntil([&] { return !player.sees("Agree"); }, 5);
  EXPECT_EQ(hero().countOf(jade), jades + 1);
  EXPECT_EQ(world().hero("Pedlar Jun")->countOf(helmet), 1);
  does(named("bag/close"));

  tapsFigure({39, 21});
  buys(4);
  EXPECT_EQ(hero().countOf(herb), herbs + 5);
  tapsFigure({41, 19});
  buys(2);
  EXPECT_EQ(hero().countOf(bracelet), 1);
  does(named("otherStall/panel1"));
  player.photographs("an offline stall");
  does(named("otherStall/close"));

  models()->getStallModel()->openStallView();
  does(named("stall/panel12"));
  does("Confirm");
  EXPECT_FALSE(player.sees(named("stall/panel12/lock")));
  EXPECT_TRUE(player.sees(named("stall/panel13/lock")));
  brings("bag/panel3", "stall/panel1");
  screen::retype("70");
  player.photographs("the own stall");
  does("Confirm");
  does(named("stall/panelSure"));
  EXPECT_GT(models()->getStallModel()->offlineStallStart, 0);
  player.waitsUntil([&] { return world().hero("Pedlar Jun")->countOf(ring) == 1; }, 20);
  models()->getStallModel()->openStallView();
  does("Collect");
  does("Yes");

  EXPECT_EQ(hero().gold, gold - 250 - 120);
  EXPECT_EQ(hero().gems, gems - 12 - 20 + 70);
  EXPECT_TRUE(player.sees(Player::Target(std::to_string(hero().gems)).in("bag")));
  for (int cell = 0; cell < hero().slots(sample::Bag); ++cell) {
    const auto* goods = host->bag.getGoods(cell);
    EXPECT_EQ(goods ? goods->configId : 0, hero().goodsAt(sample::Bag, cell).id) << cell;
  }
}

INSTANTIATE_TEST_SUITE_P(Both, TradeTour, testing::Values("touch", "desktop"), [](auto& info) { return info.param; });

}  // namespace
