/*
 * Checks the lines that reach the log and a clock that tests can stop and move by hand.
 */
#include "engine/base/log.h"

#include <gtest/gtest.h>

#include "engine/base/clock.h"
#include "support/LogLines.h"

using namespace engine;

// A line end at the close of a message is dropped, long text is not cut, and a missing thing is
// logged once for each pair of kind and name.
TEST(Log, GivesOneLineForEachCall) {
  const LogLines lines;
  log("with %d\n", 1);
  log("without");
  log("%s", std::string(10000, 'x').c_str());
  logMissing("picture", "a.png");
  logMissing("picture", "a.png");
  logMissing("sound", "a.png");
  EXPECT_EQ(lines.all(), (std::vector<std::string>{"with 1", "without", std::string(10000, 'x'),
                                                   "picture is missing: a.png", "sound is missing: a.png"}));
}

TEST(Clock, StandsStillWhileHeld) {
  Clock::hold(5000);
  Clock::advance(20);
  EXPECT_EQ(Clock::now(), 5020);
  Clock::release();
  const int64_t now = Clock::now();
  EXPECT_GT(now, 1'700'000'000'000);
  Clock::advance(1'000'000);
  // Advancing moves a held clock only.
  EXPECT_LT(Clock::now(), now + 1'000'000);
}
