/*
 * Checks that counted references destroy their object exactly once, in one thread and across
 * several, and that work posted to the main thread keeps its order.
 */
#include "engine/base/ref.h"

#include <gtest/gtest.h>

#include <thread>
#include <vector>

using namespace engine;

namespace {
// Counts its end in a number outside itself, which can still be read when the object is gone.
struct Thing : Ref {
  explicit Thing(int* gone, bool good = true) : gone(gone), good(good) {}
  ~Thing() override { ++*gone; }
  bool init() { return good; }
  int* const gone;
  const bool good;
};
}  // namespace

TEST(RefPtr, KeepsAnObjectUntilNobodyHoldsIt) {
  int gone = 0;
  RefPtr<Thing> first = make<Thing>(&gone);
  Thing* const plain = first;
  const WeakPtr<Thing> watched(first.get());
  {
    RefPtr<Ref> base = first;
    RefPtr<Thing> moved = std::move(first);
    EXPECT_TRUE(first == nullptr);
    // `base` and `moved` count; the emptied `first`, the plain pointer and the weak one do not.
    EXPECT_EQ(plain->refCount(), 2);
    first = moved;
    // Assigning the object already held must leave the count even, so that 1 remains after the
    // block.
    first = first.get();
  }
  EXPECT_EQ(plain->refCount(), 1);
  EXPECT_EQ(watched.get(), plain);
  first = nullptr;
  EXPECT_EQ(gone, 1);
  EXPECT_EQ(watched.get(), nullptr);
}

TEST(RefPtr, ServesSeveralThreads) {
  int gone = 0;
  auto shared = make<Thing>(&gone);
  std::vector<std::thread> threads;
  for (int i = 0; i < 4; ++i) {
    threads.emplace_back([copy = shared] {
      for (int round = 0; round < 10000; ++round) RefPtr<Thing> another = copy;
    });
  }
  // The threads may still be running, so the last holder can be any of them.
  shared = nullptr;
  for (auto& thread : threads) thread.join();
  threads.clear();
  EXPECT_EQ(gone, 1);
}

TEST(Posting, KeepsTheOrderOfEachThread) {
  std::vector<int> arrived;
  std::vector<std::thread> threads;
  for (int thread = 0; thread < 4; ++thread) {
    threads.emplace_back([&, thread] {
      for (int i = 0; i < 100; ++i) postToMain([&, thread, i] { arrived.push_back(thread * 1000 + i); });
    });
  }
  for (auto& thread : threads) thread.join();
  // Posted work runs here, in the calling thread, so `arrived` needs no lock.
  frame::runPosted();
  ASSERT_EQ(arrived.size(), 400u);
  // Sorting by thread alone, and stably, keeps the order of arrival within each: 2017 before 2016
  // would stay so and fail the check.
  std::stable_sort(arrived.begin(), arrived.end(), [](int a, int b) { return a / 1000 < b / 1000; });
  EXPECT_TRUE(std::is_sorted(arrived.begin(), arrived.end()));
}
