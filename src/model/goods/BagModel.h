// What stands behind the bag window.
#pragma once

#include <string>

#include "base/Pending.h"

namespace GMODEL {

class BagModel {
 public:
  void setGoodsVisible(int /*cell*/, bool /*visible*/) { PENDING(); }
  void showAllGoods() { PENDING(); }
  void showTipsDialog(const std::string& /*text*/) { PENDING(); }
};

}  // namespace GMODEL
