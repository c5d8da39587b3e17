// The shop, the depository, consignment and buying gems, by touch and with the mouse.
#include <gmock/gmock.h>

#include "Town.h"
#include "engine/io/http.h"
#include "engine/io/platform.h"
#include "model/ModelManager.h"
#include "model/goods/BagModel.h"
#include "model/goods/StoreModel.h"
#include "model/shop/PayModel.h"

namespace {

using GMODEL::models;

// The goods id by which stores() recognises the helmet in the depository and in the bag.
constexpr int helmet = 1200;

// Follows one hero's gems and gold through the keeper's services, with helpers that each leave the
// windows closed or the purse in a known state for the next. The server's hero and the client's
// models are compared, so a purchase counts only when both know of it.
struct ShopTour : Town {
  // The handler is global and recharges() lends it a local string, so it must not outlive the
  // test.
  ~ShopTour() override { engine::Platform::setHostHandler({}); }

  void tellsKeeper(const std::string& wish) {
    talksTo("Keeper Mo");
    player.taps(wish);
  }
  void fills(const std::string& field, const std::string& typed) {
    player.taps(named(field));
    screen::retype(typed);
    player.lets(0.1f);
  }
  void comesTo(int64_t gems) {
    // The server's count and the bag model's copy must both arrive at the number, so the client's
    // news is awaited, too.
    player.waitsUntil([&] { return hero.gems == gems && models()->getBagModel()->gem == gems; }, 2);
  }

  void buys() {
    uses(shopButton);
    player.taps("Strong Red Potion");
    player.photographs("shop");
    player.taps(named("shop/surePanel"));
    fills("inputPanel", "5");
    player.taps("All right");
    comesTo(350);
    player.taps("Sundries");
    player.waitsFor("Old Key");
    player.taps("Books");
    does("Book: Healing");
    player.photographs("books");
    player.taps(named("shop/close"));
  }

  void consigns() {
    tellsKeeper("Show me the consignment.");
    const auto gold = hero.gold;
    player.taps(named("consignment/row1/check"));
    player.taps(named("payAcc"));
    // Tab leads from one field to the next, so the texts must stand in the order of the fields.
    // The last, 50, is what the hero pays in gold.
    for (const char* text : {"purse7", "Qing", "50"}) {
      player.types(text);
      player.hits(engine::key::Tab);
    }
    player.photographs("consignment");
    player.taps(named("btnConfirm"));
    player.taps("Yes");
    player.waitsFor("Widow Lan has taken your coins.");
    player.taps("All right");
    EXPECT_EQ(hero.gold, gold - 50);
    // The consignment is opened anew to find the finished deal in its record.
    tellsKeeper("Show me the consignment.");
    player.taps(named("imgRecord"));
    EXPECT_TRUE(player.sees(Player::Target("Qing").in("panelRecord")));
    player.taps(named("consignment/close"));
  }

  void recharges() {
    std::string page;
    // The page that would open in a browser is caught here instead. It is written through a
    // reference, so the handler is taken down before this method ends.
    engine::Platform::setHostHandler([&page](engine::Str method, engine::Str argument) {
      if (method == "openUrl") page = argument;
      return std::string();
    });
    tellsKeeper("I need more gems.");
    // By touch an amount is chosen, and 100 brings 200,000 gems. With the mouse the wish alone
    // leads to the page.
    if (byTouch) {
      player.taps("Other amount");
      player.types("100");
      player.hits(engine::key::Enter);
      player.waitsFor("200,000 Gems");
      player.photographs("recharge");
      player.presses(named("btnAli"));
      player.releases();
      models()->getPayModel()->chargeBtnCilck(4);  // too late for the order that is on its way
    }
    player.waitsInRealTimeUntil([&] { return !page.empty(); });
    engine::Platform::setHostHandler({});
    // The callbacks share the counter, so it lives on even if an answer comes after this method
    // has returned.
    const auto answers = std::make_shared<int>();
    // The page is loaded twice, yet the gems may be credited once: the test then waits for 200,350
    // and not 400,350.
    for (int load = 0; load < 2; ++load) engine::Http::send({.url = page}, [answers](auto&) { ++*answers; });
    player.waitsInRealTimeUntil([&] { return *answers == 2; });
    if (!byTouch) return;
    player.taps(named("PayLayer/close"));
    player.taps(named("RechargeMainLayer/close"));
  }

  void stores() {
    for (int again = 0; again < 2; ++again) tellsKeeper("Open my storage.");
    player.taps(named("panelPage4"));
    player.waitsFor("70,000");
    player.taps("Yes");
    // Pages count from 0 in the model, so panelPage4 is page 3.
    player.waitsUntil([] { return models()->getStoreModel()->openedPage == 3; }, 2);
    player.taps(named("panelPage4"));
    brings(cell(1), named("store/panel10"));
    player.waitsFor(named("store/panel10/icon"));
    // A page has 49 cells, and panel10 is the tenth of them: 3 * 49 + 9 = 156.
    EXPECT_EQ(hero.goodsAt(sample::Store, 3 * 49 + 9).id, helmet);
    player.photographs("depository");
    player.taps(named("panelPage1"));
    // The same cell on the first page must be empty, or the icon would belong to the window and
    // not to the page.
    EXPECT_FALSE(player.sees(named("store/panel10/icon")));
    player.taps(named("panelPage4"));
    brings(named("store/panel10"), cell(1));
    player.waitsUntil([&] { return hero.goodsAt(sample::Bag, 1).id == helmet; }, 2);
  }
};

// Each step builds on the gems left by the one before: 350 after buying, 350 + 200,000 = 200,350
// after the recharge, and 200,350 - 70,000 = 130,350 after the fourth page is paid for.
TEST_P(ShopTour, GemsAreSpentAndBoughtAndGoodsAreStored) {
  buys();
  consigns();
  recharges();
  comesTo(200'350);
  stores();
  comesTo(130'350);
  checksTheBooks();
}

INSTANTIATE_TEST_SUITE_P(Both, ShopTour, testing::Values("touch", "desktop"), [](auto& info) { return info.param; });

}  // namespace
