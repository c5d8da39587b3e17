// The player has taken goods into his hand, and somebody else acts: in every family, told by a server that the test
// plays.
#include "app/Families.h"
#include "model/ModelManager.h"
#include "model/trade/StallModel.h"
#include "model/trade/StallOffers.h"
#include "model/trade/StallRemoteModel.h"
#include "model/trade/TradeModel.h"
#include "support/Families.h"
#include "support/Screen.h"
#include "support/Texts.h"
#include "support/game/ChatLines.h"
#include "support/game/WorldStage.h"
#include "ui/classic/goods/BagBase.h"
#include "ui/classic/npc/NPCDialog.h"
#include "ui/classic/npc/RepairTable.h"
#include "ui/classic/root/ClassicRoot.h"
#include "ui/common/goods/GoodsHand.h"
#include "ui/common/root/GameRoot.h"
#include "widget/Dialogs.h"

using namespace GGAME;
using engine::Vec2;
using screen::named;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Not;
using testing::StartsWith;
namespace Ask = GNET::ExtRequestId;
namespace Input = engine::Input;
namespace Told = GNET::ExtNotifyId;

namespace {

// Runs as the argument of the base class's constructor, so the family is already chosen when the
// stage is built. chooseFamily answers with an empty text when it knows the word, and anything
// else fails the test.
Family familyOf(const std::string& word) {
  EXPECT_EQ(chooseFamily(word), "");
  return Family::current();
}

// Each test starts with a helmet in bag cell 0, a potion in belt cell 4 and a partner standing
// near the hero. hears() and the methods around it play the server and the others, while takes()
// and letsGo() play the player and hide whether a mouse or a finger does it. done() then tells
// what came of it. The tests check both ends: that the hand is empty, and that nothing was asked
// of the server which the player didn't mean.
struct GoodsInHand : WorldStage, testing::WithParamInterface<std::string> {
  static constexpr uint16_t partner = 7, helmet = 1200, potion = 12;
  // Stands among the request ids in done() for the prompt that asks for an amount, so that one
  // list can tell of both.
  static constexpr int question = -1;
  static constexpr Vec2 ground{380, 300};

  GoodsInHand() : WorldStage(familyOf(GetParam())) {
    readSampleTexts();
    addPlayer(partner, {20, 21});
    put(hero.bag, 0, helmet);
    put(hero.belt, 4, potion);
    begins();
    // The trade's cell can only be found while a trade is open, which is why begins() comes before
    // and tidies(), which abandons the trade, after. The remembered place is then plain ground
    // until a test begins a trade again.
    table = placeOf(isClassic ? "ownOffer/cell3" : "trade/bg2/panel4");
    tidies();
  }

  static void put(GCORE::GCarry& carry, int cell, uint16_t id) {
    carry.setGoods(cell, std::make_unique<GCORE::GGoods>(id, uint16_t(1), ""));
  }
  // The classic bag counts its cells from 0 and the other from 1, so index 10 is "bag/cell10" in
  // one and "bag/panel11" in the other.
  std::string cell(int index) const {
    return isClassic ? "bag/cell" + std::to_string(index) : "bag/panel" + std::to_string(index + 1);
  }
  // A node that can't be found fails the test but doesn't stop it: the test goes on at {0, 0}, so
  // look at the first failure before those that follow it.
  static Vec2 placeOf(const std::string& node) {
    const auto found = screen::find(named(node));
    if (!found) ADD_FAILURE() << screen::missing(named(node)).message();
    return found.value_or(Vec2{});
  }
  bool showsGoodsIn(int index) const { return screen::shows(named(cell(index) + "/icon")); }

  // What others do
  void hears(GNET::ExtNotifyId::Id id, auto... fields) {
    // The fields go on with the types they come in, which is why callers write uint8_t(0) and not
    // a plain 0.
    receive(GNET::ServerMsgId::Extended, uint16_t(id), fields...);
  }
  void refusesMove(uint8_t from, uint8_t to) {  // in the bag
    const uint8_t bag = GCORE::CarryBag, silently = 98;
    hears(Told::MoveGoodsErrorResp, bag, from, bag, to, silently);
  }
  void begins() { hears(Told::LaunchTradeNotify, partner), frame(); }
  void talks() {
    const char* anvil = R"({"info": {"w": "300", "h": "170"}, "data": [{"imgId": "13"}]})";
    root().openNpcPage(NpcSlot::Main, "Smith", 8, isClassic ? "Well?" : anvil);
  }

