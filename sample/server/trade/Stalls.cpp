// Offline stalls sell for gems, whether their owners are there or not.
#include "data/StallCellConfigMgr.h"
#include "sample/server/World.h"
#include "sample/server/trade/Counter.h"

namespace sample {
namespace {

constexpr int lowestLevel = 50;

// Counters are held by owner name in offline_. What a hero asks of his own stall goes through
// of(), which makes the counter at need, while buyers find a stall by its id on their map. A set
// stall.map means open: the owner can lay out or take back goods only while it is unset, but may
// collect his gems at any time.
class Stalls : public Topic {
 public:
  explicit Stalls(World& world) : Topic(world) {
    on(ExtRequestId::RemoteTGStallInfo, &Stalls::showOffline);
    on(ExtRequestId::TGStallBuy, &Stalls::buyOffline);

    on(ExtRequestId::TGStallGetInfo, &Stalls::showOwn);
    on(ExtRequestId::TGStallAddGoods, [this](Hero& hero, Fields fields) { layOut(hero, fields, false); });
    on(ExtRequestId::TGStallAddGoodsSplit, [this](Hero& hero, Fields fields) { layOut(hero, fields, true); });
    on(ExtRequestId::TGStallDelGoods, &Stalls::takeBack);
    on(ExtRequestId::TGStallGetMoney, &Stalls::collect);
    on(ExtRequestId::TGStartStall, &Stalls::open);
    on(ExtRequestId::TGStallStop, [this](Hero& hero, Fields) { close(of(hero)); });
    on(ClientMsgId::BuyStallCell, &Stalls::buyCells);

    // The printed text is kept in a local because Read gets a bare pointer and a length into it.
    const std::string prices = readData("config/cfg_stallcell.json").print();
    cellPrices_.Read(prices.data(), int(prices.size()));
  }

  // This stall gets no owner here, so sell() stops after answering the buyer and leaves it
  // standing even when empty. The pedlar isn't sent for either, as that happens in open(). If
  // placeOf finds no map, the counter is stocked but stands nowhere.
  void start() override {
    const engine::Json absent = data_.value("absent", engine::Json());
    Counter& left = offline_[absent.value("name", "")];
    left.stock(absent);
    left.ownerName = absent.value("name", "");
    left.sex = absent.value("sex", 1);
    left.armour = absent.value("armour", 0);
    if (const auto [map, cell] = world.placeOf(absent); map) map->add(left, cell);
  }

 private:
  // Buying

  void showOffline(Hero& hero, Fields fields) {
    if (const Counter* stall = hero.map->find<Counter>(fields.u16()))
      hero.tell(Message(ExtNotifyId::RemoteTGStallInfoResp).u16(stall->id).u8(stall->extraCells).s16(stall->list()));
  }

  void buyOffline(Hero& hero, Fields fields) {
    Counter* stall = hero.map->find<Counter>(fields.u16());
    // The refusal carries the result alone; an answer from sell() adds the id and the cell.
    if (!stall) return hero.tell(Message(ExtNotifyId::TGStallBuyResp).u8(NoSuchGoods));
    sell(*stall, hero, fields.u8());
  }

  void sell(Counter& stall, Hero& buyer, int cell) {
    // Copied before the sale, so that the owner's notice below can still describe the goods,
    // whatever the sale does to the cell.
    const Offer offer = stall.offerAt(cell);
    const Result result = stall.sell(buyer, cell);
    buyer.tell(Message(ExtNotifyId::TGStallBuyResp).u8(result).u16(stall.id).u8(cell));
    if (result != Done || !stall.owner) return;
    stall.owner->tell(offer.sale(ExtNotifyId::TGStallBuyNotify, buyer, cell));
    stall.owner->tell(Message(ExtNotifyId::TGStallDelGoodsResp).u8(Done).u8(cell));
    if (!stall.isEmpty()) return;
    stall.owner->tell(Message(ExtNotifyId::TGStallStopNotify).u8(1));
    close(stall);
  }

  /// Now and then, for as long as it stays open, the pedlar buys what he finds cheap enough.
  void expectPedlar(Counter& stall) {
    const engine::Json habits = data_.value("pedlar", engine::Json());
    // The moment of opening serves as a mark. Opened at 1000, closed and reopened at 5000, the
    // stall no longer matches a visit that remembers 1000, so the old chain of visits ends and
    // only the new one goes on.
    world.after(habits.value("looksAfter", 0), [this, &stall, habits, since = stall.openSince] {
      Hero* pedlar = world.hero(habits.value("name", ""));
      if (stall.openSince != since || !pedlar) return;
      if (const int cell = stall.cheapCell(habits.value("paysAtMost", 0u)); cell >= 0) sell(stall, *pedlar, cell);
      // The sale may have emptied the stall and closed it, so its map is looked at again before
      // the next visit is arranged.
      if (stall.map) expectPedlar(stall);
    });
  }

  // The own stall

  Counter& of(Hero& hero) {
    // A hero's first request creates an empty counter here. Owner and extra cells are set anew
    // each time, so a counter made in start() gains its owner once a hero of that name asks for
    // it.
    Counter& stall = offline_[hero.name];
    stall.owner = &hero;
    stall.extraCells = hero.stallCells;
    return stall;
  }

