#include "model/shop/ShopModel.h"

#include "base/LeadingInt.h"
#include "base/StringTool.h"
#include "base/TextKeys.h"
#include "data/GGoodsConfigMgr.h"
#include "data/StringConfigMgr.h"
#include "model/ModelManager.h"
#include "model/chat/SystemLine.h"
#include "net/GNetBehaviorMgr.h"
#include "res/GResMgr.h"
#include "widget/Dialogs.h"
#include "widget/text/GMyInputBox.h"
#include "world/GGameMgr.h"

namespace GMODEL {
namespace {

namespace dialogs = GGAME::dialogs;

auto* table() { return GSET::GShopGoodsConfigMgr::getInstance(); }

ShopNotify::Offers pointersTo(const std::vector<GSET::GShopGoodsConfig>& offers) {
  ShopNotify::Offers pointers;
  for (const auto& offer : offers) pointers.push_back(&offer);
  return pointers;
}

std::string questionAbout(const GSET::GShopGoodsConfig& offer) {
  return GSET::text(TextKey::shop_buy_tip) + offer.goodsName + " ?";
}

void order(uint16_t goodsId, int64_t count) {
  constexpr int64_t most = UINT16_MAX;
  if (count > most) {
    return dialogs::tell(GSET::StringConfigMgr::getInstance()->getPreString("shop_buy_most_tip") + " " +
                         GASSIST::StringTool::i2money(most));
  }
  if (count >= 1) GNET::GNetBehaviorMgr::getInstance()->requestShopBuy(goodsId, uint16_t(count));
}

}  // namespace

// The table

/// The next hero's shop asks again for what hasn't come.
ShopModel::~ShopModel() { GGAME::GGameMgr::getInstance()->shopChanged |= isReading_; }

void ShopModel::open() {
  readIfChanged();
  loadTreasure();
  selectTab(0);
}

void ShopModel::onTableChanged() {
  GGAME::GGameMgr::getInstance()->shopChanged = true;
  ++tables_;
  dialogs::withdraw(this);  // it was about an old price, though the shop may be closed by now
  if (!notify || !notify->isShopOpen()) return;
  readIfChanged();
  showAnew();
}

void ShopModel::readIfChanged() {
  if (isReading_ || !std::exchange(GGAME::GGameMgr::getInstance()->shopChanged, false)) return;
  isReading_ = true;
  GRES::GResMgr::getInstance()->updateConfigShop([] { models()->getShopModel()->onTableRead(); });
}

void ShopModel::onTableRead() {
  isReading_ = false;
  readIfChanged();
  showAnew();
}

void ShopModel::showAnew() {
  loadTreasure();
  selectTab(currentTab_);
}

std::vector<ShopModel::Offer> ShopModel::fetch(int category, int page, int count, int& pages) const {
  ShopNotify::Offers found;
  if (!isReading_) table()->getCategoryByPage(found, uint8_t(category), page, count, pages);
  std::vector<Offer> offers;
  for (const Offer* offer : found) offers.push_back(*offer);
  return offers;
}

// What is shown

void ShopModel::loadTreasure() {
  int pages = 0;
  treasures_ = fetch(treasureCategory, 0, treasureCount, pages);
  if (notify) notify->updateTreasure(pointersTo(treasures_));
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
  int pages = 0;
  std::vector<Offer> offers = fetch(currentTab_, page, pageSize, pages);
  if (page > 0 && offers.empty()) return;
  currentPage_ = page;
  page_ = std::move(offers);
  if (!notify) return;
  const std::string pageText = std::to_string(page + 1) + "/" + std::to_string(pages);
  notify->updateDisplay(pointersTo(page_), isReading_ ? GSET::text(TextKey::on_loading) : pageText, currentTab_);
}

const ShopModel::Offer* ShopModel::offerAt(int index, bool treasure) const {
  const auto& offers = treasure ? treasures_ : page_;
  return size_t(index) < offers.size() ? &offers[size_t(index)] : nullptr;
}

void ShopModel::select(int index, bool treasure) {
  if (notify) notify->onGoodsSelected(offerAt(index, treasure), index, treasure);
}

// Buying

void ShopModel::buy(int index, bool treasure) {
  const Offer* offer = offerAt(index, treasure);
  const auto* goods = offer ? GSET::GGoodsConfigMgr::getInstance()->getGoods(offer->goodsName) : nullptr;
  if (!goods || goods->stacking != 1) return buyOne(index, treasure);
  const auto onAnswer = [this, id = goods->id, asked = tables_](const std::string& typed) {
    asked == tables_ ? order(id, GBASE::leadingInt(typed)) : addTooLateLine();
  };
  dialogs::prompt({questionAbout(*offer), onAnswer, "1", CE::GMyInputBox::ModeNumeric, 0, this});
}

/// The server knows no goods 0, which stands for a name that the table of goods lacks.
void ShopModel::buyOne(int index, bool treasure) {
  const Offer* offer = offerAt(index, treasure);
  if (!offer || !offer->getGoodsId()) return;
  dialogs::confirm(
      questionAbout(*offer), [id = offer->getGoodsId()] { order(id, 1); }, {}, this);
}

void ShopModel::buyError(const std::string& message) { dialogs::tell(message); }

ShopModel* ModelManager::getShopModel() { return get<ShopModel>(); }

}  // namespace GMODEL
