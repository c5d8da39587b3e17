// What stands behind the trade window.
#pragma once

#include <cstdint>
#include <functional>
#include <string>

namespace GCORE {
class GGoods;
class GPlayer;
}  // namespace GCORE

namespace GMODEL {

class TradeModel {
 public:
  void launchTrade(GCORE::GPlayer* partner);  // null: whoever stands in front of the player
  void addHostGoods(uint8_t cell, GCORE::GGoods* goods);
  GCORE::GGoods* getRemoteGoods(int cell);  // null when the other one has put nothing there
  void clearChooseState();
  void putGold();  // asks how much

  bool agreed = false;
};

}  // namespace GMODEL
