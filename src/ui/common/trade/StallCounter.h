// What the windows of the own stall and of another's share: twenty cells, their locks, and the label of the chosen
// goods.
#pragma once

#include "ui/common/WindowFrame.h"
#include "ui/common/goods/GoodsCells.h"

namespace GGAME {

class StallCounter : public WindowFrame {
 public:
  StallCounter(const Look& look, GoodsCells::Setup setup) : WindowFrame(look), cells_(look, std::move(setup)) {}
  void update(float dt) override { cells_.update(dt); }
  bool isForbid(int cell) const;  // it is locked

 protected:
  static constexpr float topGap = 100;  // to the upper edge of the screen

  bool buildCounter(const std::string& layoutName);
  void unlock(int extraCells);                      // and locks the others
  void layOut(int cell, GCORE::StallGoods* goods);  // null: the cell is empty now
  void clearCells();
  void showGoodsInfo(const GCORE::StallGoods* goods);  // null: none

  GoodsCells cells_;
  int extraCells_ = 0;

 private:
  const GCORE::GGoods* labelled_ = nullptr;
  engine::Text *name_ = nullptr, *price_ = nullptr;
  engine::Node *coin_ = nullptr, *gem_ = nullptr;
  std::vector<engine::Node*> locks_;  // by cell
};

}  // namespace GGAME
