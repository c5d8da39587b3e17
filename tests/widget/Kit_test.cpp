/*
 * Checks three helpers of kit: clicks that ignore the tail of a double tap, texts fitted into a
 * given room, and windows kept on the screen. The first test holds the clock and the second
 * changes Screen's scale. Both are shared by later tests, so each is put back at the end.
 */
#include "widget/Kit.h"

#include "engine/base/clock.h"
#include "support/Stage.h"

using namespace engine;

TEST_F(Stage, TheSecondTapOfADoubleTapIsNotForTheButtonThatAppearsThere) {
  Clock::hold(Clock::now());
  for (const std::string name : {"below", "above"}) {
    auto* button = add(name, {0, 0, 100, 40});
    kit::onClick(scene(), name, [this, button, name] {
      notes += name + " ";
      // Hiding itself uncovers the button below at the same place, which the second tap then
      // reaches.
      if (name == "above") button->setVisible(false);
    });
  }
  notes = "";
  Input::tap({50, 20});
  EXPECT_EQ(heard(0.15f), "above0 above2 above ");
  Input::tap({52, 21});
  EXPECT_EQ(heard(0.2f), "below0 below2 ") << "pressed, but without effect";
  // These taps follow each other faster than the pair above, yet both count. What matters is that
  // the button has just been uncovered, not how quick the taps are.
  for (int tap = 0; tap < 2; ++tap) {
    Input::tap({50, 20});
    EXPECT_EQ(heard(0.1f), "below0 below2 below ");
  }
  Clock::release();
}

TEST_F(Stage, ATextThatIsTooWideIsDrawnSmallerAndThenNarrower) {
  Screen::classicScale = 2;  // the text is drawn that much larger, and shown smaller
  Label* text = kit::label(scene(), "", {});
  const auto looks = [text](engine::Str string, float room) {
    kit::fit(text, string, room);
    return std::tuple(text->fontSize() * text->scaleY(), text->boundingBox().width);
  };
  EXPECT_EQ(looks("中文", 24), std::tuple(12, 24));
  // Two characters at size 11 would need 22 units, so 10 is the largest whole size that fits into
  // 21.
  EXPECT_EQ(looks("中文", 21), std::tuple(10, 20));
  // The height stays at 9, where the text is 18 wide, and the rest is done by squeezing it to half
  // its width.
  EXPECT_EQ(looks("中文", 9), std::tuple(9, 9));
  EXPECT_EQ(looks("中文", 100), std::tuple(12, 24)) << "and the next one is as large as ever";
  Screen::classicScale = 1;
}

TEST_F(Stage, AWindowStaysOnTheScreenWhateverItIsScaledBy) {
  const Size screen = Director::visibleSize();
  auto* layer = add("layer", {100, 50, 10, 10});
  layer->setScale(2);
  auto* window = add("window", {}, layer);
  const auto movedTo = [&](Rect box, Vec2 corner) {  // in the world
    // The layer doubles what it holds, so a box given in world units is halved before it becomes
    // the window's size.
    window->setContentSize({box.width / 2, box.height / 2});
    window->setPosition(layer->toLocal({box.x, box.y}));
    kit::keepOnScreen(window, corner);
    return window->toWorld({0, 0});
  };
  EXPECT_EQ(movedTo({200, 100, 80, 60}, {0, 1}), (Vec2{200, 100}));
  EXPECT_EQ(movedTo({-50, -1, 80, 60}, {0, 1}), (Vec2{0, 0}));
  EXPECT_EQ(movedTo({2000, 2000, 80, 60}, {0, 1}), (Vec2{screen.width - 80, screen.height - 60}));
  const Rect large{30, 30, screen.width + 100, screen.height + 100};
  // A window larger than the screen cannot fit, so the corner decides which edges stay in view.
  // For {0, 1} these are the left and the top: the height exceeds the screen by 100, so the lower
  // edge goes to -100.
  EXPECT_EQ(movedTo(large, {0, 1}), (Vec2{0, -100}));
  EXPECT_EQ(movedTo(large, {1, 1}), (Vec2{-100, -100}));
}
