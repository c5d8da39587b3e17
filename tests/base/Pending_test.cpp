/*
 * Checks that PENDING logs a place by its qualified name, without parameters, and only the first
 * time it is reached.
 */
#include "base/Pending.h"

#include <gtest/gtest.h>

#include "support/LogLines.h"

namespace shop {
struct Counter {
  int open(const std::string& /*customer*/) {
    PENDING();
    return 0;
  }
};
}  // namespace shop

TEST(Pending, NamesEachPlaceOnce) {
  LogLines log;
  shop::Counter counter;
  counter.open("first");
  counter.open("second");
  EXPECT_EQ(log.all(), std::vector<std::string>{"pending: shop::Counter::open"});
}
