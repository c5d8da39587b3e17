#include "world/effects/GSkillAnimation.h"

#include "base/Pending.h"

namespace CE {

GSkillAnimation::GSkillAnimation(GCORE::GRole*, engine::Node*, const std::string&, const std::string&, int,
                                 engine::Vec2, int, int) {
  PENDING();
}
GSkillAnimation::~GSkillAnimation() { PENDING(); }
auto GSkillAnimation::update(float) -> bool {
  PENDING();
  return {};
}
auto GSkillAnimation::getPosition() const -> engine::Vec2 {
  PENDING();
  return {};
}
void GSkillAnimation::setPosition(engine::Vec2, int) { PENDING(); }
void GSkillAnimation::setVisible(bool) { PENDING(); }
void GSkillAnimation::startTimeTick() { PENDING(); }
auto GSkillAnimation::getEffectName() const -> const std::string& {
  PENDING();
  static const std::string nothing{};
  return nothing;
}

}  // namespace CE
