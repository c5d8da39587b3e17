/*
 * Builds a grid of goods cells for mouse or finger, finds the cell under a point and keeps the
 * marks on the cells. create() picks the kind and runs init(), which makes the cells that all
 * other methods index. setData() then fills them, and clears the marks of those that become empty.
 * Icons are animated by update() only while the grid is visible.
 */
#include "ui/classic/goods/TableContainerBase.h"

#include <cmath>

#include "ui/classic/goods/TableContainer.h"
#include "ui/classic/goods/TableContainerMobile.h"
#include "world/GGameMgr.h"

using namespace engine;

namespace GGAME {
namespace {

// Input goes by these, whatever the widths of the columns.
constexpr int cellWidth = 35, cellHeight = 32, pitch = 36;

}  // namespace

RefPtr<TableContainerBase> TableContainerBase::create(const GridShape& shape) {
  RefPtr<TableContainerBase> grid;
  GGameMgr::isMobile() ? grid = make<TableContainerMobile>(shape) : grid = make<TableContainer>(shape);
  grid->init();
  return grid;
}

bool TableContainerBase::init() {
  if (!CellInput::init()) return false;
  setName("grid");
  setAnchorPoint({0, 0});
  setContentSize(shape_.size);
  for (int row = 0; row < shape_.rows; ++row) {
    const float y = shape_.size.height - float(row * cellHeight + cellHeight / 2);
    for (int left = 0; const auto& [divider, width] : shape_.columns) {
      // The drawn columns follow the table: two of {1, 35} get their centres at x = 18 and 54, as
      // 35 / 2 is 17.
      cells_.push_back(
          CellIcon::add(this, cellCount(), {float(left + divider + width / 2), y}, {cellWidth, cellHeight}));
      left += divider + width;
    }
  }
  scheduleUpdate();
  return true;
}

void TableContainerBase::update(float dt) {
  if (!checkVisible()) return;
  for (const CellIcon& cell : cells_) cell.icon->update(dt);
}

int TableContainerBase::indexOfCell(Vec2 own) const {
  const int columns = int(shape_.columns.size());
  // Rows count downwards while y grows upwards, hence the subtraction. floor() keeps a point just
  // outside, such as x = -1, from being rounded into column 0.
  const int column = int(std::floor(own.x / pitch)), row = int(std::floor((shape_.size.height - own.y) / cellHeight));
  if (column < 0 || column >= columns || row < 0 || row >= shape_.rows) return -1;
  // The last unit of each pitch is a gap: x = 70 is in column 1, but 71 is 35 past its start at 36
  // and hits nothing.
  return own.x - float(column * pitch) < cellWidth ? row * columns + column : -1;
}

// Goods

void TableContainerBase::setData(std::span<GCORE::GGoods* const> goods) {
  for (int cell = 0; cell < std::ssize(goods) && isCell(cell); ++cell) {
    cells_[cell].icon->setGoods(goods[cell]);
    // A cell that has goods keeps its lock and selection, even if the goods are different ones.
    if (getDataItem(cell)) continue;
    unlockItem(cell);
    cells_[cell].selection->setVisible(false);
  }
}

SpriteStuff* TableContainerBase::getSpriteItem(int cell) const { return isCell(cell) ? cells_[cell].icon : nullptr; }

// A cell of -1 gives null: isCell() turns it into a huge unsigned number, beyond the last cell.
GCORE::GGoods* TableContainerBase::getDataItem(int cell) const {
  return isCell(cell) ? cells_[cell].icon->getGoods() : nullptr;
}

// Marks

void TableContainerBase::lockItem(int cell) {
  if (!getDataItem(cell)) return;
  cells_[cell].lock->setVisible(true);
}

// Cells locked later stay at full strength until this is called again; unlockItem() restores the
// opacity.
void TableContainerBase::redLock() {
  for (int cell = 0; isCell(cell); ++cell)
    if (isLocked(cell)) cells_[cell].icon->setOpacity(SpriteStuff::faintOpacity);
}

void TableContainerBase::unlockItem(int cell) {
  if (!isCell(cell)) return;
  cells_[cell].lock->setVisible(false);
  cells_[cell].icon->setOpacity(255);
}

void TableContainerBase::unlockAll() {
  for (int cell = 0; isCell(cell); ++cell) unlockItem(cell);
}

// Goes over all cells, so the former mark disappears, and -1 or an empty cell leaves none.
void TableContainerBase::setSelected(int selected) {
  for (int cell = 0; isCell(cell); ++cell) cells_[cell].selection->setVisible(cell == selected && getDataItem(cell));
}

}  // namespace GGAME
