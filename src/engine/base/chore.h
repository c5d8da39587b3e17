// Work that another thread does for a coming frame. Whoever moves a held clock can wait for it.
#pragma once

#include <functional>

namespace engine {

/// Lives from the moment when the work is asked for until its result lies ready for the main thread.
class Chore {
 public:
  Chore();
  Chore(const Chore&) : Chore() {}
  Chore& operator=(const Chore&) = default;
  ~Chore();

  /// The worker's first step. Returns at once unless chores are held back; then when they are let go, or `isDropped`.
  static void awaitTurn(const std::function<bool()>& isDropped = nullptr);

  /// Held back during a frame, no result can overtake the rest of the frame that asked for it.
  static void holdBack(bool held);
  static bool areDone();
};

}  // namespace engine
