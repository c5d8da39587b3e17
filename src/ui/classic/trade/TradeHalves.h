// What one side of a trade offers: ten cells of goods, and gold.
#pragma once

#include "engine/scene/label.h"
#include "ui/classic/goods/GridPanel.h"

namespace GGAME {

// Base of both offers. initHalf() must have succeeded before the other methods are called, as the
// labels and the cover are null until then.
class TradeHalf : public GCORE::TouchableSprite, public GridPanel {
 public:
  void setPlayerName(const std::string& name) { name_->setString(name); }
  void setCoin(const std::string& amount);
  void onAgreedNotify() { agreed_->setVisible(true); }
  void clearDisplay();

 protected:
  bool initHalf(engine::Str picture, Role role);
  // Turns a y counted from the upper edge into one counted from the lower: in a half 200 high,
  // {112, 12} becomes {112, 188}.
  engine::Vec2 fromTop(engine::Vec2 place) const { return {place.x, getContentSize().height - place.y}; }

 private:
  engine::Label *name_ = nullptr, *coins_ = nullptr;
  Node* agreed_ = nullptr;
};

/// The player's. What lies there can't be taken back.
class TradeHost : public TradeHalf {
 public:
  // Must differ from every cell number of the grid, since cellAt() answers with either.
  static constexpr int coinCell = 17;

  bool init() override;
  // Called unchecked by the close button, so the owner has to set it before a click can come.
  std::function<void()> onCloseClick;

  int cellAt(engine::Vec2 world) const override;
  bool onMouseClick(int cell, engine::Vec2 point) override;
  void onGoldDropped(int cell) override;
  void mouseDown(engine::MouseEvent* event) override;

 private:
  bool mayMove(int cell) const override;
  static void onTradeCoin();
};

class TradeRemote : public TradeHalf {
 public:
  bool init() override;
  GCORE::GGoods* getGoods(int cell) const override;
  bool onMouseClick(int cell, engine::Vec2 point) override;
};

}  // namespace GGAME
