#include "model/shop/PayModel.h"

#include "base/LeadingInt.h"
#include "base/StringTool.h"
#include "base/TextKeys.h"
#include "data/Money.h"
#include "data/StringConfigMgr.h"
#include "engine/base/clock.h"
#include "engine/io/platform.h"
#include "model/ModelManager.h"
#include "model/entry/AreaModel.h"
#include "model/shop/PayOrder.h"
#include "net/HttpMgr.h"
#include "widget/Dialogs.h"
#include "world/actors/hero/GPlayerHost.h"

namespace GMODEL {
namespace {

using GASSIST::StringTool;

constexpr int leastAmount = 50;

auto* host() { return GCORE::GPlayerHost::getInstance(); }
int64_t seconds() { return engine::Clock::now() / 1000; }

}  // namespace

void PayModel::openMainView(bool open) {
  if (mainNotify) mainNotify->notifyOpenView(open);
}

void PayModel::openInputView(bool open) {
  if (inputNotify) inputNotify->notifyOpenView(open);
}

void PayModel::chargeBtnCilck(int index) {
  if (size_t(index) < std::size(presets)) choose(presets[index]);
  if (size_t(index) == std::size(presets)) openInputView(true);
}

void PayModel::confirmMoneyInput(const std::string& text) {
  const int64_t amount = StringTool::isDigital(text) ? GBASE::leadingInt(text) : 0;
  if (amount >= 1 && amount <= INT32_MAX) choose(int(amount));
}

void PayModel::choose(int amount) {
  totalAmount_ = amount;
  if (!payNotify) return;
  const int64_t gems = int64_t(amount) * models()->getAreaModel()->getRechargeRatio();
  payNotify->updateDisplay(GSET::inGems(gems), GSET::text(TextKey::rmb) + " " + StringTool::i2money(amount),
                           host()->getName());
  payNotify->notifyOpenView(true);
}

void PayModel::pay() {
  if (totalAmount_ >= leastAmount) return redirectPay(totalAmount_);
  GGAME::dialogs::tell(GSET::text(TextKey::err_pay_money_tip));
}

void PayModel::redirectPay(int amount) {
  const AreaModel* area = models()->getAreaModel();
  const PayOrder order{host()->account, host()->getName(), area->gameId, area->serverId, amount};
  GNET::HttpMgr::getInstance()->requestNewPay(
      order.url(PayOrder::InClient, seconds()), [order] { jump2h5(order); },
      [] { GGAME::dialogs::tell(GSET::text(TextKey::err_unknown)); });
}

void PayModel::jump2h5(const PayOrder& order) { engine::Platform::openUrl(order.url(PayOrder::InBrowser, seconds())); }

PayModel* ModelManager::getPayModel() { return get<PayModel>(); }

}  // namespace GMODEL
