// Not in the program: the goods of the bag as a plain table of pictures, for the mouse. It can lie over the bag's own
// grid.
#pragma once

#include <array>

#include "ui/classic/goods/CellInput.h"

namespace GGAME {

class GBagTable : public CellInput, private TableContainerDelegate {
 public:
  bool init() override;
  int indexOfCell(engine::Vec2 own) const override;
  void updateTabelCell();

 private:
  static constexpr int rows = 5, columns = 8;

  GCORE::GGoods* getGoods(int cell) const override;
  bool onMouseClick(int cell, engine::Vec2 point) override;
  bool onMove(int cell, engine::Vec2 point) override;
  bool onDoubleClick(int cell) override;

  std::array<engine::Sprite*, rows * columns> icons_{};
};

}  // namespace GGAME