  // The classic families have the NPC's dialog play this part; the others show and close the
  // store's own window.
  void opensStore(bool open) {
    if (isClassic) return open ? talks() : ClassicRoot::running()->getNPCDialog()->close();
    WindowFrame* store = GameRoot::running()->window(WindowId::Store);
    open ? store->showView() : store->closeView();
  }

  // In the classic families the plate is the repair table inside the NPC's dialog, so the NPC must
  // talk before it can open, and hiding it leaves the dialog standing. In the others the NPC's
  // page is itself the plate.
  void opensPlate(bool open) {
    if (!isClassic) return open ? talks() : root().closeNpcPage(NpcSlot::Main);
    if (open) return talks(), ClassicRoot::running()->openRepair(false, 8, {});
    ClassicRoot::running()->getNPCDialog()->repairTable->setVisible(false);
  }

  /// As its button does.
  void toggles(WindowId window, Panel panel) {
    // On an open window this closes it. The moments "the bag is closed" and "the own stall is
    // closed" count on that.
    isClassic ? ClassicRoot::running()->toggle(panel) : GameRoot::running()->open(window);
  }

  // What the player does. By touch taking and letting go are one gesture.
  void takes(const std::string& source, Vec2 to) {
    const Vec2 from = placeOf(source);
    // A mouse takes with a whole click and then carries with no button held. The 0.6 seconds keep
    // this click and the one in letsGo() from making a double click, which would use the goods
    // when both fall on the same cell.
    if (!byTouch) return clicks(from), pass(0.6f), Input::mouseMove(to), frame();
    Input::touchBegan(0, from), frame();
    // Without a move the finger only presses and no drag begins, so after takes(x, placeOf(x)) the
    // hand of a touch family is still empty.
    if (to != from) Input::touchMoved(0, to), frame();
  }
  void letsGo(Vec2 there) {
    if (!byTouch) return clicks(there);
    Input::touchEnded(0, there), pass(0.1f);
  }
  void clicks(Vec2 place) {
    Input::mouseMove(place), Input::mouseDown(0, place), frame();
    Input::mouseUp(0, place), pass(0.1f);
  }

  /// Nobody talks or trades, the hand is empty, and the bag is open where neither would cover it.
  void tidies() {
    hand().letGo();
    root().closeNpcPage(NpcSlot::Main);
    GMODEL::models()->getTradeModel()->abandon();
    bag()->setVisible(true);
    bag()->setPosition(450, 700);
    pass(0.5f);
    // Comes last, so that whatever the tidying itself has asked of the server is forgotten too and
    // done() starts from nothing.
    forgetSent();
  }
  /// What the server has been asked since, and whether the player is asked something.
  std::vector<int> done() {
    std::vector<int> all;
    // GoldGemNotify is left out, so that the lists expected below need not reckon with it.
    for (int id : sent())
      if (id != Ask::GoldGemNotify) all.push_back(id);
    if (screen::shows("How many")) all.push_back(question);
    // Each call tells only the requests made since the one before. The question is different: it
    // is read from the screen and is told again for as long as it stands there.
    forgetSent();
    return all;
  }

  engine::Node* bag() const {
    if (isClassic) return ClassicRoot::running()->getBag();
    return GameRoot::running()->window(WindowId::Bag);
  }
  static UIRoot& root() { return *UIRoot::getInstance(); }
  static GoodsHand& hand() { return *GoodsHand::running(); }

