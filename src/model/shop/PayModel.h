// What stands behind the windows in which gems are bought.
#pragma once

#include <string>

#include "model/Notified.h"

namespace GMODEL {

struct PayOrder;

class RechargeNotify : public Notify {
 public:
  virtual void notifyOpenView(bool open) = 0;

 protected:
  ~RechargeNotify() = default;
};
using RechargeMainNotify = RechargeNotify;
using RechargeInputNotify = RechargeNotify;

class PayNotify : public RechargeNotify {
 public:
  virtual void updateDisplay(const std::string& gems, const std::string& money, const std::string& roleName) = 0;

 protected:
  ~PayNotify() = default;
};

class PayModel {
 public:
  static constexpr int presets[] = {100, 200, 500, 1000, 2000};

  void openMainView(bool open);
  static void redirectPay(int amount);
  void openInputView(bool open);
  void chargeBtnCilck(int index);  // of a preset; the one behind them asks for an amount
  void confirmMoneyInput(const std::string& text);
  void pay();

  Notified<RechargeMainNotify> mainNotify;
  Notified<RechargeInputNotify> inputNotify;
  Notified<PayNotify> payNotify;

 private:
  void choose(int amount);
  static void jump2h5(const PayOrder& order);

  int totalAmount_ = 0;
};

}  // namespace GMODEL
