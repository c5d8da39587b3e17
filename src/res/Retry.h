// When something that failed is tried again: soon at first, then after pauses that double.
#pragma once

#include <algorithm>

#include "base/GTime.h"

namespace GRES {

class Retry {
 public:
  // The longest pauses, in ms
  static constexpr int64_t whilePlayersWait = 2000, inAnOutage = 15'000, ofBrokenFiles = 240'000;

  void fail() { ++failures_, wait(); }
  void wait() { failures_ = std::max(failures_, 1), since_ = GBASE::GTime::getCurrentTick(); }  // as long as last time
  void succeed() { failures_ = 0; }

  bool hasFailed() const { return failures_ > 0; }  // since the last success
  bool isDue(int64_t longestPause) const {
    constexpr int64_t shortestPause = 250;
    return hasFailed() && GBASE::GTime::getCurrentTick() - since_ >=
                              std::min(longestPause, shortestPause << std::min(failures_ - 1, 16));
  }
  int64_t since() const { return since_; }  // the last failure

 private:
  int failures_ = 0;
  int64_t since_ = 0;
};

}  // namespace GRES