  // "touch" and "classic-touch" are played with a finger, "desktop" and "classic" with a mouse.
  // These are set before the constructor's body runs, which already needs isClassic, but after the
  // base class, which is why familyOf() is given the parameter itself.
  const bool byTouch = GetParam().ends_with("touch"), isClassic = GetParam().starts_with("classic");
  // The potion lies in belt cell 4, which is "cell4" where nodes count from 0 and "panel5" where
  // they count from 1.
  const std::string coins = isClassic ? "bag/coins" : "bag/panelGold",
                    belt = isClassic ? "belt/cell4" : "equipPanel/panel5";
  Vec2 table;  // where a trade has a cell, and else is ground
};

// Fifteen moments are each played with three kinds of goods held over three places, which makes
// 135 rounds for a family. Whatever happens, the goods must have left the hand, and the release
// that follows must neither send a request nor bring up the question for an amount.
TEST_P(GoodsInHand, GoBackWhenSomethingChangesWithoutThePlayersDoing) {
  const auto nothing = [] {};
  const auto begin = [this] { begins(); };
  const auto talk = [this] { talks(); };
  const auto bag = [this] { toggles(WindowId::Bag, Panel::Bag); };
  const auto stall = [this] { toggles(WindowId::Stall, Panel::Stall); };
  // "before" sets the scene while the hand is still empty; "happens" strikes while the goods are
  // held.
  const struct {
    const char* what;
    std::function<void()> before, happens;
  } moments[] = {
      {"a trade begins", nothing, begin},
      {"a trade ends", begin, [this] { hears(Told::TradeCanceledNotify); }},
      {"a trade is done", begin, [this] { hears(Told::TradeFinishedNotify); }},
      {"and the next begins", begin, [this] { hears(Told::TradeCanceledNotify), begins(); }},
      {"an NPC's page comes", nothing, talk},
      {"an NPC's page goes", talk, [] { root().closeNpcPage(NpcSlot::Main); }},
      {"the depository goes", [this] { opensStore(true); }, [this] { opensStore(false); }},
      {"an NPC's plate goes", [this] { opensPlate(true); }, [this] { opensPlate(false); }},
      {"the bag is closed", nothing, bag},
      {"the own stall is closed", stall, stall},
      {"a stall closes", [] { GMODEL::models()->getStallRemoteModel()->onLookRemote(partner, 0, "Herbs"); },
       [] { GMODEL::models()->getStallRemoteModel()->closeRemoteStall(partner); }},
      {"the bag is sorted", nothing,
       [this] { hears(Told::SortBag, GNET::GMsg::LongText(R"([{"pos": 0, "type": 4, "id": 1200, "count": 1}])")); }},
      {"another map", nothing, [this] { enterMap({}); }},
      {"a question comes and goes", nothing, [this] { dialogs::ask("Join?", {}, {}, this), dialogs::withdraw(this); }},
      {"the line is lost for a moment", nothing, [] { root().setLineLost(true), root().setLineLost(false); }},
  };
  // An empty "over" stands for the table, which is a cell of the trade if one is open and ground
  // if not. Cell 10 is a free cell of the bag, and the source itself is where goods are put back.
  for (const auto& [what, before, happens] : moments)
    for (const std::string& source : {cell(0), coins, belt})
      for (const std::string& over : {std::string(), cell(10), source}) {
        SCOPED_TRACE(source + " over \"" + over + "\": " + what);
        tidies();
        // The wait gives the windows time to settle, so that the event under test is the only
        // thing that has just changed.
        before(), pass(0.5f);
        const Vec2 there = over.empty() ? table : placeOf(over);
        takes(source, there);
        // A finger that hasn't left its cell has pressed but not dragged, so the hand is rightly
        // empty.
        const bool isOnlyPressed = byTouch && over == source;
        EXPECT_TRUE(!hand().isEmpty() || isOnlyPressed || source == belt);  // which may be covered
        // Opening windows and taking goods may have sent requests of their own. From here on every
        // request counts against the event or the release.
        forgetSent();
        happens();
        letsGo(there);
        EXPECT_TRUE(hand().isEmpty());
        EXPECT_THAT(done(), IsEmpty());
      }
}

// Somebody who aims at a trade or an NPC's page that closed a moment ago would let go over bare
// ground. The goods must go back then, not be thrown, and coins must not bring up the question for
// an amount.
TEST_P(GoodsInHand, AreNotThrownWhenTheirWindowHasOnlyJustGone) {
  const std::function<void()> events[] = {[this] { begins(), pass(0.6f), hears(Told::TradeCanceledNotify); },
                                          [this] { talks(), pass(0.6f), root().closeNpcPage(NpcSlot::Main); }};
  for (const auto& windowGoes : events)
    for (const std::string& source : {cell(0), coins}) {
      SCOPED_TRACE(source);
      tidies();
      windowGoes(), pass(0.3f);
      // Pressing on the source's own place makes a finger wait there, so that its drag begins only
      // after the window has gone. With the mouse the goods are in the hand from this click on.
      takes(source, placeOf(source)), pass(0.3f);
      if (byTouch) Input::touchMoved(0, table), frame();  // so late it begins to drag
      EXPECT_FALSE(hand().isEmpty());
      forgetSent();
      letsGo(table);
      EXPECT_TRUE(hand().isEmpty());
      EXPECT_THAT(done(), IsEmpty());
    }
}

TEST_P(GoodsInHand, GoBackWithEscapeBeforeAWindowCloses) {
  takes(cell(0), ground);
  Input::keyDown(engine::key::Escape), Input::keyUp(engine::key::Escape), frame();
  // The icon can be seen only in an open bag, so this also shows that Escape has closed no window
  // yet.
  EXPECT_TRUE(hand().isEmpty() && showsGoodsIn(0));
  letsGo(ground);  // a click walks there
  // With the mouse, letsGo() is a click that makes the hero walk, so the list needn't be empty; it
  // just mustn't hold a throw.
  EXPECT_THAT(done(), Not(Contains(Ask::ThrowGoods)));
}

TEST_P(GoodsInHand, AreLeftAloneByADoubleTapOnAnAnswerAboveThem) {
  dialogs::tell("Sold.");
  const Vec2 answer = placeOf(isClassic ? "confirm" : "sure");
  // Shifts the bag by the distance between the two, so that cell 0 lies exactly beneath the
  // answer.
  bag()->setPosition(bag()->position() + answer - placeOf(cell(0)));
  pass(0.5f);
  const auto taps = [=, this] {
    if (!byTouch) return clicks(answer);
    Input::touchBegan(0, answer), frame();
    letsGo(answer);
  };
  // The first tap answers and takes the dialog away, so the second falls on the goods that have
  // just come to light. It must not count as meant for them.
  taps(), taps();
  EXPECT_TRUE(hand().isEmpty());
  pass(0.5f);
  // After half a second the same tap is meant for the goods: the mouse takes them, while a finger
  // gets their tip and the hand stays empty.
  taps();
  EXPECT_EQ(hand().isEmpty(), byTouch) << "a finger reads their tip first";
  EXPECT_THAT(done(), IsEmpty());
}

TEST_P(GoodsInHand, FallOnlyOnGroundThatCanBeSeen) {
  for (const Vec2 beyond : {Vec2{-4, 300}, {640, 724}}) {
    if (!byTouch) break;  // no press is heard from there
    takes(cell(0), ground), letsGo(beyond);
    EXPECT_TRUE(hand().isEmpty());
    EXPECT_THAT(done(), IsEmpty());
  }
  // The same gesture over visible ground does throw, so the empty lists above are owed to the
  // place and not to a drag that failed.
  takes(cell(0), ground), letsGo(ground);
  EXPECT_THAT(done(), ElementsAre(Ask::ThrowGoods));
}

// With a trade open, a cell for goods, a bag cell and the coins' own place all refuse coins
// silently. Once tidies() has ended the trade, the table's place is ground and the same drag asks
// how many.
TEST_P(GoodsInHand, CoinsFallOnlyOnTheGround) {
  begins();
  pass(0.5f);
  forgetSent();
  for (const Vec2 there : {table, placeOf(cell(10)), placeOf(coins)}) {
    takes(coins, there), letsGo(there);
    EXPECT_TRUE(hand().isEmpty());
    EXPECT_THAT(done(), IsEmpty());
  }
  tidies();
  takes(coins, table), letsGo(table);
  EXPECT_THAT(done(), ElementsAre(question));
}

TEST_P(GoodsInHand, OthersThatComeIntoTheirCellCanBeSeen) {
  takes(cell(0), ground);
  EXPECT_FALSE(showsGoodsIn(0));
  // Only the goods in the hand are hidden, not their cell, so a potion put in the helmet's place
  // must be drawn although the hand was filled from there.
  put(hero.bag, 0, potion);
  frame();
  EXPECT_TRUE(showsGoodsIn(0));
}

TEST_P(GoodsInHand, FindNoRoomAndThePlayerIsTold) {
  if (isClassic) return;  // there the server decides
  ChatLines chat;
  // Gives back what the chat has said about one attempt. The request list must stay empty, as here
  // the client itself refuses.
  const auto refusalOf = [&](const std::string& source, const std::string& target) {
    const Vec2 there = placeOf(target);
    takes(source, there), letsGo(there);
    EXPECT_THAT(done(), IsEmpty());
    return chat.take();
  };
  // Every cell is filled, cell 10 too, so the potion from the store finds no free one wherever it
  // is dropped.
  for (int other = 0; other < GCORE::GBagCarry::MaxSize; ++other) put(hero.bag, other, helmet);
  put(hero.store, 0, potion);
  opensStore(true), pass(0.5f);
  EXPECT_THAT(refusalOf("store/panel1", cell(10)), ElementsAre("Your bag is full."));

  opensStore(false), tidies();
  // Filling the base cells is enough for this hero's stall to count as full.
  for (int taken = 0; taken < GMODEL::stall::baseCells; ++taken)
    hero.stall.setGoods(taken, std::make_unique<GCORE::StallGoods>(potion, uint16_t(1), ""));
  GameRoot::running()->window(WindowId::Stall)->showView();
  pass(0.5f);
  EXPECT_THAT(refusalOf(cell(0), "stall/panel1"), ElementsAre("Your stall is full."));
}

TEST_P(GoodsInHand, GoBackWithAWordFromWhatTakesNoneAnyMore) {
  ChatLines chat;
  const auto lays = [&](const std::string& source, const std::string& target) {
    // Empties the chat, so that the take() after the attempt returns only what this attempt
    // caused.
    chat.take();
    const Vec2 there = placeOf(target);
    takes(source, there), letsGo(there);
    EXPECT_TRUE(hand().isEmpty());
    EXPECT_THAT(done(), IsEmpty());
  };
  begins(), hears(Told::TradeAgreedNotify, partner, uint8_t(0)), pass(0.5f);
  forgetSent();
  lays(cell(0), isClassic ? "ownOffer/cell3" : "trade/bg2/panel4");
  EXPECT_THAT(chat.take(), ElementsAre(StartsWith("Too late")));
  lays(coins, isClassic ? "ownOffer/coins" : "trade/bg2/panelGold");
  EXPECT_TRUE(screen::shows("Too late"));
  // The potion in belt cell 4 answers to key 5, since the keys count from 1. While the box with
  // "Too late" is up, the key must not get through to the belt.
  for (const int key : {engine::key::Character + '5', int(engine::key::Enter)})
    Input::keyDown(key), Input::keyUp(key), frame();
  EXPECT_THAT(done(), IsEmpty()) << "no potion was drunk";

  tidies();
  // The hero's own stall is opened for business in each family's own way; from then on it takes no
  // more goods until it is closed.
  isClassic ? hero.goStall("Hats", 3, 20, 20) : GMODEL::models()->getStallModel()->onStartTGStall(1);
  toggles(WindowId::Stall, Panel::Stall), pass(0.5f);
  forgetSent();
  lays(cell(0), isClassic ? "stall/cell0" : "stall/panel1");
  EXPECT_THAT(chat.take(), ElementsAre("Close your stall first."));
}

TEST_P(GoodsInHand, AreThoseOnWhichTheFingerCameDown) {
  if (!byTouch) return;  // a click shows at once what it has taken
  const Vec2 home = placeOf(cell(0));
  Input::touchBegan(0, home), frame();
  // The goods change between the press and the first move. The drag must not pick up the potion,
  // as the finger came down on the helmet.
  hero.bag.deleteGoods(0), put(hero.bag, 0, potion), frame();
  Input::touchMoved(0, ground), frame();
  EXPECT_TRUE(hand().isEmpty());
  letsGo(ground);
  EXPECT_THAT(done(), IsEmpty());
}

FOR_ALL_FAMILIES(GoodsInHand);

using GoodsUnderTheMouse = GoodsInHand;

TEST_P(GoodsUnderTheMouse, AreUsedByADoubleClickOnOneCellThatBeganWithAnEmptyHand) {
  put(hero.bag, 1, potion);
  // The second click puts the helmet down on cell 1, so two quick clicks on two cells are a move.
  // The refusal below ends that move before the next part.
  clicks(placeOf(cell(0))), clicks(placeOf(cell(1)));
  EXPECT_THAT(done(), Not(Contains(Ask::UseGoods))) << "two cells";
  refusesMove(0, 1);

  tidies();
  takes(cell(1), placeOf(cell(10))), clicks(placeOf(cell(10)));
  // Plays the server carrying out the move, so that the potion really lies under the mouse for the
  // next click. That click makes a pair with the one before, but the pair began with a full hand
  // and so uses nothing.
  hero.bag.deleteGoods(1), put(hero.bag, 10, potion);
  clicks(placeOf(cell(10)));
  EXPECT_THAT(done(), ElementsAre(Ask::MoveGoods)) << "put down with a double click";
  EXPECT_TRUE(hand().isEmpty());

  tidies();
  clicks(placeOf(cell(10))), clicks(placeOf(cell(10)));
  EXPECT_THAT(done(), ElementsAre(Ask::UseGoods));
}

TEST_P(GoodsUnderTheMouse, AreNotUsedInPlaceOfThoseThatWereMeant) {
  const Vec2 place = placeOf(cell(0));
  const auto othersCome = [this] { hero.bag.deleteGoods(0), put(hero.bag, 0, helmet), frame(); };
  // After one click, the click on the helmet would complete a double click; after two it follows a
  // finished one, and after three another that has just begun. In none of these may the helmet be
  // used.
  for (const int clicksBefore : {1, 2, 3}) {
    // The round before has left the helmet here. The potion goes in ahead of tidies(), whose half
    // second makes it count as having lain there for a while.
    hero.bag.deleteGoods(0), put(hero.bag, 0, potion);
    tidies();
    for (int i = 0; i < clicksBefore; ++i) clicks(place);
    forgetSent();
    othersCome(), clicks(place);
    EXPECT_THAT(done(), IsEmpty()) << clicksBefore;
  }
  hero.bag.deleteGoods(0), put(hero.bag, 0, potion);
  tidies();
  // The right button uses goods too, so the goods it was pressed on must still be there when it is
  // released.
  Input::mouseDown(1, place), frame();
  othersCome();
  Input::mouseUp(1, place), frame();
  EXPECT_THAT(done(), IsEmpty()) << "by the right button";
}

TEST_P(GoodsUnderTheMouse, AreNotUsedWhenTheyHaveOnlyJustComeUnderIt) {
  const std::function<void()> ways[] = {[this] { begins(); },  // the bag moves aside
                                        [this] { hero.bag.deleteGoods(0), put(hero.bag, 0, potion), frame(); }};
  for (const auto& come : ways) {
    tidies();
    come();
    forgetSent();
    // Looked up only after come(), as the bag moves aside when a trade begins and the cell lies
    // elsewhere.
    const Vec2 place = placeOf(cell(0));
    clicks(place), clicks(place);
    EXPECT_TRUE(hand().isEmpty());
    EXPECT_THAT(done(), IsEmpty());
    pass(0.5f);
    clicks(place), clicks(place);
    EXPECT_THAT(done(), ElementsAre(Ask::UseGoods));
  }
}

TEST_P(GoodsUnderTheMouse, AreNotTakenAgainByTheClickThatWasToPutThemDown) {
  const Vec2 home = placeOf(cell(0));
  takes(cell(0), home);
  // The button goes down to put the goods back, the NPC's page sends them home first, and the
  // release then falls on a full cell with an empty hand. It must not take them up again.
  Input::mouseDown(0, home), frame();
  talks();
  Input::mouseUp(0, home), frame();
  EXPECT_TRUE(hand().isEmpty() && showsGoodsIn(0));
}

TEST_P(GoodsUnderTheMouse, AreTakenAgainNotUsedAfterTheyHaveGoneBack) {
  put(hero.bag, 0, potion);
  const std::function<void()> ways[] = {
      [this] { talks(), pass(0.31f); },
      [this] { Input::keyDown(engine::key::Escape), Input::keyUp(engine::key::Escape), frame(); },
      [this] { Input::mouseDown(1, ground), frame(), Input::mouseUp(1, ground), frame(); },
  };
  // The last click comes soon after the first and on the same cell, but the goods went back in
  // between. It has to start afresh and take them, not complete a double click and use the potion.
  for (const auto& goBack : ways) {
    tidies();
    clicks(placeOf(cell(0)));
    goBack();
    forgetSent();
    clicks(placeOf(cell(0)));
    EXPECT_FALSE(hand().isEmpty());
    EXPECT_THAT(done(), IsEmpty());
  }
}

// The alias makes a suite of its own out of the same fixture, so these tests run only in the
// families that are played with a mouse.
FOR_FAMILIES(GoodsUnderTheMouse, "desktop", "classic");

using GoodsUnderAFinger = GoodsInHand;

TEST_P(GoodsUnderAFinger, AreUsedByASecondTapNotByADrag) {
  put(hero.bag, 1, potion);
  const Vec2 home = placeOf(cell(1)), other = placeOf(cell(10));
  const auto taps = [=, this] { takes(cell(1), home), letsGo(home); };
  // The first tap brings up the tip, which stays for the second that passes. Dragging the goods
  // onto a cell must then move them and not count as the second tap, which would use them.
  taps(), pass(1);
  takes(cell(1), other), letsGo(other);
  EXPECT_THAT(done(), ElementsAre(Ask::MoveGoods)) << "to where their tip was read";
  refusesMove(1, 10);
  taps(), taps();
  EXPECT_THAT(done(), ElementsAre(Ask::UseGoods));
}

TEST_P(GoodsUnderAFinger, StayOnTheBeltWhenATapSlips) {
  const Vec2 home = placeOf(belt);
  // A finger that slips up to 45 units up, left or right of the belt's cell neither throws nor
  // moves the potion nor drinks it. The drag into the bag afterwards shows that goods can still
  // leave the belt.
  for (const Vec2 way : {Vec2{0, 45}, {-45, 0}, {45, 0}, {0, 25}}) {
    takes(belt, home + way), letsGo(home + way);
    EXPECT_THAT(done(), IsEmpty()) << way.x << ", " << way.y;
  }
  takes(belt, placeOf(cell(10))), letsGo(placeOf(cell(10)));
  EXPECT_THAT(done(), ElementsAre(Ask::MoveGoods));
}

TEST_P(GoodsUnderAFinger, AreUsedWhereATapBeganOnTheBelt) {
  put(hero.belt, 5, potion);
  // The tap begins 27 units right of the place of cell 4 and ends at 37, over cell 5. Both hold a
  // potion, so only the request can tell which was meant: it names the belt first, then cell 4.
  const Vec2 rim = placeOf(belt) + Vec2{27, 0}, neighbour = rim + Vec2{10, 0};
  Input::touchBegan(0, rim), frame();
  Input::touchMoved(0, neighbour), frame();
  letsGo(neighbour);
  const auto request = lastSent(Ask::UseGoods);
  for (const int field : {int(GCORE::CarryBelt), 4}) EXPECT_EQ(request->readChar8(), field);
}

TEST_P(GoodsUnderAFinger, AreUsedWhileAnotherOneRestsOnACellButNotWhileItCarries) {
  constexpr int thumb = 3;
  const Vec2 there = placeOf(belt);
  for (const std::string& rest : {cell(0), cell(20), coins}) {
    Input::touchBegan(thumb, placeOf(rest)), frame();
    takes(belt, there), letsGo(there);
    EXPECT_THAT(done(), ElementsAre(Ask::UseGoods)) << rest;
    Input::touchEnded(thumb, placeOf(rest)), pass(1);
    EXPECT_THAT(done(), IsEmpty()) << rest;
  }
  if (isClassic) return;  // its belt answers all the same
  // Here the first finger carries goods, so a tap of the second on the belt must do nothing, and
  // the drag must still end as a move.
  takes(cell(0), placeOf(cell(10)));
  Input::touchBegan(thumb, there), frame();
  Input::touchEnded(thumb, there), frame();
  EXPECT_THAT(done(), IsEmpty());
  letsGo(placeOf(cell(10)));
  EXPECT_THAT(done(), ElementsAre(Ask::MoveGoods));
}

FOR_FAMILIES(GoodsUnderAFinger, "touch", "classic-touch");

}  // namespace
