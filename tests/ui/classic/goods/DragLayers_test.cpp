/*
 * Checks how goods and coins are carried between containers, onto the map and into a trade. With
 * the mouse one click takes and the next lays down, while a finger slides and lets go, which is
 * why many tests branch on byTouch(). Laying down sends a request and leaves the old cell looking
 * empty until the server answers. Between taking and laying down the goods may change, a dialog
 * may open or the touch may be lost, and the hand must then let go without sending anything.
 */
#include "model/ModelManager.h"
#include "model/trade/TradeModel.h"
#include "support/game/ClassicGoodsStage.h"
#include "ui/classic/goods/GLayer_Drag.h"
#include "ui/classic/ranking/GRankBase.h"
#include "ui/classic/trade/TradeBase.h"
#include "widget/Dialogs.h"
#include "widget/Kit.h"

using namespace GGAME;
using namespace GCORE;
using engine::Vec2;
using testing::ElementsAre;
using testing::IsEmpty;
namespace Ask = GNET::ExtRequestId;

namespace {

TEST(ClassicMoves, OnlyTheBagReachesEveryContainer) {
  // To the containers 0 to 9
  const char* allowed[] = {"yyyyyy.yyy", "y.........", "yyyyy....y", "y.yyy....y", "yyyyy....y",
                           "y.........", "..........", "y.........", "yyyyy....y", "yyyyy....y"};
  // The row is the container that goods leave and the column the one they enter. Row 2, for
  // example, allows 0 to 4 and 9. Row 6 and column 6 are empty, so nothing enters or leaves
  // container 6, and each other row allows the way back to the bag, column 0.
  for (int from = 0; from < 10; ++from)
    for (int to = 0; to < 10; ++to)
      EXPECT_EQ(LayerDragBase::canMoveTo(from, to), allowed[from][to] == 'y') << from << " to " << to;
  // Neither the coins' code nor a negative number is a container, so both must be refused before
  // they are looked up as one.
  EXPECT_FALSE(LayerDragBase::canMoveTo(DropCode::gold, CarryBag) || LayerDragBase::canMoveTo(CarryBag, -1));
}

using Hand = ClassicGoodsBoth;
FOR_BOTH_CLASSIC(Hand);

TEST_P(Hand, MovesGoodsAndThrowsThemOnTheMap) {
  put(hero.bag, 0, Sword), put(hero.bag, 1, Stone);
  brings(cell(0), cell(20));
  // The values are container and cell of the source, then container and cell of the target.
  EXPECT_THAT(moved(), ElementsAre(0, 0, 0, 20));
  EXPECT_FALSE(showsGoods(CarryBag, 0)) << "until the server answers";
  brings(cell(1), ground);
  EXPECT_THAT(sent(), ElementsAre(Ask::ThrowGoods)) << "and the hero doesn't walk there";
  EXPECT_THAT(took(Ask::ThrowGoods, 2), ElementsAre(0, 1));
}

TEST_P(Hand, LetsGoOfGoodsWhosePlaceOthersHaveTaken) {
  for (const Target& target : {cell(20), Target(ground)}) {
    put(hero.bag, 0, Stone);
    byTouch() ? slides(cell(0), target) : taps(cell(0));
    // The sword takes the cell while the stone is in the hand. A request names only the place, so
    // sending it now would move or throw the sword.
    put(hero.bag, 0, Sword);
    frame();
    byTouch() ? releases(placeOf(target)) : taps(target);
    EXPECT_THAT(sent(), IsEmpty());
    EXPECT_TRUE(!hand().isCarrying() && showsGoods(CarryBag, 0));
  }
}

TEST_P(Hand, GivesAwayNoMoreThanItTook) {
  root().getTrade()->setVisible(true);
  for (const Target& target : {cell(3, "ownOffer"), Target(ground)}) {
    put(hero.bag, 0, Potion, 2);
    byTouch() ? slides(cell(0), target) : taps(cell(0));
    // The kind stays the same but the stack grows from 2 to 90 while it is held. Going by kind
    // alone would give away 88 more than were taken.
    put(hero.bag, 0, Potion, 90);
    byTouch() ? releases(placeOf(target)) : taps(target);
    EXPECT_THAT(sent(), IsEmpty());
    EXPECT_TRUE(!hand().isCarrying() && showsGoods(CarryBag, 0));
  }
}

TEST_P(Hand, LaysCoinsOnTheAmountToo) {
  hero.setGold(1234);
  addPlayer(7, {20, 21});
  GMODEL::models()->getTradeModel()->onLaunchNotify(7);
  frame();
  // The drop aims at the amount's own text, which must not keep the coins from the offer that it
  // belongs to.
  brings(screen::named("bag/coins"), Target("0").in("ownOffer"));
  pass(0.4f);
  EXPECT_TRUE(screen::shows("How many coins"));
}

TEST_P(Hand, GivesBackWhatTheServerRefusesToMove) {
  put(hero.bag, 0, Sword);
  brings(cell(0), cell(20));
  EXPECT_FALSE(showsGoods(CarryBag, 0));
  // The four bytes after the notice's number repeat the refused move: from container 0, cell 0 to
  // container 0, cell 20.
  receive(GNET::ServerMsgId::Extended, uint16_t(GNET::ExtNotifyId::MoveGoodsErrorResp), uint8_t{0}, uint8_t{0},
          uint8_t{0}, uint8_t{20}, uint8_t{1});
  EXPECT_TRUE(showsGoods(CarryBag, 0));
}

TEST_P(Hand, PutsBackWhatItHoldsWhenTheLineIsLost) {
  put(hero.bag, 0, Sword);
  byTouch() ? slides(cell(0), cell(20)) : taps(cell(0));
  // Without this stop the last check would also pass for a hand that never took anything.
  ASSERT_TRUE(hand().isCarrying());
  root().setLineLost(true);
  EXPECT_TRUE(!hand().isCarrying() && showsGoods(CarryBag, 0));
}

TEST_P(Hand, LetsNothingFallThroughAQuestion) {
  put(hero.bag, 0, Sword);
  for (const Target& target : {Target(ground), cell(20)}) {
    byTouch() ? slides(cell(0), target) : taps(cell(0));
    // The question opens between taking and laying down, so the release or the second click meets
    // the dialog and may not reach the ground or the cell behind it.
    dialogs::ask("Join the team?", [] {});
    byTouch() ? releases(placeOf(target)) : taps(target);
    EXPECT_THAT(sent(), IsEmpty());
    // The question is answered and the hand emptied by force, so the second target starts from the
    // same state.
    taps(screen::named("cancel"));
    hand().stopDrag(true);
  }
}

TEST_F(ClassicGoodsTouch, TakesNothingOnceAQuestionHasComeOverTheFinger) {
  put(hero.bag, 0, Sword);
  // A finger that has only pressed carries nothing yet. If it then moves, the move may not start a
  // drag beneath the question; if it stays, the release may not count as a tap and open a card.
  for (const bool moves : {true, false}) {
    presses(placeOf(cell(0)));
    dialogs::ask("Join the team?", [] {});
    if (moves) engine::Input::touchMoved(0, placeOf(cell(20))), frame();
    EXPECT_FALSE(hand().isCarrying());
    releases(placeOf(cell(moves ? 20 : 0)));
    EXPECT_THAT(cards(), IsEmpty());
    taps(screen::named("cancel"));
  }
}

struct MouseHand : ClassicGoodsDesktop {
  // Hands the place straight to the running drag layer, so a test can name a cell of any container
  // without finding it on the screen.
  void click(DropCode place) { GLayer_Drag::running()->execute(place, {}); }
};

TEST_F(MouseHand, TakesAndNeverUsesWhatOneHasClickedAgainAndAgainWhileItWasUnderWay) {
  put(hero.bag, 0, Potion, 5);
  auto& underWay = *GoodsUnderWay::getInstance();
  // While the cell is marked as under way, the first two clicks must take nothing.
  underWay.add(CarryBag, 0);
  taps(cell(0), 0.05f);
  tapsAtOnce(cell(0), 0.05f);
  EXPECT_FALSE(hand().isCarrying());
  underWay.clear();
  // Counting goes on from the two clicks above. Click 3 takes the potions, and click 4, though it
  // follows as fast as a double click, must leave them in the hand instead of using them.
  for (int click = 3; click <= 4; ++click) {
    tapsAtOnce(cell(0), 0.05f);
    EXPECT_TRUE(hand().isCarrying()) << click;
  }
  EXPECT_THAT(sent(), IsEmpty());
}

TEST_F(MouseHand, GoesOnWithWhatLayInTheCell) {
  constexpr DropCode none;
  // heldThen is the place from which the hand goes on carrying after the move, or none when it
  // ends up empty.
  const struct {
    DropCode from;
    uint16_t taken;
    DropCode to;
    uint16_t there;
    DropCode heldThen;
  } cases[] = {{{CarryBag, 5}, Sword, {CarryBag, 6}, Stone, {CarryBag, 5}},
               {{CarryBag, 5}, Potion, {CarryBag, 6}, Potion, none},  // one stack
               {{CarryBag, 5}, Sword, {CarryBody, 0}, Sword, none},
               {{CarryBag, 5}, Sword, {CarryStore, 0}, Stone, none},
               {{CarryBody, 0}, Sword, {CarryBag, 6}, Sword, {CarryBody, 0}},
               {{CarryBody, 0}, Sword, {CarryBag, 6}, Helmet, {CarryBag, 0}},
               {{CarryBelt, 1}, Potion, {CarryBag, 6}, Stone, {CarryBag, 0}},
               {{CarrySell, 0}, Sword, {CarryBag, 6}, Stone, {CarryBag, 0}}};
  for (const auto& [from, taken, to, there, heldThen] : cases) {
    // Containers aren't emptied between the cases; each case overwrites the two cells that it
    // uses.
    put(*hero.getCarry(from.container), from.cell, taken);
    put(*hero.getCarry(to.container), to.cell, there);
    click(from), click(to);
    EXPECT_THAT(moved(), ElementsAre(from.container, from.cell, to.container, to.cell));
    EXPECT_EQ(hand().source(), heldThen) << from.container << " " << taken << " onto " << there;
    hand().stopDrag(true);
  }
}

TEST_F(MouseHand, KeepsWhatMayNotGoThereUntilTheRightButton) {
  constexpr DropCode sword{CarryBody, 0};
  put(hero.body, 0, Sword);
  // Goods from the body may not go to the belt, so the second click sends nothing and the hand
  // keeps the sword.
  click(sword), click({CarryBelt, 0});
  EXPECT_EQ(hand().source(), sword);
  rightClicks(cell(3));
  EXPECT_FALSE(hand().isCarrying());
  EXPECT_THAT(sent(), IsEmpty());
}

TEST_F(MouseHand, TakesBackWhatATradeHasNoPlaceFor) {
  root().getTrade()->setVisible(true);
  // Cell 1 of the player's own half is taken by the stone, and the partner's half isn't the
  // player's to fill. Both drops give the sword back.
  put(hero.bag, 0, Sword), put(hero.trade, 1, Stone);
  for (const char* half : {"ownOffer", "partnerOffer"}) {
    brings(cell(0), cell(1, half));
    EXPECT_TRUE(!hand().isCarrying() && showsGoods(CarryBag, 0)) << half;
  }
  EXPECT_THAT(sent(), IsEmpty());
}

TEST_F(MouseHand, EmptiesAFullBagAlsoWhileMoreWaitsInTheReserve) {
  // No cell is free and the reserve holds more, yet the throw has to go out for cell 7 as usual.
  for (int number = 0; number < GBagCarry::MaxSize; ++number) put(hero.bag, number, Stone);
  put(hero.reserve, 0, Sword);
  brings(cell(7), ground);
  EXPECT_THAT(took(Ask::ThrowGoods, 2), ElementsAre(0, 7));
}

TEST_F(MouseHand, TakesAnOfferBackOntoItsLockedCell) {
  put(hero.bag, 2, Sword);
  // The sword on offer still lies in bag cell 2, locked. The lock may not stop the second click,
  // and the request names the stall's cell 4 rather than the bag's cell.
  bag().greenLockItem(2);
  hero.stall.setGoods(4, std::make_unique<StallGoods>(Sword, 1, ""));
  click({CarryStall, 4});
  taps(cell(2));
  EXPECT_THAT(took(Ask::StallDeleteGoods, 1), ElementsAre(4));
}

using FingerHand = ClassicGoodsTouch;

TEST_F(FingerHand, SixteenPointsAreATapAndMoreADrag) {
  put(hero.bag, 0, Sword);
  // Starting 8 points left of the aimed place, the slides end 9 and 8 points right of it. They
  // differ by a single point, which decides between a drag and a tap.
  const Vec2 from = placeOf(cell(0)) - Vec2{8, 0};
  slides(from, from + Vec2{17, 0});
  EXPECT_TRUE(hand().isCarrying());
  releases(from + Vec2{17, 0});
  EXPECT_THAT(cards(), IsEmpty());
  EXPECT_TRUE(showsGoods(CarryBag, 0));

  slides(from, from + Vec2{16, 0});
  releases(from + Vec2{16, 0}), pass(0.2f);
  EXPECT_EQ(cards().size(), 1u);
  EXPECT_TRUE(bag().grid()->isSelected(0));
  // Cell 9 is empty, so tapping it only takes the selection away.
  taps(cell(9));
  EXPECT_FALSE(bag().grid()->isSelected(0));
  EXPECT_THAT(sent(), IsEmpty());
}

TEST_F(FingerHand, AnEarlierFingerDoesNotThrowWhatALaterOneRestsOn) {
  namespace Input = engine::Input;
  put(hero.bag, 0, Stone), put(hero.bag, 1, Sword);
  for (const Target& first : {cell(0), screen::named("bag/coins")}) {
    slides(first, ground);
    // The second finger lands on the sword while the first still holds its goods or coins. Lifting
    // the first over the ground may then throw neither, and the second must still be able to carry
    // the sword from cell 1 to 20.
    Input::touchBegan(1, placeOf(cell(1))), frame();
    Input::touchMoved(0, ground + Vec2{5, 0}), frame();
    releases(ground);
    EXPECT_THAT(sent(), IsEmpty());
    Input::touchMoved(1, placeOf(cell(20))), frame();
    Input::touchEnded(1, placeOf(cell(20))), pass(1);
    EXPECT_THAT(moved(), ElementsAre(0, 1, 0, 20));
  }
}

TEST_F(FingerHand, TheBeltTakesPotionsButNoEquipment) {
  put(hero.bag, 0, Sword), put(hero.bag, 1, Potion);
  // The table of containers allows the way from bag to belt, so the sword has to be refused for
  // its kind.
  brings(cell(0), cell(3, "belt"));
  EXPECT_TRUE(moved().empty() && showsGoods(CarryBag, 0));
  brings(cell(1), cell(3, "belt"));
  EXPECT_THAT(moved(), ElementsAre(0, 1, 2, 3));
}

TEST_F(FingerHand, GoodsFallWhereNothingIsDrawnBetweenTheButtons) {
  for (const Vec2 gap : {Vec2{1130, 270}, Vec2{1000, 660}}) {
    put(hero.bag, 0, Sword);
    brings(cell(0), gap);
    EXPECT_THAT(took(Ask::ThrowGoods, 2), ElementsAre(0, 0));
  }
}

TEST_F(FingerHand, GoodsDontFallThroughTheRankingsOntoATrade) {
  put(hero.bag, 0, Sword);
  root().getTrade()->setVisible(true);
  const Vec2 offer = placeOf(cell(3, "ownOffer"));
  // This drop proves that the offer accepts the sword at this very point. When the second one
  // sends nothing, the rankings laid over it must be the reason.
  brings(cell(0), offer);
  EXPECT_THAT(moved(), ElementsAre(0, 0, 8, 3));
  root().getRank()->show();
  root().getRank()->setPosition(offer);
  brings(cell(0), offer);
  EXPECT_THAT(sent(), IsEmpty());
}

TEST_F(FingerHand, GoodsSpringBackFromThePanelsAndTheHudAndWhenTheTouchIsLost) {
  put(hero.bag, 0, Sword);
  for (const Target& covered :
       {Target(bag().toWorld({200, 30})), screen::named("aux_pick"), screen::named("chatLines")}) {
    brings(cell(0), covered);
    EXPECT_TRUE(showsGoods(CarryBag, 0));
  }
  for (const Target& taken : {cell(0), screen::named("bag/coins")}) {
    slides(taken, ground);
    ASSERT_TRUE(hand().isCarrying());
    // A cancelled touch has no release, so the hand must be emptied here. Treating it as a release
    // would throw the goods on the ground below.
    engine::Input::touchCancelled(0), frame();
    EXPECT_TRUE(showsGoods(CarryBag, 0) && !hand().isCarrying());
  }
  EXPECT_THAT(sent(), IsEmpty());
}

}  // namespace
