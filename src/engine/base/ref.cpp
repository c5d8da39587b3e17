/*
 * Deletes counted objects with their last reference and keeps work for later in two queues. Posted
 * functions sit behind a lock; deletions have none, so they must stay on one thread. Both queues
 * are swapped into a local list before they run, so a function may add to its own queue.
 */
#include "engine/base/ref.h"

#include <mutex>
#include <vector>

namespace engine {

void Ref::release() const noexcept {
  if (count_.fetch_sub(1, std::memory_order_acq_rel) != 1) return;
  // Comes before the delete, so weak pointers already answer null while the destructors run.
  if (alive_) *alive_ = false;
  delete this;
}

const std::shared_ptr<bool>& Ref::aliveFlag() const {
  if (!alive_) alive_ = std::make_shared<bool>(true);
  return alive_;
}

namespace {
using Functions = std::vector<std::function<void()>>;

struct Posted {
  std::mutex lock;
  Functions functions;
};
Posted& posted() {
  static auto* all = new Posted;
  return *all;
}
Functions& deletions() {
  static auto* all = new Functions;
  return *all;
}
}  // namespace

void postToMain(std::function<void()> function) {
  if (!function) return;
  std::lock_guard guard(posted().lock);
  posted().functions.push_back(std::move(function));
}

namespace frame {

void runPosted() {
  Functions functions;
  {
    std::lock_guard guard(posted().lock);
    functions.swap(posted().functions);
  }
  for (auto& function : functions) function();
}

void deleteAtEnd(std::function<void()> deleter) { deletions().push_back(std::move(deleter)); }

void runDeletions() {
  // A destructor may put off more deletions; they belong to this frame too.
  while (!deletions().empty()) {
    Functions functions;
    functions.swap(deletions());
    for (auto& function : functions) function();
  }
}

void forgetPosted() {
  // Declared before the guard and so destroyed after it: what the functions hold dies outside the
  // lock.
  Functions functions;
  std::lock_guard guard(posted().lock);
  functions.swap(posted().functions);
}

}  // namespace frame
}  // namespace engine
