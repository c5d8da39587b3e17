/*
 * Connects three payment windows to the PayModel. Each init() builds its layout, wires its buttons
 * to the model and registers the window there, so that the model can open and close it. Amounts
 * and payments go to the model, which does the actual work.
 */
#include "ui/touch/shop/RechargeViews.h"

#include "base/GTime.h"
#include "base/StringTool.h"
#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "model/ModelManager.h"
#include "widget/AnswerKeys.h"

namespace GGAME {
namespace {

using GMODEL::PayModel;

constexpr int digitsOnly = 1, longestAmount = 7;
constexpr int64_t betweenOrders = 1500;  // ms

PayModel* model() { return GMODEL::models()->getPayModel(); }

}  // namespace

bool RechargeMainViewMobile::init() {
  if (!buildStep("RechargeMainLayer")) return false;
  constexpr int presets = std::size(PayModel::presets);
  // There is one button more than there are presets. With four presets, btn1 to btn4 send 0 to 3
  // and get a price, while btn5 sends 4 and keeps the text of its layout.
  for (int index = 0; index <= presets; ++index) {
    const std::string button = "panel/btn" + std::to_string(index + 1);
    onClick(button, [index] { model()->chargeBtnCilck(index); });
    if (index == presets) break;
    need<engine::Text>(button + "/text")
        ->setString(GSET::text(TextKey::rmb) + " " + GASSIST::StringTool::i2money(PayModel::presets[index]));
  }
  model()->mainNotify = this;
  return isComplete();
}

bool RechargeInputViewMobile::init() {
  if (!buildStep("RechargeInputLayer")) return false;
  amount_ = form::addBox(need("panel/inputNode"), look, digitsOnly, longestAmount);
  // The text is read after closeView(), so closing must leave the box and its content intact. True
  // tells answerKeys() that the Enter is used up.
  const auto confirm = [this] {
    closeView();
    model()->confirmMoneyInput(amount_->getString());
    return true;
  };
  onClick("panel/confirm", confirm);
  answerKeys(need("panel"), {.enter = confirm});
  model()->inputNotify = this;
  return isComplete();
}

void RechargeInputViewMobile::onShown() {
  // The window is reused, so the amount typed last time has to go.
  amount_->setString("");
  amount_->openBoxKeyboard();
}

bool PayViewMobile::init() {
  if (!buildStep("PayLayer")) return false;
  gems_ = need<engine::Text>("panel/nameNode");
  money_ = need<engine::Text>("panel/moneyNode");
  role_ = need<engine::Text>("panel/userNode");
  onClick("panel/btnAli", [this] { pay(); });
  model()->payNotify = this;
  return isComplete();
}

void PayViewMobile::updateDisplay(const std::string& gems, const std::string& money, const std::string& roleName) {
  gems_->setString(gems);
  money_->setString(money);
  role_->setString(roleName);
}

void PayViewMobile::pay() {
  const int64_t now = GBASE::GTime::getCurrentTick();
  // After a payment at 10000, a tap at 11500 is dropped and one at 11501 passes. Dropped taps
  // don't prolong the wait. Because of abs(), a clock set back by more than the gap doesn't block
  // payment.
  if (lastPaid_ && std::abs(now - *lastPaid_) <= betweenOrders) return;
  lastPaid_ = now;
  model()->pay();
}

}  // namespace GGAME
