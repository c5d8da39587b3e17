/*
 * Tests two scroll bars and a list that reuses its rows. Bars provides a view with 200 to scroll;
 * OwnBar drives it through a bar that is given the view, FollowingBar through one that is also
 * entered in the view's barExtend, so that scrolling moves the thumb too. List lays out rows 20
 * apart and records which ones its callback was asked to fill. Input is queued first and takes
 * effect in heard(), which also passes the time for animations.
 */
#include "support/Stage.h"
#include "support/TempPictures.h"
#include "widget/Screen.h"
#include "widget/scroll/CustomScrollBar.h"
#include "widget/scroll/GScrollViewCycleList.h"

using namespace engine;
using GGAME::CustomScrollBar;
using GGAME::GScrollViewBarExtend;
using GGAME::GScrollViewCycleList;
using GGAME::GScrollViewExtend;

namespace {
/// A view 100 high over content of 300, a bar beside it. The pictures are 10 high, thumbs 20.
struct Bars : Stage {
  Bars() {
    pictures.add("arrow.png", 10, 10);
    pictures.add("thumb.png", 10, 20);
    view = GScrollViewExtend::create();
    view->setContentSize({100, 100});
    view->setInnerContainerSize({100, 300});
    scene()->addChild(view);
  }
  float shown() { return std::round(view->innerContainerPosition().y); }  // -200: the top
  void wait(int frames) {
    while (frames-- > 0) heard(1 / 60.f);
  }
  // The way must not be empty, as the finger is lifted at its last place. The second heard() gives
  // the scrolling time to come to rest.
  void drag(Vec2 from, std::vector<Vec2> way) {
    Input::touchBegan(0, from);
    for (const Vec2 place : way) Input::touchMoved(0, place);
    Input::touchEnded(0, way.back());
    heard(), heard(1);
  }
  /// Of a press on the bar and one beside it; both are released over the bar.
  int releasesThatGoOn() {
    int count = 0;
    const auto behind = Node::create();
    behind->listen(MouseHandlers{.up = [&count](MouseEvent*) { ++count; }});
    scene()->addChild(behind, -1);
    Director::setMouseEvents(true);
    for (const float x : {105, 300}) Input::mouseDown(0, {x, 50}), Input::mouseUp(0, {105, 50}), heard();
    // The listener refers to count, so it has to leave the scene before this returns.
    behind->removeFromParent();
    return count;
  }
  TempPictures pictures;
  RefPtr<GScrollViewExtend> view;
};

// Two arrows of 10 leave 80 of the bar's 100 for the track, so the thumb of 20 has 60 to go.
struct OwnBar : Bars {
  OwnBar() {
    bar->init("", "thumb.png", "arrow.png", "", "arrow.png", "");
    bar->setHeight(100);
    bar->scrollView = view.get();
    bar->computeAllHeight();
    bar->setPosition(100, 0);
    scene()->addChild(bar);
  }
  float thumb() { return bar->childAt(2)->position().y; }  // its upper edge, 30 .. 90
  RefPtr<CustomScrollBar> bar = make<CustomScrollBar>();
};

struct FollowingBar : Bars {
  FollowingBar() {
    bar = GScrollViewBarExtend::create(view, {10, 100});
    bar->createClickButton("arrow.png", "arrow.png", "arrow.png", "");
    bar->createBarImage("thumb.png", "thumb.png");
    bar->setPosition(100, 0);
    scene()->addChild(bar);
    view->barExtend = bar.get();
  }
  RefPtr<GScrollViewBarExtend> bar;
};

struct Mouse {
  Mouse() { Screen::mobile = false; }
  ~Mouse() { Screen::mobile = true; }
};
// Mouse comes first among the bases, so Screen::mobile is false before the bar is made and is set
// back after the fixture's part is destroyed.
struct OwnBarOfAMouse : Mouse, OwnBar {};
struct FollowingBarOfAMouse : Mouse, FollowingBar {};

struct List : Stage {
  List() {
    list->setContentSize({100, 200});
    auto model = Widget::create();
    model->setContentSize({100, 19});
    model->setVisible(false);
    list->itemSpacing = 1;
    list->setItemModel(model);
    list->itemCallback = [this](Widget* row, int index) {
      EXPECT_EQ(row->tag(), index);
      filled.push_back(index);
    };
    scene()->addChild(list);
  }
  int widgets() { return list->childAt(0)->childCount(); }
  std::vector<int> shown() {
    std::vector<int> rows;
    for (auto& row : list->childAt(0)->children()) {
      if (row->isVisible()) rows.push_back(row->tag());
    }
    std::sort(rows.begin(), rows.end());
    return rows;
  }
  RefPtr<GScrollViewCycleList> list = GScrollViewCycleList::create();
  std::vector<int> filled;
};
}  // namespace

TEST_F(OwnBar, ScrollsItsViewByArrowsTrackAndThumb) {
  EXPECT_EQ(thumb(), 90);
  heardOfTap({105, 5});  // 60 units of track in 200 / 20 + 1 steps
  heard(1);
  EXPECT_FLOAT_EQ(thumb(), 90 - 60 / 11.f);
  // 200 / 11 is 18.2, and -200 + 18.2 rounds to -182.
  EXPECT_EQ(shown(), -182);
  heardOfTap({105, 95}), heardOfTap({105, 95});
  EXPECT_EQ(thumb(), 90);
  heardOfTap({105, 20});
  EXPECT_EQ(thumb(), 40) << "its lower edge comes to a tap below it";
  heardOfTap({105, 75});
  EXPECT_EQ(thumb(), 75);
  // The thumb spans 55 to 75 and is gripped 5 below its upper edge. At 12 it is stopped at 30;
  // with the finger back at 30 it is at 30 + 5. That is 5 of 60 from the end, and 200 * 5 / 60 =
  // 16.7 is left to scroll.
  drag({105, 70}, {{105, 12}, {105, 30}});
  EXPECT_EQ(thumb(), 35) << "past the end and back: it stays at the finger";
  EXPECT_EQ(shown(), -17);
}

