/*
 * Checks goods and the containers that hold them: values from the table or from the server,
 * stacking, bounds, notices of change, and the rules for use. The fixture reads a small goods
 * table and registers itself as listener, so each change of a container is counted. The tests fill
 * the hero's containers directly and ask them or the rules for the outcome.
 */
#include "data/GGoodsConfigMgr.h"
#include "engine/base/clock.h"
#include "scene/ClassicListener.h"
#include "support/game/WorldStage.h"
#include "world/goods/GoodsMgr.h"

using namespace GCORE;

namespace {

enum : unsigned short {
  potion = 10,
  freePotion = 2200,
  scroll = 60,
  ore = 70,
  herb = 200,
  sabre = 1000,
  unknown = 999
};

struct Goods : WorldStage, GGAME::ClassicListener {
  Goods() {
    const std::string table = R"([
        {"id": "10", "modal": "potion", "type": "3", "stacking": "1", "duration": "50", "useOnStall": "1"},
        {"id": "2200", "modal": "free", "type": "3"},
        {"id": "60", "modal": "scroll", "type": "9"},
        {"id": "70", "modal": "ore", "type": "7"},
        {"id": "200", "modal": "herb", "type": "12"},
        {"id": "1000", "modal": "sabre", "type": "4", "loc": "0|28", "atk": "2|5",
         "duration": "200", "resurrection": "1"}])";
    GSET::GGoodsConfigMgr::getInstance()->Read(table.data(), int(table.size()));
    setInstance(this);
  }
  // Reads the watched goods from inside the notice, which works only if the container keeps them
  // alive until the notice is over.
  void onCarryChanged(int) override {
    ++changes;
    if (watched) seen = watched->configId;  // as a window that still shows them
  }

  static auto make(unsigned short id, unsigned short count = 1) { return std::make_unique<GGoods>(id, count, ""); }
  // Puts a fresh one into cell 0 each time, so whatever was there before is replaced.
  bool canUse(unsigned short id) {
    hero.bag.setGoods(0, make(id));
    return rules.canUse(CarryBag, 0);
  }

  GASSIST::GoodsMgr& rules = *GASSIST::GoodsMgr::getInstance();
  int changes = 0, seen = 0;
  const GGoods* watched = nullptr;
};

}  // namespace

TEST_F(Goods, OnlyEquipmentHasValuesOfItsOwn) {
  hero.bag.setGoods(9, make(herb));
  // The last entry for index 2 counts: the table's 2 and -5 make -3, and the 9 is lost. Indexes 65
  // and -1 and the entry without an index must change nothing.
  const std::string own =
      R"("id":1000,"dmax":30,"attr":"[{\"i\":2,\"v\":9},{\"i\":2,\"v\":-5},{\"i\":65,\"v\":1},{\"i\":-1,\"v\":1},{\"v\":1}]"})";
  // The same values come once with type 4 and once with type 1. Only the first keeps them; the
  // other shows the table's attack of 2 and duration of 200. The entry at 40 and the bare 7 are
  // dropped, which leaves two.
  hero.bag.loadFromJsonCfg(R"([{"pos":3,"type":4,)" + own + R"(,{"pos":4,"type":1,)" + own +
                           R"(,{"pos":40,"id":10},7])");
  ASSERT_EQ(hero.bag.getFullSize(), 2);
  const GGoods &equipment = *hero.bag.getGoods(3), &plain = *hero.bag.getGoods(4);
  EXPECT_EQ(equipment.getAtkMin(), -3);
  EXPECT_EQ(equipment.getHPMax(), 0);
  EXPECT_EQ(equipment.getDuration(), 30);
  EXPECT_EQ(plain.getAtkMin(), 2);
  EXPECT_EQ(plain.getDuration(), 200);
  EXPECT_TRUE(plain.hasEquipLoc(LocFashionWeapon) && !plain.hasEquipLoc(LocArmor));

  // Text that cannot be parsed leaves the bag empty rather than as it was.
  hero.bag.loadFromJsonCfg("[{");
  EXPECT_EQ(hero.bag.getFullSize(), 0);
}

