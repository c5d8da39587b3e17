/*
 * Checks that take() ends with the newest of the things held back, that fewer than 100 of 1000 run
 * after the way's own callback, and that delays() then returns false.
 */
#include "widget/dialog/WayOn.h"

#include <gtest/gtest.h>

TEST(WayOn, IsFollowedByTheLastThingsThatHaveWaitedHoweverMany) {
  int last = -1, count = 0;
  GGAME::WayOn way([&count] { count = 0; });
  for (int i = 0; i < 1000; ++i) EXPECT_TRUE(way.delays([&, i] { last = i, ++count; }));
  way.take();
  EXPECT_EQ(last, 999);
  EXPECT_LT(count, 100);
  EXPECT_FALSE(way.delays([] {}));
}