  void showOwn(Hero& hero, Fields) {
    const Counter& stall = of(hero);
    Message answer(ExtNotifyId::TGStallGetInfoResp);
    hero.tell(answer.u64(uint64_t(stall.openSince)).u64(uint64_t(stall.gems)).u64(0).s16(stall.list()));
  }

  /// Clients send the price that they call gems in the first of the two fields.
  void layOut(Hero& hero, Fields fields, bool some) {
    Counter& stall = of(hero);
    const int slot = fields.u8(), cell = stall.freeCell();
    // The larger field counts: 30 and 0 give 30, and so do 0 and 30. The first is read on its own,
    // as two reads among the arguments of one call could happen in either order.
    const uint32_t first = fields.u32(), price = std::max(first, fields.u32());
    const Goods& goods = hero.goodsAt(Bag, slot);
    const int pieces = some ? fields.u16() : goods.pieces();
    Message answer(some ? ExtNotifyId::TGStallAddGoodsSplitResp : ExtNotifyId::TGStallAddGoodsResp);
    if (stall.map) return hero.tell(answer.u8(StallIsOpen));
    if (cell < 0) return hero.tell(answer.u8(StallFull));
    // Refuses a price of zero, and a split into no pieces or into more than the slot holds, such
    // as 5 out of 3. Nothing leaves the bag before the last check has passed.
    if (!price || pieces < 1 || pieces > goods.pieces()) return hero.tell(answer.u8(NoSuchGoods));
    if (!goods.config().cantrade) return hero.tell(answer.u8(WrongKindOfGoods));
    stall.offers[size_t(cell)] = {hero.remove(Bag, slot, pieces), 0, price};
    hero.tell(answer.u8(Done).u8(cell).s16(stall.offerAt(cell).json(cell).print()));
  }

  void takeBack(Hero& hero, Fields fields) {
    Counter& stall = of(hero);
    const int cell = fields.u8();
    Message answer(ExtNotifyId::TGStallDelGoodsResp);
    if (stall.map) return hero.tell(answer.u8(StallIsOpen));
    if (!stall.offerAt(cell).goods) return hero.tell(answer.u8(NoSuchCell));
    // The cell is cleared only after the bag has taken the goods. With a full bag they stay where
    // they are.
    if (!hero.give(stall.offerAt(cell).goods)) return hero.tell(answer.u8(BagFull));
    stall.offers[size_t(cell)] = {};
    hero.tell(answer.u8(Done).u8(cell));
  }

  void collect(Hero& hero, Fields) {
    // The till is emptied as it is read, so a second request pays out 0.
    const int64_t gems = std::exchange(of(hero).gems, 0);
    hero.addGems(gems);
    hero.tell(Message(ExtNotifyId::TGStallGetMoneyResp).u64(uint64_t(gems)).u64(0));
  }

  void open(Hero& hero, Fields fields) {
    Counter& stall = of(hero);
    Message answer(ExtNotifyId::TGStartStallResp);
    if (stall.map) return hero.tell(answer.u8(StallIsOpen));
    if (hero.level < lowestLevel) return hero.tell(answer.u8(LevelTooLow));
    if (stall.isEmpty()) return hero.tell(answer.u8(StallEmpty));
    if (hero.map->config.forbidStall || !hero.map->isSafe(hero.cell))
      return hero.inform("Stalls belong within the rings of light.");
    stall.name = fields.s8();
    stall.ownerName = hero.name;
    stall.sex = hero.sex;
    stall.armour = hero.goodsAt(Body, ArmourSlot).id;
    // Must be set before expectPedlar(), which remembers this value to recognise the same opening
    // later.
    stall.openSince = world.now();
    hero.map->add(stall, hero.map->freeCellNear(hero.cell));
    hero.tell(answer.u8(Done).u64(uint64_t(stall.openSince)));
    expectPedlar(stall);
  }

  /// Its goods stay on it.
  void close(Counter& stall) {
    // The owner must be set: sell() returns earlier without one, and the stop request comes
    // through of(). The answer depends on stall.map, so it is sent before the stall leaves the
    // map.
    stall.owner->tell(Message(ExtNotifyId::TGStallStopResp).u8(stall.map ? Done : NoStall));
    if (stall.map) stall.map->remove(stall);
    // No longer matches what a waiting visit of the pedlar remembers, so that visit ends without
    // buying.
    stall.openSince = 0;
    stall.id = 0;
  }

  void buyCells(Hero& hero, Fields fields) {
    const int wanted = fields.u8();
    // The client sends the new total, not the number to add. A hero with 2 cells who wants 5 is
    // asked the price of cells 3 to 5. A price of 0 means refusal, and no gems are touched.
    const int64_t price = cellPrices_.getGemPrice(short(hero.stallCells + 1), short(wanted));
    const Result result = !price ? Refused : hero.addGems(-price) ? Done : NoGems;
    if (result == Done) hero.stallCells = wanted;
    // of() copies the hero's cells into the stall, so calling it after the purchase reports the
    // new number, or the old one if nothing was bought.
    hero.tell(Message(ServerMsgId::BuyStallCellResp).u8(result).u8(of(hero).extraCells));
  }

  const engine::Json data_ = readData("world/market.json");
  GSET::StallCellConfigMgr cellPrices_;
  // Entries are never erased, and a std::map doesn't move them, so the pedlar's timers can hold
  // references to them.
  std::map<std::string, Counter> offline_;  // by the name of the owner
};

const Topic::Entry<Stalls> entry;

}  // namespace
}  // namespace sample
