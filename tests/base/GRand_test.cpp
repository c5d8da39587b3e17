/*
 * Checks that both bounds can be drawn, and that a reversed range gives its first bound.
 */
#include "base/GRand.h"

#include <gtest/gtest.h>

#include <set>

using GBASE::GRand;

TEST(GRand, DrawsFromBothEndsAndBetween) {
  GRand::seed();
  std::set<int> drawn;
  for (int i = 0; i < 1000; ++i) drawn.insert(GRand::range(-1, 1));
  EXPECT_EQ(drawn, (std::set<int>{-1, 0, 1}));
  EXPECT_EQ(GRand::range(7, 3), 7);
}
