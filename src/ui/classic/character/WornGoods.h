// Cells for some positions on the body of the player, or of another player who is looked at.
#pragma once

#include <map>
#include <memory>

#include "ui/classic/goods/CellIcon.h"
#include "ui/classic/goods/GoodsPanel.h"
#include "world/goods/GGoods.h"

namespace GGAME {

/// The number of a cell is its position.
class WornGoods : public GoodsPanel {
 public:
  /// Of another player, as the server lists it. True: it also names positions beyond those shown here.
  bool lookAt(const std::string& equipment);
  void clear() { lookAt("[]"); }
  virtual void updateDisplay();

  int cellAt(engine::Vec2 world) const override;
  SpriteStuff* iconOf(int position) const override;
  GCORE::GGoods* getGoods(int position) const override;
  void onCarryChanged(int container) override;

 protected:
  explicit WornGoods(bool remote) : remote_(remote) {}
  ~WornGoods() = default;

  /// Areas are in the space of the ground. Positions are added first.
  void addPosition(int position, CellIcon cell, engine::Rect area) { cells_[position] = {cell, area}; }
  void serveOn(engine::Node* ground, int ownTip, int remoteTip);
  static const GCORE::GGoods* carriedGoods();  // or null

  kit::Act secondTap(int position) override;
  void showSelected(int position) override;

  const bool remote_;

 private:
  struct Cell : CellIcon {
    engine::Rect area;
  };

  engine::Node* ground_ = nullptr;
  std::map<int, Cell> cells_;
  std::map<int, std::unique_ptr<GCORE::GGoods>> lookedAt_;
};

}  // namespace GGAME
