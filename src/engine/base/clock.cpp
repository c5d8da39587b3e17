#include "engine/base/clock.h"

#include <atomic>
#include <chrono>
#include <random>

namespace engine {

namespace {
constexpr int64_t running = -1;
std::atomic<int64_t> heldAt{running};
}  // namespace

namespace Clock {

int64_t now() {
  if (int64_t held = heldAt; held != running) return held;
  using namespace std::chrono;
  return duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
}

void hold(int64_t ms) { heldAt = ms; }

void advance(int64_t ms) {
  if (heldAt != running) heldAt += ms;
}

void release() { heldAt = running; }

}  // namespace Clock

float random01() {
  // Under a held clock chance repeats itself too.
  thread_local std::minstd_rand generator{heldAt == running ? std::random_device{}() : unsigned(heldAt)};
  // 24 bits fill a float's mantissa, so the result never rounds up to 1.
  return float(generator() & 0xffffff) / float(0x1000000);
}

}  // namespace engine
