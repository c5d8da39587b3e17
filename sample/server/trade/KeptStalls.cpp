// Stalls that are kept in person. What they offer stays in the keeper's bag until it is sold.
#include "sample/server/World.h"
#include "sample/server/goods/Carrying.h"
#include "sample/server/town/Townsfolk.h"
#include "sample/server/trade/Counter.h"

namespace sample {
namespace {

// A stall is open while its keeper's stallName isn't empty, but offers can be laid out before
// that. They only point to slots of the bag, so stalls are fetched through of(), which first drops
// the offers whose goods have changed.
class KeptStalls : public Topic {
 public:
  explicit KeptStalls(World& world) : Topic(world) {
    on(ExtRequestId::StallAddGoods, [this](Hero& hero, Fields fields) { layOut(hero, fields, false); });
    on(ExtRequestId::StallAddGoodsSplit, [this](Hero& hero, Fields fields) { layOut(hero, fields, true); });
    on(ExtRequestId::StallDeleteGoods, &KeptStalls::takeBack);
    on(ClientMsgId::StallStart, &KeptStalls::open);
    on(ClientMsgId::StallStop, [this](Hero& hero, Fields) { close(hero); });
    on(ExtRequestId::StallGetInfo, &KeptStalls::show);
    on(ExtRequestId::StallBuy, &KeptStalls::buy);
  }

  void start() override {
    const engine::Json description = data_.value("keeper", engine::Json());
    Hero& keeper = world.topic<Townsfolk>().add(description);
    Counter& stall = of(keeper);
    stall.stock(description);
    for (Offer& offer : stall.offers)
      if (offer.goods) keeper.put(Bag, offer.bagSlot = keeper.freeSlot(Bag), offer.goods);
    keeper.stallName = stall.name;
    // of() copies this number back to the stall each time, so the extra cells would be lost if the
    // keeper didn't have them.
    keeper.stallCells = stall.extraCells;
  }

  void tick() override {
    for (auto& [keeper, stall] : stalls_) withdrawWhatIsGone(*keeper, stall);
  }
  void entered(Hero& hero) override { giveUp(hero); }
  void left(Hero& hero) override { giveUp(hero); }
  void moved(Hero& hero) override {
    // Offers laid out at a stall that isn't open yet survive a walk; entering or leaving the world
    // clears them too.
    if (!hero.stallName.empty()) giveUp(hero);
  }
  void died(Fighter& victim, Fighter&) override {
    if (victim.master() == &victim) giveUp(*victim.master());
  }

 private:
  Counter& of(Hero& keeper) {
    // The stall is made at first use. References into the map stay valid when others are added.
    Counter& stall = stalls_[&keeper];
    stall.extraCells = keeper.stallCells;
    withdrawWhatIsGone(keeper, stall);
    return stall;
  }

  static void withdraw(Hero& keeper, Counter& stall, int cell) {
    stall.offers[size_t(cell)] = {};
    keeper.tell(Message(ExtNotifyId::StallDeleteGoodsResp).u8(cell).u8(Done));
  }

  /// An offer holds only while its slot of the bag has exactly what was offered.
  static void withdrawWhatIsGone(Hero& keeper, Counter& stall) {
    for (int cell = 0; cell < Counter::allCells; ++cell) {
      const Offer& offer = stall.offerAt(cell);
      if (offer.goods && offer.goods != keeper.goodsAt(Bag, offer.bagSlot)) withdraw(keeper, stall, cell);
    }
  }

  // The keeper

  static Result mayOffer(const Hero& hero, const Counter& stall, const Offer& offer) {
    // A slot can be offered only once, or the same goods could be sold from two cells.
    const auto isSame = [&](const Offer& other) { return other.goods && other.bagSlot == offer.bagSlot; };
    if (!hero.stallName.empty()) return StallIsOpen;
    if (stall.freeCell() < 0) return StallFull;
    if (!offer.goods || (!offer.gold && !offer.gem) || std::ranges::any_of(stall.offers, isSame)) return NoSuchGoods;
    return offer.goods.config().cantrade ? Done : WrongKindOfGoods;
  }

