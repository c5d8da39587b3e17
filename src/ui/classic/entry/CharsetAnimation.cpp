/*
 * Turns a range of picture numbers into the frames of an animation and starts it.
 */
#include "ui/classic/entry/CharsetAnimation.h"

#include <cstdio>

namespace GGAME {

CharsetAnimation::CharsetAnimation(engine::Node* host, engine::Vec2 position, int zOrder)
    : GDynamicAnimation(host, Loop, 6, 50) {
  position_ = position;
  zOrder_ = zOrder;
}

void CharsetAnimation::play(int first, int last, int frameTime, PlayType playType, std::function<void()> onFinish) {
  stop();
  frames_.clear();
  // Both ends are included and either may be the larger: 72 to 60 counts down through 13 pictures,
  // 60 to 60 gives one.
  for (int step = first <= last ? 1 : -1, number = first; number != last + step; number += step) {
    char file[40];
    std::snprintf(file, sizeof file, "ui/charset/%04d.png", number);
    frames_.push_back(file);
  }
  frameTime_ = frameTime;
  playType_ = playType;
  onFinish_ = std::move(onFinish);
  startAnimation();
}

}  // namespace GGAME
