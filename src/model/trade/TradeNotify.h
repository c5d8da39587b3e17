// What the trade model tells its window.
#pragma once

#include <string>

#include "model/Notified.h"

namespace GCORE {
class GGoods;
}

namespace GMODEL {

class TradeNotify : public Notify {
 public:
  virtual void onTradeStart(const std::string& hostName, const std::string& partnerName) = 0;
  virtual void onHostAddGoods(int cell, GCORE::GGoods* goods) = 0;
  virtual void onRemoteAddGoods(int cell, GCORE::GGoods* goods) = 0;
  virtual void onHostAddGold(const std::string& amount) = 0;
  virtual void onRemoteAddGold(const std::string& amount) = 0;
  virtual void onAgreeNotify() = 0;
  virtual void onTradeCancel() = 0;  // also when it is finished

  // For windows that mark what was chosen
  virtual void setChooseState(int /*cell*/, bool /*hostSide*/, bool /*chosen*/) {}
  virtual bool isChooseState(int /*cell*/, bool /*hostSide*/) { return false; }
  virtual void clearChooseState() {}
};

}  // namespace GMODEL
