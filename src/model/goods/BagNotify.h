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
  virtual void setGold(int64_t /*amount*/, const std::string& /*shown*/) {}
  virtual void setGem(int64_t /*amount*/, const std::string& /*shown*/) {}

  virtual void onGoodsChanged(int /*cell*/, GCORE::GGoods* /*goods*/) {}
  virtual void onGoodsDeleted(int /*cell*/) {}
  virtual void notifyGoodsVisible(int /*cell*/, bool /*visible*/) {}

  virtual void notifyGoodsPreStall(int /*cell*/, bool /*marked*/) {}
  virtual void notifyOnStall(bool /*on*/) {}

  virtual void setChooseState(int /*cell*/, bool /*chosen*/) {}
  virtual bool isChooseState(int /*cell*/) { return false; }
  virtual void clearChooseState() {}

 protected:
  ~BagNotify() = default;
};

}  // namespace GMODEL
