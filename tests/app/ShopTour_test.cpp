// The shop, the depository, consignment and buying gems, by touch and with the mouse.
#include <gmock/gmock.h>

#include "engine/io/http.h"
#include "engine/io/platform.h"
#include "model/ModelManager.h"
#include "model/goods/BagModel.h"
#include "model/goods/StoreModel.h"
#include "model/shop/PayModel.h"
#include "sample/server/World.h"
#include "sample/server/npc/Npcs.h"
#include "support/Player.h"
#include "ui/common/root/GameRoot.h"
#include "world/actors/fixed/GMapNPC.h"
#include "world/actors/fixed/GMapNPCMgr.h"

namespace {

using GGAME::WindowId;
using GMODEL::models;

constexpr int helmet = 1200;

struct ShopTour : testing::TestWithParam<const char*> {
  ShopTour() {
    player.logsIn();
    player.entersWorld("沈青");
  }
  ~ShopTour() override { engine::Platform::setHostHandler({}); }

  bool byTouch() const { return GetParam() == std::string("touch"); }
  sample::Hero& hero() { return *player.server().world().hero("沈青"); }
  void opens(WindowId id) {
    GGAME::GameRoot::running()->open(id);
    player.lets(0.2f);
  }
  void tellsKeeper(const std::string& wish) {
    sample::World& world = player.server().world();
    const auto cell = world.topic<sample::Npcs>().named("Keeper Mo")->cell;
    world.carry(hero(), {hero().map, {cell.x, cell.y + 2}});
    player.lets(0.5f);
    auto* keeper = GCORE::GMapNPCMgr::getInstance()->findNPC("Keeper Mo");
    ASSERT_TRUE(keeper);
    keeper->performClick();
    player.lets(0.5f);
    player.taps(wish);
  }
  void fills(const std::string& field, const std::string& typed) {
    player.taps(named(field));
    screen::retype(typed);
    player.lets(0.1f);
  }
  void brings(const std::string& from, const std::string& to) {
    if (byTouch()) return player.drags(named(from), named(to));
    player.taps(named(from));
    player.taps(named(to));
  }
  void comesTo(int64_t gems) {
    player.waitsUntil([&] { return hero().gems == gems && models()->getBagModel()->gem == gems; }, 2);
  }

  void buys() {
    opens(WindowId::Shop);
    player.taps("Strong Red Potion");
    player.photographs("shop");
    player.taps(named("shop/surePanel"));
    fills("inputPanel", "5");
    player.taps("All right");
    comesTo(350);
    player.taps(named("shop/close"));
  }

  void consigns() {
    tellsKeeper("Show me the consignment.");
    player.taps(named("consignment/row1/check"));
    fills("payAcc", "purse7");
    fills("payName", "Qing");
    fills("payGem", "50");
    player.photographs("consignment");
    player.taps(named("btnConfirm"));
    player.taps("Yes");
    player.waitsFor("Widow Lan has taken your gems.");
    player.taps("All right");
    comesTo(300);
    tellsKeeper("Show me the consignment.");
    player.taps(named("imgRecord"));
    EXPECT_TRUE(player.sees(Player::Target("Qing").in("panelRecord")));
    player.taps(named("consignment/close"));
  }

  void recharges() {
    std::string page;
    engine::Platform::setHostHandler([&page](engine::Str method, engine::Str argument) {
      if (method == "openUrl") page = argument;
      return std::string();
    });
    tellsKeeper("I need more gems.");
    if (byTouch()) {
      player.taps(named("RechargeMainLayer/btn1"));
      player.waitsFor("200,000 Gems");
      player.photographs("recharge");
      models()->getPayModel()->pay();
      models()->getPayModel()->chargeBtnCilck(4);  // too late for the order that is on its way
    }
    player.waitsInRealTimeUntil([&] { return !page.empty(); });
    engine::Platform::setHostHandler({});
    const auto answers = std::make_shared<int>();
    for (int load = 0; load < 2; ++load) engine::Http::send({.url = page}, [answers](auto&) { ++*answers; });
    player.waitsInRealTimeUntil([&] { return *answers == 2; });
    if (!byTouch()) return;
    player.taps(named("PayLayer/close"));
    player.taps(named("RechargeMainLayer/close"));
  }

  void stores() {
    tellsKeeper("Open my storage.");
    player.taps(named("panelPage4"));
    player.waitsFor("70,000");
    player.taps("Yes");
    player.waitsUntil([] { return models()->getStoreModel()->openedPage == 3; }, 2);
    player.taps(named("panelPage4"));
    brings("bag/panel2", "store/panel10");
    player.waitsFor(named("store/panel10/icon"));
    EXPECT_EQ(hero().goodsAt(sample::Store, 3 * 49 + 9).id, helmet);
    player.photographs("depository");
    player.taps(named("panelPage1"));
    EXPECT_FALSE(player.sees(named("store/panel10/icon")));
    player.taps(named("panelPage4"));
    brings("store/panel10", "bag/panel2");
    player.waitsUntil([&] { return hero().goodsAt(sample::Bag, 1).id == helmet; }, 2);
  }

  Player player{{.family = GetParam()}};
};

TEST_P(ShopTour, GemsAreSpentAndBoughtAndGoodsAreStored) {
  buys();
  consigns();
  recharges();
  comesTo(200'300);
  stores();
  EXPECT_TRUE(player.sees("130,300"));
  comesTo(130'300);
}

INSTANTIATE_TEST_SUITE_P(Both, ShopTour, testing::Values("touch", "desktop"), [](auto& info) { return info.param; });

}  // namespace
