/*
 * Drives a ScrollView by jumps, drags and timed scrolling and reads where its content ends up. The
 * content is higher than the view, so its y runs from view height minus content height, at the
 * top, up to 0, at the bottom. A subclass counts the calls that report a change, and drag plays a
 * finger frame by frame. The last tests nest one view in another and remove views from within
 * their own listeners.
 */
#include "engine/ui/scrollview.h"

#include "support/Stage.h"

using namespace engine;

namespace {
struct CountingView : ScrollView {
  // Replaces the drawing of the bar with a count, so a test can tell how often the view reported a
  // change.
  void updateScrollBar(Vec2) override { ++changes; }
  int changes = 0;
};

/// A view of 100 x 100 onto a content that is 300 high.
struct ScrollViews : Stage {
  ScrollViews() : view(add(create<CountingView>(), "view", {0, 0, 100, 100})) {
    view->setInnerContainerSize({100, 300});
    view->setTouchListener(nullptr);
    view->setClickListener(nullptr);
  }
  float y() { return view->innerContainerPosition().y; }
  /// One frame for each place, the finger lifts in the last.
  void drag(std::vector<Vec2> places, float seconds = 0.25f) {
    Input::touchBegan(0, places.front());
    for (const Vec2 place : places) {
      Input::touchMoved(0, place);
      Director::step(seconds);
    }
    Input::touchEnded(0, places.back());
    Director::step(0);
  }

  CountingView* view;
};
}  // namespace

TEST_F(ScrollViews, JumpToAShareOfTheirWay) {
  EXPECT_EQ(y(), -200) << "they open at the top";
  // Each pair holds a percentage and the y expected for it: the way is 300 - 100 = 200, so 25
  // gives -200 + 50 = -150. A value below 0 stops at the top, and a jump to the same place still
  // counts as one change.
  for (const Vec2 jump : {Vec2{0, -200}, {25, -150}, {100, 0}, {100, 0}, {-5, -200}}) {
    view->changes = 0;
    view->jumpToPercentVertical(jump.x);
    EXPECT_EQ(y(), jump.y);
    EXPECT_EQ(view->changes, 1);
  }
  view->setInnerContainerSize({0, 0});
  view->jumpToBottom();
  EXPECT_EQ(y(), 0);
  EXPECT_EQ(view->innerContainerSize(), (Size{100, 100}));
}

TEST_F(ScrollViews, KeepTheirPlaceWhenASizeChanges) {
  view->jumpToPercentVertical(25);
  view->changes = 0;
  view->setInnerContainerSize({100, 400});
  // What stays is the distance from the top: 50 are hidden above, so y is 100 + 50 - 400 = -250,
  // and with a view of 50 it is 50 + 50 - 400 = -300.
  EXPECT_EQ(y(), -250);
  view->setContentSize({100, 50});
  EXPECT_EQ(y(), -300);
  EXPECT_EQ(view->changes, 2);
  view->jumpToBottom();
  view->setInnerContainerSize({100, 80});
  EXPECT_EQ(y(), 0) << "as near as the new content allows";
}

TEST_F(ScrollViews, TakeTheTouchOverFromARow) {
  Widget* const row = add("row", {0, 200, 100, 100}, view);
  EXPECT_EQ(row->parent(), view->innerContainer());
  drag({{50, 50}, {50, 57}});
  EXPECT_EQ(heard(), "row0 row1 row1 row2 row! ") << "a finger is never quite still";
  EXPECT_EQ(y(), -200);
  drag({{50, 50}, {50, 80}, {50, 80}});
  // After a move of 30 the view scrolls. The row still hears the moves, but then gets kind 3 in
  // place of kind 2 and no click.
  EXPECT_EQ(heard(), "row0 row1 row1 row1 row3 ");
  EXPECT_EQ(y(), -170);
  drag({{50, 50}, {90, 52}});
  EXPECT_EQ(heard(), "row0 row1 row1 row2 row! ") << "sideways there is nothing to scroll";

  view->setScale(2);
  drag({{50, 50}, {50, 70}});
  // At scale 2 a finger's way of 20 is 10 in the content: -170 + 10 = -160.
  EXPECT_EQ(y(), -160);
  for (const bool byTouch : {true, false}) {
    view->setTouchEnabled(!byTouch);
    view->setDirection(byTouch ? ScrollVertical : ScrollNone);
    drag({{50, 50}, {50, 90}});
    EXPECT_EQ(y(), -160);
  }
}

TEST_F(ScrollViews, GoOnWithTheFingerFromWhereTheirContentWasPut) {
  view->jumpToBottom();
  view->setScrollListener([](ScrollView* sender) {
    // The listener takes itself off first, so the resize happens once only.
    sender->setScrollListener(nullptr);
    sender->setInnerContainerSize({100, 400});  // more rows arrive, at the end
  });
  drag({{50, 90}, {50, 70}, {50, 60}, {50, 60}});
  // The finger's 20 down give -20, 100 more at the end make that -120, and the next 10 give -130.
  // Each move adds to where the content is now; counting from the start of the touch would lose
  // the 100.
  EXPECT_EQ(y(), -130);
}

