/*
 * Owns goods in a fixed row of cells and tells subclasses of changes through two hooks. Setting
 * and deleting both change the cell first, call the hook next and release the old goods last, so
 * pointers held by those who show them stay valid during the hook. An index outside the row is
 * ignored.
 */
#include "world/goods/GCarry.h"

#include <algorithm>
#include <utility>

#include "world/goods/GoodsEntry.h"

namespace GCORE {

void GCarry::Clear() {
  for (int index = 0; isCell(index); ++index) deleteGoods(index);
}

std::unique_ptr<GGoods> GCarry::replace(std::unique_ptr<GGoods>& cell, std::unique_ptr<GGoods> goods) {
  // After the release the exchange answers null, so the caller has nothing to delete.
  if (cell == goods) (void)cell.release();  // the same ones again have a single owner
  return std::exchange(cell, std::move(goods));
}

void GCarry::setGoods(int index, std::unique_ptr<GGoods>&& goods) {
  if (!isCell(index)) return;
  auto& cell = cells_[size_t(index)];
  const auto before = replace(cell, std::move(goods));
  onSet(index, cell.get());
}

void GCarry::deleteGoods(int index) {
  if (!isCell(index)) return;
  const auto before = std::move(cells_[size_t(index)]);
  onDelete(index);
}

GGoods* GCarry::getGoods(int index) const {
  GGoods* goods = isCell(index) ? cells_[size_t(index)].get() : nullptr;
  return goods && goods->type ? goods : nullptr;
}

int GCarry::findGoodsPos(const GGoods* goods) const {
  for (int index = 0; goods && isCell(index); ++index)
    if (cells_[size_t(index)].get() == goods) return index;
  return -1;
}

int GCarry::findNextEmptyPos(int after) const {
  // The cell at after itself is left out; -1 therefore starts at cell 0.
  for (int index = after + 1; isCell(index); ++index)
    if (!cells_[size_t(index)]) return index;
  return -1;
}

int GCarry::getEmptySize() const { return int(std::count(cells_.begin(), cells_.end(), nullptr)); }

void GCarry::loadFromJsonCfg(const std::string& text) {
  Clear();
  engine::Json list, entry;
  list.parse(text.data(), text.size());
  for (int i = 0; i < list.size(); ++i) {
    // Entries that aren't objects are skipped, and when two name the same cell the later one
    // stays.
    if (list.Get(i, entry) && entry.isObject()) setGoods(entry.value("pos", 0), goodsOf(entry));
  }
}

}  // namespace GCORE
