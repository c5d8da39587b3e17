/*
 * Runs the goods steps as one tour, once for each classic family. Login and entry come first
 * because the steps need a hero in the world, and the sabre that the first step leaves in the bag
 * is what the table step looks for.
 */
#include "GoodsSteps.h"
#include "ui/classic/goods/BagBase.h"
#include "ui/classic/goods/GBagTable.h"
#include "ui/classic/root/ClassicRoot.h"

namespace {

struct ClassicGoodsTour : testing::TestWithParam<std::string> {
  Player player{{.family = GetParam()}};
};
// Index 0 is "classic" and becomes "desktop"; index 1 becomes "touch".
INSTANTIATE_TEST_SUITE_P(, ClassicGoodsTour, testing::Values("classic", "classic-touch"),
                         [](auto& info) { return info.index ? "touch" : "desktop"; });

void seesTheBagAsAPlainTable(Player& player) {
  GGAME::BagBase& bag = *GGAME::ClassicRoot::running()->getBag();
  const auto table = engine::create<GGAME::GBagTable>();
  bag.grid()->setVisible(false);
  bag.addChild(table);
  bag.show();
  player.hovers(named("table/cell0"));
  player.waitsFor("Wolf Sabre");
  player.photographs("plain table");
}

TEST_P(ClassicGoodsTour, GoodsAreWornAndLookedAt) {
  player.logsIn();
  player.entersWorld("沈青");
  equipsAndMovesGoods(player);
  readsTheCharacterPanel(player);
  looksAtAnotherPlayer(player);
  // The table shows its tip on hovering, which takes a mouse.
  if (GetParam() == "classic") seesTheBagAsAPlainTable(player);
}

}  // namespace
