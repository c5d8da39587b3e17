/*
 * Plays the steps a hero takes with worn and carried goods, using the gestures of whichever family
 * is running. Helpers turn one intent into a drag or into clicks, and the steps then poll the
 * server's hero or wait for something on the screen. Panels are closed by tapping the icons that
 * opened them, so a step has to start with its panels shut.
 */
#include "GoodsSteps.h"

#include "sample/server/World.h"
#include "shelf/GBagTable.h"
#include "ui/classic/goods/BagBase.h"
#include "ui/classic/root/ClassicRoot.h"
#include "world/GGameMgr.h"

namespace {

constexpr int wolfSabre = 1001, moonSabre = 1002, helmet = 1200, ring = 1203;

bool byTouch() { return GGAME::GGameMgr::isMobile(); }
sample::Hero& heroOf(Player& player) { return *player.server().world().hero("沈青"); }

void looksAt(Player& player, const std::string& cell) {
  byTouch() ? player.taps(named(cell)) : player.hovers(named(cell));
}

// A finger drags the goods; the mouse clicks once to pick them up and once more to put them down.
void brings(Player& player, const std::string& from, const std::string& to) {
  if (byTouch()) return player.drags(named(from), named(to));
  player.taps(named(from));
  player.taps(named(to));
}

void opensBag(Player& player) {
  player.lets(0.5f);  // an icon ignores what comes sooner
  player.taps(named(byTouch() ? "func_bag" : "mainBar/bag"));
}

void opensCharacter(Player& player) {
  player.lets(0.5f);
  player.taps(named(byTouch() ? "func_role" : "mainBar/state"));
}

}  // namespace

void equipsAndMovesGoods(Player& player) {
  // Looks the hero up on the server at each call, so the waits below poll his present goods and
  // not a copy.
  const auto idAt = [&](auto carry, int cell) { return heroOf(player).goodsAt(carry, cell).id; };
  opensBag(player);
  opensCharacter(player);
  looksAt(player, "bag/cell0");
  player.waitsFor("Wolf Sabre");
  player.photographs("bag, tip and equipment");
  // For a finger this is the second tap on the cell, the first having shown the tip. The two
  // sabres change places: 1002 ends on the body and 1001 in the bag's first cell.
  byTouch() ? player.taps(named("bag/cell0")) : player.doubleTaps(named("bag/cell0"));
  player.waitsUntil([&] { return idAt(sample::Body, 0) == moonSabre && idAt(sample::Bag, 0) == wolfSabre; }, 2);

  brings(player, "bag/cell1", "character/cell2");
  brings(player, "bag/cell2", "character/cell5");
  player.waitsUntil([&] { return idAt(sample::Body, 2) == helmet && idAt(sample::Body, 5) == ring; }, 2);
  looksAt(player, "character/cell5");
  player.waitsFor("Jade Ring");
  player.photographs("dressed");
  brings(player, "character/cell7", "bag/cell19");
  // The icon in the bag shows that the goods have arrived before the panels are shut.
  player.waitsFor(named("bag/cell19/icon"));
  opensBag(player);
  opensCharacter(player);
}

void readsTheCharacterPanel(Player& player) {
  opensCharacter(player);
  player.taps(named("character/signs"));
  looksAt(player, "zodiac/cell14");
  player.waitsFor("Sign of the Rat");
  player.photographs("zodiac");
  player.taps(named("zodiac/close"));
  for (const char* page : {"state", "attributes", "skills"}) {
    player.taps(named("character/page_down"));
    player.waitsFor(named(std::string("character/") + page));
    // The page is compared as a string, since comparing two char pointers would compare addresses.
    // A Strength of 30 in the level row would be looked for as "/30".
    if (page == std::string("attributes")) player.waitsFor("/" + std::to_string(heroOf(player).levelRow().Strength));
    player.photographs(page);
  }
  player.taps(named("character/page_down"));
  opensCharacter(player);
}

void seesTheBagAsAPlainTable(Player& player) {
  GGAME::BagBase& bag = *GGAME::ClassicRoot::running()->getBag();
  const auto table = engine::create<GGAME::GBagTable>();
  // The grid is hidden while the table stands in the bag, and both changes are undone at the end.
  bag.grid()->setVisible(false);
  bag.addChild(table);
  opensBag(player);
  player.hovers(named("table/cell0"));
  player.waitsFor("Wolf Sabre");
  player.photographs("plain table");
  opensBag(player);
  table->removeFromParent();
  bag.grid()->setVisible(true);
}
