// The bar along the bottom of the classic desktop: buttons, belt, chat, and the hero's state.
#pragma once

#include "engine/scene/layer.h"

namespace GGAME {

class GDlgMainGuide : public engine::Layer {
 public:
  bool init() override;
  void update(float dt) override;
  bool captureMouseEvent(engine::MouseEvent* event);
  void clearDisplay();

  // The belt
  void updateBelt();
  engine::Sprite* getBeltItem(int cell);  // null beyond the six
  bool moveUseGoods(unsigned short beltCell, unsigned short bagCell);
  engine::Vec2 getAnchorPoint(int /*cell*/) const { return {0, 0}; }  // both for the tip about its goods
  engine::Vec2 getWorldPos(int cell);

  void teamModeOpen(bool on);
  void privateChat(const std::string& name);
};

}  // namespace GGAME
