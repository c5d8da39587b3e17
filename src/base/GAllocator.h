// A pool of reusable objects that any number of threads share.
#pragma once

#include <atomic>
#include <deque>
#include <memory>
#include <memory_resource>
#include <mutex>

namespace GBASE {

/// Objects come back out as they were given back, the earliest first: whoever takes one sets it up anew.
template <class T>
class GAllocator {
 public:
  virtual ~GAllocator() = default;

  T* create() {
    std::lock_guard guard(guard_);
    ++used_;
    if (free_.empty()) {
      ++created_;
      return new T();
    }
    T* object = free_.front().release();
    free_.pop_front();
    return object;
  }

  void destroy(T* object) {
    std::lock_guard guard(guard_);
    --used_;
    free_.emplace_back(object);
  }

  void clear() {  // what is still handed out stays with its users and is no longer counted
    std::lock_guard guard(guard_);
    free_.clear();
    created_ = used_ = 0;
  }

  int created() const { return created_; }
  int used() const { return used_; }

 private:
  std::pmr::unsynchronized_pool_resource blocks_;  // keeps the list's memory, which moves on with its two ends
  std::pmr::deque<std::unique_ptr<T>> free_{&blocks_};
  std::atomic<int> created_{0}, used_{0};
  std::mutex guard_;
};

}  // namespace GBASE
