// The root of the classic interface on touch screens.
#pragma once

#include "base/Pending.h"

namespace GGAME {

class NPCDialog;

class GLayer_GameUIMobile {
 public:
  void onPingCallback(int /*milliseconds*/) { PENDING(); }
  void setLoading(bool /*shown*/) { PENDING(); }
  NPCDialog* getNPCDialog() {
    PENDING();
    return nullptr;
  }
};

}  // namespace GGAME
