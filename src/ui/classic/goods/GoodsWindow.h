// A window with a close spot painted on its ground, that hears where the mouse is.
#pragma once

#include "ui/classic/PlainWindow.h"

namespace GGAME {

class GoodsWindow : public PlainWindow {
 public:
  /// At most this large, the two that need the most room fit side by side: the page of an NPC and the bag.
  static float largestScale();

  void close() override;
  void onMouseMove(engine::MouseEvent* event) override;
  bool onTouchBegan(engine::Touch* touch, engine::Event* event) override;

 protected:
  bool initWindow(engine::Str name, engine::Str picture, engine::Vec2 anchor, engine::Vec2 position);
  void setCloseSpot(int x, int y);
  virtual void onHover(engine::Vec2 /*own*/) {}
};

}  // namespace GGAME
