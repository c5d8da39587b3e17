// The clock of every timer.
#pragma once

#include "engine/base/clock.h"

namespace GBASE {

struct GTime {
  static int64_t getCurrentTick() { return engine::Clock::now(); }  // milliseconds since 1970, from any thread
};

}  // namespace GBASE
