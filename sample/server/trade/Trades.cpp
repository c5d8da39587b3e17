// Two heroes exchange goods and gold face to face. What is offered lies on the table until both agree or one leaves.
#include "sample/server/World.h"
#include "sample/server/goods/Carrying.h"
#include "sample/server/town/Townsfolk.h"

namespace sample {
namespace {

constexpr int tableSlots = 10;

// A trade is a pair of entries in sides_, each naming the other as partner. launch() makes both
// and end() removes both, so having an entry means being in a trade, and the partner's can be
// looked up without a check. Goods reach the table through Carrying, and tick() notices them there
// by comparison.
class Trades : public Topic {
 public:
  explicit Trades(World& world) : Topic(world) {
    on(ExtRequestId::LaunchTrade, &Trades::launch);
    on(ExtRequestId::TradeGoldAdd, &Trades::addGold);
    on(ExtRequestId::AgreeTrade, &Trades::agree);
    on(ExtRequestId::CancelTrade, [this](Hero& hero, Fields) { cancel(hero); });
    onTownsfolkHear(ExtNotifyId::LaunchTradeNotify, [this](Hero& hero, Fields) { showWares(hero); });
    onTownsfolkHear(ExtNotifyId::TradeAgreedNotify, [this](Hero& hero, Fields) { weighOffer(hero); });
  }

  void start() override {
    world.topic<Carrying>().admit(Trade, [this](const Hero& hero, const Goods& goods, int slot) {
      // Goods go only into an empty slot of the table, and only until one of the two has agreed.
      if (!mayOffer(hero) || hero.goodsAt(Trade, slot)) return WrongPlace;
      return goods.config().cantrade ? Done : WrongKindOfGoods;
    });
    Townsfolk& townsfolk = world.topic<Townsfolk>();
    errandOf(townsfolk.add(readData("world/market.json").value("pedlar", engine::Json()))).held = true;
  }

  void tick() override {
    for (Hero& hero : world.heroes()) {
      showOffer(hero);
      // Goods that found no room when a trade ended are offered to the bag again at each tick, and
      // leave the list once it takes them.
      std::erase_if(hero.carried(Waiting), [&hero](const Goods& goods) { return hero.give(goods); });
    }
  }
  void entered(Hero& hero) override { cancel(hero); }
  void left(Hero& hero) override { cancel(hero); }
  void died(Fighter& victim, Fighter&) override {
    // Only a victim who is his own master ends a trade; the death of a fighter with another master
    // doesn't.
    if (victim.master() == &victim) cancel(*victim.master());
  }
  void moved(Hero& hero) override { cancel(hero); }

 private:
  struct Side {
    Hero* partner;
    uint32_t gold = 0;  // already out of the purse
    bool agrees = false;
    bool strolls = false;                   // a townsman, who stands still for this
    // Holds what the partner was last told of. showOffer() compares it with the real slots.
    std::array<Goods, tableSlots> shown{};  // to the partner
  };

  bool mayOffer(const Hero& hero) const {
    const auto side = sides_.find(&hero);
    // One agreement freezes both offers, so nobody can add to the table after the other has said
    // yes.
    return side != sides_.end() && !side->second.agrees && !sides_.at(side->second.partner).agrees;
  }

  void launch(Hero& hero, Fields fields) {
    const int id = fields.u16();
    Hero* other = world.present(id);
    const auto isFree = [this](const Hero& one) { return one.canAct() && !one.isCutOff() && !sides_.contains(&one); };
    Result result = Done;
    if (!other || other == &hero || !isFree(hero) || !isFree(*other) || hero.map->config.forbidTrade) {
      result = Refused;
    } else if (!hero.isNear(*other, 1)) {
      result = TooFar;
    }
    hero.tell(Message(ExtNotifyId::LaunchTradeResp).u16(id).u8(result));
    if (result != Done) return;
    sides_[&hero] = {other};
    sides_[other] = {&hero};
    // Townsmen are held still while they trade. One who was held already, like the pedlar since
    // start(), gets strolls = false, so end() doesn't set him walking.
    for (Hero* one : {&hero, other})
      if (one->isTownsman()) sides_.at(one).strolls = !std::exchange(errandOf(*one).held, true);
    // Sent last, because a townsman answers this notice with showWares(), which needs both
    // entries.
    other->tell(Message(ExtNotifyId::LaunchTradeNotify).u16(hero.id));
  }

  Townsfolk::Errand& errandOf(const Hero& townsman) { return world.topic<Townsfolk>().errandOf(townsman); }

  void addGold(Hero& hero, Fields fields) {
    const uint32_t amount = fields.u32();
    if (!mayOffer(hero)) return;
    Side& side = sides_.at(&hero);
    // The sum is checked before the purse is touched. With 4,000,000,000 on the table, at most
    // 294,967,295 more fit into 32 bits; a larger amount is refused and no coins move.
    const bool isPaid = amount <= UINT32_MAX - side.gold && hero.addGold(-int64_t(amount));
    if (isPaid) side.gold += amount;
    // Both messages carry the total on the table, not the amount just added.
    hero.tell(Message(ExtNotifyId::TradeGoldResp).u32(side.gold));
    if (!isPaid) return hero.inform("You haven't so many coins.");
    side.partner->tell(Message(ExtNotifyId::TradeGoldNotify).u32(side.gold));
  }

