// The time of the current frame, one for everything that moves in it.
#pragma once

#include "base/GTime.h"
#include "base/Singleton.h"

namespace GASSIST {

class GCommonTick : public Singleton<GCommonTick> {
 public:
  void refreshTick() { tick = GBASE::GTime::getCurrentTick(); }  // once a frame

  int64_t tick = 0;
};

}  // namespace GASSIST
