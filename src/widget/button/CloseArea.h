// The close button that is part of a window's picture.
#pragma once

#include "engine/scene/sprite.h"

class CloseArea {
 public:
  explicit CloseArea(engine::Node* window) : window_(window) {}
  void setEnabled(bool enabled) { enabled_ = enabled; }
  bool isEnabled() const { return enabled_; }
  void setPosition(int x, int y) { position_ = {float(x), float(y)}; }  // of its lower left corner in the window
  void setEasyToHit() { easyToHit_ = true; }                            // for fingers

  bool press(engine::Vec2 world);    // was it hit? Then it looks pressed
  bool release(engine::Vec2 world);  // is that a click on it?

 private:
  bool isHit(engine::Vec2 world) const;

  engine::Node* window_;
  engine::WeakPtr<engine::Sprite> pressedPicture_;  // made when pressed; the window may drop it with its other children
  engine::Vec2 position_;
  bool enabled_ = false, easyToHit_ = false, pressed_ = false;
};
