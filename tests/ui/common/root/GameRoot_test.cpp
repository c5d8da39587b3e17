/*
 * Checks how the root manages its windows and dialogs: which one gets dropped goods, which one
 * hears a key and what is updated. The root makes windows from a table of makers, and here it gets
 * three small ones and neither HUD nor overlays. Goods are tried by asking captureItem about a
 * point, where the answer is the code of the window on top or that the point is covered. The end
 * of the file checks the arranging of nodes and the reading of typed numbers.
 */
#include "ui/common/root/GameRoot.h"

#include "base/LeadingInt.h"
#include "support/Texts.h"
#include "support/ViewStage.h"
#include "ui/common/Arrange.h"
#include "ui/common/npc/NpcFrame.h"
#include "widget/Kit.h"

using namespace GGAME;
using engine::Vec2;

namespace {

constexpr Look keyed{.folder = "csb/", .iconScale = 1, .smallFont = 12, .draggable = true, .keys = true};

/// 340 x 170, in the middle of the screen.
struct Plain : WindowFrame {
  Plain() : WindowFrame(keyed) {}
  static engine::RefPtr<Plain> create() { return engine::create<Plain>(); }
  bool init() override { return build({.layout = "dialog/DialogTip2.csb", .anchor = {0.5f, 0.5f}}); }
  void update(float) override { ++updates; }
  int updates = 0;
};

struct Taking : Plain, DragInterface {
  // The 7 can come from nowhere else, so this code proves that the drop reached the bag.
  static engine::RefPtr<Taking> create() { return engine::create<Taking>(); }
  DropCode captureDragItem(Vec2) override { return {0, 7}; }
};

struct Broken : Plain {
  static engine::RefPtr<Broken> create() { return engine::create<Broken>(); }
  // Asks for a node that the layout lacks, so init fails and the root has to do without this
  // window.
  bool init() override { return Plain::init() && need<engine::Text>("panel/nothing") && isComplete(); }
};

constexpr WindowMaker makers[] = {
    {WindowId::Bag, makeWindow<Taking>}, {WindowId::Role, makeWindow<Broken>}, {WindowId::Shop, makeWindow<Plain>}};

struct Root : GameRoot {
  Root() : GameRoot(keyed, makers) {}
  static engine::RefPtr<Root> create() { return engine::create<Root>(); }
  void addHud() override {}
  void addOverlays() override {}
  void closeTip() override { ++closedTips; }
  int closedTips = 0;
};

struct RootOfWindows : ViewStage {
  RootOfWindows() { readSampleTexts(); }
  static void hit(int key) {
    engine::Input::keyDown(key);
    engine::Input::keyUp(key);
    engine::Director::step(0.5f);
  }

  Root& root = show<Root>();
  const Vec2 middle{640, 360};
};

}  // namespace

TEST_F(RootOfWindows, DropsGoodsOnTheWindowThatLiesOnTop) {
  EXPECT_EQ(root.captureItem(middle), DropCode{});
  EXPECT_FALSE(root.inAnyView(middle));
  root.open(WindowId::Bag);
  EXPECT_EQ(root.captureItem(middle), (DropCode{0, 7}));
  EXPECT_TRUE(root.inAnyView(middle));

  root.window(WindowId::Shop)->setVisible(true);  // made late, at the bag's depth, and never raised
  EXPECT_EQ(root.captureItem(middle), DropCode{DropCode::covered});
  root.updateLobalZOrder(root.window(WindowId::Bag));
  EXPECT_EQ(root.captureItem(middle), (DropCode{0, 7}));
}

TEST_F(RootOfWindows, CoversNoWindowInWhichThePlayerTypes) {
  root.open(WindowId::Shop);
  auto* box = kit::input(root.window(WindowId::Shop), "price", {}, {100, 20}, 5, 14);
  box->openBoxKeyboard();
  // An open keyboard alone doesn't count as typing: in the first round the bag still comes out on
  // top and takes the goods. Once "25" is typed the shop stays above it. The second open in each
  // round closes the bag again.
  for (const bool isTyping : {false, true}) {
    if (isTyping) engine::Input::text("25");
    engine::Director::step(0.1f);
    root.open(WindowId::Bag);
    EXPECT_EQ(root.captureItem(middle), isTyping ? DropCode{DropCode::covered} : (DropCode{0, 7}));
    root.open(WindowId::Bag);
  }
}

TEST_F(RootOfWindows, LetsNoGoodsThroughAQuestionToTheBagOrTheGround) {
  root.open(WindowId::Bag);
  dialogs::confirm("Join the team?", {});
  // The first point lies over the bag, the second beside it over the ground, and the question
  // covers both.
  for (const Vec2 point : {middle, Vec2{100, 100}}) EXPECT_EQ(root.captureItem(point), DropCode{DropCode::covered});
  hit(engine::key::Escape);
  EXPECT_EQ(root.captureItem(middle), (DropCode{0, 7}));
}

