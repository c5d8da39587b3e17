/*
 * Tests how many frames a loading bar needs to report its end, and that a loading circle holds
 * back touches while it can be seen.
 */
#include "support/Stage.h"
#include "widget/picture/GCircularLoading.h"
#include "widget/picture/LoadingBar.h"

using namespace engine;

using Loading = Stage;

TEST_F(Loading, IsOverInTheFrameAfterItWasFull) {
  scene()->addChild(GGAME::LoadingBar::create());
  auto* const bar = dynamic_cast<GGAME::LoadingBar*>(scene()->childAt(0));
  bar->onFinish = [&, bar] {
    notes += "finished ";
    bar->removeFromParent();
  };
  bar->setSmoothProgress(1, 1);
  int frames = 0;
  for (; scene()->childCount() > 0 && frames < 200; ++frames) bar->update(0);
  // 100 / 0.9 is 111.1, so the bar is full in frame 112.
  EXPECT_EQ(frames, 113);  // at 0.9 % a frame, and one more
  EXPECT_EQ(notes, "finished ");
}

TEST_F(Loading, KeepsInputFromWhatLiesBelowWhileItsCircleIsSeen) {
  add("below", {0, 0, 100, 100});
  auto window = Node::create();
  window->addChild(GGAME::GCircularLoading::create());
  scene()->addChild(window);
  EXPECT_EQ(heardOfTap({5, 5}), "");
  // The parent is hidden, not the circle, so the circle's own flag does not decide.
  window->setVisible(false);
  EXPECT_EQ(heardOfTap({5, 5}), "below0 below2 below! ");
}
