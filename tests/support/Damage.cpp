/*
 * Feeds a reader many damaged copies of a good file and measures the memory it takes. Each round
 * seeds its own random numbers, puts one to four faults into a copy and passes it to the reader
 * under peakMemory. With the address sanitizer, an allocation hook keeps the peak in a shared
 * atomic; without it, the measured sizes are 0 and the limit always holds.
 */
#include "support/Damage.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <atomic>
#include <cstdlib>
#include <random>

#ifdef __has_feature  // an older clang doesn't define what gcc does
#if __has_feature(address_sanitizer) && !defined(__SANITIZE_ADDRESS__)
#define __SANITIZE_ADDRESS__
#endif
#endif

#ifdef __SANITIZE_ADDRESS__  // its own functions, which come without a header
extern "C" size_t __sanitizer_get_current_allocated_bytes();
extern "C" int __sanitizer_install_malloc_and_free_hooks(void (*allocated)(const volatile void*, size_t),
                                                         void (*freed)(const volatile void*));
#endif

namespace {
using Random = std::minstd_rand;

// A limit of 0, as for an empty file, gives 0 instead of a division by zero.
size_t below(Random& random, size_t limit) { return limit ? random() % limit : 0; }

void damage(std::string& file, Random& random) {
  // The length is given because the text begins with a zero byte, where a plain literal would end.
  static const std::string telling("\0\1\x7f\x80\xff\"{}[]<>=,-9\n", 18);  // what readers take for more than a letter
  // The length is at least 1 and at most 64 and never reaches past the end: with ten bytes left it
  // is 1 to 10.
  const size_t at = below(random, file.size()), length = below(random, std::min<size_t>(file.size() - at, 64)) + 1;
  switch (below(random, 8)) {
    case 0:
      return file.resize(at);
    case 1:
      file.erase(at, length);
      return;
    case 2:
      file.insert(at, file.substr(below(random, file.size()), length));
      return;
    case 3:
      file.insert(at, std::string(length, telling[below(random, telling.size())]));
      return;
    case 4:
      if (at < file.size()) file[at] = char(random());
      return;
    // Draws 5 to 7 land here, so three faults in eight overwrite a byte with a telling one.
    default:
      if (at < file.size()) file[at] = telling[below(random, telling.size())];
  }
}

int rounds() {
  const char* wanted = std::getenv("DAMAGE_ROUNDS");
  return wanted ? std::atoi(wanted) : 300;
}
}  // namespace

void readDamaged(const std::string& good, const std::function<void(const std::string&)>& read) {
  for (int round = 0; round < rounds(); ++round) {
    // The seed depends on the round alone, so a failing round can be repeated. Without the 1
    // added, rounds 0 and 1 would be alike, as this generator turns a seed of 0 into 1.
    Random random(unsigned(round) + 1);
    std::string file = good;
    for (size_t faults = below(random, 4) + 1; faults > 0; --faults) damage(file, random);
    EXPECT_LE(peakMemory([&] { read(file); }), 64u << 20) << "in round " << round;
  }
}

#ifdef __SANITIZE_ADDRESS__
namespace {
std::atomic<size_t> peak;

// Runs inside the allocator, so it must not allocate itself. Blocks under 4096 bytes are sampled,
// one in 64; larger ones are always measured.
void noteMemory(const volatile void*, size_t size) {
  static std::atomic<unsigned> calls;
  if (size < 4096 && ++calls % 64) return;
  size_t known = peak;
  const size_t used = __sanitizer_get_current_allocated_bytes();
  // A failed exchange reloads the known peak, so the loop ends once this value is stored or
  // another thread's is as high.
  while (known < used && !peak.compare_exchange_weak(known, used)) {
  }
}
}  // namespace

size_t peakMemory(const std::function<void()>& function) {
  // Static, so the hooks are installed once and serve later calls too.
  static const int installed = __sanitizer_install_malloc_and_free_hooks(noteMemory, [](const volatile void*) {});
  EXPECT_TRUE(installed);
  // The peak restarts at the present use and can only rise from there, so the difference is never
  // negative.
  const size_t before = peak = __sanitizer_get_current_allocated_bytes();
  function();
  return peak - before;
}

size_t memoryInUse() { return __sanitizer_get_current_allocated_bytes(); }
#else
size_t peakMemory(const std::function<void()>& function) {
  function();
  return 0;
}

size_t memoryInUse() { return 0; }
#endif