  /// Some of a stack first get a slot of their own.
  Result split(Hero& hero, Offer& offer, int pieces) {
    // For 5 of a stack of 20, the 5 move to a free slot and the offer points there, while 15 stay
    // behind. A whole stack needs no move.
    if (pieces == offer.goods.pieces()) return Done;
    const int free = hero.freeSlot(Bag);
    if (free < 0) return BagFull;
    const Result result = world.topic<Carrying>().move(hero, {Bag, offer.bagSlot}, {Bag, free}, pieces);
    if (result == Done) offer.goods = hero.goodsAt(Bag, offer.bagSlot = free);
    return result;
  }

  void layOut(Hero& hero, Fields fields, bool some) {
    Counter& stall = of(hero);
    const int slot = fields.u8(), cell = stall.freeCell();
    // Values in braces are evaluated from left to right, so the gold is read before the gems, as
    // they come in the message.
    Offer offer{hero.goodsAt(Bag, slot), fields.u32(), fields.u32(), slot};
    if (offer.gem) offer.gold = 0;  // buyers are shown one price
    const int pieces = some ? fields.u16() : offer.goods.pieces();
    // The cell is -1 when the stall is full, but mayOffer() refuses then, so it is valid where the
    // offer is stored.
    Result result = mayOffer(hero, stall, offer);
    if (result == Done) result = split(hero, offer, pieces);

    Message answer(some ? ExtNotifyId::StallAddGoodsSplitResp : ExtNotifyId::StallAddGoodsResp);
    answer.u8(offer.bagSlot);
    if (some) answer.u16(pieces);
    if (result != Done) return hero.tell(answer.u8(result));
    stall.offers[size_t(cell)] = offer;
    hero.tell(answer.u8(Done).u8(cell).u32(offer.gold).u32(offer.gem));
  }

  void takeBack(Hero& hero, Fields fields) {
    Counter& stall = of(hero);
    const int cell = fields.u8();
    // withdraw() sends the answer itself; only refusals go on to the message below.
    if (hero.stallName.empty() && stall.offerAt(cell).goods) return withdraw(hero, stall, cell);
    hero.tell(
        Message(ExtNotifyId::StallDeleteGoodsResp).u8(cell).u8(hero.stallName.empty() ? NoSuchCell : StallIsOpen));
  }

  void open(Hero& hero, Fields fields) {
    constexpr int southEast = 3;
    Counter& stall = of(hero);
    const std::string name = fields.s8();
    if (!hero.canAct() || stall.isEmpty() || name.empty()) return;
    if (hero.map->config.forbidStall || !hero.map->isSafe(hero.cell))
      return hero.inform("Stalls belong within the rings of light.");
    hero.stallName = name;
    hero.direction = southEast;
    // Tells this opening from later ones. expectPedlar() reads it, so it has to be set before that
    // call.
    stall.openSince = world.now();
    hero.tellWatchers(Message(ServerMsgId::StallBroadcast).u16(hero.id).s8(name).u8(hero.direction).cell(hero.cell));
    expectPedlar(hero);
  }

  /// Also one that isn't open yet loses its offers.
  void close(Hero& hero) {
    const Message closed = Message(ServerMsgId::StallStopBroadcast).u16(hero.id);
    // Only the hero is told when the stall wasn't open, since others never saw it.
    std::exchange(hero.stallName, "").empty() ? hero.tell(closed) : hero.tellWatchers(closed);
    Counter& stall = stalls_[&hero];
    stall.offers = {};
    stall.openSince = 0;
  }

  void giveUp(Hero& hero) {
    // The stalls of townsfolk stay open, even when sold out.
    if (hero.isTownsman()) return;
    if (!hero.stallName.empty()) world.informOnceThere(hero, "Your stall has closed.");
    if (!hero.stallName.empty() || !of(hero).isEmpty()) close(hero);
  }

