// The cells of a window with their icons, and all that a finger or the mouse does with them.
#pragma once

#include <map>
#include <optional>

#include "ui/common/Look.h"
#include "ui/common/goods/DragInterface.h"
#include "ui/common/goods/SpriteStuff.h"
#include "world/goods/GCarry.h"

namespace GGAME {

/// A member of its window. Cells have the numbers that add() gave them: indexes, or positions on the body. Numbers
/// without a cell are passed over.
///
/// By touch a tap shows the tip and marks the goods, and a drag moves them. With the mouse the tip comes by itself, and
/// a click picks the goods up or puts others down.
class GoodsCells {
 public:
  using CellAct = std::function<void(int cell)>;

  struct Setup {
    int container = DropCode::none;    // the player's GCarryType; none: the goods can only be looked at
    std::optional<int> tipContainer;   // what the tip models know them by, if not by that
    bool dragsAtOnce = false;          // as soon as the finger is down
    bool alwaysTaps = false;           // however far the finger has moved
    std::function<bool(int)> mayMove;  // from or to this cell; else always
    CellAct onTap;  // by touch: in place of tip and mark. With the mouse: a click on a cell that moves nothing
    CellAct onUse;  // a double click or a right click
    bool tips = true;
    int clickSound = UITools::SoundNone;  // of the mouse
  };

  GoodsCells(const Look& look, Setup setup) : look_(look), setup_(std::move(setup)) {}
  GoodsCells(const GoodsCells&) = delete;

  SpriteStuff* add(int cell, engine::Widget* node);
  /// The children "panel1" .. "panelN" as cells 0 .. N - 1. False when one is missing.
  bool addAll(engine::Node* parent, int count, const std::string& name = "panel");
  void cover(int cell, int upper) { covers_[cell] = upper; }  // a tap finds what lies uppermost
  void addGoldField(engine::Widget* node);  // gold is taken from the bag's, and put on that of a trade
  void removeAll();                         // forgets the cells, whose nodes the window removes

  engine::Widget* node(int cell) const;  // null without such a cell, as the next
  SpriteStuff* icon(int cell) const;
  void update(float dt);

  void setGoods(int cell, GCORE::GGoods* goods);
  void setBodyGoods(int position, GCORE::GGoods* goods);
  void deleteGoods(int cell) { setGoods(cell, nullptr); }
  void deleteAllGoods();
  void setGoodsVisible(int cell, bool visible);  // goods in the hand stay hidden

  // Marks for the stall outlast these
  void setChosen(int cell, bool chosen);
  bool isChosen(int cell) const;
  void clearChosen();

  int cellAt(engine::Vec2 world) const;        // DropCode::none beside them
  DropCode capture(engine::Vec2 world) const;  // the window's answer to captureDragItem()
  void showTip(int cell);                      // beside it, on the screen

 private:
  struct Cell {
    engine::RefPtr<engine::Widget> node;
    SpriteStuff* icon;
  };

  bool mayMove(int cell) const;
  void bindFinger(int cell, engine::Widget* node);
  void bindMouse(int cell, engine::Widget* node);
  void onTap(int cell);
  void onClick(int cell);
  void use(int cell);
  void endHover(int cell);

  static inline const engine::Node* hovered_ = nullptr;  // of all cells the one that the tip is about

  const Look& look_;
  const Setup setup_;
  std::map<int, Cell> cells_;
  std::map<int, int> covers_;
  engine::Widget* goldField_ = nullptr;
};

}  // namespace GGAME
