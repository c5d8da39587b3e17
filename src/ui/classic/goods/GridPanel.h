// A panel whose goods lie in a grid.
#pragma once

#include "ui/classic/goods/GoodsPanel.h"
#include "ui/classic/goods/TableContainerBase.h"

namespace GGAME {

/// In init(): serve(this, {.container = CarryStore}); addGrid(this, shape, {10, 8}).
class GridPanel : public GoodsPanel {
 public:
  TableContainerBase* grid() const { return grid_; }
  /// Shows what getGoods() answers. For goods that aren't the player's, call it before the former ones are deleted.
  void showGoods();
  void onCarryChanged(int container) override {
    if (container == role().container) showGoods();
  }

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
