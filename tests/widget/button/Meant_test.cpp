/*
 * Checks that a button wrapped in deliberately() acts only if the press began long enough after
 * the last change to what it belongs to. hasChanged() and standsFor() report such changes for a
 * widget, and they count for the button inside it. The clock is held, so time passes only as the
 * tests say.
 */
#include "widget/button/Meant.h"

#include "engine/base/clock.h"
#include "support/Stage.h"

using namespace engine;
using namespace GGAME;

namespace {

/// A list with two rows, and a button in the first.
struct Meant : Stage {
  Meant() {
    Clock::hold(1'000'000);
    button->setClickListener(deliberately([this] { notes += "acts "; }));
    // Silences the touch notes of add(), so that "acts " is all that a tap can leave.
    button->setTouchListener({});
    hasChanged(list);
  }
  ~Meant() override { Clock::release(); }
  bool actsWhenTapped() {
    Input::tap({50, 20});
    return heard(0.02f) == "acts ";
  }

  Widget* list = add("list", {0, 0, 100, 80});
  Widget *row = add("row", {0, 0, 100, 40}, list), *other = add("other", {0, 40, 100, 40}, list);
  Widget* button = add("button", {0, 0, 100, 40}, row);
};

TEST_F(Meant, APressWaitsUntilOneCanHaveSeenWhatItIsFor) {
  EXPECT_FALSE(actsWhenTapped()) << "the list has just come";
  Clock::advance(reactionTime);
  EXPECT_TRUE(actsWhenTapped());
  hasChanged(other);
  EXPECT_TRUE(actsWhenTapped()) << "another row is none of its business";

  Input::touchBegan(1, {50, 20});
  heard();
  hasChanged(row);
  Clock::advance(10 * reactionTime);
  Input::touchEnded(1, {50, 20});
  EXPECT_EQ(heard(), "") << "it was held since before the change";
  EXPECT_TRUE(actsWhenTapped());
}

TEST_F(Meant, OnlyAnotherMeaningIsAChange) {
  // An empty name is a meaning too: after it, "Bo" is new again.
  const std::pair<const char*, bool> told[] = {
      {"Ada", false}, {"Ada", true}, {"Bo", false}, {"", false}, {"Bo", false}};
  for (const auto& [name, acts] : told) {
    // Lets the last round's change grow old, so that only the name told now can hold the tap back.
    Clock::advance(reactionTime);
    standsFor(row, name);
    EXPECT_EQ(actsWhenTapped(), acts) << name;
  }
}

}  // namespace