TEST_F(ScrollViews, RunOnAfterTheFinger) {
  view->setInnerContainerSize({100, 9000});
  // The way after the lift has to be the same at both frame rates.
  for (const float frame : {1 / 60.f, 1 / 30.f}) {
    view->jumpToTop();
    const float way = 300 * 0.2f;
    Input::touchBegan(0, {50, 0});
    // Stopping before 0.19 leaves the move at 0.2 s to the lines below, so the finger has a speed
    // of 300 when it lifts.
    for (float time = frame; time < 0.19f; time += frame) {
      Director::step(frame);
      Input::touchMoved(0, {50, 300 * time});
    }
    Director::step(frame);
    Input::touchMoved(0, {50, way});
    Input::touchEnded(0, {50, way});
    for (float time = 0; time < 2; time += frame) Director::step(frame);
    // From 300 down to 20 units a second: the sum of all 1/60 s x 0.95^n.
    EXPECT_NEAR(y(), -8900 + way + 280 / 60.f / 0.05f, 5) << frame;
  }
  view->startAutoScroll({0, 0}, 10, false);
  Director::step(1);
  const float there = y();
  Input::touchBegan(0, {50, 50});
  Director::step(1);
  EXPECT_EQ(y(), there) << "a new touch holds it";
}

TEST_F(ScrollViews, MoveByThemselves) {
  view->jumpToBottom();
  view->scrollToPercentVertical(0, 1, false);
  Director::step(0.25f);
  EXPECT_EQ(y(), -50);
  view->startAutoScroll({0, -900}, 1, true);
  Director::step(0.5f);
  // The target is cut to -200, which leaves 150 to go from -50. The slowing curve has done 1 -
  // 0.5^3 = 0.875 of it at half time.
  EXPECT_FLOAT_EQ(y(), -50 - 150 * 0.875f);
  Director::step(0.5f);
  EXPECT_EQ(y(), -200);
  view->scrollToPercentVertical(100, 1, false);
  view->stopAutoScroll();
  Director::step(1);
  EXPECT_EQ(y(), -200);
  view->changes = 0;
  // Moving the container directly has to be reported as well, or the bar would show the old place.
  view->innerContainer()->setPositionY(-70);
  EXPECT_EQ(y(), -70);
  EXPECT_EQ(view->changes, 1);
}

TEST_F(ScrollViews, SpringBackFromBeyondTheirEdge) {
  view->setBounce(true);
  Input::touchBegan(0, {50, 90});
  Input::touchMoved(0, {50, 40});
  Director::step(0.5f);
  // With bounce the content follows the finger 50 beyond its top edge at -200; after the lift it
  // returns there.
  EXPECT_EQ(y(), -250);
  Input::touchEnded(0, {50, 40});
  Director::step(0);
  Director::step(1);
  EXPECT_EQ(y(), -200);
}

TEST_F(ScrollViews, InsideOthersScrollFirst) {
  auto* const inner = add(ScrollView::create(), "inner", {0, 200, 100, 100}, view);
  inner->setInnerContainerSize({100, 150});
  inner->setTouchListener(nullptr);
  inner->setClickListener(nullptr);
  drag({{50, 50}, {50, 70}});
  // The inner content of 150 starts at 100 - 150 = -50 and takes the 20 for itself, so the outer
  // view stays.
  EXPECT_EQ(inner->innerContainerPosition().y, -30);
  EXPECT_EQ(y(), -200);
  inner->setInnerContainerSize({});
  drag({{50, 50}, {50, 70}});
  EXPECT_EQ(y(), -180) << "with nothing to scroll it leaves the touch to the outer one";
  add("row", {0, 0, 100, 100}, inner);
  drag({{50, 50}, {50, 70}});
  EXPECT_EQ(y(), -160);
  EXPECT_EQ(heard(), "row0 row1 row1 row3 ");
}

TEST_F(ScrollViews, MayVanishWhileTheyScroll) {
  Widget* const row = add("row", {0, 200, 100, 100}, view);
  row->setTouchListener([&](Widget*, int kind) {
    // The row, its view and the touch's targets leave the scene while the move is still being
    // handled; the rest of the touch has to cope with that.
    if (kind == TouchMoved) scene()->removeAllChildren();
  });
  Input::touchBegan(0, {50, 50});
  Input::touchMoved(0, {50, 90});
  Input::touchEnded(0, {50, 90});
  Director::step(0.1f);
  EXPECT_EQ(scene()->childCount(), 0);

  auto* const other = add(ScrollView::create(), "other", {0, 0, 100, 100});
  other->setInnerContainerSize({100, 300});
  // The same from the view's own scroll listener, which runs in the middle of scrolling.
  other->setScrollListener([&](ScrollView*) { scene()->removeAllChildren(); });
  Input::touchBegan(0, {50, 50});
  Input::touchMoved(0, {50, 90});
  Input::touchEnded(0, {50, 90});
  Director::step(0.1f);
  EXPECT_EQ(scene()->childCount(), 0);
}
