/*
 * Fills the shop from a table built in code and drives it by taps through pages, tabs and the buy
 * dialog. The same window stays open through a test, so each tap starts from the page the last one
 * left. Goods missing from the table of goods can be looked at but lead to no request, while the
 * potion goes from choice to question to request.
 */
#include "ui/classic/shop/GShop.h"

#include "data/GGoodsConfigMgr.h"
#include "model/ModelManager.h"
#include "model/shop/ShopModel.h"
#include "support/game/ClassicStage.h"

using screen::named;
using screen::shows;

namespace {

struct Mall : ClassicBoth {
  /// So many offers in each category: "Ware 0-7" is "About 0-7". Only the featured potion is in the table of goods.
  Mall() {
    std::string table = "[";
    // Pages hold ten, so 25 offers give pages of 10, 10 and 5, exactly 10 give a single page with
    // no empty one after it, and category 7 has one offer.
    for (const auto [category, count] : {std::pair{0, 25}, {1, 10}, {7, 1}}) {
      for (int index = 0; index < count; ++index) {
        const std::string id = std::to_string(category) + "-" + std::to_string(index);
        table += R"({"typeId":")" + std::to_string(category) + R"(","gold":"9","goodsName":"Ware )" + id +
                 R"(","detail":"About )" + id + "\"},";
      }
    }
    offer(table + R"({"typeId":"5","gem":"3","goodsName":"Red Potion","detail":"It heals"}])");
    root().getShop()->show();
  }
  static void offer(const std::string& table) {
    GSET::GShopGoodsConfigMgr::getInstance()->Read(table.data(), int(table.size()));
  }
};
FOR_BOTH_CLASSIC(Mall);

// The steps build on each other: "previous" on page 1 and "next" on page 3 must stay where they
// are.
TEST_P(Mall, EachCategoryComesInPagesOfTen) {
  const struct {
    const char *button, *page, *shown, *absent;
  } steps[] = {{"previous", "1/3 pages", "Ware 0-9", "Ware 0-10"}, {"next", "2/3 pages", "Ware 0-10", "Ware 0-9"},
               {"next", "3/3 pages", "Ware 0-24", "Ware 0-19"},    {"next", "3/3 pages", "Ware 0-20", "Ware 7"},
               {"previous", "2/3 pages", "9 Coins", "Ware 0-20"},  {"tab1", "1/1 pages", "Ware 1-9", "Ware 0"},
               {"next", "1/1 pages", "Ware 1-0", "Ware 7"},        {"tab4", "1/1 pages", "3 Gems", "Ware"}};
  for (const auto& [button, page, shown, absent] : steps) {
    taps(named(std::string("mall/") + button));
    EXPECT_TRUE(shows(page) && shows(shown) && !shows(absent)) << button << " " << shown;
  }
  // The last step left the window on another tab, so seeing "Ware 0-0" shows that reopening goes
  // back to the first page.
  root().getShop()->close();
  root().getShop()->show();
  EXPECT_TRUE(shows("Ware 0-0"));
}

TEST_P(Mall, AChoiceEndsWithItsPageAndUnknownGoodsAreNotBought) {
  // The second round starts on page 2 of category 0, where the first one ended.
  for (const char* button : {"mall/next", "mall/tab1"}) {
    taps("Ware 0-");
    EXPECT_TRUE(shows("About 0-"));
    taps(named("mall/buy"));
    taps(named(button));
    EXPECT_FALSE(shows("About "));
    taps(named("mall/buy"));
    EXPECT_FALSE(shows(named("confirm")));
  }
  EXPECT_THAT(sent(), testing::IsEmpty());
}

TEST_P(Mall, OnePieceIsBoughtAfterAskingThoughTheTableHasGoneAndARefusalIsTold) {
  // The window was filled before the table was emptied, so the purchase must work from what it
  // already holds.
  offer("[]");
  taps("Red Potion");
  EXPECT_TRUE(shows("It heals"));
  taps(named("mall/buy"));
  EXPECT_TRUE(shows("Buy Red Potion ?"));
  EXPECT_THAT(sent(), testing::IsEmpty());
  taps(named("confirm"));
  const auto request = lastSent(GNET::ExtRequestId::ShopBuy);
  EXPECT_EQ(request->readChar16(), GSET::GGoodsConfigMgr::getInstance()->getGoods("Red Potion")->id);
  EXPECT_EQ(request->readChar16(), 1);
  GMODEL::models()->getShopModel()->buyError("Too few gems");
  EXPECT_TRUE(shows("Too few gems"));
}

}  // namespace
