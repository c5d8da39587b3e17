/*
 * Decides which of several fingers moves a stick. The last in the list steers; when that changes,
 * the old stick is let go before the new one is pressed and pulled.
 */
#include "world/input/StickFingers.h"

#include <algorithm>

#include "world/input/CoreStick.h"

using engine::Touch;

namespace GGAME {

void StickFingers::land(const Touch& touch, CoreStick& stick) {
  lift(touch);  // its end may have been lost
  // At the front, so landing alone takes the steering from nobody.
  fingers_.insert(fingers_.begin(), {touch, &stick});
  if (fingers_.size() == 1) stick.press(touch.location);
}

void StickFingers::move(const Touch& touch) {
  const auto moved = std::ranges::find(fingers_, touch.id, [](const Finger& finger) { return finger.touch.id; });
  if (moved == fingers_.end()) return;
  moved->touch = touch;
  if (moved == fingers_.end() - 1) return void(moved->stick->pull(touch.location));

  const auto isPulled = [&](engine::Vec2 place) { return place.distance(touch.start) >= CoreStick::deadZone; };
  // Only the move that crosses the dead zone takes over.
  if (!isPulled(touch.location) || isPulled(touch.previous)) return;
  steered()->letGo();
  // The others keep their order: A, B, C becomes B, C, A when A pulls.
  std::rotate(moved, moved + 1, fingers_.end());
  steerOn();
}

void StickFingers::lift(const Touch& touch) {
  const bool steers = !fingers_.empty() && fingers_.back().touch.id == touch.id;
  // Before the erasure, while steered() still finds this finger's stick.
  if (steers) steered()->letGo();
  std::erase_if(fingers_, [&](const Finger& finger) { return finger.touch.id == touch.id; });
  if (steers && !fingers_.empty()) steerOn();
}

void StickFingers::steerOn() const {
  const auto& [touch, stick] = fingers_.back();
  stick->press(touch.start);
  stick->pull(touch.location);
}

}  // namespace GGAME
