/*
 * Picks the pictures of a role's figure and chains them: turning to stone ends in stone, awakening
 * ends in breathing. A flash beside it runs on its own.
 */
#include "ui/classic/entry/GRoleAnimation.h"

namespace GGAME {

constexpr int breathTime = 166, changeTime = 66, flashTime = 100, forEver = 9'000'000;  // ms a frame

GRoleAnimation::GRoleAnimation(engine::Node* host, engine::Vec2 position)
    : figure_(host, position), effect_(host, position + engine::Vec2{21, 0}, 201) {}

void GRoleAnimation::updateRoleAnimateType(GRoleAnimationType type, int occupation, int sex) {
  occupation_ = occupation;
  sex_ = sex;
  // Not done in play, which also runs when the awakening ends and would cut the flash short: 13
  // pictures of 66 ms are over before 14 of 100 ms.
  effect_.stop();
  play(type);
}

void GRoleAnimation::play(GRoleAnimationType type) {
  // Each occupation has 40 numbers, each sex 120: occupation 2 and sex 2 breathe from 200, are
  // stone at 220 and awake at 232.
  const int breath = (sex_ - 1) * 120 + occupation_ * 40, stone = breath + 20, awake = stone + 12;
  constexpr auto once = CharsetAnimation::Once, loop = CharsetAnimation::Loop;
  switch (type) {
    case Idle:
      return figure_.play(breath, breath + 15, breathTime, loop);
    case Fossilization:
      return figure_.play(stone, stone, forEver, loop);
    case Fossilization2Idle:
      effect_.play(4, 17, flashTime, once, [this] { effect_.stop(); });  // it outlives the awakening
      return figure_.play(stone, awake, changeTime, once, [this] { play(Idle); });
    case Idle2Fossilization:
      return figure_.play(awake, stone, changeTime, once, [this] { play(Fossilization); });
  }
}

void GRoleAnimation::update(float dt) {
  figure_.update(dt);
  effect_.update(dt);
}

void GRoleAnimation::stop() {
  figure_.stop();
  effect_.stop();
}

}  // namespace GGAME
