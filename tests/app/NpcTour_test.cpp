// Talking to NPCs, by touch and with the mouse.
#include <gmock/gmock.h>

#include "Town.h"
#include "engine/io/files.h"
#include "engine/io/platform.h"
#include "ui/common/npc/NpcFrame.h"
#include "ui/common/npc/NpcWindow.h"
#include "ui/common/root/GameRoot.h"
#include "world/actors/fixed/GMapNPC.h"
#include "world/actors/fixed/GMapNPCMgr.h"

namespace {

using GGAME::GameRoot;
using sample::Bag;
using sample::Platform;

// Plays visits to NPCs as a player would, by touch and with the mouse, and checks both the screen
// and the hero's own goods and gold. A talk opens a page, a choice leads to the next one, and
// goods go from a bag cell to the page's plate, which the hero holds as Platform. Answers take
// time, so most steps wait for a text or for changed goods before the next one relies on them. The
// later tests disturb that path with stray keys, swapped pages and broken page data.
struct NpcTour : Town {
  void laysDown(int bagCell) {
    // The text shows that the page is up before anything is dragged to its plate. The bag button
    // is used only when no bag is in sight, so a bag that is already open stays as it is.
    player.waitsFor("Lay it here.");
    if (!player.sees(named("bag"))) uses(bagButton);
    brings(cell(bagCell), named("plate1"));
  }
  // Counts pieces, not cells, and an empty cell as 0, so a prize counts the same on top of a pile
  // as in a cell of its own.
  int piecesInBag() const {
    int sum = 0;
    for (const sample::Goods& goods : hero.carried(Bag)) sum += goods ? goods.pieces() : 0;
    return sum;
  }
  void asksKeeperFor(const std::string& game) {
    talksTo("Keeper Mo");
    chooses("Amuse me.");
    chooses(game);
  }
};

TEST_P(NpcTour, GoodsAreBoughtSoldMendedAndWon) {
  const int64_t gold = hero.gold;
  talksTo("Pedlar Lin");
  player.waitsFor("300 coins");
  player.photographs("wares");
  const int scrolls = hero.countOf(60);
  // Only the price has a text to look for, so the tap is shifted from it by 40 in y by touch and
  // by 27 with the mouse. If the price is not found, the tap starts from the zero point and the
  // count below tells.
  does(screen::find("300 coins").value_or(engine::Vec2{}) - engine::Vec2{0, byTouch ? 40.f : 27.f});  // its button
  EXPECT_EQ(hero.countOf(60), scrolls + 1);
  chooses("I have something to sell.");
  laysDown(1);
  player.waitsFor("I would give you 200 coins.");
  chooses("Sell");
  // One purchase and one sale: 1000 coins would become 1000 - 300 + 200 = 900. The sum is reached
  // only when both have been booked.
  player.waitsUntil([&] { return hero.gold == gold - 300 + 200; }, 2);
  player.taps(named("bag/close"));

  sample::Goods sabre = hero.goodsAt(Bag, 0);
  // The changed copy goes back into the cell, so the smith has something to mend; the check after
  // the repair compares with this lowered count.
  sabre.count -= 500;
  hero.put(Bag, 0, sabre);
  talksTo("Smith Tie");
  player.waitsFor("Repair");
  laysDown(0);
  player.waitsUntil([&] { return bool(hero.goodsAt(Platform, 0)); }, 2);
  // Ends the test here if the player is stuck, since the comparison below needs both positions on
  // the screen.
  ASSERT_FALSE(player.isStuck());
  player.photographs("smith");
  EXPECT_GT(screen::find(cell(0))->x, screen::find("Safe travels.")->x + 100) << "the bag stands beside the page";
  player.taps("Repair");
  player.waitsFor("There is nothing to mend.");
  EXPECT_GT(hero.goodsAt(Platform, 0).count, sabre.count);
  // Walking off with the sabre still on the plate must bring it back to the bag and end the page.
  world.carry(hero, {hero.map, {45, 28}});
  player.waitsUntil([&] { return hero.goodsAt(Bag, 0).id == sabre.id; }, 2);
  EXPECT_FALSE(player.sees("Repair")) << "too far away";
  player.taps(named("bag/close"));

  asksKeeperFor("See the festival clothes.");
  player.waitsFor("For the lantern feast");
  player.lets(0.5f);
  player.photographs("fashion");
  chooses("Back.");
  player.waitsFor("Try the compass.");
  player.photographs("games");
  chooses("Try the compass.");
  chooses("Spin");
  player.waitsFor("Your luck lies that way.");
  player.photographs("compass");

  asksKeeperFor("Open the old chest.");
  player.lets(1);
  player.photographs("chest");
  chooses("Draw");
  player.lets(4);
  player.photographs("treasure");
  // Counted after the draw and before the taking, so the one extra piece is the prize itself.
  const int pieces = piecesInBag();
  // Tries goods8 down to goods1 and stops once "Draw" is gone: if that happens at goods5, goods4
  // to goods1 are never touched.
  for (int prize = 8; prize >= 1 && player.sees("Draw"); --prize) {  // only the one that was drawn can be had
    const Target goods = named("goods" + std::to_string(prize));
    byTouch ? player.doubleTaps(goods) : player.taps(goods);
  }
  EXPECT_EQ(piecesInBag(), pieces + 1);
  checksTheBooks();
}

TEST_P(NpcTour, NothingIsSoldOrMislaidUnawares) {
  const sample::Goods helmet = hero.goodsAt(Bag, 1);
  talksTo("Pedlar Lin");
  chooses("I have something to sell.");
  laysDown(1);
  player.waitsFor("I would give you 200 coins.");
  // Only the desktop run types. The offer is open meanwhile, and the half second gives an unwanted
  // sale time to show.
  if (!byTouch) {
    player.hits(engine::key::Enter);
    player.types("good day");
    player.hits(engine::key::Enter);
    player.lets(0.5f);
    ASSERT_TRUE(hero.goodsAt(Platform, 0)) << "that Enter was the chat's";
  }

  GameRoot* root = GameRoot::running();
  const auto pedlar = uint16_t(GCORE::GMapNPCMgr::getInstance()->findNPC("Pedlar Lin")->getID());
  // Another page takes the place of the one that holds the helmet. The helmet must be back in cell
  // 1, as the next drag starts from there.
  root->openNpcPage(GGAME::NpcSlot::Main, "", pedlar, R"({"info": {"id": "5"}})");
  root->getNpcFrame()->closeDialog();
  player.lets(0.5f);
  ASSERT_EQ(hero.goodsAt(Bag, 1).id, helmet.id);
  brings(cell(1), named("plate1"));
  EXPECT_FALSE(hero.goodsAt(Platform, 0)) << "the plate of the page before takes nothing";

  root->closeNpcPage(GGAME::NpcSlot::Main);
  // Laid down with no page open, so it is the hero's move that has to clear the plate.
  hero.put(Platform, 0, helmet);
  world.carry(hero, {hero.map, {20, 21}});
  player.waitsUntil([&] { return !hero.goodsAt(Platform, 0); }, 2);
}

TEST_P(NpcTour, TicksAreRememberedAndBadPagesDoNoHarm) {
  talksTo("Keeper Mo");
  chooses("Send word when caravans come.");
  player.waitsFor("Note it");
  player.taps(named("box2"));
  chooses("Note it");
  chooses("Thanks");
  EXPECT_FALSE(player.sees("It is in my book."));
  EXPECT_THAT(engine::Files::readText(engine::Files::writablePath() + "npcCheckHistory.json"),
              testing::ContainsRegex(R"(letters","data":\[1,1\])"));
  // The file only proves that the ticks were written; this second visit proves that they are read
  // back.
  talksTo("Keeper Mo");
  chooses("Send word when caravans come.");
  player.waitsFor(named("box2/check"));

  auto* window = GameRoot::running()->get<GGAME::NpcWindow>(GGAME::WindowId::Npc);
  // Broken JSON, wrong types, unknown ids and absurd sizes. Nothing is expected of the pages
  // themselves: each gets 0.15 seconds on the screen, and getting through the loop is the check.
  for (const char* page : {"{", "[]", R"({"data": [{}]})", R"({"info": {"id": "1"}, "data": [7, {"aniId": "1"}]})",
                           R"({"info": {"id": "1"}})", R"({"localModify": [{"lmid": "nobody"}]})",
                           R"({"info": {"id": "102"}, "data": [{"fashionGoodsId": "9"}, {"goodId": "9"}]})",
                           R"({"info": {"w": "2000000000", "h": "-5", "fsize": "99999"}, "data": [{"text": "x"}]})"}) {
    window->openView("", 10000, page);
    player.lets(0.15f);
  }

  std::vector<std::string> opened;
  // The handler refers to the local list, so an empty one replaces it before the list goes out of
  // scope.
  engine::Platform::setHostHandler([&](engine::Str, engine::Str address) { return opened.emplace_back(address); });
  for (const char* address : {"file:///etc/passwd", "https://example.org/"}) window->sendEvent("webSite", address);
  engine::Platform::setHostHandler({});
  EXPECT_THAT(opened, testing::ElementsAre("https://example.org/"));
}

INSTANTIATE_TEST_SUITE_P(Both, NpcTour, testing::Values("touch", "desktop"), [](auto& info) { return info.param; });

}  // namespace
