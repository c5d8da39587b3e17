/*
 * Drives the classic NPC window and the shop, repair table and depository that open beside it,
 * mostly through the root layer that pages, prices and goods lists arrive at. The usual case shows
 * a page or a panel, taps labels or named nodes, and reads the last request back field by field.
 * No server answers here: the tests fill the bag and the sell plate by hand and clear the goods
 * under way themselves, and later steps depend on that. The fixture's cases run by touch and on
 * the desktop, which differ in lines per shop page and in how text is typed.
 */
#include "ui/classic/npc/NPCDialog.h"

#include "engine/scene/dispatcher.h"
#include "net/Read.h"
#include "scripting/GScript.h"
#include "support/game/ClassicOnScreen.h"
#include "ui/classic/goods/BagBase.h"
#include "ui/classic/npc/Depository.h"
#include "ui/classic/npc/GNPCCommonDialog.h"
#include "ui/classic/npc/NPCShop.h"
#include "ui/classic/npc/RepairTable.h"
#include "world/actors/fixed/GMapNPCMgr.h"
#include "world/goods/GoodsUnderWay.h"

using namespace GGAME;
using namespace GNET;
using screen::named;
using screen::shows;
using testing::Contains;
using testing::Not;

namespace {

constexpr uint16_t smith = 7, sabre = 1000, helmet = 1200, oldKey = 203, unknown = 999;

// Starts every case with a page whose two "Go on" labels carry different commands, while the store
// command stands on a row of its own behind the backslash. What the opening sends is forgotten, so
// the cases see their own requests alone.
struct ClassicNpc : ClassicBoth {
  ClassicNpc() {
    GScript::getInstance()->open();
    says("Well? <Go on/@first> <Go on/@second>\\<Store/@store>");
    forgetSent();
  }
  ~ClassicNpc() override { GScript::getInstance()->close(); }

  void says(const std::string& page, uint16_t npc = smith) { root().openNpcPage(NpcSlot::Main, "Smith", npc, page); }
  template <class... Fields>
  auto asked(int id) {
    // The fields are read one after another from the request, so their types must stand in the
    // order in which they were written.
    return read<Fields...>(lastSent(id).get());
  }
  static std::unique_ptr<GCORE::GGoods> goods(uint16_t id, uint16_t wear) {
    return std::make_unique<GCORE::GGoods>(id, wear, "");
  }
  void quotes(int price) { root().onGoodsPrice(uint32_t(price)); }
  // The number of lines on a shop page. Totals and expected page numbers are built from it, so
  // that one case holds for both layouts.
  int lines() const { return byTouch() ? 5 : 10; }
};
FOR_BOTH_CLASSIC(ClassicNpc);

// The talk

TEST_P(ClassicNpc, OfTwoCommandsWithOneLabelTheFirstIsSent) {
  taps("Go on");
  EXPECT_EQ((asked<u16, Text>(ExtRequestId::NPCRequest)), std::tuple(smith, "first"));
}

TEST_P(ClassicNpc, ThePageHoldsWhateverIsSaid) {
  std::string words;
  for (int i = 0; i < 200; ++i) words += "words ";
  // Each run of words is 1200 characters long. It stands here as plain text, as the label of a
  // command and behind a place mark, so each of these has to wrap within the page.
  says(words + "<Quite so/@so> " + words + "\\<" + words + "/@more>\\(/L300,60)" + words + "\\<Done/@done>");
  GGAME::NPCDialog& page = *root().getNPCDialog();
  for (const auto& text : page.childAt(0)->children()) {
    const engine::Rect box = text->boundingBox();
    EXPECT_LT(box.x + box.width, page.getContentSize().width);
  }
  // The last row must still lie above the lower edge of the page, which means that the page has
  // grown with its text.
  EXPECT_GT(page.toLocal(placeOf("Done")).y, 0);
  taps("Quite so");
  EXPECT_EQ((asked<u16, Text>(ExtRequestId::NPCRequest)), std::tuple(smith, "so"));
}

TEST_P(ClassicNpc, ClosesWhenTheNpcIsFifteenCellsAway) {
  GCORE::GMapNPCMgr::getInstance()->npcEnter(smith, "Smith", "smith", "", 20, 22);
  // The NPC stands at column 20. Column 34 is 14 cells away and keeps the page, column 35 is 15
  // cells away and closes it.
  root().onPosition(34, 22);
  EXPECT_TRUE(shows("Well?"));
  root().onPosition(35, 22);
  EXPECT_FALSE(shows("Well?"));
  // A shop that comes after the page has closed must not turn up beside the next page.
  root().openShop(smith, {{sabre, 5}});
  says("Again?");
  EXPECT_FALSE(shows(named("npcShop")));
}

TEST_P(ClassicNpc, PlacedTextsFollowEachOtherAndReplaceThePageBefore) {
  // "Two" names x 300 but is expected about 25 units to the right of "One", so it is laid behind
  // its neighbour instead of at its own x. The bare 7 and the entry with the huge f must not keep
  // the others from being shown.
  says(R"([{"dia": 2, "t": "One", "x": 50, "y": 300, "v": 1}, {"t": "Two", "e": "on", "x": 300, "y": 300, "au": 1},
           7, {"t": "Huge", "f": 99999}])");
  EXPECT_FALSE(shows("Well?"));
  EXPECT_NEAR(placeOf("Two").x - placeOf("One").x, 25 * root().getNPCDialog()->scale(), 10);
  taps("Two");
  EXPECT_EQ((asked<u16, Text>(ExtRequestId::NPCRequest)), std::tuple(smith, "on"));
}

