/*
 * Draws from the C library's 48-bit generator, whose single state the mutex guards.
 */
#include "base/GRand.h"

#include <cstdlib>
#include <mutex>

#include "base/GTime.h"

namespace GBASE {

namespace {
std::mutex generator;  // the process has one
}

void GRand::seed() {
  std::lock_guard guard(generator);
  srand48(GTime::getCurrentTick() / 1000);
}

int GRand::range(int a, int b) {
  if (b < a) return a;
  std::lock_guard guard(generator);
  // The 64-bit span can't overflow; range(1, 6) adds 0 to 5.
  return static_cast<int>(a + lrand48() % (int64_t{b} - a + 1));
}

}  // namespace GBASE