  // Customers

  Hero* keeperNear(const Hero& hero, int id) {
    // Null unless somebody else keeps an open stall on the same map and in view.
    Hero* keeper = world.present(id);
    const bool isOpen = keeper && keeper != &hero && !keeper->stallName.empty();
    return isOpen && keeper->map == hero.map && Map::isInView(hero.cell, keeper->cell) ? keeper : nullptr;
  }

  void show(Hero& hero, Fields fields) {
    const int id = fields.u16();
    Hero* keeper = keeperNear(hero, id);
    Message answer(ExtNotifyId::StallGetInfoResp);
    if (!keeper) return hero.tell(answer.u16(id).u8(TooFar));
    const Counter& stall = of(*keeper);
    answer.u16(id).u8(Done).u8(stall.extraCells).s8(keeper->stallName).u8(Counter::allCells);
    for (int cell = 0; cell < Counter::allCells; ++cell) {
      const Offer& offer = stall.offerAt(cell);
      // An empty cell sends only this id; price and record follow only where there are goods.
      answer.u16(offer.goods.id);
      if (offer.goods) answer.u32(offer.gold).u32(offer.gem).s16(offer.goods.json(cell).print());
    }
    hero.tell(answer);
  }

  void buy(Hero& hero, Fields fields) {
    const int id = fields.u16(), cell = fields.u8();
    Hero* keeper = keeperNear(hero, id);
    const Result result = keeper ? sell(*keeper, hero, cell) : TooFar;
    hero.tell(Message(ExtNotifyId::StallBuyResp).u16(id).u8(cell).u8(result));
    // The buyer gets the answer before a sold-out stall closes.
    if (result == Done && of(*keeper).isEmpty()) giveUp(*keeper);
  }

  Result sell(Hero& keeper, Hero& buyer, int cell) {
    Counter& stall = of(keeper);
    // A copy, because the sale empties the cell while its slot and prices are still needed below.
    const Offer offer = stall.offerAt(cell);
    // Done is zero, so any other result ends the sale here, before the keeper's side is touched.
    if (const Result refusal = stall.sell(buyer, cell)) return refusal;
    withdraw(keeper, stall, cell);
    keeper.remove(Bag, offer.bagSlot);
    // The takings are reset as they are paid out; otherwise the next sale would pay them again.
    keeper.addGold(std::exchange(stall.gold, 0));
    keeper.addGems(std::exchange(stall.gems, 0));
    keeper.tell(offer.sale(ExtNotifyId::StallBuyNotify, buyer, cell));
    return Done;
  }

  /// Now and then, for as long as it stays open, the pedlar buys what he finds cheap enough.
  void expectPedlar(Hero& keeper) {
    const engine::Json habits = data_.value("pedlar", engine::Json());
    // Each visit schedules the next, and the settings are copied because the call outlives this
    // method. The opening time is taken along so that visits planned for a stall that has since
    // closed or been opened anew come to nothing.
    world.after(habits.value("looksAfter", 0), [this, &keeper, habits, since = of(keeper).openSince] {
      Hero* pedlar = world.hero(habits.value("name", ""));
      if (of(keeper).openSince != since || !pedlar) return;
      const int cell = of(keeper).cheapCell(habits.value("paysAtMost", 0u));
      if (cell >= 0) world.ask(*pedlar, Message(ExtRequestId::StallBuy).u16(keeper.id).u8(cell));
      // The purchase may have sold the last offer and closed the stall, so this is checked afresh.
      // Finding nothing cheap enough doesn't end the visits.
      if (!keeper.stallName.empty()) expectPedlar(keeper);
    });
  }

  const engine::Json data_ = readData("world/market.json");
  std::map<Hero*, Counter> stalls_;
};
const Topic::Entry<KeptStalls> entry;

}  // namespace
}  // namespace sample
