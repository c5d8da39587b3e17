// A window with a close spot painted on its ground, that hears where the mouse is.
#pragma once

#include "ui/classic/PlainWindow.h"

namespace GGAME {

class GoodsWindow : public PlainWindow {
 public:
  void onMouseMove(engine::MouseEvent* event) override;
  bool onTouchBegan(engine::Touch* touch, engine::Event* event) override;

 protected:
  bool initWindow(engine::Str name, engine::Str picture, engine::Vec2 anchor, engine::Vec2 position);
  void setCloseSpot(int x, int y);
  virtual void onHover(engine::Vec2 /*own*/) {}
};

}  // namespace GGAME
