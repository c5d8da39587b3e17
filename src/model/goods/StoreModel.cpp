/*
 * Divides the player's depository into pages and keeps the view on one of them. Changes arrive by
 * the cell of the whole depository and are translated to the cell of the page; additions and
 * deletions on other pages aren't passed on, as turning the page reads the goods afresh from the
 * player host. A page that isn't open yet is offered for sale instead of shown.
 */
#include "model/goods/StoreModel.h"

#include <numeric>

#include "base/StringTool.h"
#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "model/ModelManager.h"
#include "model/goods/BagModel.h"
#include "net/GNetBehaviorMgr.h"
#include "widget/Dialogs.h"
#include "world/actors/hero/GPlayerHost.h"

namespace GMODEL {
namespace {

constexpr int pagePrices[StoreModel::pageCount] = {0, 20000, 30000, 40000, 50000};

}  // namespace

void StoreModel::onGoodsAdd(int storeCell, GCORE::GGoods* goods) {
  // Cell 120 lies on page 2 (120 / 49) as its cell 22 (120 % 49).
  if (notify && storeCell / pageSize == currentPage_) notify->onGoodsAdd(storeCell % pageSize, goods);
}

void StoreModel::onGoodsDelete(int storeCell) {
  if (notify && storeCell / pageSize == currentPage_) notify->onGoodsDelete(storeCell % pageSize);
}

void StoreModel::setGoodsVisible(int storeCell, bool visible) {
  if (notify) notify->notifyGoodsVisible(storeCell % pageSize, visible);
}

GCORE::GGoods* StoreModel::getGoods(int cell) const {
  return GCORE::GPlayerHost::getInstance()->store.getGoods(getRealPos(cell));
}

void StoreModel::clearChooseState() {
  if (notify) notify->clearChooseState();
}

void StoreModel::selectPage(int page) {
  if (page < 0 || page >= pageCount || page == currentPage_) return;
  if (page <= openedPage) {
    // Set before the update, because getGoods() finds its cells through currentPage_.
    currentPage_ = page;
    return updateNowPage();
  }
  // The pages in between are paid for too: with page 1 open, page 3 costs 30000 + 40000 = 70000.
  const int cost = std::accumulate(pagePrices + openedPage + 1, pagePrices + page + 1, 0);
  const std::string question = GSET::text(TextKey::open_store_tips1) + " " + GASSIST::StringTool::i2money(cost) + " " +
                               GSET::text(TextKey::open_store_tips2);
  // Agreeing only sends the request; neither openedPage nor the shown page changes here.
  GGAME::dialogs::confirm(question,
                          [page] { GNET::GNetBehaviorMgr::getInstance()->requestOpenStorePage(uint16_t(page)); });
}

void StoreModel::updateNowPage() {
  if (!notify) return;
  // Goes through the whole page, empty cells included, so that nothing of the previous page
  // remains.
  for (int cell = 0; cell < pageSize; ++cell) notify->onGoodsAdd(cell, getGoods(cell));
  notify->updatePage(currentPage_);
}

StoreModel* ModelManager::getStoreModel() { return get<StoreModel>(); }

}  // namespace GMODEL
