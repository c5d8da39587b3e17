#include "model/shop/ConsignModel.h"

#include <algorithm>

#include "base/GRand.h"
#include "base/LeadingInt.h"
#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "model/ModelManager.h"
#include "net/GNetWorkMgr.h"
#include "widget/Dialogs.h"
#include "widget/UIRoot.h"

namespace GMODEL {
namespace {

void tell(std::string_view key) { GGAME::dialogs::tell(GSET::text(key)); }

}  // namespace

void ConsignModel::onConsignRecordInfo(const std::vector<ConsignRecord>& records) {
  records_ = records;
  if (notify) notify->updateRecord(records_);
}

void ConsignModel::onSubmitted(bool accepted) {
  submission_.end();
  if (!accepted) return;
  GGAME::dialogs::withdraw(this);  // he has asked again meanwhile
  openConsign(false);
}

void ConsignModel::openConsign(bool open) {
  GGAME::UIRoot::getInstance()->prepare(GGAME::LateWindow::Consignment);
  if (!notify) return;
  if (open) {
    randomBuses();
    notify->updateBusinessman(merchants_);
    notify->updateRecord(records_);
    selectBusinessMan(-1);
  }
  notify->notifyOpenView(open);
}

/// Behind the pinned ones every merchant has the same chance of the first place.
void ConsignModel::randomBuses() {
  const auto others = std::ranges::stable_partition(merchants_, &BusinessMan::btop);
  for (auto next = others.begin(); next != others.end(); ++next)
    std::iter_swap(next, next + (GBASE::GRand::range(1, int(others.end() - next)) - 1));
}

void ConsignModel::selectBusinessMan(int index) {
  if (notify) notify->onBusinessManSelected(index, size_t(index) < merchants_.size() ? merchants_[index].name : "");
}

void ConsignModel::confirmConsign(const std::string& account, const std::string& name, const std::string& goldText,
                                  const std::string& merchantId) {
  if (merchantId.empty()) return tell(TextKey::consign_bus_err_tip);
  const int64_t gold = GBASE::leadingInt(goldText);
  if (account.empty() || name.empty() || gold <= 0 || gold == INT64_MAX) return tell(TextKey::consign_input_err_tip);
  const auto submit = [=, this] {
    if (submission_.isUnderWay()) return;
    submission_.begin();
    GNET::GNetWorkMgr::getInstance()->requestConsignSubmit(account, name, gold, merchantId);
  };
  GGAME::dialogs::confirm(GSET::text(TextKey::consign_confirm_tip), submit, {}, this);
}

void ConsignModel::reqBusinessMan() { tell(TextKey::consign_req_bus_tip); }

ConsignModel* ModelManager::getConsignModel() { return get<ConsignModel>(); }

}  // namespace GMODEL