  /// Tells the partner of new goods. Whoever takes back what was seen ends the trade.
  void showOffer(Hero& hero) {
    if (!sides_.contains(&hero)) return;
    Side& side = sides_.at(&hero);
    for (int slot = 0; slot < tableSlots; ++slot) {
      const Goods& goods = hero.goodsAt(Trade, slot);
      Goods& shown = side.shown[size_t(slot)];
      if (goods == shown) continue;
      // cancel() erases the entry that side and shown refer to, so neither may be used after it.
      if (shown) return cancel(hero);
      shown = goods;
      Message message(ExtNotifyId::TradeRemoteGoodsChangedNotify);
      side.partner->tell(goods.describe(message.u8(slot)));
    }
  }

  void agree(Hero& hero, Fields) {
    if (!sides_.contains(&hero)) return;
    Hero& other = *sides_.at(&hero).partner;
    // Both tables are compared once more, so that nobody agrees to goods that were changed since
    // the last tick. Either call may end the trade, hence the new look into sides_ below. A
    // repeated agreement stops there too.
    showOffer(hero);
    showOffer(other);
    if (!sides_.contains(&hero) || std::exchange(sides_.at(&hero).agrees, true)) return;
    for (Hero* one : {&hero, &other}) one->tell(Message(ExtNotifyId::TradeAgreedNotify).u16(hero.id).u8(Done));
    if (!sides_.at(&other).agrees) return;
    // Both are worked out before they are combined; joined directly by &&, a full bag here would
    // keep the other shortage from being told.
    const bool isRoomHere = hasRoom(hero, other), isRoomThere = hasRoom(other, hero);
    end(hero, isRoomHere && isRoomThere);
  }

  /// What the taker gives has left its bag already. If there is none, both hear whose bag it is.
  static bool hasRoom(Hero& taker, Hero& giver) {
    if (taker.hasRoomFor(giver.carried(Trade))) return true;
    taker.inform("Your bag is too full.");
    giver.inform(taker.name + "'s bag is too full.");
    return false;
  }

  void cancel(Hero& hero) {
    if (sides_.contains(&hero)) end(hero, false);
  }

  void end(Hero& hero, bool exchanges) {
    Hero* const both[] = {&hero, sides_.at(&hero).partner};
    for (Hero* giver : both) {
      // The entry is taken out whole, so partner and gold outlive its removal. With 50 coins from
      // one and 20 from the other, an exchange hands each sum to the partner; otherwise each gets
      // his own back.
      const Side side = sides_.extract(giver).mapped();
      if (side.strolls) errandOf(*giver).held = false;
      Hero& taker = exchanges ? *side.partner : *giver;
      if (side.gold) taker.addGold(side.gold);
      for (int slot = 0; slot < tableSlots; ++slot) {
        const Goods goods = giver->remove(Trade, slot);
        // What the taker can't hold goes to the giver's waiting list, which tick() works off.
        if (goods && !taker.give(goods)) giver->carried(Waiting).push_back(goods);
      }
    }
    for (Hero* one : both) {
      one->tell(Message(exchanges ? ExtNotifyId::TradeFinishedNotify : ExtNotifyId::TradeCanceledNotify));
      if (!one->carried(Waiting).empty())
        world.informOnceThere(*one, "Your bag is full. What you offered comes back as soon as there is room.");
    }
  }

  // Townsfolk: those who ask for something sell what lies first in their bag

  void showWares(Hero& hero) {
    if (!hero.description.has("asks")) {
      hero.say("I have nothing to sell.");
      return cancel(hero);
    }
    hero.say(hero.description.value("greets", ""));
    world.topic<Carrying>().move(hero, {Bag, 0}, {Trade, 0}, 1);
  }

  void weighOffer(Hero& hero) {
    // agree() tells both sides, so a townsman also hears of his own agreement. The second test
    // keeps him from answering that.
    if (!sides_.contains(&hero) || sides_.at(&hero).agrees) return;
    const Hero& other = *sides_.at(&hero).partner;
    // At an asking price of 100, 100 coins will do and 99 won't, but a single filled slot on the
    // other side is enough, whatever lies in it.
    if (sides_.at(&other).gold >= hero.description.value("asks", 0u) || other.freeSlots(Trade) < tableSlots)
      return void(world.ask(hero, Message(ExtRequestId::AgreeTrade)));
    hero.say(hero.description.value("refuses", "That isn't enough."));
    cancel(hero);
  }

  std::map<const Hero*, Side> sides_;
};

const Topic::Entry<Trades> entry;

}  // namespace
}  // namespace sample
