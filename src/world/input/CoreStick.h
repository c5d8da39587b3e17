// A stick on the screen: a ball that follows the finger within a ring, and an arrow on that ring.
#pragma once

#include "engine/scene/sprite.h"
#include "world/input/Heading.h"

namespace GGAME {

/// Its holder hands it the touches. Unless the player has fixed it, it comes to where the finger lands.
class CoreStick : public engine::Sprite {
 public:
  static constexpr float deadZone = 8;

  struct Shape {
    float size;
    float reach, arrowDistance;  // from the middle
    float scale;                 // of ball and arrow
    engine::Vec2 home;
  };

  using Sprite::init;
  bool init(const Shape& shape);
  void setOriginPosition(engine::Vec2 home) { shape_.home = home; }

  void press(engine::Vec2 finger);
  bool pull(engine::Vec2 finger);  // false: too little to count
  void letGo();

  const GASSIST::Heading& heading() const { return heading_; }
  void doMove(bool run) const;  // a player who is nearly dead only walks

 protected:
  float pullLength() const { return ball_->position().distance(origin()); }

 private:
  engine::Vec2 origin() const { return {shape_.size / 2, shape_.size / 2}; }
  engine::Sprite* addPicture(const std::string& part);
  void showArrow(engine::Vec2 pull);
  void showPressed(bool pressed);

  Shape shape_{};
  GASSIST::Heading heading_;
  engine::Sprite *background_ = nullptr, *ball_ = nullptr, *arrow_ = nullptr;
};

}  // namespace GGAME