TEST_F(OwnBar, WithoutWayToGoStaysWhereItIs) {
  view->setInnerContainerSize({100, 100});
  bar->computeAllHeight();
  heardOfTap({105, 5});
  EXPECT_LT(thumb(), 90);
  // 30 less two arrows leaves 10, too little for the thumb of 20: it stays below the upper arrow,
  // at 30 - 10.
  bar->setHeight(30);
  heardOfTap({105, 5});
  drag({105, 15}, {{105, 20}});
  EXPECT_EQ(thumb(), 20);
}

TEST_F(OwnBarOfAMouse, KeepsOnlyTheReleaseOfItsOwnPress) { EXPECT_EQ(releasesThatGoOn(), 1); }
TEST_F(FollowingBarOfAMouse, KeepsOnlyTheReleaseOfItsOwnPress) { EXPECT_EQ(releasesThatGoOn(), 1); }

TEST_F(FollowingBar, GoesWithItsViewBothWays) {
  const auto thumb = [this] { return bar->thumb->position().y; };  // its middle, 20 .. 80
  EXPECT_EQ(thumb(), 80);
  view->jumpToPercentVertical(50);
  EXPECT_EQ(thumb(), 50);
  drag({105, 50}, {{105, 35}, {105, 0}, {105, 35}});
  EXPECT_EQ(thumb(), 35);
  // (35 - 20) / 60 of the 200 is left, which is 50. One step of the arrow below adds 20.
  EXPECT_EQ(shown(), -50);

  Input::touchBegan(0, {105, 95});
  wait(6);
  EXPECT_EQ(shown(), -70);
  EXPECT_TRUE(bar->upButton->childAt(0)->isVisible());
  wait(12);
  EXPECT_LT(shown(), -100) << "again and again while it is held";
  Input::touchEnded(0, {105, 95});
  wait(7);
  const float last = shown();
  wait(20);
  EXPECT_EQ(shown(), last);

  view->setInnerContainerSize({100, 100});
  drag({105, thumb()}, {{105, 60}});
  EXPECT_EQ(thumb(), 60) << "the thumb moves alone when there is nothing to scroll";
  bar->removeFromParent();
  // Scene and fixture have both let go of the bar when the view is scrolled once more.
  bar = nullptr;
  view->jumpToBottom();
}

TEST_F(List, HasWidgetsOnlyForRowsInSight) {
  list->updateViewByMaxNum(1000);
  EXPECT_EQ(widgets(), 18);
  EXPECT_EQ(shown().front(), 0);
  EXPECT_EQ(list->childAt(0)->childByTag(3)->boundingBox().y, 20000 - 3 * 20 - 19);
  filled.clear();
  list->setInnerContainerPosition({0, list->innerContainerPosition().y + 60});
  // Rows are filled for 200 / 20 + 2 = 12 places, so 0 to 11 were there; 60 further on, three more
  // are needed.
  EXPECT_EQ(filled, (std::vector{12, 13, 14})) << "only what came into sight is filled";
  for (int percent = 0; percent <= 100; ++percent) list->jumpToPercentVertical(float(percent));
  EXPECT_EQ(widgets(), 18);
  EXPECT_EQ(shown().back(), 999);
  EXPECT_LE(shown().front(), 990);

  list->setContentSize({100, 600});
  EXPECT_EQ(shown().size(), 32u) << "a larger view needs more";
}

TEST_F(List, IsDraggedByItsRowsWhichAreTappedStill) {
  list->itemCallback = [this](Widget* row, int) {
    row->setTouchEnabled(true);
    // Widgets are reused for other rows, so the listener asks the sender for its tag instead of
    // keeping an index.
    row->setClickListener([this](Widget* sender) { notes += std::to_string(sender->tag()) + " "; });
  };
  list->updateViewByMaxNum(1000);
  EXPECT_EQ(heardOfTap({50, 195}), "0 ");
  Input::touchBegan(0, {50, 20});
  for (float y = 40; y <= 180; y += 20) Input::touchMoved(0, {50, y});
  Input::touchEnded(0, {50, 180});
  EXPECT_EQ(heard(), "");
  // The list could still be running on after the drag. The finger's 160 are 8 rows of 20, so row 8
  // is now where row 0 was.
  list->stopScroll();
  EXPECT_EQ(heardOfTap({50, 195}), "8 ");
}

TEST_F(List, MayBeEmptyAndChangedByItsOwnCallback) {
  list->updateViewByMaxNum(3);
  EXPECT_EQ(shown(), (std::vector{0, 1, 2}));
  list->updateViewByMaxNum(0);
  EXPECT_TRUE(shown().empty());
  list->itemCallback = [this](Widget*, int index) {
    // The list shrinks in the middle of being filled; the outer call must not go on with its 100
    // rows.
    if (index == 5) list->updateViewByMaxNum(2);
  };
  list->updateViewByMaxNum(100);
  EXPECT_EQ(shown(), (std::vector{0, 1}));
  auto flat = Widget::create();
  // With no height and no spacing the rows are 0 apart, and no number of them would fill the view.
  list->itemSpacing = 0;
  list->setItemModel(flat);
  list->updateViewByMaxNum(10);
  EXPECT_TRUE(shown().empty()) << "rows without height";
}
