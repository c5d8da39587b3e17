// The player's offline stall: goods are laid out, it is named, opened and closed, and its takings are collected.
#pragma once

#include "model/trade/StallNotify.h"
#include "ui/common/trade/StallCounter.h"

namespace CE {
class GMyInputBox;
}

namespace GGAME {

// Joins the cells and label of StallCounter with the notices of the stall model and with dragging,
// for which it reports the cell under a point.
class StallWindow : public StallCounter, public GMODEL::StallHostNotify, public DragInterface {
 public:
  explicit StallWindow(const Look& look);
  bool init() override;

  DropCode captureDragItem(engine::Vec2 point) override { return cells_.capture(point); }

  void showOpenCellDialog(const std::string& gemPrice) override;
  void showPriceDialog(const std::string& goodsName) override;
  // This and deleteGoods use layOut rather than cells_, so that the label follows when the goods
  // it describes are replaced or removed.
  void addGoods(int cell, GCORE::StallGoods* goods) override { layOut(cell, goods); }
  void deleteGoods(int cell) override { layOut(cell, nullptr); }
  void clearAllGoods() override { clearCells(); }
  void onStartStall(const std::string& name) override;
  void onStopStall() override;
  void openStallView() override { openView(); }
  // Counts extra cells and never locks one again: with 4 open, a notice of 2 leaves 4, and one of
  // 6 asks unlock for 6.
  void onCellChanged(int openedCells) override { unlock(std::max(extraCells_, openedCells)); }
  void notifyGoodsVisible(int cell, bool visible) override { cells_.setGoodsVisible(cell, visible); }
  void setChooseState(int cell, bool chosen) override { cells_.setChosen(cell, chosen); }
  bool isChooseState(int cell) override { return cells_.isChosen(cell); }
  void clearChooseState() override { cells_.clearChosen(); }

 private:
  void onShown() override;
  void onClosed() override;
  void clickGood(int cell);
  // Used by init only for a look without goodsByDrag.
  void labelHoveredGoods();

  // Null until init finds its place in the layout.
  CE::GMyInputBox* nameBox_ = nullptr;
};

}  // namespace GGAME
