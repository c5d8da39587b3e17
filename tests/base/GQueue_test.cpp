/*
 * Checks the object pool and the queue, alone and together: one thread takes parcels from the pool
 * and pushes them while the other pops them and gives them back.
 */
#include "base/GQueue.h"

#include <gtest/gtest.h>

#include <thread>
#include <vector>

#include "base/GAllocator.h"

namespace {
struct Parcel {
  int number = 0;
};
}  // namespace

TEST(GAllocator, HandsOutTheObjectGivenBackEarliestAsItIs) {
  GBASE::GAllocator<Parcel> pool;
  Parcel* first = pool.create();
  Parcel* second = pool.create();
  first->number = 5;
  pool.destroy(first);
  pool.destroy(second);
  EXPECT_EQ(pool.create(), first);
  // The pool doesn't reset what it hands out again, so whoever creates an object has to set its
  // fields.
  EXPECT_EQ(first->number, 5);
  EXPECT_EQ(pool.created(), 2);
  EXPECT_EQ(pool.used(), 1);

  pool.clear();
  EXPECT_EQ(pool.created(), 0);
  EXPECT_EQ(pool.used(), 0);
  pool.destroy(first);
}

TEST(GQueue, HandsPooledObjectsFromThreadToThreadInOrder) {
  constexpr int parcels = 20000;
  GBASE::GAllocator<Parcel> pool;
  GBASE::GQueue<Parcel> queue;
  std::thread sender([&] {
    for (int i = 0; i < parcels; ++i) {
      Parcel* parcel = pool.create();
      parcel->number = i;
      queue.push(parcel);
    }
  });
  for (int expected = 0; expected < parcels;) {
    Parcel* parcel = queue.pop();
    // A null means that the queue is empty just now, not that the sender has finished; the count
    // goes on only with a parcel.
    if (!parcel) continue;
    ASSERT_EQ(parcel->number, expected++);
    pool.destroy(parcel);
  }
  sender.join();
  EXPECT_EQ(queue.pop(), nullptr);
  EXPECT_EQ(queue.count(), 0);
  EXPECT_EQ(pool.used(), 0);
}
