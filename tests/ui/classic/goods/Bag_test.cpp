/*
 * Drives the bag window of the classic interface with simulated clicks, drags and server messages,
 * then checks what is drawn and which requests go out. A test puts goods into the hero's
 * containers, acts on a cell by mouse or finger, and reads the requests back. took() yields the
 * leading values of a request and uses it up, while sent() keeps a running list, so the order of
 * checks within a test matters. Tests of the Bag suite run on the desktop and touch stages alike;
 * the others need one kind of input.
 */
#include "base/TextKeys.h"
#include "engine/base/clock.h"
#include "model/ModelManager.h"
#include "model/trade/TradeModel.h"
#include "support/game/ChatLines.h"
#include "support/game/ClassicGoodsStage.h"
#include "support/game/ClassicOnScreen.h"
#include "ui/classic/goods/GoodsLines.h"
#include "ui/classic/npc/NPCDialog.h"
#include "ui/classic/stall/Stall.h"
#include "ui/classic/trade/TradeBase.h"

using namespace GGAME;
using namespace GCORE;
using engine::Vec2;
using screen::named;
using screen::shows;
using testing::ElementsAre;
using testing::IsEmpty;
namespace Ask = GNET::ExtRequestId;

namespace {

using Bag = ClassicGoodsBoth;
FOR_BOTH_CLASSIC(Bag);
using DesktopBag = ClassicGoodsDesktop;
using FingersBag = ClassicGoodsTouch;

TEST_P(Bag, ItsGridHasGapsAndMarksOnlyGoods) {
  TableContainerBase& grid = *bag().grid();
  // Columns are 36 wide with a gap at the right edge, so x 35.5 hits nothing while x 36 already
  // belongs to cell 1. Rows count from the top, eight cells each: (284, 1) is column 7 of row 4,
  // and 4 * 8 + 7 = 39.
  const std::pair<Vec2, int> points[] = {{{0, 157}, 0},  {{35.5f, 157}, -1}, {{36, 157}, 1}, {{10, 120}, 8},
                                         {{284, 1}, 39}, {{-1, 100}, -1},    {{10, 159}, -1}};
  for (const auto& [point, number] : points) EXPECT_EQ(grid.indexOfCell(point), number) << point.x << "," << point.y;

  put(hero.bag, 0, Sword), put(hero.bag, 1, Stone);
  // Cell 2 is empty and -1 and 40 lie outside the grid's 0 to 39, so of these four calls only the
  // one for cell 0 may leave a mark.
  for (const int number : {0, 2, -1, 40}) bag().greenLockItem(number);
  bag().redLockItem();
  put(hero.bag, 3, Stone);  // all are shown again
  // The lock has to outlast that redraw, with the locked sword drawn fainter than the stone.
  EXPECT_LT(grid.getSpriteItem(0)->opacity(), grid.getSpriteItem(1)->opacity());
  EXPECT_FALSE(grid.isLocked(1) || grid.isLocked(2));

  brings(cell(0), cell(5));
  uses(cell(0));
  EXPECT_THAT(sent(), IsEmpty()) << "they are on the stall";
  // The lock belongs to the goods and not to the cell, so it must go when they go.
  hero.bag.deleteGoods(0);
  EXPECT_FALSE(grid.isLocked(0) || showsGoods(CarryBag, 0));
}

TEST_P(Bag, GoodsAreUsedByTheirType) {
  // The expected values are container and cell: {0, 3} is cell 3 of the bag. The stone comes last,
  // so its empty list also shows that no earlier request was left over.
  const std::pair<uint16_t, bool> cases[] = {{Potion, true}, {Sword, true}, {Stone, false}};
  for (const auto& [id, used] : cases) {
    put(hero.bag, 3, id);
    uses(cell(3));
    EXPECT_EQ(took(Ask::UseGoods, 2), used ? std::vector({0, 3}) : std::vector<int>{}) << id;
    EXPECT_FALSE(hand().isCarrying());
  }
  EXPECT_TRUE(showsGoods(CarryBag, 3));
}

TEST_F(FingersBag, ASecondTapUsesOnlyTheGoodsThatTheTipIsAbout) {
  put(hero.bag, 3, Sword);
  taps(cell(3));
  // The kind and the cell are the same but the properties differ, so the open tip no longer
  // describes what lies there. The second tap therefore counts as a first one for the new sword,
  // and it takes the third to send the request.
  hero.bag.setGoods(3, std::make_unique<GGoods>(Sword, 1, R"([{"i": 3, "v": 2}])"));
  taps(cell(3));
  EXPECT_THAT(sent(), IsEmpty());
  taps(cell(3));
  EXPECT_THAT(took(Ask::UseGoods, 2), ElementsAre(0, 3));
}

TEST_P(Bag, ABookIsStudiedOnlyWhenConfirmedAndStillThere) {
  put(hero.bag, 0, Book);
  uses(cell(0));
  EXPECT_TRUE(shows("Study \"Book\"?"));
  // The book is swapped while the question is still open. Confirming has to look at the cell
  // again, or the potion would be used in its place.
  put(hero.bag, 0, Potion);
  taps(named("confirm"));
  EXPECT_THAT(sent(), IsEmpty());

  put(hero.bag, 0, Book);
  uses(cell(0));
  taps(named("confirm"));
  EXPECT_THAT(took(Ask::UseGoods, 2), ElementsAre(0, 0));
}

TEST_P(Bag, ItShowsThePlayersCoinsWhichCanBeThrownAway) {
  hero.setGold(1234);
  EXPECT_TRUE(shows("1,234"));
  // The refused amounts come first because the requests are counted from the start of the test: 0
  // and -5 must leave the count at 0, and 70 brings it to 1.
  for (const auto& [typed, thrown] : {std::pair{"0", 0}, {"-5", 0}, {"70", 1}}) {
    brings(named("bag/coins"), ground);
    pass(0.4f);
    screen::retype(typed);
    frame();
    taps(named("confirm"));
    EXPECT_EQ(std::ranges::count(sent(), Ask::ThrowGold), thrown) << typed;
  }
  EXPECT_EQ(lastSent(Ask::ThrowGold)->readChar32(), 70);

  constexpr auto extended = GNET::ServerMsgId::Extended;
  receive(extended, uint16_t(GNET::ExtNotifyId::GoldGemNotifyResp), uint8_t{1}, 60u, 0u, 0u,
          0u);  // gold and gems, in halves
  EXPECT_TRUE(shows(Target("60").in("bag")));
  receive(extended, uint16_t(GNET::ExtNotifyId::ThrowGoldResp), uint8_t{45}, uint32_t{70});
  EXPECT_TRUE(shows(GSET::text(TextKey::err_throw_gold_tip)));
}

TEST_P(Bag, ItIsDraggedAndClosedAndTellsTheServer) {
  const Vec2 before = bag().position(), grip = bag().toWorld({200, 30});
  slides(grip, grip + Vec2{50, -40});
  releases(grip + Vec2{50, -40});
  EXPECT_EQ(bag().position(), before + (Vec2{50, -40}));
  // The point is converted again after the drag, because toWorld depends on where the bag stands
  // now.
  taps(bag().toWorld({343, 225}));
  EXPECT_FALSE(bag().isVisible());
  EXPECT_THAT(took(Ask::GoldGemNotify, 1), ElementsAre(0));
}

TEST_P(Bag, ItStaysWhereItWasDraggedUnlessItIsInTheWay) {
  // The first place is clear of the depository and is kept. At x 300 the bag would be in its way,
  // so it moves right to 416 and keeps its height.
  const std::pair<Vec2, Vec2> cases[] = {{{100, 350}, {100, 350}}, {{300, 500}, {416, 500}}};
  root().openNpcPage(NpcSlot::Main, "Keeper", 7, "Well?");
  for (const auto& [draggedTo, thenAt] : cases) {
    bag().setPosition(draggedTo);
    root().getNPCDialog()->openDepository();
    EXPECT_EQ(bag().position(), thenAt);
  }
}

TEST(ClassicBag, StallsAndTradesLeaveItInReach) {
  ClassicOnScreen::forEach([](ClassicOnScreen& stage) {
    // Both ends of the top row and the last cell stand for the whole grid. The check runs both
    // ways: the other window may not cover these cells, nor the bag the controls of that window.
    const std::vector<screen::Target> cells{named("bag/cell0"), named("bag/cell7"), named("bag/cell39")};
    BagBase& bag = *stage.root().getBag();
    stage.root().getStall()->show(), stage.frame();
    stage.expectUncovered(*stage.root().getStall(), cells);
    stage.expectUncovered(bag, {named("stall/cell0"), named("stall/cell9"), "Open", "Close"});

    stage.root().getStall()->close();
    stage.addPlayer(7, {20, 21})->setDirection(GDirection(0));
    GMODEL::models()->getTradeModel()->onLaunchNotify(7), stage.frame();
    stage.expectUncovered(*stage.root().getTrade(), cells);
    stage.expectUncovered(
        bag, {named("ownOffer/cell0"), named("partnerOffer/cell0"), named("agree"), named("ownOffer/close")});
  });
}

TEST_F(DesktopBag, ItIsSortedEveryTenSecondsWhileOpen) {
  ChatLines chat;
  hero.sortBag();
  // At 9999 ms the second sort is still refused with a chat line. One more millisecond completes
  // the ten seconds.
  engine::Clock::advance(9999);
  hero.sortBag();
  EXPECT_THAT(sent(), ElementsAre(Ask::SortBag));
  EXPECT_THAT(chat.take(), testing::Contains(testing::HasSubstr("ten seconds")));
  engine::Clock::advance(1);
  // Sorting with the bag closed sends nothing and doesn't start the wait anew, so the sort right
  // after show() goes through and the total is 2.
  bag().close(), hero.sortBag();
  bag().show(), hero.sortBag();
  EXPECT_EQ(std::ranges::count(sent(), Ask::SortBag), 2);
}

TEST_F(DesktopBag, WhatIsTooLongForALineOfItsSmallPrintGoesOnInTheNext) {
  const auto print = engine::create<GoodsLines>(150);
  // The slashes between the parts mark the line breaks. In the first case the durability moves
  // down whole and leaves room for the luck beside it; in the second the first text just fits, the
  // luck takes the next line and the third stays empty.
  const std::pair<const char*, const char*> cases[] = {
      {"Weight 30 Durability 30/30", "Weight 30 /Durability 30/30 Luck +1/"},
      {"Weight 3 Durability 3/3", "Weight 3 Durability 3/3/Luck +1/"}};
  for (const auto& [first, expected] : cases) {
    print->write(first, "Luck +1");
    const auto& lines = print->children();
    const auto at = [&](size_t line) { return dynamic_cast<engine::Label&>(*lines[line]).getString(); };
    EXPECT_EQ(at(1) + "/" + at(2) + "/" + at(3), expected);
  }
}

TEST_F(DesktopBag, TheIngotTellsTheGemsAndAStackItsCount) {
  hero.setGem(77);
  hovers(named("bag/ingots"));
  EXPECT_TRUE(shows("Gems 77"));
  hovers(named("bag/coins"));
  EXPECT_FALSE(shows("Gems 77"));

  put(hero.bag, 0, Potion, 58);
  doubleTaps(cell(0));
  // The last three values are container 0, cell 0 and the new count, one less than the 58 put
  // there.
  auto used =
      std::make_unique<GNET::GMsg>(GNET::ServerMsgId::Extended, uint16_t(GNET::ExtNotifyId::GoodsDurationNotify2),
                                   uint8_t{0}, uint8_t{0}, uint16_t{57});
  receive(*used);
  EXPECT_TRUE(shows(Target("57").in("bag")));
}

}  // namespace
