// What stands behind the plate on which NPCs work on goods.
#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "base/GCell.h"

namespace GCORE {
class GGoods;
}  // namespace GCORE

namespace GMODEL {

class FuncPlatModel {
 public:
  void onGoodsAdd(int cell, GCORE::GGoods* goods);
  void onGoodsDelete(int cell);
  void setGoodsVisible(int cell, bool visible);
  void clearChooseState();
  bool isAllow(int bagCell) const;  // may these goods be put on it?
  void onHostMoveEnd(GCORE::GCell cell);
  void onCloseView();
};

}  // namespace GMODEL
