/*
 * Checks that a tap on one's own gold asks for an amount in both trade windows, and that the touch
 * stall follows changes of the hero's stall while it is open.
 */
#include "support/game/FormStage.h"
#include "support/game/SaidDialogs.h"
#include "ui/common/goods/GoodsHand.h"
#include "ui/desktop/trade/TradeViews.h"
#include "ui/touch/trade/TradeViewsMobile.h"

using namespace GGAME;

namespace {

// Treats a grip as a finished tap at once, so no drag has to be played through.
struct EmptyHand : GoodsHand {
  EmptyHand() : GoodsHand(desktopLook) {}
  void grip(Grip grip) override { grip.onTap(); }
};

struct Trading : FormStage, SaidDialogs {
  template <class Window>
  void offersGold() {
    open<Window>();
    static_cast<Window*>(window)->onTradeStart("Wren", "Otto");
    said.clear();
    EXPECT_TRUE(screen::tap(screen::named("bg2/panelGold")));
    // The first tap after opening is ignored; once a frame has passed, the same tap counts.
    frame();
    EXPECT_EQ(said, "") << "that was meant for what lay there before";
    taps(screen::named("bg2/panelGold"));
    EXPECT_TRUE(said.starts_with("How many coins do you offer?"));
  }
};

TEST_F(Trading, ATapOnTheOwnGoldAsksHowMuchToOffer) {
  const auto hand = engine::create<EmptyHand>();
  scene().addChild(hand);
  offersGold<TradeView>();
  offersGold<TradeViewMobile>();
}

TEST_F(Trading, TheOwnStallNoLongerNamesWhatWasSold) {
  const auto hand = engine::create<EmptyHand>();
  scene().addChild(hand);
  open<StallViewMobile>();
  auto herb = std::make_unique<GCORE::StallGoods>(200, 1, "");
  herb->gemPrice = 77;
  hero.stall.setGoods(0, std::move(herb));
  taps(screen::named("panel1"));
  EXPECT_TRUE(screen::shows("77"));
  // Changes the stall's data alone, so the window has to notice by itself.
  hero.stall.deleteGoods(0);
  EXPECT_FALSE(screen::shows("77"));
}

}  // namespace
