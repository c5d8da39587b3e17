// What stands behind the depository window.
#pragma once

#include <cstdint>
#include <functional>
#include <string>

namespace GCORE {
class GGoods;
}  // namespace GCORE

namespace GMODEL {

class StoreModel {
 public:
  void onGoodsAdd(int cell, GCORE::GGoods* goods);
  void onGoodsDelete(int cell);
  void setGoodsVisible(int cell, bool visible);
  void clearChooseState();
  int getRealPos(int cell) const;  // of a cell of the page that is shown

  uint8_t openedPage = 0;  // the last one that the player may use
};

}  // namespace GMODEL
