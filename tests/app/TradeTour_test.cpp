// A day in the market, by touch and with the mouse.
#include <gmock/gmock.h>

#include "Town.h"
#include "world/actors/hero/GPlayerHost.h"

namespace {

constexpr int jade = 204, herb = 200, helmet = 1200, bracelet = 1202, ring = 1203;

// The steps build on each other: the ring can only be sold while the hero is away if its stall was
// opened before. The pedlar is the partner in the trade and later the buyer at the stall.
struct TradeTour : Town {
  void asksForGold() {
    uses(tradeButton);
    player.waitsFor(named("trade/bg1/panel1/icon"));
    brings(named("bag/panelGold"), named("trade/bg2/panelGold"));
  }

  // Trades twice with the pedlar. The first try is cancelled from his side, the second swaps 250
  // gold and the goods of the bag's cell 1 for a jade.
  void trades() {
    const int jades = hero.countOf(jade);
    world.carry(hero, {hero.map, {pedlar.cell.x, pedlar.cell.y - 1}});
    player.lets(1);
    GCORE::GPlayerHost::getInstance()->goTurn(4);
    player.lets(1);
    asksForGold();
    player.waitsFor("All right");
    player.photographs("coins");
    // Sent in the pedlar's name while the box for the sum is still open. The message about it is
    // expected only after the 250 has been answered.
    world.ask(pedlar, sample::Message(sample::ExtRequestId::CancelTrade));
    player.lets(0.5f);
    answers("250");
    EXPECT_TRUE(player.sees("Too late")) << "whoever types isn't interrupted, but the trade is over";
    player.taps(named("bag/close"));

    asksForGold();
    answers("250");
    brings(cell(1), named("trade/bg2/panel1"));
    player.photographs("trade");
    does("Agree");
    waitsUntilGone("Agree");
    // Compared with the count from before both tries, so a jade that changed hands in the
    // cancelled trade would show here.
    EXPECT_EQ(hero.countOf(jade), jades + 1);
    EXPECT_EQ(pedlar.countOf(helmet), 1);
    does(named("bag/close"));
  }

  void buysAtStalls() {
    const int herbs = hero.countOf(herb);
    visits(world.hero("Aunt Mei")->cell);
    const engine::Vec2 herbCell = screen::find(named("otherStall/panel5")).value_or(engine::Vec2{});
    // After a short drag of 50 units the herb must still be the chosen goods, or the purchase
    // below would fail.
    byTouch ? player.drags(herbCell, herbCell - engine::Vec2{0, 50}) : player.taps(herbCell);  // a finger may slip
    does(named("otherStall/panelBuy"));
    EXPECT_TRUE(player.sees("(5 together)")) << "the price is for all of them";
    does("Yes");
    EXPECT_EQ(hero.countOf(herb), herbs + 5);
    visits({23, 27});
    does(named("otherStall/panel3"));
    does(named("otherStall/panelBuy"));
    does("Yes");
    EXPECT_EQ(hero.countOf(bracelet), 1);
    does(named("otherStall/panel1"));
    player.photographs("an offline stall");
    does(named("otherStall/close"));
  }

  void opensOwnStall() {
    world.carry(hero, world.home());
    player.lets(0.5f);
    player.photographs("market");
    uses(stallButton);
    does(named("stall/panel12"));
    does("Confirm");
    // Confirming opens place 12 alone; 13 has to stay locked.
    EXPECT_FALSE(player.sees(named("stall/panel12/lock")));
    EXPECT_TRUE(player.sees(named("stall/panel13/lock")));
    brings(cell(2), named("stall/panel1"));
    player.photographs("the own stall");
    // Replaces the text in the price box. These 70 come back as gems at the end of the test.
    screen::retype("70");
    player.hits(engine::key::Enter);
    player.lets(0.5f);
    does(named("stall/panelSure"));
  }

  void isAwayWhileItSells() {
    uses(leaveButton);
    player.taps(named("sure"));
    player.waitsFor("Your heroes");
    // Checked after the hero has left, so the ring that arrives next must have been sold in its
    // absence.
    EXPECT_EQ(pedlar.countOf(ring), 0);
    player.waitsUntil([&] { return pedlar.countOf(ring) == 1; }, 20);
    player.entersWorld(hero.name);
    uses(stallButton);
    does("Collect");
    does("Yes");
  }

  sample::Hero& pedlar = *world.hero("Pedlar Jun");
};

TEST_P(TradeTour, TheBooksAgreeAfterTradingBuyingAndSelling) {
  // Taken before the first step, since the sums at the end cover the whole day.
  const int64_t gold = hero.gold, gems = hero.gems;
  hero.setLevel(50);
  world.leave(*world.hero("Hazel"));  // she strolls in between
  trades();
  buysAtStalls();
  opensOwnStall();
  isAwayWhileItSells();
  // The 250 is the gold given in the trade. It is taken off once, though it was typed twice,
  // because the cancelled trade must cost nothing.
  EXPECT_EQ(hero.gold, gold - 250 - 120);
  // Of these, the 70 is the price typed for the ring, which reaches the hero only after "Collect".
  EXPECT_EQ(hero.gems, gems - 12 - 20 + 70);
  checksTheBooks();
}

INSTANTIATE_TEST_SUITE_P(Both, TradeTour, testing::Values("touch", "desktop"), [](auto& info) { return info.param; });

}  // namespace