TEST_P(ClassicNpc, AQuestionSendsTenCharactersOrJustItsEvent) {
  const std::string question = R"([{"dia": 3, "diaE": "name", "diaQ": 1, "t": "Who?", "y": 140}, {"ty": 1, "y": 80}])";
  says(question);
  EXPECT_FALSE(shows(named("cancel")));
  // Nothing was typed, so the plain request goes out with the event alone, not the one that
  // carries an answer.
  taps(named("confirm"));
  EXPECT_EQ((asked<u16, Text>(ExtRequestId::NPCRequest)), std::tuple(smith, "name"));

  says(question);
  screen::retype("Marigold");
  // "Marigold" has eight characters and "Inn" would make eleven, so the answer is cut to the ten
  // of "MarigoldIn". By touch the text comes in as a composition event, which must keep to the
  // same limit as typed text.
  byTouch() ? engine::Dispatcher::push({engine::InputEvent::Composition, 0, {}, {}, "Inn"})
            : engine::Input::text("Inn");
  frame();
  // The desktop confirms with Enter and needs a frame of its own before the request can be read.
  byTouch() ? taps(named("confirm")) : (hits(engine::key::Enter), frame());
  EXPECT_EQ((asked<u16, Text, LongText>(ExtRequestId::NPCRequestVar1)), std::tuple(smith, "name", "MarigoldIn"));
  EXPECT_FALSE(shows("Who?"));
}

TEST_P(ClassicNpc, AnAnswerMayOpenTheNextQuestion) {
  auto box = GNPCCommonDialog::create();
  box->confirmAction = [](const std::string&) { root().askNpcInput(smith, "Smith", "age", "How old?"); };
  // The exchange leaves the variable empty, so the test itself holds on to nothing while the box
  // runs an action that opens the next question.
  std::exchange(box, nullptr)->show();
  taps(named("confirm"));
  screen::retype("40");
  frame();
  taps(named("confirm"));
  EXPECT_EQ((asked<u16, Text, LongText>(ExtRequestId::NPCRequestVar1)), std::tuple(smith, "age", "40"));
}

// Beside the bag

