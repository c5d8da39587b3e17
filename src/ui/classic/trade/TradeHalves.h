// What one side of a trade offers: ten cells of goods, and gold.
#pragma once

#include <array>
#include <memory>

#include "engine/scene/label.h"
#include "ui/classic/goods/GridPanel.h"
#include "world/goods/GGoods.h"

namespace GGAME {

class TradeHalf : public GCORE::TouchableSprite, public GridPanel {
 public:
  static constexpr int cellCount = 10;

  void setPlayerName(const std::string& name) { name_->setString(name); }
  void setCoin(uint32_t gold);
  void onAgreedNotify() { agreed_->setVisible(true); }
  virtual void clearDisplay();

 protected:
  bool initHalf(engine::Str picture, Role role);
  engine::Vec2 fromTop(engine::Vec2 place) const { return {place.x, getContentSize().height - place.y}; }

  uint32_t gold_ = 0;

 private:
  engine::Label *name_ = nullptr, *coins_ = nullptr;
  Node* agreed_ = nullptr;
};

/// The player's. What lies there can't be taken back.
class TradeHost : public TradeHalf {
 public:
  static constexpr int coinCell = 17;

  bool init() override;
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
  void setGoods(int cell, const GCORE::GGoods& goods);  // keeps a copy
  GCORE::GGoods* getGoods(int cell) const override;
  void clearDisplay() override;
  bool onMouseClick(int cell, engine::Vec2 point) override;

 private:
  std::array<std::unique_ptr<GCORE::GGoods>, cellCount> goods_;
};

}  // namespace GGAME
