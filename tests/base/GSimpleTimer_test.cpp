/*
 * Moves a held clock by hand, so that a timer of 1000 can be tested without waiting; the release
 * at the end lets go of the clock for later tests.
 */
#include "base/GSimpleTimer.h"

#include <gtest/gtest.h>

#include "engine/base/clock.h"

TEST(GSimpleTimer, IsDueOnceAPeriod) {
  engine::Clock::hold(5000);
  GASSIST::GSimpleTimer timer;
  EXPECT_FALSE(timer.update(0));
  timer.setTimer(1000);
  std::string due;
  for (const int step : {999, 1, 999, 1, 2500, 0}) {
    engine::Clock::advance(step);
    due += timer.update(0) ? 'x' : '.';
  }
  EXPECT_EQ(due, ".x.xx.") << "late by a period and more, it still fires only once";
  timer.killTimer();
  engine::Clock::advance(5000);
  EXPECT_FALSE(timer.update(0));
  engine::Clock::release();
}
