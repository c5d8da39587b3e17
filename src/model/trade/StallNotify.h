// What the two stall models tell their windows.
#pragma once

#include <string>

#include "model/Notified.h"

namespace GCORE {
class StallGoods;
}

namespace GMODEL {

// The base for both kinds of stall window. Its methods have bodies, so a window that marks no
// choice can leave them out, and isChooseState then answers false.
class StallNotify : public Notify {
 public:
  virtual void setChooseState(int /*cell*/, bool /*chosen*/) {}
  virtual bool isChooseState(int /*cell*/) { return false; }
  virtual void clearChooseState() {}
};

class StallHostNotify : public StallNotify {
 public:
  virtual void showPriceDialog(const std::string& goodsName) = 0;
  virtual void addGoods(int cell, GCORE::StallGoods* goods) = 0;
  virtual void deleteGoods(int cell) = 0;
  virtual void clearAllGoods() = 0;
  virtual void onStartStall(const std::string& name) = 0;
  virtual void onStopStall() = 0;
  virtual void openStallView() = 0;
  virtual void notifyGoodsVisible(int cell, bool visible) = 0;

  // For windows that sell more cells
  virtual void showOpenCellDialog(const std::string& /*gemPrice*/) {}
  virtual void onCellChanged(int /*openedCells*/) {}
};

class StallRemoteNotify : public StallNotify {
 public:
  // The goods stay with the model. If the cell was filled, the old ones live until this call
  // returns, so the window must drop its pointer to them here.
  virtual void addRemoteGoods(int cell, GCORE::StallGoods* goods) = 0;
  // The goods still exist during the call and are gone soon after it.
  virtual void deleteRemoteGoods(int cell) = 0;
  virtual void onLookStall(const std::string& name, unsigned char extraCells) = 0;
  virtual void onEndLookStall() = 0;
  virtual void notifyChooseGoods(int cell) = 0;  // -1: none
};

}  // namespace GMODEL
