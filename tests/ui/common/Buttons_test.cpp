/*
 * Checks that a tap coming soon after a button has vanished does not set off the one revealed
 * beneath it.
 */
#include "ui/common/Buttons.h"

#include "engine/base/clock.h"
#include "support/Stage.h"

using namespace engine;

TEST_F(Stage, TheSecondTapOfADoubleTapIsNotForTheButtonThatAppearsThere) {
  Clock::hold(Clock::now());
  for (const std::string name : {"below", "above"}) {
    auto* button = add(name, {0, 0, 100, 40});
    GGAME::onPush(scene(), name.c_str(), [this, button, name] {
      notes += name + " ";
      if (name == "above") button->setVisible(false);
    });
  }
  notes = "";
  Input::tap({50, 20});
  EXPECT_EQ(heard(0.15f), "above above! ");
  Input::tap({52, 21});
  EXPECT_EQ(heard(0.2f), "below! ") << "pressed, but without effect";
  // These taps are only 0.1 seconds apart, yet both count, because the button was there before the
  // first.
  for (int tap = 0; tap < 2; ++tap) {
    Input::tap({50, 20});
    EXPECT_EQ(heard(0.1f), "below below! ");
  }
  Clock::release();
}
