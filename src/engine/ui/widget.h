// Nodes that can be touched.
#pragma once

#include "engine/scene/node.h"

namespace engine {

enum : int { TouchBegan = 0, TouchMoved = 1, TouchEnded = 2, TouchCancelled = 3 };  // touch kinds
enum : int { PictureFile = 0, PictureFrame = 1 };  // picture kinds: a file, the name of a frame
enum : int {
  GravityNone,
  GravityLeft,
  GravityTop,
  GravityRight,
  GravityBottom,
  GravityCenterVertical,
  GravityCenterHorizontal
};

struct Widget : Node, TouchTarget {
  static RefPtr<Widget> create();
  Widget();
  bool init() override;
  RefPtr<Widget> clone() const;

  void setTouchEnabled(bool enabled);
  bool isTouchEnabled() const override { return touchEnabled_; }
  void setSwallowTouches(bool swallow) { swallowTouches_ = swallow; }  // on at first
  bool isSwallowTouches() const override { return swallowTouches_; }
  void setEnabled(bool enabled);  // off: no touches, a button shows its disabled picture
  bool isEnabled() const { return enabled_; }
  void setBright(bool bright);  // off: drawn grey; touches stay
  bool isBright() const { return bright_; }

  void setTouchListener(std::function<void(Widget* sender, int touchKind)> listener);  // one; a new one replaces it
  void setClickListener(std::function<void(Widget* sender)> listener);
  /// Asked before a press; false leaves this touch alone.
  void addTouchBeginInterceptListener(std::function<bool(Widget* sender, Event*)> listener);
  Vec2 touchStart() const;  // world points of the touch being served
  Vec2 touchPosition() const;
  Vec2 touchEnd() const;
  Vec2 touchDelta() const;

  virtual bool isMouseMove(Vec2 world) const;  // the hit test
  virtual bool onTouchBegan(Touch*, Event*);   // true claims the touch
  virtual void onTouchMoved(Touch*, Event*);
  virtual void onTouchEnded(Touch*, Event*);
  virtual void onTouchCancelled(Touch*, Event*);
  virtual void onSizeChanged() {}  // also runs during init(): test your members
  void setContentSize(Size size) override;
  void setPropagateTouches(bool propagate) { propagateTouches_ = propagate; }  // to the enclosing scroll view

  void setMargin(float left, float top, float right, float bottom);  // in a linear layout, as gravity
  void setGravity(int gravity);

  // The dispatcher's side: keeps account of the touches, then calls the functions above
  TouchTarget* touchTarget() override { return this; }
  bool touchBegan(Touch*, Event*) override;
  void touchMoved(Touch*, Event*) override;
  void touchEnded(Touch*, Event*) override;
  void touchCancelled(Touch*, Event*) override;
  void touchForgotten(Touch*) override;

 protected:
  bool beginPress(Touch*, Event*);  // asks the intercept, then starts the press
  virtual void lookChanged() {}     // pressed, enabled or bright has changed
  bool isPressed() const { return pressed_; }
  RefPtr<Node> makeSame() const override;
  void copyFrom(const Node& original) override;

 private:
  bool touchEnabled_ = false, swallowTouches_ = true, enabled_ = true, bright_ = true, pressed_ = false;
  bool propagateTouches_ = true;
};

}  // namespace engine