TEST(ClassicNpcPages, HoweverLongTheyAreGoodsCanBeBoughtMendedAndStored) {
  // "Leave" stands behind all the rows, so a longer page pushes it further down, towards whatever
  // lies beside the page.
  const auto withRows = [](int count) {
    std::string page;
    for (int row = 0; row < count; ++row) page += "<Row/@row>\\";
    return page + "<Leave/@exit>";
  };
  const std::string pages[] = {withRows(0), withRows(9), withRows(20),
                               R"([{"dia": 2, "t": "Leave", "e": "exit", "x": 12, "y": 30}])"};
  const std::vector<ShopItem> wares{{sabre, 5}};
  ClassicOnScreen::forEach([&](ClassicOnScreen& stage) {
    GGAME::NPCDialog& page = *stage.root().getNPCDialog();
    GGAME::BagBase& bag = *stage.root().getBag();
    const struct {
      std::function<void()> open;
      GCORE::TouchableSprite& panel;
      std::vector<screen::Target> parts;
    } offers[] = {
        {[&] { page.openDepository(); }, *page.depository, {named("store/cell0"), named("store/cell44")}},
        {[&] { page.openShop(smith, wares); }, *page.shop, {named("npcShop/pre"), named("npcShop/ok")}},
        {[&] { page.openRepair(false, smith, {}); }, *page.repairTable, {named("table/cell0"), named("table/ok")}}};
    for (const auto& [open, panel, parts] : offers) {
      // The first argument is what might cover, the list is what must stay free. The page may not
      // hide the bag, the bag may hide neither panel nor page, and the panel may not hide the way
      // out of the page. The close point is measured from the upper right corner, as the height of
      // the page varies.
      const auto expectAllInReach = [&] {
        stage.frame();
        const auto [width, height] = page.getContentSize();
        const engine::Vec2 close = page.toWorld({width - 11, height - 13});
        stage.expectUncovered(page, {named("bag/cell0"), named("bag/cell39"), named("bag/coins")});
        stage.expectUncovered(bag, parts);
        stage.expectUncovered(bag, {"Leave", close});
        stage.expectUncovered(panel, {"Leave", close});
      };
      // Each page is checked twice, once just after it has replaced another and once after the
      // panel has been opened again, because either step can move things.
      page.showPage("Smith", smith, pages[0]), open();
      for (const std::string& next : pages) {
        page.showPage("Smith", smith, next), expectAllInReach();
        open(), expectAllInReach();
      }
    }
  });
}

TEST(ClassicNpcPages, GiveWayToATableOnlyWhileItIsOpen) {
  constexpr engine::Vec2 closeButton{121, 169};
  ClassicOnScreen::forEach([&](ClassicOnScreen& stage) {
    GGAME::NPCDialog& page = *stage.root().getNPCDialog();
    page.showPage("Smith", smith, R"([{"dia": 2, "t": "Leave", "x": 12, "y": 30}])"), stage.frame();
    // The place is noted before the table opens. Closing the table has to bring the text back to
    // exactly this point.
    const engine::Vec2 before = stage.placeOf("Leave");
    page.openRepair(false, smith, {}), stage.frame();
    stage.taps(page.repairTable->toWorld(closeButton));
    EXPECT_EQ(stage.placeOf("Leave"), before);
  });
}

// The shop

TEST_P(ClassicNpc, ALineOfTheShopMeansTheKindThatItShows) {
  // Sabres fill the whole first page, so the other three kinds stand on the second. The second tap
  // on "next" has no further page to turn to.
  std::vector<ShopItem> kinds(size_t(lines()), {sabre, 400});
  kinds.insert(kinds.end(), {{unknown, 1}, {oldKey, 25}, {helmet, 600}});
  root().openShop(smith, kinds);
  taps(named("npcShop/next")), taps(named("npcShop/next"));
  taps(named("npcShop/ok"));
  EXPECT_THAT(sent(), Not(Contains(ExtRequestId::NPCGoods)));
  // The key is bought at once by its kind. The helmet instead asks for its single pieces, with the
  // lines of a page as the amount and page 0 as the start.
  taps("Old Key"), taps(named("npcShop/ok"));
  EXPECT_EQ((asked<u16, u16>(ExtRequestId::NPCBuyAuto)), std::tuple(smith, oldKey));
  taps("Iron Helmet"), taps(named("npcShop/ok"));
  EXPECT_EQ((asked<u16, u16, u8, u8>(ExtRequestId::NPCGoods)), std::tuple(smith, helmet, lines(), 0));
}

