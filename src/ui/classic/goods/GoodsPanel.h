// What every panel with cells of goods does in both families: picking up and putting down, dragging, tips, selecting.
#pragma once

#include <vector>

#include "model/tip/GoodsTip.h"
#include "ui/classic/goods/CellInput.h"
#include "ui/classic/tip/AttrMenuChangedListener.h"
#include "ui/common/goods/DragInterface.h"
#include "widget/Kit.h"

namespace GCORE {
class GGoods;
}

namespace GGAME {

using enum GMODEL::TipContainer;

/// A second base of the panel's node. Once it has called serve(), the drag layers and the tip find it by themselves.
class GoodsPanel : public TableContainerDelegate, public DragInterface, public AttrMenuChangedListener {
 public:
  struct Role {
    int container = -1;            // of the player; -1: the goods are only looked at
    int tipContainer = container;  // no two panels share it
    bool showsPrice = false;       // tips name what the stall asks
  };
  struct TipPlace {
    engine::Vec2 anchor, world;
  };

  static const std::vector<GoodsPanel*>& all() { return all_; }
  static GoodsPanel* of(int tipContainer);                    // or null
  static GCORE::GGoods* goodsAt(int tipContainer, int cell);  // or null

  // What a panel says
  virtual int cellAt(engine::Vec2 world) const = 0;   // or -1
  engine::Node* iconOf(int cell) const override = 0;  // or null
  GCORE::GGoods* getGoods(int cell) const override;   // by itself those of the player's container
  /// By itself the tip hangs beside the icon. The width is the tip's in the world.
  virtual TipPlace getTipPlace(int cell, float width) const;

  /// The goods of one of the player's containers are others now; the former ones are about to be deleted.
  virtual void onCarryChanged(int /*container*/) {}

  // For the sell table and the stall, which ask before goods move; and for gold that a finger lets go of
  virtual void onGoodsDropped(int /*fromContainer*/, int /*fromCell*/) {}
  virtual void onGoldDropped(int /*cell*/) {}

  bool isShown() const;
  bool isInHand(int cell) const;             // the cell looks empty meanwhile
  bool isCovered(engine::Vec2 world) const;  // by another window, say
  void setSelected(int cell);
  void unselect() { setSelected(-1); }
  bool isSelected(int cell) const { return cell >= 0 && cell == selected_; }

  bool onMouseClick(int cell, engine::Vec2 point) override;
  bool onMove(int cell, engine::Vec2 point) override;
  bool onTouchUp(engine::Vec2 point) override;
  void onTouchLost() override;
  DropCode captureDragItem(engine::Vec2 point) override;
  void onAttrMenuChanged(bool visible) override;
  bool notifyUse(engine::Vec2 point, int tipContainer, int cell) override;

 protected:
  GoodsPanel() = default;
  ~GoodsPanel();

  void serve(engine::Node* panel, Role role);
  /// For a tip that hangs from the right one of these points if there is room, else from the left one.
  static TipPlace hangingFrom(engine::Vec2 left, engine::Vec2 right, float width);
  /// For panels without a grid: a child that takes all input where cellAt() names a cell.
  CellInput* addCellInput();
  const Role& role() const { return role_; }

  virtual bool mayMove(int /*cell*/) const { return true; }  // may a press here pick up, or the mouse put down?
  virtual int movedCell(int cell) const { return cell; }     // of the container, for such a press
  virtual void onTap(int cell);                              // by itself shows the tip and selects
  virtual kit::Act secondTap(int /*cell*/) { return {}; }    // what it does while the tip shows; null: the same
  virtual void showSelected(int /*cell*/) {}                 // -1: none

  void moveToBag(int cell) const;  // or to the reserve, unless both are full

 private:
  engine::Node* window() const;

  static inline std::vector<GoodsPanel*> all_;

  engine::Node* panel_ = nullptr;
  Role role_;
  int selected_ = -1;
};

}  // namespace GGAME
