// How much of a frame the messages may take: a thousand of them, or a tenth of a second.
#pragma once

#include <cstdint>

namespace GNET {

class FrameBudget {
 public:
  void start();
  /// One message was handled. True when the rest has to wait for the next frame.
  bool isSpent() { return --untilCheck_ == 0 && check(); }

  int64_t now() const { return now_; }  // as of the last look at the clock

 private:
  bool check();

  int64_t start_ = 0, now_ = 0;  // ms
  int messagesLeft_ = 0;
  int untilCheck_ = 0, stretch_ = 0;  // so many messages lie between two looks at the clock
};

}  // namespace GNET