TEST_F(Goods, StacksJoinUpToTheirLimit) {
  // The potion's duration of 50 is the limit of a stack: 10 and 40 just fit, 11 and 40 do not, but
  // can still be merged beyond it.
  EXPECT_TRUE(make(potion, 10)->canStacking(make(potion, 40).get()));
  EXPECT_FALSE(make(potion, 11)->canStacking(make(potion, 40).get()));
  EXPECT_TRUE(make(potion, 11)->mergeBeyondCapacity(make(potion, 40).get()));
  EXPECT_FALSE(make(sabre)->canStacking(make(sabre).get()));
  EXPECT_FALSE(make(potion)->canStacking(nullptr));
}

TEST_F(Goods, UnknownOnesFillACellButAreNotShown) {
  // An id missing from the table still takes up cell 0, so goods are not put on top of it.
  hero.belt.setGoods(0, make(unknown));
  EXPECT_FALSE(hero.belt.hasGoods(0));
  EXPECT_EQ(hero.belt.getFirstEmptyPos(), 1);
  EXPECT_EQ(hero.belt.findNextEmptyPos(5), -1);
  EXPECT_EQ(make(unknown)->getDuration() + make(unknown)->getAtkMax(), 0);
}

TEST_F(Goods, AContainerTakesOnlyWhatFitsAndKeepsWhatItHas) {
  auto goods = make(sabre);
  // std::move is only a cast. A refused cell must leave the pointer untouched, or the second round
  // and the rest of the test would have nothing to work with.
  for (int cell : {-1, GBodyCarry::MaxSize}) hero.body.setGoods(cell, std::move(goods));
  ASSERT_TRUE(goods);
  EXPECT_EQ(changes, 0);
  EXPECT_FALSE(hero.body.hasRebornEquip());

  hero.body.setGoods(2, std::move(goods));
  // Hands the cell the very goods it already owns. Freeing the old content first would destroy
  // them, and the reborn check would read freed memory.
  hero.body.setGoods(2, std::unique_ptr<GGoods>(hero.body.getGoods(2)));
  EXPECT_EQ(changes, 2);
  EXPECT_TRUE(hero.body.hasRebornEquip());
}

TEST_F(Goods, OffersAreCounted) {
  for (int cell : {0, 19}) hero.stall.setGoods(cell, std::make_unique<StallGoods>(herb, 1, ""));
  EXPECT_EQ(hero.stall.getSize(), 2);
  hero.stall.Clear();
  EXPECT_EQ(hero.stall.getSize(), 0);
}

TEST_F(Goods, TheyOutliveTheNewsOfTheirEnd) {
  hero.store.setGoods(19, make(herb));
  watched = hero.store.getGoods(19);
  hero.store.deleteGoods(19);
  // The goods are gone after the deletion, so later notices must not look at them.
  watched = nullptr;
  EXPECT_EQ(seen, herb);
}

TEST_F(Goods, TheSellPlateHoldsOneThingUnderEveryIndex) {
  hero.sellPlat.setGoods(3, make(herb));
  // The second thing replaces the first although the index differs, and deleting under a third
  // index removes it.
  hero.sellPlat.setGoods(8, make(ore));
  EXPECT_EQ(hero.sellPlat.getGoods(0)->configId, ore);
  hero.sellPlat.deleteGoods(5);
  EXPECT_FALSE(hero.sellPlat.hasGoods(0));
}

TEST_F(Goods, DrugsNeedAPauseAfterAnyUse) {
  rules.updateUseTime();
  // At 599 ms the potion must still wait, at exactly 600 it may be drunk. The other two need no
  // pause.
  engine::Clock::advance(599);
  EXPECT_FALSE(canUse(potion));
  EXPECT_TRUE(canUse(freePotion));
  EXPECT_TRUE(canUse(herb));
  engine::Clock::advance(1);
  EXPECT_TRUE(canUse(potion));
}

TEST_F(Goods, TheirKindTheMapAStallAndDeathForbidTheirUse) {
  EXPECT_FALSE(canUse(ore) || canUse(unknown) || rules.canUse(6, 0));
  EXPECT_TRUE(canUse(scroll));
  enterMap({.name = "Training Yard"});
  EXPECT_FALSE(canUse(scroll));

  // At a stall only goods marked useOnStall may be used, which the potion is and the herb is not.
  // Death forbids even those.
  hero.goStall("Herbs", 4, 20, 20);
  EXPECT_FALSE(canUse(herb));
  EXPECT_TRUE(canUse(potion));
  hero.dead = true;
  EXPECT_FALSE(canUse(potion));
}
