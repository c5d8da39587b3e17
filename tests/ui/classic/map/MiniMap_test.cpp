/*
 * Checks the small chart in the corner on the desktop and the whole map opened by touch. Both are
 * tested on one map of known size, so dots and pointer places can be worked out from cells by
 * arithmetic. Clicks on a chart must change or use the chart itself and never reach the world
 * behind it, except where they are meant to send the hero walking.
 */
#include "ui/classic/map/MiniMap.h"

#include "model/ModelManager.h"
#include "support/game/ChatLines.h"
#include "support/game/ClassicStage.h"
#include "ui/classic/map/EntireMap.h"
#include "ui/classic/root/LayerAdaptation.h"

using namespace GGAME;
using engine::Vec2;
using engine::Input::mouseDown, engine::Input::mouseUp;
using GMODEL::MiniMapRole;
using screen::named;

namespace {

// The base depends on the template's argument, so its members have to be named through this-> or
// Stage::.
template <class Stage>
struct OnThePass : Stage {
  OnThePass() { this->enterMap({.name = "Cloud Pass", .height = 50}); }  // its chart has 4.5 x 3 pixels for a cell

  static MiniMap& map() { return *Stage::root().getMiniMap(); }
  /// The chart that is in sight, or null.
  static engine::Node* face() {
    // The frame around the chart is a sprite too, so it has to be left out by name.
    for (const auto& child : map().children()) {
      const bool isPicture = dynamic_cast<engine::Sprite*>(child.get());
      if (child->isVisible() && isPicture && child->name() != "border") return child;
    }
    return nullptr;
  }
  static std::vector<engine::Rect> dots(const engine::Node* chart, MiniMapRole role) {
    std::vector<engine::Rect> boxes;
    for (const auto& child : chart->children()) {
      // Dots are told apart by colour alone, so whatever else has the role's colour is counted as
      // well.
      if (child->isVisible() && child->color() == colorOf(role)) boxes.push_back(child->boundingBox());
    }
    return boxes;
  }
};

const engine::Node* wholeChart() { return GMODEL::models()->getEnterMapModel()->chart.holder(); }

using ClassicMiniMap = OnThePass<ClassicDesktop>;
using ClassicEntireMap = OnThePass<ClassicTouch>;

}  // namespace

TEST_F(ClassicMiniMap, AMonsterHasItsDotWhileItLives) {
  // The hero stands at (20,20), the middle of the 120 wide chart. Two cells to the right are 2 *
  // 4.5 = 9 pixels, and a dot 3 wide starts 1.5 before its centre: 60 + 9 - 1.5 = 67.5, and 60 -
  // 1.5 = 58.5 in height.
  const std::vector<engine::Rect> rightOfTheMiddle{{67.5f, 58.5f, 3, 3}};
  auto* boar = addMonster(5, {22, 20});
  EXPECT_EQ(dots(face(), MiniMapRole::Monster), rightOfTheMiddle);
  boar->goDead();
  pass(2);
  EXPECT_THAT(dots(face(), MiniMapRole::Monster), testing::IsEmpty());
  boar->goRelive();
  pass(2);
  EXPECT_EQ(dots(face(), MiniMapRole::Monster), rightOfTheMiddle);
}

TEST_F(ClassicMiniMap, ClicksChangeItsSizeAndOpacityAndTheStateOutlastsTheMap) {
  const Vec2 on{1250, 700};
  EXPECT_EQ(face()->toWorld({0, 0}), (Vec2{1160, 600}));
  rightClicks(on);
  EXPECT_EQ(face()->opacity(), 127);
  taps(on);
  // The chart grows from 120 to 210 but keeps its upper right corner: 1160 + 120 and 1070 + 210
  // are both 1280, as 600 + 120 and 510 + 210 are both 720.
  EXPECT_EQ(face()->toWorld({0, 0}), (Vec2{1070, 510}));
  // Pressed elsewhere and only released over the chart, this is no click on it.
  presses({640, 20}), releases(on);
  EXPECT_EQ(face()->getContentSize().width, 210) << "that press was the main bar's";
  EXPECT_EQ(hero.getPosition(), start);  // the clicks weren't the map's
  EXPECT_TRUE(root().pointInUILayer(on)) << "and neither are goods";

  enterMap({.name = "Cloud Pass", .height = 50});
  EXPECT_EQ(face()->getContentSize().width, 210);
  // From the large chart the next state is hidden, and the one after that small and opaque again.
  map().changeState();
  EXPECT_EQ(face(), nullptr);
  map().changeState();
  EXPECT_EQ(face()->getContentSize().width, 120);
  EXPECT_EQ(face()->opacity(), 255);
}

