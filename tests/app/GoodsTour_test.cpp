// The bag, by touch and with the mouse.
#include <gmock/gmock.h>

#include "Steps.h"
#include "sample/server/goods/Ground.h"
#include "ui/common/goods/GoodsHand.h"
#include "ui/common/root/GameRoot.h"
#include "world/actors/hero/GPlayerHost.h"

namespace {

using engine::Vec2;
using sample::Bag;

constexpr int potion = 14, wolfSabre = 1001, moonSabre = 1002, helmet = 1200, ring = 1203;

// Plays the game against the sample server, starting with the hero in the world and the bag open.
// What the player sees is checked through player, and what the server holds through hero() and
// idAt(), where an empty cell gives 0.
struct GoodsTour : Steps {
  GoodsTour() {
    player.logsIn();
    player.entersWorld("沈青");
    GGAME::GameRoot::running()->open(GGAME::WindowId::Bag);
    player.waitsFor("360");
  }

  bool showsGoods(int index) { return player.sees(named(nameOf(index) + "/icon")); }
  sample::Hero& hero() { return *world.hero("沈青"); }
  int idAt(int index) { return hero().goodsAt(Bag, index).id; }
};

TEST_P(GoodsTour, GoodsAreWornMovedThrownAndSorted) {
  looksAt(cell(0));
  player.waitsFor("Moon Sabre");
  player.photographs("tip");
  usesWhatItLooksAt(cell(0));
  // The sabre that was worn comes into the cell of the one put on. Both the server's record and
  // the picture are waited for, as they need not change together.
  player.waitsUntil([&] { return idAt(0) == wolfSabre && showsGoods(0); }, 2);
  EXPECT_EQ(GCORE::GPlayerHost::getInstance()->body.getGoods(0)->configId, moonSabre);

  takes(cell(1));
  byTouch ? player.moves(cell(19)) : player.hovers(cell(19));
  EXPECT_FALSE(showsGoods(1));
  player.photographs("in the hand");
  putsOn(cell(19));
  EXPECT_EQ(idAt(19), helmet);
  EXPECT_TRUE(showsGoods(19));

  brings(cell(2), ground);  // in the market
  EXPECT_TRUE(showsGoods(2));
  // The market lets nothing fall, so the hero is carried to another spot on the same map, where
  // the same drag works.
  world.carry(hero(), {hero().map, {30, 24}});
  player.lets(1);
  brings(cell(2), ground);
  EXPECT_EQ(world.topic<sample::Ground>().all().back().goods.id, ring);

  brings(cell(3), ground);
  player.photographs("how many");
  answers("9");
  // A pile asks how many to throw: 9 of the 99 go, and 90 stay.
  EXPECT_TRUE(player.sees(Player::Target("90").in(nameOf(3))));

  brings(named("bag/panelGold"), cell(30));
  // Coins dropped on a bag cell do nothing. Only the ground asks for an amount, and 400 thrown
  // leave 128000 of 128400.
  brings(named("bag/panelGold"), ground);
  answers("400");
  EXPECT_EQ(hero().gold, 128000);

  player.taps("Sort");
  player.waitsUntil([&] { return idAt(0) == potion && !showsGoods(19); }, 2);
  player.taps(named("bag/close"));
  EXPECT_FALSE(player.sees("Sort"));
}

TEST_P(GoodsTour, NothingIsSentThatThePlayerDidNotMean) {
  takes(cell(1));
  // The server swaps the goods while the old ones are in the hand, so letting go over cell 19 must
  // move nothing.
  hero().put(Bag, 1, sample::Goods::fresh(ring));
  player.lets(0.5f);
  putsOn(cell(19));
  EXPECT_EQ(idAt(19), 0) << "other goods have taken the place of those in the hand";
  EXPECT_TRUE(showsGoods(1));

  auto offer = std::make_unique<GCORE::StallGoods>(ring, 1, "");
  // Ties the offer to bag cell 2, whose goods then can't be moved.
  offer->bagPos = 2;
  GCORE::GPlayerHost::getInstance()->stall.setGoods(0, std::move(offer));
  brings(cell(2), cell(19));
  EXPECT_EQ(idAt(19), 0) << "goods on the stall";

  takes(cell(0));
  if (byTouch) {
    player.presses(Vec2{1000, 300}, Player::SecondFinger);
    player.releases(Player::SecondFinger);
    putsOn(cell(19));
    EXPECT_EQ(idAt(19), moonSabre) << "a second finger doesn't end the drag";
  } else {
    // Putting the sabre down on the ring swaps them, so the hand now holds the ring. It belongs to
    // cell 0, which looks empty until the right click puts it back.
    player.taps(cell(1));
    player.lets(0.5f);
    EXPECT_EQ(GGAME::GoodsHand::running()->getSourceGoods()->configId, ring) << "they were swapped";
    EXPECT_FALSE(showsGoods(0));
    player.rightClicks(cell(1));
    player.lets(0.5f);
    EXPECT_TRUE(showsGoods(0));
    EXPECT_EQ(idAt(1), moonSabre) << "the click that puts back uses nothing";
  }
}

INSTANTIATE_TEST_SUITE_P(Both, GoodsTour, testing::Values("touch", "desktop"), [](auto& info) { return info.param; });

}  // namespace
