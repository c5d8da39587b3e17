// Holds the root of the touch interface while the game scene runs.
#pragma once

#include "base/Pending.h"

namespace GGAME {

class WorldViewMobile {
 public:
  void setLoading(bool /*shown*/) { PENDING(); }  // the spinner over everything
};

class WorldUIManagerMobile {
 public:
  static WorldUIManagerMobile* getInstance() {
    static auto* holder = new WorldUIManagerMobile;
    return holder;
  }

  WorldViewMobile* rootView = nullptr;  // test it
};

}  // namespace GGAME
