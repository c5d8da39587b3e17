// The six cells on top of the main bar, whose goods a double click or a digit uses.
#pragma once

#include <array>

#include "ui/classic/goods/GoodsPanel.h"

namespace GGAME {

class SpriteStuff;

class BarBelt : public engine::Node, public GoodsPanel {
 public:
  bool init() override;
  void update(float dt) override;
  void updateBelt();

  int cellAt(engine::Vec2 world) const override;
  Node* iconOf(int cell) const override;
  TipPlace getTipPlace(int cell, float width) const override;
  void onCarryChanged(int container) override;
  bool onDoubleClick(int cell) override;

 private:
  bool mayMove(int cell) const override;
  void use(int cell);

  std::array<SpriteStuff*, 6> icons_{};
  int usedCell_ = -1;  // looks empty for a moment
  float sinceUse_ = 0;
};

}  // namespace GGAME
