#include "world/effects/GBloodAnimation.h"

#include "base/Pending.h"

namespace CE {

GBloodAnimation::GBloodAnimation(int, const std::string&, engine::Node*, engine::Vec2, bool, bool, int) { PENDING(); }
GBloodAnimation::~GBloodAnimation() { PENDING(); }
auto GBloodAnimation::update(float) -> bool {
  PENDING();
  return {};
}
auto GBloodAnimation::getPosition() const -> engine::Vec2 {
  PENDING();
  return {};
}
void GBloodAnimation::setPosition(engine::Vec2) { PENDING(); }

}  // namespace CE
