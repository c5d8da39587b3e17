// What stands behind the window of somebody else's stall.
#pragma once

#include <cstdint>
#include <functional>
#include <string>

namespace GCORE {
class GGoods;
}

namespace GMODEL {

class StallRemoteModel {
 public:
  void lookTGRemoteStall(unsigned short stallId);
  void closeRemoteStall(unsigned short playerId);
  void onHostLeaveMap();
  GCORE::GGoods* getRemoteGoods(int cell);
  void clearChooseState();
};

}  // namespace GMODEL
