#include "model/shop/ShopModel.h"

#include "base/LeadingInt.h"
#include "base/TextKeys.h"
#include "data/GGoodsConfigMgr.h"
#include "data/GShopGoodsConfigMgr.h"
#include "data/StringConfigMgr.h"
#include "model/ModelManager.h"
#include "net/GNetBehaviorMgr.h"
#include "res/GResMgr.h"
#include "widget/Dialogs.h"
#include "widget/text/GMyInputBox.h"
#include "world/GGameMgr.h"

namespace GMODEL {
namespace {

namespace dialogs = GGAME::dialogs;

auto* table() { return GSET::GShopGoodsConfigMgr::getInstance(); }

}  // namespace

void ShopModel::open() {
  loadTreasure();
  selectTab(0);
  reloadIfChanged();
}

void ShopModel::reloadIfChanged() {
  if (!std::exchange(GGAME::GGameMgr::getInstance()->shopChanged, false)) return;
  GRES::GResMgr::getInstance()->updateConfigShop([] { models()->getShopModel()->onReloaded(); });
}

void ShopModel::onReloaded() {
  loadTreasure();
  selectTab(currentTab_);
  reloadIfChanged();
}

void ShopModel::loadTreasure() {
  ShopNotify::Offers offers;
  int pages = 0;
  table()->getCategoryByPage(offers, treasureCategory, 0, treasureCount, pages);
  if (notify) notify->updateTreasure(offers);
}

void ShopModel::selectTab(int tab) {
  currentTab_ = tab;
  turnTo(0);
}

void ShopModel::nextPage() { turnTo(currentPage_ + 1); }

void ShopModel::prePage() {
  if (currentPage_ > 0) turnTo(currentPage_ - 1);
}

void ShopModel::turnTo(int page) {
  ShopNotify::Offers offers;
  int pages = 0;
  table()->getCategoryByPage(offers, uint8_t(currentTab_), page, pageSize, pages);
  if (page > 0 && offers.empty()) return;
  currentPage_ = page;
  if (notify) notify->updateDisplay(offers, std::to_string(page + 1) + "/" + std::to_string(pages), currentTab_);
}

const GSET::GShopGoodsConfig* ShopModel::offerAt(int index, bool treasure) const {
  return treasure ? table()->getShopGoods(treasureCategory, index)
                  : table()->getShopGoods(uint8_t(currentTab_), currentPage_ * pageSize + index);
}

void ShopModel::select(int index, bool treasure) {
  if (notify) notify->onGoodsSelected(offerAt(index, treasure), index, treasure);
}

void ShopModel::buy(int index, bool treasure) {
  const auto* offer = offerAt(index, treasure);
  if (!offer) return;
  const uint16_t id = offer->getGoodsId();
  const auto* goods = GSET::GGoodsConfigMgr::getInstance()->getGoods(id);
  const auto order = [id](int64_t count) {
    if (count >= 1 && count <= UINT16_MAX) GNET::GNetBehaviorMgr::getInstance()->requestShopBuy(id, uint16_t(count));
  };
  const std::string question = GSET::text(TextKey::shop_buy_tip) + offer->goodsName + " ?";
  if (!goods || goods->stacking != 1) return dialogs::ask(question, [order] { order(1); });
  const auto onAnswer = [order](const std::string& typed) { order(GBASE::leadingInt(typed)); };
  dialogs::prompt({question, onAnswer, "1", CE::GMyInputBox::ModeNumeric});
}

void ShopModel::buyError(const std::string& message) { dialogs::tell(message); }

ShopModel* ModelManager::getShopModel() { return get<ShopModel>(); }

}  // namespace GMODEL
