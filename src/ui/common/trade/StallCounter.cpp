/*
 * Keeps the cells of a stall window, the locks over them, and the label with the name and price of
 * one piece of goods. buildCounter has to succeed before the other methods are used, because it
 * finds the label's parts and fills locks_.
 */
#include "ui/common/trade/StallCounter.h"

#include <algorithm>

#include "model/trade/StallOffers.h"

namespace GGAME {

using namespace GMODEL::stall;

bool StallCounter::buildCounter(const std::string& layoutName) {
  if (!build({.layout = layoutName}) || !cells_.addAll(need("panel"), maxCells)) return false;
  name_ = need<engine::Text>("panel/textName");
  price_ = need<engine::Text>("panel/textPrice");
  coin_ = need("panel/coin");
  gem_ = need("panel/gem");
  // The layout counts its panels from 1 and the code its cells from 0, so panel1 holds the lock of
  // cell 0.
  for (int cell = 1; cell <= maxCells; ++cell) locks_.push_back(need("panel/panel" + std::to_string(cell) + "/lock"));
  unlock(0);
  showGoodsInfo(nullptr);
  return true;
}

bool StallCounter::isForbid(int cell) const { return cell >= baseCells + extraCells_; }

void StallCounter::unlock(int extraCells) {
  // Keeps isForbid within the cells that exist, whatever number comes in.
  extraCells_ = std::clamp(extraCells, 0, maxCells - baseCells);
  for (int cell = 0; cell < maxCells; ++cell) locks_[size_t(cell)]->setVisible(isForbid(cell));
}

void StallCounter::layOut(int cell, GCORE::StallGoods* goods) {
  // Only goods are refused here: null still empties a locked cell.
  if (goods && isForbid(cell)) return;
  const SpriteStuff* icon = cells_.icon(cell);
  // Has to be asked before setGoods changes what the icon holds. The label then passes to the new
  // goods, or is emptied when there are none.
  const bool wasLabelled = labelled_ && icon && icon->getGoods() == labelled_;
  cells_.setGoods(cell, goods);
  if (wasLabelled) showGoodsInfo(goods);
}

void StallCounter::clearCells() {
  cells_.deleteAllGoods();
  showGoodsInfo(nullptr);
}

void StallCounter::showGoodsInfo(const GCORE::StallGoods* goods) {
  labelled_ = goods;
  name_->setString(goods ? goods->dispname : "");
  price_->setString(goods ? Price(*goods).number() : "");
  gem_->setVisible(goods && Price(*goods).inGems);
  coin_->setVisible(goods && !gem_->isVisible());
}

}  // namespace GGAME
