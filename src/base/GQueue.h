// Hands objects from thread to thread, first in, first out.
#pragma once

#include <atomic>
#include <deque>
#include <memory_resource>
#include <mutex>

namespace GBASE {

/// Doesn't own what waits in it.
template <class T>
class GQueue {
 public:
  void push(T* item) {
    std::lock_guard guard(guard_);
    items_.push_back(item);
    ++count_;
  }

  T* pop() {  // null when nothing waits
    std::lock_guard guard(guard_);
    if (items_.empty()) return nullptr;
    T* item = items_.front();
    items_.pop_front();
    --count_;
    return item;
  }

  int count() const { return count_; }  // without waiting for other threads

 private:
  std::pmr::unsynchronized_pool_resource blocks_;  // keeps the queue's memory, which moves on with its two ends
  std::pmr::deque<T*> items_{&blocks_};
  std::atomic<int> count_{0};
  std::mutex guard_;
};

}  // namespace GBASE
