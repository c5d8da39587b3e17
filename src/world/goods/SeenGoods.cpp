/*
 * Keeps a copy of goods together with their place, and later compares it with whatever lies there.
 * isStill compares id and additions, and find, findAll and areUnchanged build on it with differing
 * strictness about the count. If a stack of 5 potions shrinks to 4, find still returns it, but
 * findAll gives null and areUnchanged false.
 */
#include "world/goods/SeenGoods.h"

#include "world/actors/hero/GPlayerHost.h"

namespace GCORE {

GGoods* goodsAt(int container, int cell) {
  const GCarry* carry = GPlayerHost::getInstance()->getCarry(container);
  return carry ? carry->getGoods(cell) : nullptr;
}

SeenGoods::SeenGoods(int container, int cell, const GGoods* goods) : container_(container), cell_(cell) {
  if (goods) seen_ = *goods;
}

GGoods* SeenGoods::find() const {
  GGoods* goods = goodsAt(container_, cell_);
  return isStill(goods) ? goods : nullptr;
}

GGoods* SeenGoods::findAll() const {
  GGoods* goods = find();
  return goods && goods->count == seen_->count ? goods : nullptr;
}

bool SeenGoods::areUnchanged() const {
  const GGoods* goods = goodsAt(container_, cell_);
  // A cell that was empty and still is counts as unchanged.
  if (!goods || !seen_) return !goods && !seen_;
  return isStill(goods) && (goods->type == GoodsEquipment || goods->count == seen_->count);
}

/// Goods that are worn wear out meanwhile, and of a stack some may be used.
bool SeenGoods::isStill(const GGoods* goods) const {
  if (!goods || !seen_ || goods->configId != seen_->configId) return false;
  // Equipment in a bag with another count is another piece, but on the body it is just worn
  // further.
  const bool countMatters = goods->type == GoodsEquipment && container_ != CarryBody;
  return goods->additions.words == seen_->additions.words && (!countMatters || goods->count == seen_->count);
}

}  // namespace GCORE
