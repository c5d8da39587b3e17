// The grid of the bag, the warehouse, the stall and the trade window.
#pragma once

#include <span>

#include "ui/classic/goods/CellIcon.h"
#include "ui/classic/goods/CellInput.h"

namespace GGAME {

struct GridShape {
  struct Column {
    int divider, width;  // the divider lies before it
  };

  engine::Size size;
  int rows = 0;
  std::span<const Column> columns;  // a table that outlives the grid
  bool takesOffers = false;         // back from the stall, also onto locked cells
};

/// Cells are counted row by row from the upper left; those that don't exist are passed over.
class TableContainerBase : public CellInput {
 public:
  static engine::RefPtr<TableContainerBase> create(const GridShape& shape);  // for the running family
  explicit TableContainerBase(const GridShape& shape) : shape_(shape) {}
  bool init() override;
  void update(float dt) override;

  int cellCount() const { return int(cells_.size()); }
  int indexOfCell(engine::Vec2 own) const override;

  /// The goods are borrowed: give others before they are deleted. Cells beyond the list stay as they are.
  void setData(std::span<GCORE::GGoods* const> goods);
  GCORE::GGoods* getDataItem(int cell) const;
  SpriteStuff* getSpriteItem(int cell) const;

  // Marks lie only on goods, and go when the cell becomes empty.
  void lockItem(int cell);
  void redLock();  // those that are locked become faint
  void unlockItem(int cell);
  void unlockAll();
  bool isLocked(int cell) const { return isCell(cell) && cells_[cell].lock->isVisible(); }
  void setSelected(int cell);
  void unselect() { setSelected(-1); }
  bool isSelected(int cell) const { return isCell(cell) && cells_[cell].selection->isVisible(); }

 protected:
  const GridShape shape_;

 private:
  bool isCell(int cell) const { return size_t(cell) < cells_.size(); }

  std::vector<CellIcon> cells_;
};

}  // namespace GGAME
