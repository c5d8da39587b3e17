/*
 * Tracks a press on a close button drawn into a window's picture, from press to release, showing a
 * pressed picture meanwhile. Neither step looks at enabled_, so callers check isEnabled() first.
 */
#include "widget/button/CloseArea.h"

using namespace engine;

bool CloseArea::isHit(Vec2 world) const {
  const Vec2 own = window_->toLocal(world) - position_;
  // The easy area adds 20 units on each side: 13 + 40 = 53 and 20 + 40 = 60. A point 10 left of
  // the corner hits only there.
  return (easyToHit_ ? Rect{-20, -20, 53, 60} : Rect{0, 0, 13, 20}).contains(own);
}

bool CloseArea::press(Vec2 world) {
  pressed_ = isHit(world);
  if (!pressed_) return false;
  if (!pressedPicture_.get()) {
    auto picture = Sprite::create();
    picture->setPicture("ui/game_main/bag_close_pressed.png");
    picture->setAnchorPoint({0, 0});
    picture->setPosition(position_);
    window_->addChild(picture);
    pressedPicture_ = picture.get();
  }
  pressedPicture_.get()->setVisible(true);
  return true;
}

bool CloseArea::release(Vec2 world) {
  if (auto* picture = pressedPicture_.get()) picture->setVisible(false);
  // The exchange comes first so that pressed_ is cleared even when the release misses.
  return std::exchange(pressed_, false) && isHit(world);
}
