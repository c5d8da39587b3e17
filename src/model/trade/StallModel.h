// What stands behind the window of the player's own stall.
#pragma once

#include <cstdint>
#include <functional>
#include <string>

namespace GCORE {
class StallGoods;
}  // namespace GCORE

namespace GMODEL {

class StallModel {
 public:
  void openStallView();
  void addGoods(int cell, GCORE::StallGoods* goods);
  void deleteGoods(int cell);
  void setGoodsVisible(int cell, bool visible);
  void clearChooseState();
  bool isFull() const;
  void openPriceDialog(int bagCell);
  void setOpenedCells(int count);
  void onOpenCellChanged();
  void onStartStall(const std::string& name);
  void onStopStall();
  void onHostLeaveMap();

  int64_t offlineStallStart = 0;  // above 0 while one runs
};

}  // namespace GMODEL
