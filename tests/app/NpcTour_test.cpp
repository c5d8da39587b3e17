// Talking to NPCs, by touch and with the mouse.
#include <gmock/gmock.h>

#include "engine/io/files.h"
#include "engine/io/platform.h"
#include "model/ModelManager.h"
#include "model/hud/PanelModel.h"
#include "sample/server/World.h"
#include "sample/server/npc/Npcs.h"
#include "support/Player.h"
#include "ui/common/npc/NpcFrame.h"
#include "ui/common/npc/NpcWindow.h"
#include "ui/common/root/GameRoot.h"
#include "world/actors/fixed/GMapNPC.h"
#include "world/actors/fixed/GMapNPCMgr.h"

namespace {

using GGAME::GameRoot;
using sample::Bag;
using sample::Platform;

struct NpcTour : testing::TestWithParam<const char*> {
  NpcTour() {
    player.logsIn();
    player.entersWorld("沈青");
  }

  bool byTouch() const { return GetParam() == std::string("touch"); }
  sample::World& world() { return player.server().world(); }
  sample::Hero& hero() { return *world().hero("沈青"); }

  void talksTo(const std::string& name) {
    const auto cell = world().topic<sample::Npcs>().named(name)->cell;
    world().carry(hero(), {hero().map, {cell.x, cell.y + 2}});
    player.lets(0.5f);
    auto* npc = GCORE::GMapNPCMgr::getInstance()->findNPC(name);
    ASSERT_TRUE(npc);
    npc->performClick();
    player.lets(0.5f);  // the answer replaces a page that may look the same
  }
  void chooses(const std::string& text) {
    player.waitsFor(text);
    player.taps(text);
  }
  void laysDown(int bagCell) {
    player.waitsFor("Lay it here.");
    GameRoot::running()->window(GGAME::WindowId::Bag)->showView();
    player.lets(0.2f);
    const auto from = named("bag/panel" + std::to_string(bagCell + 1));
    byTouch() ? player.drags(from, named("plate1")) : (player.taps(from), player.taps(named("plate1")));
  }

  Player player{{.family = GetParam()}};
};

TEST_P(NpcTour, GoodsAreBoughtSoldMendedAndWon) {
  const int64_t gold = hero().gold;
  talksTo("Pedlar Lin");
  player.waitsFor("300 gold");
  player.photographs("wares");
  chooses("I have something to sell.");
  laysDown(1);
  player.waitsFor("I would give you 200 gold.");
  chooses("Sell");
  player.waitsUntil([&] { return hero().gold == gold + 200; }, 2);

  sample::Goods sabre = hero().goodsAt(Bag, 0);
  sabre.count -= 500;
  hero().put(Bag, 0, sabre);
  talksTo("Smith Tie");
  player.waitsFor("Repair");
  laysDown(0);
  player.waitsUntil([&] { return bool(hero().goodsAt(Platform, 0)); }, 2);
  player.lets(0.3f);
  player.photographs("smith");
  byTouch() ? player.taps("Repair") : player.hits(engine::key::Enter);
  player.waitsFor("There is nothing to mend.");
  EXPECT_GT(hero().goodsAt(Platform, 0).count, sabre.count);
  world().carry(hero(), {hero().map, {45, 28}});
  player.waitsUntil([&] { return hero().goodsAt(Bag, 0).id == sabre.id; }, 2);
  EXPECT_FALSE(player.sees("Repair")) << "too far away";
  GameRoot::running()->window(GGAME::WindowId::Bag)->closeView();

  talksTo("Keeper Mo");
  chooses("Amuse me.");
  chooses("Try the compass.");
  chooses("Spin");
  player.waitsFor("Your luck lies that way.");
  talksTo("Keeper Mo");
  chooses("Amuse me.");
  chooses("Open the old chest.");
  player.waitsFor("Draw");
  player.photographs("treasure");
  const int herbs = hero().countOf(200);
  player.taps(named("goods9"));
  if (byTouch()) player.taps(named("goods9"));
  player.waitsUntil([&] { return hero().countOf(200) == herbs + 1 && !player.sees("Draw"); }, 2);
}

TEST_P(NpcTour, NothingIsSoldOrMislaidUnawares) {
  const sample::Goods helmet = hero().goodsAt(Bag, 1);
  talksTo("Pedlar Lin");
  chooses("I have something to sell.");
  laysDown(1);
  player.waitsFor("I would give you 200 gold.");
  if (!byTouch()) {
    GMODEL::models()->getPanelModel()->privateChat("Lin");
    player.types("good day");
    player.hits(engine::key::Enter);
    player.lets(0.5f);
    ASSERT_TRUE(hero().goodsAt(Platform, 0)) << "that Enter was the chat's";
  }

  GameRoot* root = GameRoot::running();
  const auto pedlar = uint16_t(GCORE::GMapNPCMgr::getInstance()->findNPC("Pedlar Lin")->getID());
  root->openNpcPage(GGAME::NpcSlot::Main, "", pedlar, R"({"info": {"id": "5"}})");
  root->getNpcFrame()->closeDialog();
  player.lets(0.5f);
  ASSERT_EQ(hero().goodsAt(Bag, 1).id, helmet.id);
  const auto from = named("bag/panel2");
  byTouch() ? player.drags(from, named("plate1")) : (player.taps(from), player.taps(named("plate1")));
  player.lets(0.5f);
  EXPECT_FALSE(hero().goodsAt(Platform, 0)) << "the plate of the page before takes nothing";

  root->closeNpcPage(GGAME::NpcSlot::Main);
  hero().put(Platform, 0, helmet);
  world().carry(hero(), {hero().map, {20, 21}});
  player.waitsUntil([&] { return !hero().goodsAt(Platform, 0); }, 2);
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
  talksTo("Keeper Mo");
  chooses("Send word when caravans come.");
  player.waitsFor(named("box2/check"));

  auto* window = GameRoot::running()->get<GGAME::NpcWindow>(GGAME::WindowId::Npc);
  for (const char* page : {"{", "[]", R"({"data": [{}]})", R"({"info": {"id": "1"}, "data": [7, {"aniId": "1"}]})",
                           R"({"info": {"id": "1"}})", R"({"localModify": [{"lmid": "nobody"}]})",
                           R"({"info": {"id": "102"}, "data": [{"fashionGoodsId": "9"}, {"goodId": "9"}]})",
                           R"({"info": {"w": "2000000000", "h": "-5", "fsize": "99999"}, "data": [{"text": "x"}]})"}) {
    window->openView("", 10000, page);
    player.lets(0.15f);
  }

  std::vector<std::string> opened;
  engine::Platform::setHostHandler([&](engine::Str, engine::Str address) { return opened.emplace_back(address); });
  for (const char* address : {"file:///etc/passwd", "https://example.org/"}) window->sendEvent("webSite", address);
  engine::Platform::setHostHandler({});
  EXPECT_THAT(opened, testing::ElementsAre("https://example.org/"));
}

INSTANTIATE_TEST_SUITE_P(Both, NpcTour, testing::Values("touch", "desktop"), [](auto& info) { return info.param; });

}  // namespace
