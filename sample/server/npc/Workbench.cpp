// Selling and repairing in the classic interfaces: one thing is laid on the NPC's table, gets a price and is dealt
// with.
#include "sample/server/World.h"
#include "sample/server/goods/Carrying.h"
#include "sample/server/npc/Npcs.h"
#include "sample/server/npc/Prices.h"

namespace sample {
namespace {

struct Job {
  const char* word;  // an NPC does it when its "jobs" have this
  ExtNotifyId::Id opened;
  ExtRequestId::Id lay;
  ExtNotifyId::Id laid;
  ExtRequestId::Id agree;
  int (*price)(const Goods&);
  void (*work)(Hero&, int price);
};

void buy(Hero& hero, int price) {
  hero.remove(SellPlate, 0);
  hero.addGold(price);
}

/// A plain repair costs the piece a tenth of the wear that is mended, for good.
template <int lostPercent>
void repair(Hero& hero, int price) {
  if (!hero.addGold(-price)) return hero.inform("You are short of coins.");
  Goods& goods = hero.carried(SellPlate).front();
  goods.count = goods.durationMax = unworn(goods) - (unworn(goods) - goods.count) * lostPercent / 100;
  hero.takeBack(SellPlate);
}

constexpr Job jobs[] = {
    {"openSell", ExtNotifyId::NPCSellNotify, ExtRequestId::MoveGoodForSell, ExtNotifyId::MoveGoodForSellResp,
     ExtRequestId::NPCSell, worth, buy},
    {"openRepair", ExtNotifyId::NPCRepair, ExtRequestId::MoveGoodForRepair, ExtNotifyId::MoveGoodForRepairResp,
     ExtRequestId::NPCRepair, repairCost, repair<10>},
    {"openSpecialRepair", ExtNotifyId::NPCSpecialRepair, ExtRequestId::MoveGoodForSRepair,
     ExtNotifyId::MoveGoodForSRepairResp, ExtRequestId::NPCSRepair,
     [](const Goods& goods) { return 3 * repairCost(goods); }, repair<0>},
};

class Workbench : public Topic {
 public:
  explicit Workbench(World& world) : Topic(world) {
    for (const Job& job : jobs) {
      on(job.lay, std::bind_front(lay, job));
      on(job.agree, std::bind_front(agree, job));
    }
  }

  void start() override {
    world.topic<Carrying>().admit(SellPlate, [](auto&&...) { return WrongPlace; });  // plain moves only lead away
    for (const Job& job : jobs) {
      world.topic<Npcs>().onWord(job.word, [&job](Hero& hero, Npc& npc, const std::string&) {
        if (serves(job, hero, npc.id)) open(job, hero, npc);
        return "";
      });
    }
  }

  void entered(Hero& hero) override { hero.takeBack(SellPlate); }

 private:
  static bool serves(const Job& job, const Hero& hero, int id) {
    const Npc* npc = Npcs::inViewOf(hero, id);
    return npc && hero.isAlive() && std::ranges::count(textsOf(npc->description, "jobs"), job.word);
  }

  /// It takes the kinds for which a worn-out piece has a price.
  static void open(const Job& job, Hero& hero, const Npc& npc) {
    std::vector<int> kinds;
    tables().goods.enumGoodsConfig([&](const GSET::GGoodsConfig* row) {
      if (row && kinds.size() < UINT8_MAX && job.price({row->id, 1})) kinds.push_back(row->id);
    });
    Message list(job.opened);
    list.u16(npc.id).u8(int(kinds.size()));
    for (const int kind : kinds) list.u16(kind);
    hero.tell(list);
  }

  /// What lay there before takes its place in the bag.
  static void lay(const Job& job, Hero& hero, Fields fields) {
    const int carry = fields.u8(), slot = fields.u8(), npc = fields.u16();
    const Goods goods = hero.goodsAt(carry, slot);
    Message answer(job.laid);
    answer.u8(carry).u8(slot).u16(npc);
    if (!serves(job, hero, npc)) return hero.tell(answer.u8(TooFar));
    if (carry != Bag || !goods) return hero.tell(answer.u8(NoSuchGoods));
    hero.put(Bag, slot, hero.goodsAt(SellPlate, 0));
    hero.put(SellPlate, 0, goods);
    hero.tell(answer.u8(Done).u32(uint32_t(job.price(goods))));
  }

  static void agree(const Job& job, Hero& hero, Fields fields) {
    const int price = job.price(hero.goodsAt(SellPlate, 0));
    if (price && serves(job, hero, fields.u16())) job.work(hero, price);
  }
};
const Topic::Entry<Workbench> entry;

}  // namespace
}  // namespace sample
