/*
 * Keeps the shop's rows in table order and, by typeId, lists of pointers to them that serve paging
 * and single lookups. Read() rebuilds both, then has findGoods() copy ids from the goods table.
 * That table must be loaded by then for the names to be found.
 */
#include "data/GShopGoodsConfigMgr.h"

#include "data/GGoodsConfigMgr.h"

namespace GSET {

namespace {

using Row = GShopGoodsConfig;

constexpr Column<Row> columns[] = {
    {"typeId", into<&Row::typeId>}, {"goodsName", into<&Row::goodsName>}, {"gold", into<&Row::gold>},
    {"gem", into<&Row::gem>},       {"note", into<&Row::note>},           {"detail", into<&Row::detail>},
};

}  // namespace

unsigned short GShopGoodsConfig::getGoodsId() const { return GGoodsConfigMgr::getInstance()->getGoodsId(goodsName); }

void GShopGoodsConfigMgr::Read(const char* data, int len) {
  Reset();
  rows_ = readRows("cfg_shop.json", data, len, columns);
  for (auto& row : rows_) {
    row.forGems = row.gem != 0;
    // Points into rows_, so rows_ must not grow or shrink while the lists are in use.
    categories_[row.typeId].push_back(&row);
  }
  findGoods();
}

void GShopGoodsConfigMgr::findGoods() {
  for (auto& row : rows_) {
    const auto* goods = GGoodsConfigMgr::getInstance()->getGoods(row.goodsName);
    // 0 marks a name that the goods table doesn't have.
    row.goodsId = goods ? goods->id : 0;
    row.modalid = goods ? goods->modalid : 0;
  }
}

void GShopGoodsConfigMgr::Reset() {
  categories_.clear();
  rows_.clear();
}

void GShopGoodsConfigMgr::getCategoryByPage(std::vector<const GShopGoodsConfig*>& out, unsigned char type, int page,
                                            int pageSize, int& pageCount) const {
  const auto category = categories_.find(type);
  // On this way out pageCount stays as the caller set it.
  if (category == categories_.end() || pageSize <= 0) return;
  const int count = static_cast<int>(category->second.size());
  // Rounds up: 23 goods at 10 a page make (23 + 9) / 10 = 3 pages, and page 2, counted from 0,
  // holds the last 3.
  pageCount = (count + pageSize - 1) / pageSize;
  if (page < 0 || page >= pageCount) return;
  const auto first = category->second.begin() + page * pageSize;
  out.insert(out.end(), first, first + std::min(pageSize, count - page * pageSize));
}

const GShopGoodsConfig* GShopGoodsConfigMgr::getShopGoods(unsigned char type, int index) const {
  const auto category = categories_.find(type);
  const bool exists = category != categories_.end() && index >= 0 && index < static_cast<int>(category->second.size());
  return exists ? category->second[index] : nullptr;
}

}  // namespace GSET
