// What the bag model tells its view.
#pragma once

#include <cstdint>
#include <string>

#include "model/Notified.h"

namespace GCORE {
class GGoods;
}

namespace GMODEL {

class BagNotify : public Notify {
 public:
  virtual void setGold(int64_t amount, const std::string& shown) = 0;
  virtual void setGem(int64_t amount, const std::string& shown) = 0;

  virtual void onGoodsChanged(int cell, GCORE::GGoods* goods) = 0;
  virtual void onGoodsDeleted(int cell) = 0;
  virtual void notifyGoodsVisible(int cell, bool visible) = 0;

  virtual void notifyGoodsPreStall(int cell, bool marked) = 0;
  virtual void notifyOnStall(bool on) = 0;

  virtual void setChooseState(int /*cell*/, bool /*chosen*/) {}
  virtual bool isChooseState(int /*cell*/) { return false; }
  virtual void clearChooseState() {}

 protected:
  ~BagNotify() = default;
};

}  // namespace GMODEL
