// The depository: five pages of cells, with the bag beside it.
#pragma once

#include "model/goods/StoreModel.h"
#include "ui/common/WindowFrame.h"
#include "ui/common/goods/GoodsCells.h"

namespace GGAME {

// Joins the model's notices and dragging to one set of cells. The overrides pass their cell
// indexes on to cells_ unchanged; only the page marks are handled by the window itself.
class StoreWindow : public WindowFrame, public GMODEL::StoreNotify, public DragInterface {
 public:
  explicit StoreWindow(const Look& look) : WindowFrame(look), cells_(look, {.container = GCORE::CarryStore}) {}
  bool init() override;
  void update(float dt) override { cells_.update(dt); }

  DropCode captureDragItem(engine::Vec2 point) override { return cells_.capture(point); }

  void onGoodsAdd(int cell, GCORE::GGoods* goods) override { cells_.setGoods(cell, goods); }
  void onGoodsDelete(int cell) override { cells_.deleteGoods(cell); }
  void notifyGoodsVisible(int cell, bool visible) override { cells_.setGoodsVisible(cell, visible); }
  void updatePage(int page) override;
  void clearChooseState() override { cells_.clearChosen(); }

 private:
  void onShown() override;
  // A choice doesn't outlast the closing of the window.
  void onClosed() override { cells_.clearChosen(); }

  GoodsCells cells_;
  // In page order, as init() adds them; updatePage() compares the position with the page number.
  std::vector<Node*> pageMarks_;
};

}  // namespace GGAME
