/*
 * Passes units to worker threads through a locked queue and back through a second one: push()
 * resets the progress and wakes one thread, whose proc() runs frame() with the lock released, so
 * that others can go on.
 */
#include "res/GResStage.h"

namespace GRES {

GResStage::~GResStage() { close(); }

void GResStage::open(int threads) {
  closing_ = false;
  for (int i = 0; i < threads; ++i) threads_.emplace_back(&GResStage::proc, this);
}

void GResStage::close() {
  {
    std::lock_guard guard(lock_);
    // Set under the lock, or a thread about to sleep could miss the wake-up, and join() would wait
    // forever.
    closing_ = true;
  }
  wake_.notify_all();
  for (auto& thread : threads_) thread.join();
  threads_.clear();
}

void GResStage::push(GResUnit* unit) {
  unit->progress = 0;
  unit->total = 100;
  {
    std::lock_guard guard(lock_);
    waiting_.push_back({unit});
  }
  wake_.notify_one();
}

void GResStage::proc() {
  std::unique_lock guard(lock_);
  while (true) {
    wake_.wait(guard, [this] { return closing_ || !waiting_.empty(); });
    if (closing_) return;
    const Job job = waiting_.front();
    waiting_.pop_front();
    guard.unlock();
    engine::Chore::awaitTurn([this] { return closing_.load(); });
    frame(*job.unit);
    finished_.push(job.unit);
    guard.lock();
  }
}

}  // namespace GRES
