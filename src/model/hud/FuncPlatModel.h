// What stands behind the plate on which NPCs work on goods.
#pragma once

#include "base/Pending.h"

namespace GMODEL {

class FuncPlatModel {
 public:
  void setGoodsVisible(int /*cell*/, bool /*visible*/) { PENDING(); }
};

}  // namespace GMODEL