TEST_F(RootOfWindows, LetsNoGoodsFallThroughAPageThatOpensDuringTheDrag) {
  root.getNpcFrame()->getBgNodeAndOpenDialog({});
  const engine::Rect page = root.getNpcFrame()->boundingBox();
  const Vec2 onPage{page.x + page.width / 2, page.y + page.height / 2};
  EXPECT_EQ(root.captureItem(onPage), DropCode{DropCode::covered});
}

TEST_F(RootOfWindows, ClosesTheUppermostWindowOnEscapeAndUpdatesOnlyOpenOnes) {
  auto* bag = root.get<Plain>(WindowId::Bag);
  root.open(WindowId::Bag);
  root.open(WindowId::Shop);
  root.update(0.1f);
  hit(engine::key::Escape);
  EXPECT_TRUE(bag->isVisible());
  EXPECT_FALSE(root.window(WindowId::Shop)->isVisible());
  // Opening an open window closes it, so the second update doesn't reach the bag and its count
  // stays 1.
  root.open(WindowId::Bag);
  root.update(0.1f);
  EXPECT_EQ(bag->updates, 1);
}

TEST_F(RootOfWindows, ClosesTheTipOfWhatAnOpeningWindowMayHide) {
  const int before = root.closedTips;
  root.open(WindowId::Bag);
  EXPECT_EQ(root.closedTips, before + 1);
}

TEST_F(RootOfWindows, GoesOnWithoutAWindowWhoseLayoutLacksANode) {
  root.open(WindowId::Role);
  root.update(0.1f);
  EXPECT_EQ(root.window(WindowId::Role), nullptr);
  EXPECT_THAT(log.all(), testing::Contains(testing::HasSubstr("panel/nothing")));
}

TEST_F(RootOfWindows, AnswersAQuestionByEnterAndDropsItByEscape) {
  std::string answers;
  // Escape drops the question without calling either answer, not even the "no", so only Enter adds
  // a word.
  for (int key : {engine::key::Escape, engine::key::Enter}) {
    dialogs::confirm(
        "Sure?", [&] { answers += "yes"; }, [&] { answers += "no"; });
    hit(key);
    EXPECT_FALSE(screen::shows("Sure?"));
  }
  EXPECT_EQ(answers, "yes");

  dialogs::tell("You were thrown out", [&] { answers += " on"; });
  hit(engine::key::Escape);
  EXPECT_EQ(answers, "yes on") << "there is no other way on";
}

TEST_F(RootOfWindows, LetsNothingPastANoticeThatLeadsOn) {
  // Notices that lead on wait in line and hold back keys: F9 doesn't reach the scene, and the
  // first stays up until Enter. The second is withdrawn by its tag, the address of `ways`, without
  // leading on, so the count ends at 1. The third leads nowhere, lets F9 through and doesn't keep
  // the next notice waiting.
  int ways = 0, keys = 0;
  scene()->listen(engine::KeyHandlers{.pressed = [&](int, engine::Event*) { ++keys; }});
  const auto leadOn = [&ways] { ++ways; };
  dialogs::tell("You were thrown out", leadOn);
  dialogs::tell("The game will close", leadOn, &ways);
  dialogs::tell("Stand face to face to trade.");
  hit(engine::key::F9);
  EXPECT_EQ(keys, 0);
  EXPECT_TRUE(screen::shows("You were thrown out"));
  hit(engine::key::Enter);
  EXPECT_TRUE(screen::shows("The game will close"));
  dialogs::withdraw(&ways);
  EXPECT_TRUE(screen::shows("Stand face to face"));
  hit(engine::key::F9);
  EXPECT_EQ(keys, 1);
  dialogs::tell("Not in a guild");
  EXPECT_TRUE(screen::shows("Not in a guild"));
  EXPECT_EQ(ways, 1);
}

TEST_F(RootOfWindows, TakesBackOnlyTheQuestionsOfWhatIsOverAndNoneThatIsAnsweredByTyping) {
  // Only the addresses matter: they tag what each dialog is about. The notice about the trade
  // goes, the prompt about it stays because it is answered by typing, and the question about death
  // has another tag.
  const int trade = 0, death = 0;
  dialogs::prompt({.text = "How many?", .about = &trade});
  dialogs::tell("Too few coins", {}, &trade);
  dialogs::confirm("Wake?", {}, {}, &death);
  dialogs::withdraw(&trade);
  EXPECT_FALSE(screen::shows("Too few coins"));
  EXPECT_TRUE(screen::shows("How many?"));
  EXPECT_TRUE(screen::shows("Wake?"));
}