TEST_P(ClassicNpc, PagesOfPiecesEndWithTheirTotal) {
  // The pages count from 0, so page 1 ends at piece 2 * lines(), and one piece more makes a third
  // page. Thirty pieces are handed over each time, so only the total can tell the end. Requests
  // add up over the loop, which is why the case that asks must come last.
  for (const auto& [total, asks] : {std::pair{2 * lines(), false}, {0, false}, {2 * lines() + 1, true}}) {
    root().openShopPage(smith, sabre, total, 1, std::vector<ShopGoodsItem>(30, {1, 1000, 5}));
    taps(named("npcShop/next"));
    EXPECT_EQ(std::ranges::count(sent(), ExtRequestId::NPCGoods), asks) << total;
  }
}

TEST_P(ClassicNpc, ThePieceThatWasPaidForLeavesTheList) {
  root().openShopPage(smith, sabre, 3, 0, {{11, 20000, 101}, {12, 18000, 102}, {13, 16000, 103}});
  const auto buys = [&] {
    taps(named("npcShop/ok"));
    return std::get<2>(asked<u16, u16, u16>(ExtRequestId::NPCBuy));
  };
  taps("101 Coins");
  EXPECT_EQ(buys(), 11);
  taps("103 Coins");
  // Piece 11 stood above the chosen one, so the rows move up. The choice must stay with piece 13
  // and not with its old row.
  root().onGoodsBought(11);
  EXPECT_FALSE(shows("101 Coins"));
  EXPECT_EQ(buys(), 13);
  root().onGoodsBought(13);
  // The chosen piece itself is gone now, and the choice passes to the one that is left.
  EXPECT_EQ(buys(), 12);
  root().onGoodsBought(12);
  forgetSent();
  taps(named("npcShop/ok"));
  EXPECT_THAT(sent(), Not(Contains(ExtRequestId::NPCBuy)));
}

TEST_P(ClassicNpc, APageThatIsBoughtUpMakesWayForTheNextPiecesOrTheLast) {
  constexpr int nothing = -1;
  // One piece is bought in each case, so total - 1 remain. With five lines, page 1 of 6 leaves
  // five pieces, which fit on page 0. Page 1 of 11 leaves ten, so page 1 still exists and is asked
  // for again. Where the only piece is bought nothing is asked, and -1 stands for that because 0
  // is a real page.
  const struct {
    int page, total, asksFor;
  } cases[] = {{1, lines() + 1, 0}, {1, 2 * lines() + 1, 1}, {0, lines() + 1, 0}, {0, 1, nothing}};
  for (const auto& [page, total, asksFor] : cases) {
    root().openShopPage(smith, sabre, total, page, {{11, 20000, 101}});
    taps("101 Coins"), taps(named("npcShop/ok"));
    forgetSent();
    root().onGoodsBought(11);
    const auto asks = std::ranges::count(sent(), ExtRequestId::NPCGoods);
    EXPECT_EQ(asks ? std::get<3>(asked<u16, u16, u8, u8>(ExtRequestId::NPCGoods)) : nothing, asksFor) << total;
  }
}

// The table

