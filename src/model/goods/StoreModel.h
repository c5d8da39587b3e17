// What stands behind the depository window.
#pragma once

#include "base/Pending.h"

namespace GMODEL {

class StoreModel {
 public:
  void setGoodsVisible(int /*cell*/, bool /*visible*/) { PENDING(); }
};

}  // namespace GMODEL
