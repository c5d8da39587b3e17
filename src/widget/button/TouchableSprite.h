// A sprite that takes touches, or on the desktop the mouse, while it and what holds it is visible.
#pragma once

#include "engine/scene/ninesprite.h"

namespace GCORE {

class TouchableSprite : public engine::NineSprite {
 public:
  bool init() override;

  virtual bool captureMouseEvent(engine::MouseEvent* event);
  virtual engine::Vec2 getTouchPoint(engine::MouseEvent* event);
  virtual engine::Vec2 getTouchPointInSprite(engine::MouseEvent* event);
  virtual bool interceptMouseEvent() { return false; }
  virtual void onMouseDown(engine::MouseEvent* event);
  virtual void onMouseUp(engine::MouseEvent* event);
  virtual void onMouseMove(engine::MouseEvent* event);
  virtual void mouseDown(engine::MouseEvent* /*event*/) {}  // on the sprite; the next two only after it
  virtual void mouseMove(engine::MouseEvent* /*event*/) {}
  virtual void mouseUp(engine::MouseEvent* /*event*/) {}
  virtual bool onTouchBegan(engine::Touch* touch, engine::Event* event);
  virtual void onTouchMoved(engine::Touch* /*touch*/, engine::Event* /*event*/) {}
  virtual void onTouchEnded(engine::Touch* /*touch*/, engine::Event* /*event*/) {}
  virtual void onTouchCancelled(engine::Touch* /*touch*/, engine::Event* /*event*/) {}  // the system has taken it
  virtual bool capturePoint(engine::Vec2 world);

  bool checkVisible();
  void setInputEnabled(bool enabled) { enabled_ = enabled; }

 protected:
  bool pressed_ = false;  // by the mouse
  bool enabled_ = true;
};

}  // namespace GCORE
