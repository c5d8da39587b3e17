/*
 * Takes a hero through shops, repairs, storage, a question and stalls, and checks his coins and
 * goods on the server after each deal. Customer holds the player, the server's world, the hero and
 * the classic root, and its small gestures hide whether a finger or a mouse is at work. The visits
 * build on one another: the spear that is bought is later repaired, refused for sale by leaving,
 * and stored. The free functions at the end fix that order.
 */
#include "NpcSteps.h"

#include "sample/server/World.h"
#include "sample/server/npc/Npcs.h"
#include "ui/classic/goods/BagBase.h"
#include "ui/classic/root/ClassicRoot.h"
#include "ui/classic/stall/RemoteStall.h"
#include "ui/classic/stall/Stall.h"
#include "world/GGameMgr.h"
#include "world/map/GMapTool.h"

namespace {

using sample::Bag;
using Target = Player::Target;

constexpr int spear = 1030, oldKey = 203, herb = 200;

// Made for a run of visits by one hero. The classic root must already be running and the hero
// known to the server, since both are dereferenced on construction.
struct Customer {
  Customer(Player& player, const std::string& name) : player(player), hero(*world.hero(name)) {}

  static bool byTouch() { return GGAME::GGameMgr::isMobile(); }
  static Target cell(const std::string& panel, int index) { return named(panel + "/cell" + std::to_string(index)); }
  Target inBag(int goodsId) const { return cell("bag", slotOf(goodsId)); }
  // Gives the first cell with these goods. When there are none the result is the size of the bag,
  // one past its last cell, so callers make sure that the hero has them.
  int slotOf(int goodsId) const {
    const auto& bag = hero.carried(Bag);
    return int(std::ranges::find(bag, goodsId, &sample::Goods::id) - bag.begin());
  }

  // Waits for the target before tapping, then leaves half a second for the answer, so calls can be
  // chained with commas, which run from left to right.
  void does(const Target& target) {
    player.waitsFor(target);
    player.taps(target);
    player.lets(0.5f);
  }
  void brings(const Target& from, const Target& to) {
    byTouch() ? player.drags(from, to) : (player.taps(from), player.taps(to));
    player.lets(0.5f);
  }
  // Moves the hero on the server and taps a little above the figure's cell, on its body. For a
  // figure at (20, 20) the hero stands at (18, 21).
  void visits(GCORE::GCell figure) {
    world.carry(hero, {hero.map, {figure.x - 2, figure.y + 1}});
    player.lets(0.5f);
    does(GASSIST::GMapTool::cellPos2worldPosWithScale(figure) + engine::Vec2{0, 30});
  }
  void talksTo(const std::string& npc) { visits(world.topic<sample::Npcs>().named(npc)->cell); }
  /// By the button that is painted on it.
  void closes(engine::Node* window, engine::Vec2 spot) { does(window->toWorld(spot + engine::Vec2{6, 10})); }
  void closesBag() { closes(root.getBag(), {337, 215}); }
  // The function bar is unfolded only when its stall button is out of sight, since another tap on
  // func_fun would fold it again.
  void opensStall() {
    if (byTouch() && !player.sees(named("func_pitch"))) does(named("func_fun"));
    does(named(byTouch() ? "func_pitch" : "mainBar/stall"));
  }
  void leaves() { does("Something else."), does("Safe travels."), closesBag(); }

  void buys();
  void repairs();
  void sells();
  void stores();
  void tellsItsName();
  void buysAtAStall();
  void keepsAStall();
  void offers(int goodsId, const std::string& coins);

