/*
 * Fills a grid with what getGoods() answers and sends the grid's input to the panel.
 */
#include "ui/classic/goods/GridPanel.h"

namespace GGAME {

void GridPanel::addGrid(engine::Node* parent, const GridShape& shape, engine::Vec2 lowerLeft) {
  const auto grid = TableContainerBase::create(shape);
  grid->delegate = this;
  grid->setPosition(lowerLeft);
  parent->addChild(grid);
  grid_ = grid;
  showGoods();
}

void GridPanel::showGoods() {
  std::vector<GCORE::GGoods*> goods(grid_->cellCount());
  for (int cell = 0; auto& entry : goods) entry = getGoods(cell++);
  grid_->setData(goods);
  // Filling covers the source cell too, so its icon is hidden again while its goods are in the
  // hand.
  for (int cell = 0; cell < grid_->cellCount(); ++cell)
    if (isInHand(cell)) iconOf(cell)->setVisible(false);
}

}  // namespace GGAME
