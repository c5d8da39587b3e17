// A panel whose goods lie in a grid.
#pragma once

#include "ui/classic/goods/GoodsPanel.h"
#include "ui/classic/goods/TableContainerBase.h"

namespace GGAME {

/// In init(): serve(this, {.container = CarryStore}); addGrid(this, shape, {10, 8}).
class GridPanel : public GoodsPanel {
 public:
  TableContainerBase* grid() const { return grid_; }
  /// Shows what getGoods() answers. Call it whenever that changes, before the former goods are deleted.
  void showGoods();

  int cellAt(engine::Vec2 world) const override { return grid_->indexOfCell(grid_->toLocal(world)); }
  engine::Node* iconOf(int cell) const override { return grid_->getSpriteItem(cell); }

 protected:
  ~GridPanel() = default;
  void addGrid(engine::Node* parent, const GridShape& shape, engine::Vec2 lowerLeft);  // and shows the goods

  bool mayMove(int cell) const override { return grid_->canResponseClick(cell); }
  void showSelected(int cell) override { grid_->setSelected(cell); }

 private:
  TableContainerBase* grid_ = nullptr;
};

}  // namespace GGAME
