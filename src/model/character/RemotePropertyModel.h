// What stands behind the window of another player's equipment.
#pragma once

#include <string>

#include "base/Pending.h"

namespace GCORE {
class GGoods;
}

namespace GMODEL {

class RemotePropertyModel {
 public:
  GCORE::GGoods* getGoods(int /*slot*/) {
    PENDING();
    return {};
  }
  void clearChooseState() { PENDING(); }
  void onLookEquip(unsigned short /*playerId*/, const std::string& /*name*/, const std::string& /*guild*/,
                   const std::string& /*title*/, const std::string& /*equipment*/, unsigned short /*fashionId*/) {
    PENDING();
  }
};

}  // namespace GMODEL