TEST_P(ClassicNpc, WhatIsUnwornOrNotTakenHasNoPriceAndGoesBack) {
  // This sabre takes up cell 0 of the bag, so goods that go back from the table must land in cell
  // 1.
  hero.bag.setGoods(0, goods(sabre, 1));
  // The first is a kind the table takes but has no wear to mend, the second is worn but not among
  // the kinds taken. A quoted price must stay hidden for both.
  for (const auto& [id, wear] : {std::pair<uint16_t, uint16_t>{sabre, 20000}, {helmet, 5}}) {
    root().openRepair(false, smith, {sabre});
    hero.sellPlat.setGoods(0, goods(id, wear));
    quotes(50);
    EXPECT_TRUE(shows("Repair: ???? Coins"));
    forgetSent();
    taps(named("table/ok"));
    EXPECT_THAT(sent(), Not(Contains(ExtRequestId::NPCRepair)));
    EXPECT_EQ((asked<u8, u8, u8, u8>(ExtRequestId::MoveGoods)), std::tuple(5, 0, 0, 1));
    taps(named("confirm"));
    hero.sellPlat.deleteGoods(0);
    GCORE::GoodsUnderWay::getInstance()->clear();  // the server has answered
  }
}

TEST_P(ClassicNpc, AnotherJobAnotherNpcAndClosingGiveTheGoodsBackOnce) {
  // The three ways are another job at the same NPC, a page of another NPC, and closing. One way
  // may pass through several of these steps inside, yet the goods may be sent back only once.
  const std::function<void()> ways[] = {[&] { root().openRepair(true, smith, {sabre}); }, [&] { says("Yes?", 8); },
                                        [&] { root().closeNpcPage(NpcSlot::Main); }};
  for (const auto& leaves : ways) {
    says("Well?");
    root().openRepair(false, smith, {sabre});
    hero.sellPlat.setGoods(0, goods(sabre, 5));
    forgetSent();
    leaves();
    frame();
    EXPECT_EQ(std::ranges::count(sent(), ExtRequestId::MoveGoods), 1);
    hero.sellPlat.deleteGoods(0);
    GCORE::GoodsUnderWay::getInstance()->clear();  // the server has answered
  }
}

TEST_P(ClassicNpc, NothingIsSoldAtThePriceOfWhatLayThereBefore) {
  says("Well?");
  root().openSell(smith, {sabre, helmet});
  hero.sellPlat.setGoods(0, goods(helmet, 5));
  quotes(1500);
  EXPECT_TRUE(shows("Sell: 1,500 Coins"));
  // A sabre is dropped while the helmet still lies on the table. From here on goods are under way,
  // and nothing may be sold until they have arrived.
  hero.bag.setGoods(0, goods(sabre, 5));
  root().getNPCDialog()->repairTable->onGoodsDropped(GCORE::CarryBag, 0);
  taps(named("table/ok"));
  EXPECT_THAT(sent(), Not(Contains(ExtRequestId::NPCSell))) << "others are on their way";
  hero.sellPlat.setGoods(0, goods(sabre, 5));
  // The 1,500 was quoted for the helmet, so it must vanish as soon as the sabre lies there.
  // Selling becomes possible again only after the move has ended and a new price has come.
  EXPECT_FALSE(shows("1,500"));
  forgetSent();
  taps(named("table/ok"));
  EXPECT_THAT(sent(), Not(Contains(ExtRequestId::NPCSell)));
  GCORE::GoodsUnderWay::getInstance()->clear();  // the server has answered
  quotes(20);
  taps(named("table/ok"));
  EXPECT_THAT(sent(), Contains(ExtRequestId::NPCSell));
}

TEST_P(ClassicNpc, WhatReachesTheTableAfterItWasClosedGoesBack) {
  says("Well?");
  root().openSell(smith, {sabre});
  root().closeNpcPage(NpcSlot::Main);
  hero.sellPlat.setGoods(0, goods(sabre, 5));
  quotes(20);
  forgetSent();
  // A whole second passes, so goods that were sent back again in later frames would raise the
  // count above one.
  pass(1);
  EXPECT_EQ(std::ranges::count(sent(), ExtRequestId::MoveGoods), 1);
}

}  // namespace
