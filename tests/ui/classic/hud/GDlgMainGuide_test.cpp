/*
 * Plays the main bar of the desktop interface through keys, clicks and passing time. Enter opens
 * the chat line and sends it when pressed again, so whether the line is open decides what digits,
 * arrows and the automatic repeat do. Other tests cover the two bars, the tips under the mouse and
 * the way out of the world, which waits for a confirmation and is undone when the server refuses.
 */
#include "ui/classic/hud/GDlgMainGuide.h"

#include "model/ModelManager.h"
#include "model/chat/MessageModel.h"
#include "model/hud/PanelModel.h"
#include "support/game/ClassicStage.h"
#include "widget/Dialogs.h"

using namespace GGAME;
using screen::named;
using screen::shows;
namespace key = engine::key;
namespace Ext = GNET::ExtRequestId;

namespace {

struct MainBar : ClassicDesktop {
  static engine::Size sizeOf(const char* name) { return root().findByName(name)->getContentSize(); }
  // The first Enter opens the line and the second sends it, so the line has to be closed before
  // the call.
  void says(const std::string& line) {
    hits(key::Enter);
    engine::Input::text(line), frame();
    hits(key::Enter);
  }
  // Relies on the edit box being the first child; the cast to a reference throws if it isn't.
  static std::string typed() {
    return dynamic_cast<engine::EditBox&>(*root().findByName("chatInput")->childAt(0)).getString();
  }
  void putsOnTheBelt(int cell) { hero.belt.setGoods(cell, std::make_unique<GCORE::GGoods>(10, 1, "")); }
  long uses() const { return std::ranges::count(sent(), int(Ext::UseGoods)); }
};

TEST_F(MainBar, BarsAreAsFullAsTheirShareEvenOfGreatOrNoMaxima) {
  const struct {
    int current, most;
    float life, experience;
  } cases[] = {{1, 3, 30, 25}, {150, 100, 90, 76}, {5, 0, 0, 76}, {1'000'000'000, 2'000'000'000, 45, 38}};
  for (const auto& [current, most, life, experience] : cases) {
    root().onHP(current, most);
    root().onExp(current, most);
    EXPECT_EQ(sizeOf("life").height, life) << current;
    EXPECT_EQ(sizeOf("experience").width, experience) << current;
    EXPECT_TRUE(shows(std::to_string(current) + "/" + std::to_string(most)));
  }
}

TEST_F(MainBar, ADigitOrADoubleClickUsesTheBeltButNotADigitThatIsTyped) {
  putsOnTheBelt(2);
  // While the line is open the digit is text; after the Enter below, the same key uses the belt.
  // Digit 3 means cell 2, as cells count from 0.
  hits(key::Enter);
  hits(key::Character + '3');
  EXPECT_EQ(uses(), 0);
  hits(key::Enter);

  hits(key::Character + '3');
  EXPECT_EQ(uses(), 1);
  pass(1);
  doubleTaps(named("belt/cell2"));
  EXPECT_EQ(uses(), 2);
  hero.belt.deleteGoods(2);
  pass(1);
}

TEST_F(MainBar, RepeatsALineThatIsLeftThereButNoneThatIsBeingTyped) {
  GMODEL::models()->getMessageModel()->clickMessageState(GMODEL::MessageModel::AutoSay);
  hits(key::Enter);
  engine::Input::text("Apples for s");
  // A little more than the thirty seconds between repeats, so the silence is due to the open line
  // and not to time still to run.
  pass(31);
  EXPECT_THAT(sent(), testing::Not(testing::Contains(Ext::SendSay)));
  // Escape closes the line but leaves its text, which may now be repeated.
  hits(key::Escape);
  pass(31);
  EXPECT_THAT(sent(), testing::Contains(Ext::SendSay));
}

TEST_F(MainBar, UpAndDownWalkThroughWhatWasSaid) {
  says("a"), says("b");
  // The line is closed here, so Up must not bring anything back.
  hits(key::Up);
  EXPECT_EQ(typed(), "");
  hits(key::Enter);
  std::string seen;
  // Up gives b, then a, and stays at a, the oldest. Down gives b and stays there, hence "baabb".
  for (int arrow : {key::Up, key::Up, key::Up, key::Down, key::Down}) hits(arrow), seen += typed();
  EXPECT_EQ(seen, "baabb");
}

TEST_F(MainBar, ARefusedLineStaysAndIsPassedOverWhenOthersAreBroughtBack) {
  says("a"), says("!!no team");
  hits(key::Enter);
  std::string seen = typed();
  // The refused line is what stands there already, so Up passes over it to "a", and Down returns
  // to it.
  for (int arrow : {key::Up, key::Down}) hits(arrow), seen += " " + typed();
  EXPECT_EQ(seen, "!!no team a !!no team");
}

TEST_F(MainBar, ASwitchHidesItsChannelAndACommandBeginsALine) {
  taps(named("ref_pro_info"));
  EXPECT_EQ(GMODEL::models()->getMessageModel()->getMessageState(GMODEL::MessageModel::ShowShout), 0);
  taps(named("game_instruct"));
  taps("Guild(!~)");
  EXPECT_EQ(typed(), "!~");
  EXPECT_FALSE(shows("Guild(!~)"));
}

TEST_F(MainBar, TheFifthSwitchRepeatsWhatStandsInTheLine) {
  hits(key::Enter);
  engine::Input::text("Herbs for sale");
  // The same wait with the switch off shows that the text isn't sent by itself.
  pass(31);
  EXPECT_THAT(sent(), testing::IsEmpty());
  taps(named("auto_pro_info"));
  pass(30);
  EXPECT_EQ(sent().size(), 1u);
  EXPECT_EQ(typed(), "Herbs for sale");
}

TEST_F(MainBar, ATipGoesWhenTheMouseJumpsOntoAPanelOrADialogOpens) {
  root().toggle(Panel::Bag);
  hovers(named("mainBar/map"));
  // The mouse goes from the button to the bag in one step, with no move over free ground in
  // between that could end the tip.
  hovers(named("bag/cell0"));
  EXPECT_FALSE(shows("Chart"));
  hovers(named("mainBar/map"));
  EXPECT_TRUE(shows("Chart"));
  // The mouse doesn't move this time; opening the dialog alone has to take the tip away.
  dialogs::tell("You stand alone.");
  EXPECT_FALSE(shows("Chart"));
}

TEST_F(MainBar, TipsFollowTheMouseAndClicksOnTheBarMoveNobody) {
  hovers(named("mainBar/map"));
  EXPECT_TRUE(shows("Chart"));
  root().onExp(1, 4);
  hovers(named("experience"));
  EXPECT_FALSE(shows("Chart"));
  EXPECT_TRUE(shows("Experience 25"));
  // This point lies on the bar but on none of its buttons. The bar has to keep the click, or the
  // hero would walk.
  taps(engine::Vec2{800, 140});
  EXPECT_THAT(sent(), testing::IsEmpty());
  taps("[Peace mode]");
  EXPECT_THAT(sent(), testing::ElementsAre(Ext::ChangeAtkMode));
}

TEST_F(MainBar, LeavingAsksFirstThenCoversTheWorldUntilItIsRefused) {
  taps(named("out"));
  EXPECT_THAT(sent(), testing::IsEmpty());
  taps(named("confirm"));
  EXPECT_EQ(sent().size(), 1u);
  EXPECT_TRUE(shows("Leaving the world"));
  EXPECT_FALSE(shows(named("life")));
  // The bar's buttons must still work beneath the farewell, so leaving can be asked for again.
  taps(named("out"));
  taps(named("confirm"));
  const auto isCover = [](auto& child) { return dynamic_cast<engine::ColorLayer*>(child.get()); };
  // Both searches need iterators of the same list, hence the one copy. Later children are drawn
  // over earlier ones, so the cover must come before the bar. If there were no cover, the first
  // search would give the end and the check would fail.
  const auto layers = root().children();
  EXPECT_LT(std::ranges::find_if(layers, isCover),
            std::ranges::find(layers, root().desktop()->mainGuide, &engine::RefPtr<engine::Node>::get))
      << "the bar's buttons stay in sight";
  GMODEL::models()->getPanelModel()->onOutGameRefused();
  EXPECT_FALSE(shows("Leaving the world"));
  EXPECT_TRUE(shows(named("life")));
}

}  // namespace
