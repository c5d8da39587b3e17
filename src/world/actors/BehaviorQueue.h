// What the server says an actor did, waiting until the actor has finished showing what it did before.
#pragma once

#include <utility>
#include <vector>

namespace GCORE {

/// Keeps its memory, so a steady stream of actions allocates nothing.
template <class Behavior>
class BehaviorQueue {
 public:
  int size() const { return int(waiting_.size() - next_); }
  bool empty() const { return size() == 0; }
  void push(Behavior behavior) { waiting_.push_back(std::move(behavior)); }

  /// Plays the oldest action, or calls `rest` when none waits. An action that is over at once asks for the next from
  /// within `play`: that one follows when `play` has returned, so a long row of them needs no stack.
  void replay(auto&& play, auto&& rest) {
    asked_ = true;
    if (std::exchange(replaying_, true)) return;
    while (std::exchange(asked_, false)) empty() ? rest() : play(pop());
    replaying_ = false;
  }

 private:
  Behavior pop() {
    Behavior oldest = std::move(waiting_[next_++]);
    if (next_ * 2 >= waiting_.size()) waiting_.erase(waiting_.begin(), waiting_.begin() + std::exchange(next_, 0));
    return oldest;
  }

  std::vector<Behavior> waiting_;
  size_t next_ = 0;
  bool replaying_ = false, asked_ = false;
};

}  // namespace GCORE
