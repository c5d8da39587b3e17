// A mutex that classes derive from, and its holder for the length of a block.
#pragma once

#include <mutex>

namespace GBASE {

class GLock {
 public:
  virtual ~GLock() = default;
  void enter() { mutex_.lock(); }  // a thread that enters twice blocks itself
  void leave() { mutex_.unlock(); }

 private:
  std::mutex mutex_;
};

class GLockAuto {
 public:
  explicit GLockAuto(GLock* lock) : lock_(lock) { lock_->enter(); }
  ~GLockAuto() { lock_->leave(); }
  GLockAuto(const GLockAuto&) = delete;
  GLockAuto& operator=(const GLockAuto&) = delete;

 private:
  GLock* lock_;
};

}  // namespace GBASE
