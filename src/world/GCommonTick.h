// The time of the current frame, one for everything that moves in it.
#pragma once

#include "base/GTime.h"

namespace GASSIST {

class GCommonTick {
 public:
  static GCommonTick* getInstance() {
    static auto* common = new GCommonTick;
    return common;
  }
  void refreshTick() { tick = GBASE::GTime::getCurrentTick(); }  // once a frame

  int64_t tick = 0;
};

}  // namespace GASSIST
