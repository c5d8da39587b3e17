// Shows a sector of a picture, like the hand of a clock that leaves it behind.
#pragma once

#include "engine/scene/sprite.h"

namespace engine {

struct ProgressTimer : Node {
  static RefPtr<ProgressTimer> create();
  static RefPtr<ProgressTimer> create(RefPtr<Sprite> sprite);
  ProgressTimer();
  Sprite* sprite() const { return sprite_; }
  void setPercentage(float percentage);  // from the top, clockwise
  float percentage() const { return percentage_; }
  void setReverse(bool reverse) { reverse_ = reverse; }  // counter-clockwise

 protected:
  void draw(Renderer& renderer) override;
  RefPtr<Node> makeSame() const override;
  void copyFrom(const Node& original) override;

 private:
  void setSprite(RefPtr<Sprite> sprite);
  void drawHalf(Renderer& renderer, bool first);

  RefPtr<Sprite> sprite_;
  float percentage_ = 0;
  bool reverse_ = false;
};

}  // namespace engine
