// The shop sells what its table offers, and the depository sells its pages.
#include "sample/server/World.h"
#include "sample/server/goods/Carrying.h"

namespace sample {
namespace {

// Handles both purchases in the same way: a request is checked in full before gems or gold are
// taken, and the hero hears the result even when it is refused.
class Shop : public Topic {
 public:
  explicit Shop(World& world) : Topic(world) {
    on(ExtRequestId::ShopBuy, [this](Hero& hero, Fields fields) {
      const int id = fields.u16(), count = fields.u16();
      hero.tell(Message(ExtNotifyId::ShopBuyResponse).u16(id).u16(count).u8(sell(hero, id, count)));
    });
    on(ExtRequestId::OpenStorePage, [this](Hero& hero, Fields fields) {
      const Result result = openPages(hero, fields.u16());
      hero.tell(Message(ExtNotifyId::OpenStorePageResp).u16(hero.storePages).u8(result));
    });
  }

  void start() override {
    world.topic<Carrying>().admit(Store, [](const Hero& hero, const Goods&, int slot) {
      // Page 0 is slots 0 to 48 and needs no purchase. Slot 98 is on page 2, so it opens once
      // storePages is 2.
      return slot / pageSize <= hero.storePages ? Done : WrongPlace;
    });
  }

 private:
  static constexpr int pageSize = 49;

  Result sell(Hero& hero, int id, int count) const {
    const Goods goods = Goods::fresh(id, count);
    // Refuses a count that the goods don't come out with, so that the price always fits the pieces
    // handed over.
    if (count < 1 || count != goods.pieces()) return Refused;
    engine::Json offer;
    for (int i = 0; offers_.Get(i, offer); ++i) {
      if (offer.value("goodsName", "") != goods.config().name) continue;
      int64_t gems = 0, gold = 0;
      offer.GetCompatible("gem", gems);
      offer.GetCompatible("gold", gold);
      // Room is checked before payment, so a full bag costs nothing.
      if (!hero.hasRoomFor({goods})) return BagFull;
      // A price in gems goes before one in gold, and only one of them is charged: 3 pieces at 5
      // gems take 15 gems and no gold.
      if (gems ? !hero.addGems(-gems * count) : !hero.addGold(-gold * count)) return gems ? NoGems : NoGold;
      hero.give(goods);
      return Done;
    }
    return NoSuchGoods;
  }

  Result openPages(Hero& hero, int last) const {
    if (last <= hero.storePages || last >= pagePrices_.size()) return Refused;
    int64_t cost = 0;
    // Adds up the pages not yet open: from storePages 1 to last 3, the prices at index 2 and 3.
    // The sum is paid at once, so either all of them open or none.
    for (int page = hero.storePages + 1, price = 0; page <= last && pagePrices_.Get(page, price); ++page) cost += price;
    if (!hero.addGems(-cost)) return NoGems;
    hero.storePages = last;
    return Done;
  }

  const engine::Json offers_ = readData("config/cfg_shop.json");
  const engine::Json pagePrices_ = readData("world/shop.json").value("pagePrices", engine::Json());
};

const Topic::Entry<Shop> entry;

}  // namespace
}  // namespace sample