  Player& player;
  // Must stay declared before hero: members are initialised in this order, and the constructor
  // finds the hero through world.
  sample::World& world = player.server().world();
  sample::Hero& hero;
  GGAME::ClassicRoot& root = *GGAME::ClassicRoot::running();
};

// Leaves the talk with the smith open, and repairs() goes on from there.
void Customer::buys() {
  const int64_t gold = hero.gold;
  talksTo("Smith Tie");
  player.photographs("npc");
  does("Show me your blades."), does("Long Spear");
  player.photographs("npc-shop");
  const engine::Rect bag = root.getBag()->boundingBox();
  // The bag opened beside the shop has to end by 1280; the half unit is slack for fractions.
  EXPECT_LE(bag.x + bag.width, 1280.5f);
  does(named("npcShop/ok")), does(named("npcShop/next")), does(named("npcShop/pre")), does("630 Coins");
  player.photographs("npc-shop-pieces");
  does(named("npcShop/ok"));
  // The whole visit may cost just 630, so the earlier tap on ok and the turning of pages must not
  // have changed the gold.
  EXPECT_EQ(hero.gold, gold - 630);
  EXPECT_EQ(hero.goodsAt(Bag, slotOf(spear)).count, 14000);
}

void Customer::repairs() {
  const int64_t gold = hero.gold;
  does("Something else."), does("forge it anew");
  brings(inBag(spear), cell("table", 0));
  player.waitsFor("Repair: 180 Coins");
  player.photographs("npc-repair");
  does(named("table/ok"));
  EXPECT_EQ(hero.gold, gold - 180);
  // The count of a single spear tells its condition: 14000 when bought, 20000 once 180 coins are
  // paid.
  EXPECT_EQ(hero.goodsAt(Bag, slotOf(spear)).count, 20000);
  leaves();
}

void Customer::sells() {
  const int64_t gold = hero.gold;
  const int keys = hero.countOf(oldKey);
  talksTo("Pedlar Lin");
  // Buys a key first, so that there is surely one to sell.
  does("Show me your wares."), does("Old Key"), does(named("npcShop/ok"));
  EXPECT_EQ(hero.countOf(oldKey), keys + 1);
  does("Something else."), does("I have something to sell.");
  brings(inBag(oldKey), cell("table", 0));
  does(named("table/ok"));
  // The key cost 25 and brings 10, which leaves the hero 15 coins poorer.
  EXPECT_EQ(hero.gold, gold - 25 + 10);
  // The spear is laid on the table but ok is not tapped, so leaving must hand it back.
  brings(inBag(spear), cell("table", 0));
  leaves();
  EXPECT_EQ(hero.countOf(spear), 1);  // it came back
}

void Customer::stores() {
  talksTo("Keeper Mo");
  does("What are the rules");
  player.photographs("npc-placed-texts");
  does("I can live with that."), does("Open my storage.");
  brings(inBag(spear), cell("store", 44));
  EXPECT_EQ(hero.goodsAt(sample::Store, 44).id, spear);
  player.photographs("npc-warehouse");
  // Noted before the spear is taken out, because afterwards this cell is no longer free. By touch
  // two taps on the store's cell do it, with no destination named.
  const int free = hero.freeSlot(Bag);
  byTouch() ? (does(cell("store", 44)), does(cell("store", 44))) : brings(cell("store", 44), cell("bag", free));
  EXPECT_EQ(hero.goodsAt(Bag, free).id, spear);
  does("Safe travels."), closesBag();
}

void Customer::tellsItsName() {
  talksTo("Captain Ren");
  does("I will tell you mine.");
  player.types("Li");
  player.photographs("npc-question");
  player.hits(engine::key::Enter), does("Yes, Captain.");
  EXPECT_FALSE(player.sees(named("npc")));
}

// Aunt Mei's fifth cell holds five herbs for 120 coins; they are bought together, which empties
// the cell.
void Customer::buysAtAStall() {
  const int herbs = hero.countOf(herb);
  visits(world.hero("Aunt Mei")->cell);
  does(cell("remoteStall", 4));
  player.photographs("stall-of-another");
  does("Buy");
  player.waitsFor("Pay 120 Coins");
  does(named("confirm"));
  EXPECT_EQ(hero.countOf(herb), herbs + 5);
  EXPECT_FALSE(player.sees(named("remoteStall/cell4/icon")));
  closes(root.getRemoteStall(), {231, 190});
}

// Lays the goods on the stall and names their price in the tariff window. They are dropped on cell
// 7, yet the first offer on an empty stall is found in cell 0, where keepsAStall() looks for it.
void Customer::offers(int goodsId, const std::string& coins) {
  brings(inBag(goodsId), cell("stall", 7));
  does(named("tariff/coins")), does(named("tariff/price"));
  player.types(coins);
  if (goodsId == oldKey) player.photographs("stall-price");
  does(Target("OK").in("tariff"));
}

void Customer::keepsAStall() {
  const int64_t gold = hero.gold;
  // Provides a key to offer, whatever the earlier visits left in the bag.
  hero.give(sample::Goods::fresh(oldKey));
  world.carry(hero, {hero.map, {33, 19}});
  player.lets(0.5f);
  opensStall();
  offers(herb, "90");
  // Takes the first offer back, to see the cell emptied before the herbs are offered again at
  // another price.
  brings(cell("stall", 0), cell("bag", hero.freeSlot(Bag)));
  EXPECT_FALSE(player.sees(named("stall/cell0/icon")));
  offers(herb, "80"), offers(oldKey, "5000");
  player.photographs("stall");
  does(Target("Open").in("stall"));
  player.photographs("stall-open");
  // The herbs go for 80 and the key at 5000 stays, so the gold must rise by exactly 80.
  player.waitsUntil([&] { return hero.gold == gold + 80; });  // of the pedlar

  opensStall();
  EXPECT_FALSE(player.sees(named("stall/cell0/icon")));
  does(Target("Close").in("stall"));
  EXPECT_TRUE(hero.canAct());
  // Goods on offer are locked in the bag; closing the stall has to free the unsold key.
  EXPECT_FALSE(root.getBag()->grid()->isLocked(slotOf(oldKey)));
  closesBag();
  // Folds the function bar again if it is still open.
  if (player.sees(named("func_pitch"))) does(named("func_fun"));
}

}  // namespace

void talksTo(Player& player, const std::string& hero, const std::string& npc) { Customer(player, hero).talksTo(npc); }

// The order matters: repairs() continues the talk that buys() began, and sells() and stores() both
// handle the spear it bought.
void buysRepairsAndStores(Player& player, const std::string& hero) {
  Customer customer(player, hero);
  customer.buys();
  customer.repairs();
  customer.sells();
  customer.stores();
  customer.tellsItsName();
}

void buysAtAStallAndKeepsOne(Player& player, const std::string& hero) {
  Customer customer(player, hero);
  customer.buysAtAStall();
  customer.keepsAStall();
}