TEST_F(RootOfWindows, ReplacesAProposedNumberByWhatIsTypedAndLetsThePlayerBackOut) {
  std::string answers;
  for (const char* button : {"Cancel", "All right"}) {
    dialogs::prompt({"How many?", [&](const std::string& typed) { answers += typed; }, "5"});
    engine::Input::tap({100, 100});  // beside it
    engine::Input::text("3");
    engine::Director::step(0.5f);
    tap(button);
    EXPECT_FALSE(screen::shows("How many?"));
  }
  for (const int key : {engine::key::Escape, engine::key::Enter}) {
    dialogs::prompt({"How many?", [&](const std::string& typed) { answers += typed; }, "5"});
    hit(key);
    EXPECT_FALSE(screen::shows("How many?"));
  }
  // These are two answers in a row: "3", typed over the proposed 5 and accepted by the button, and
  // "5", accepted unchanged by Enter. Cancel and Escape add nothing.
  EXPECT_EQ(answers, "35");
}

TEST_F(RootOfWindows, AsksTheDeadAgainWhenTheyTapTheWorld) {
  int revived = 0;
  root.showDeath([&] { ++revived; });
  // Escape only puts the question away. The hero is still dead, so a tap on the world brings it
  // back, and "Yes" can then be tapped.
  hit(engine::key::Escape);
  engine::Input::tap({100, 100});
  engine::Director::step(0.5f);
  tap("Yes");
  EXPECT_EQ(revived, 1);

  root.showDeath([&] { ++revived; });
  root.hideDeath();  // by somebody else's spell
  EXPECT_FALSE(screen::shows("Yes"));
}

TEST_F(RootOfWindows, LetsNoKeyPastTheLeavingCurtainButTellsErrorsOverIt) {
  root.open(WindowId::Bag);
  root.openOutGameLayer();
  // The curtain swallows the key; otherwise Escape would close the bag, the uppermost window. A
  // notice told afterwards lies over the curtain and still gets its Enter.
  hit(engine::key::Escape);
  EXPECT_TRUE(root.window(WindowId::Bag)->isVisible());
  bool told = false;
  dialogs::tell("Not now", [&] { told = true; });
  hit(engine::key::Enter);
  EXPECT_TRUE(told);
}

TEST_F(RootOfWindows, WhileTheLineIsLostOnlyTheWaysOutCanBeUsed) {
  root.open(WindowId::Bag);
  root.setLineLost(true);
  hit(engine::key::Escape);
  EXPECT_TRUE(root.window(WindowId::Bag)->isVisible());
  EXPECT_EQ(root.captureItem(middle), DropCode{DropCode::covered});
  // The way out asks first, and Escape takes back only that question. The notice of the lost line
  // goes when the line is back.
  tap("Leave");
  EXPECT_TRUE(screen::shows("choose another hero?"));
  hit(engine::key::Escape);
  root.setLineLost(false);
  EXPECT_FALSE(screen::shows("The connection is lost"));
}

TEST_F(RootOfWindows, SaysWhyThePlayerWasThrownOutOverTheGreeting) {
  root.showAdvert("Welcome");
  bool told = false;
  dialogs::tell("Logged in elsewhere", [&] { told = true; });
  // The tap must hit the button of the notice and not the greeting that was there first.
  tap("All right");
  EXPECT_TRUE(told);
}

TEST(Arranging, StacksRowsFromTheTopAndBreaksLinesOfItems) {
  const auto view = engine::ScrollView::create();
  view->setContentSize({100, 50});
  std::vector<engine::Node*> nodes;
  for (int i = 0; i < 4; ++i) {
    const auto node = engine::Widget::create();
    node->setContentSize({40, 30});
    node->setVisible(i != 1);
    view->addChild(node);
    nodes.push_back(node);
  }
  // The hidden node takes no room: three rows of 30 and two gaps of 5 make 100, more than the
  // view's 50, so the first row starts at 70 and the last at 0.
  EXPECT_EQ(stackRows(view, nodes, 5), 100);
  EXPECT_EQ(nodes[0]->boundingBox().y, 70);
  EXPECT_EQ(nodes[3]->boundingBox().y, 0);

  // Two items and a gap take 40 + 10 + 40 = 90 of the 100, so the third breaks to a new line. Its
  // foot is at 100 - 30 - 2 - 30 = 38, and the whole is 30 + 2 + 30 = 62 high.
  EXPECT_EQ(flowItems(nodes, {0, 100}, 100, {10, 2}), 62);
  EXPECT_EQ(nodes[2]->boundingBox(), (engine::Rect{50, 70, 40, 30}));
  EXPECT_EQ(nodes[3]->boundingBox(), (engine::Rect{0, 38, 40, 30}));
}

TEST(TypedNumbers, AreReadFromTheStartAndNeverWrap) {
  // Leading blanks and a sign are accepted, reading stops at the first other character, and a text
  // without leading digits gives 0. A number too large stops at the limit.
  for (const auto& [text, number] : std::initializer_list<std::pair<const char*, int64_t>>{
           {"12a", 12}, {" +7", 7}, {"-3", -3}, {"", 0}, {"a1", 0}, {"99999999999999999999", INT64_MAX}}) {
    EXPECT_EQ(GBASE::leadingInt(text), number) << text;
  }
}
