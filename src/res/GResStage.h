// A stage of the pipeline: threads that take units in the order in which they come, and work on them one by one.
#pragma once

#include <atomic>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>
#include <vector>

#include "base/GQueue.h"
#include "engine/base/chore.h"
#include "res/GResUnit.h"

namespace GRES {

class GResStage {
 public:
  virtual ~GResStage();  // close() comes first, in the derived class
  void open(int threads);
  void close();  // waits for the threads; they finish what they hold

  void push(GResUnit* unit);
  GResUnit* pop() { return finished_.pop(); }  // a unit that has been worked on; null when there is none
  virtual void frame(GResUnit& unit) = 0;      // the work

 protected:
  std::atomic<bool> closing_{false};

 private:
  struct Job {
    GResUnit* unit;
    engine::Chore chore{};
  };
  void proc();

  std::mutex lock_;
  std::condition_variable wake_;
  std::deque<Job> waiting_;
  GBASE::GQueue<GResUnit> finished_;
  std::vector<std::thread> threads_;
};

}  // namespace GRES
