// A window with goods, which follows the mouse or a finger wherever none of its children takes them.
#pragma once

#include "widget/button/UISprite.h"

namespace GGAME {

class GoodsWindow : public GCORE::UISprite {
 public:
  void onMouseDown(engine::MouseEvent* event) override;
  void onMouseMove(engine::MouseEvent* event) override;
  void onMouseUp(engine::MouseEvent* event) override;
  bool onTouchBegan(engine::Touch* touch, engine::Event* event) override;
  void onTouchMoved(engine::Touch* touch, engine::Event* event) override { superTouchMoved(touch, event); }
  void onTouchEnded(engine::Touch* touch, engine::Event* event) override { superTouchEnded(touch, event); }

 protected:
  bool initWindow(engine::Str name, engine::Str picture, engine::Vec2 anchor, engine::Vec2 position);
  void setCloseSpot(int x, int y);
  virtual void onHover(engine::Vec2 /*own*/) {}
};

}  // namespace GGAME
