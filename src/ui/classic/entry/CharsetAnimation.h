// Plays some of the numbered pictures of the classic entry scenes.
#pragma once

#include "world/effects/GDynamicAnimation.h"

namespace GGAME {

class CharsetAnimation : public CE::GDynamicAnimation {
 public:
  CharsetAnimation(engine::Node* host, engine::Vec2 position, int zOrder = 1);

  /// From one number to the other, up or down, in place of what it showed. The time is that of a frame, in ms.
  void play(int first, int last, int frameTime, PlayType playType, std::function<void()> onFinish = {});
};

}  // namespace GGAME
