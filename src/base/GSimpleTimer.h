// A timer that is due once a period, however often it is asked.
#pragma once

#include <cstdint>

namespace GASSIST {

class GSimpleTimer {
 public:
  void setTimer(long long period);  // milliseconds, from now; 0 or less: stopped
  void killTimer();
  /// True once a period has passed; the next one begins with this call. The frame time isn't used.
  bool update(float dt);

 private:
  int64_t start_ = 0, period_ = 0;
};

}  // namespace GASSIST