TEST_F(ClassicMiniMap, TheMiddleButtonWalksToTheCellThatThePointerNames) {
  serverAgrees = true;
  // Four cells right and two down from the hero in the middle, plus one pixel to land inside the
  // cell. Cell rows count downwards while the chart's y grows upwards, so 20 + 2 gives row 22.
  const Vec2 on = face()->toWorld({60 + 4 * 4.5f + 1, 60 - 2 * 3 - 1});
  hovers(on);
  EXPECT_TRUE(screen::shows("(24,22)"));
  mouseDown(2, on), mouseUp(2, on);
  EXPECT_TRUE(until([&] { return hero.getPosition() == GCell{24, 22}; }));
  hovers(Vec2{600, 400});
  EXPECT_FALSE(screen::shows(screen::Target("(").in("smallMap")));
}

TEST_F(ClassicMiniMap, APlaceWithoutAChartSaysSo) {
  ChatLines chat;
  chat.take();
  enterMap({});
  map().changeState();
  EXPECT_FALSE(map().isShowing());
  // Entering and changing the state give two lines between them.
  EXPECT_EQ(chat.take(), std::vector<std::string>(2, "There is no chart of this place."));
}

TEST_F(ClassicEntireMap, AFingerOnItWalksAndOneBesideItOnlyClosesIt) {
  serverAgrees = true;
  const EntireMap& whole = *root().touch()->frame->entireMap;
  taps(face()->toWorld({75, 75}));
  ASSERT_TRUE(whole.isVisible());

  // The whole map is 600 by 400 for 64 by 50 cells, so a cell is 9.375 wide and 8 high. The halves
  // aim at the middle of cell (26,22).
  const Vec2 on = whole.toWorld({26.5f * 600 / 64, 400 - 22.5f * 8});
  presses(on);
  EXPECT_TRUE(screen::shows("(26,22)"));
  releases(on), pass(0.2f);
  EXPECT_FALSE(screen::shows("(26,22)"));
  EXPECT_FALSE(dots(wholeChart(), MiniMapRole::TeamMate).empty());  // the way is green too
  EXPECT_TRUE(until([&] { return hero.getPosition() == GCell{26, 22}; }));

  // The tap lands on the chat's lines beside the map. It may only close the map and not open the
  // chat as well.
  taps(named("chatLines"));
  EXPECT_FALSE(whole.isVisible());
  EXPECT_FALSE(screen::shows(named("chat")));
}

TEST_F(ClassicEntireMap, AMateMayMoveWhileTheMapIsBeingExchanged) {
  // Holding the file back keeps the change of maps unfinished while the mate's notice comes in.
  files.withhold("Map/elsewhere");
  scene().enterMap("elsewhere", "Grey Keep", 5, 5, 0);
  receive(GNET::ServerMsgId::TeamMatesNotify, uint16_t(7), std::string("Lan"), uint16_t(32), uint16_t(25));
  const auto mates = dots(wholeChart(), MiniMapRole::TeamMate);
  // The mate is still drawn on the old chart: 32 * 600 / 64 = 300 and 400 - 25 * 8 = 200, each
  // less half of the dot's 6.
  EXPECT_EQ(mates, (std::vector<engine::Rect>{{297, 197, 6, 6}}));
}
