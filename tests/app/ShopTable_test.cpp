// The shop's table is fetched anew from the running sample server.
#include "model/ModelManager.h"
#include "model/shop/ShopModel.h"
#include "support/Player.h"
#include "support/game/SaidDialogs.h"
#include "world/GGameMgr.h"

namespace {

// Stands in for the shop's window: it notes what the model reports and answers whether the shop is
// open. A test sets isOpen to play a closed or an open shop, and reads the counts and the page
// afterwards.
struct Shelf : GMODEL::ShopNotify {
  void updateDisplay(const Offers& offers, const std::string& text, int) override {
    shown = offers.size(), page = text;
  }
  void updateTreasure(const Offers&) override { ++fillings; }
  void onGoodsSelected(const GSET::GShopGoodsConfig*, int, bool) override {}
  bool isShopOpen() const override { return isOpen; }
  bool isOpen = true;
  int fillings = 0;
  size_t shown = 0;
  std::string page;
};

TEST(ShopTable, AChangeWhileItIsOnItsWayFetchesItOnceMore) {
  Player player;
  player.waitsFor("Choose a server");
  Shelf shelf;
  auto& shop = *GMODEL::models()->getShopModel();
  shop.notify = &shelf;
  bool& changed = GGAME::GGameMgr::getInstance()->shopChanged;
  for (const bool opensAgain : {false, true}) {
    changed = true;
    shop.open();
    // The flag is raised again while the first table is still on its way, so that answer is
    // already out of date.
    changed = true;
    if (opensAgain) shop.open();
    shelf.fillings = 0;
    player.lets(1);
    // One filling is the outdated table and one the repeated fetch. A second open() in between
    // must not add a third.
    EXPECT_EQ(shelf.fillings, 2) << opensAgain;
  }
  player.server().refuse(sample::Port::http);
  changed = true;
  shop.open();
  // open() takes the flag down at once. As the fetch is refused and the models are cleared, it has
  // to be raised again.
  EXPECT_FALSE(changed);
  GMODEL::models()->clear();
  player.lets(0.1f);
  EXPECT_TRUE(changed) << "the next hero's shop needs it, too";
}

TEST(ShopTable, AnOpenShopOffersNothingUntilItsNewPricesAreThere) {
  Player player;
  player.waitsFor("Choose a server");
  Shelf shelf;
  auto& shop = *GMODEL::models()->getShopModel();
  shop.notify = &shelf;
  shop.open();
  const size_t offers = shelf.shown;
  ASSERT_GT(offers, 0u);
  SaidDialogs dialogs;
  player.server().refuse(sample::Port::http);
  // The closed shop comes first, because its offers outlast the change and can be asked for again.
  // The open one loses them, and after that buyOne has nothing to ask.
  for (const bool isOpen : {false, true}) {
    shop.buyOne(0, false);
    EXPECT_NE(dialogs.said, "");
    shelf.isOpen = isOpen;
    shop.onTableChanged();
    EXPECT_EQ(dialogs.said, "") << "that was the old price";
  }
  EXPECT_EQ(shelf.shown, 0u);
  EXPECT_EQ(shelf.page, "Loading");
  shop.buyOne(0, false);
  EXPECT_EQ(dialogs.said, "");
  player.lets(1);
  EXPECT_EQ(shelf.shown, 0u);
  player.server().refuse(sample::Port::http, false);
  // Nobody opens the shop again here: the model has to go on trying by itself.
  player.waitsUntil([&] { return shelf.shown == offers; }, 20);
}

}  // namespace
