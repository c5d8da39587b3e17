// The shop's table is fetched anew from the running sample server.
#include "model/ModelManager.h"
#include "model/shop/ShopModel.h"
#include "support/Player.h"
#include "world/GGameMgr.h"

namespace {

struct Shelf : GMODEL::ShopNotify {
  void updateDisplay(const Offers&, const std::string&, int) override {}
  void updateTreasure(const Offers&) override { ++fillings; }
  void onGoodsSelected(const GSET::GShopGoodsConfig*, int, bool) override {}
  int fillings = 0;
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
    changed = true;
    if (opensAgain) shop.open();
    shelf.fillings = 0;
    player.lets(1);
    EXPECT_EQ(shelf.fillings, 2) << opensAgain;
  }
}

}  // namespace
