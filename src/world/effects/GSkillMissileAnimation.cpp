#include "world/effects/GSkillMissileAnimation.h"

#include "base/Pending.h"

namespace CE {

GSkillMissileAnimation::GSkillMissileAnimation(int, engine::Node*, const std::string&, const std::string&, int,
                                               GCORE::GRole*, GCORE::GRole*, int, int) {
  PENDING();
}
GSkillMissileAnimation::GSkillMissileAnimation(int, engine::Node*, const std::string&, const std::string&, int,
                                               GCORE::GRole*, GCORE::GCell, int) {
  PENDING();
}
GSkillMissileAnimation::~GSkillMissileAnimation() { PENDING(); }
auto GSkillMissileAnimation::update(float) -> bool {
  PENDING();
  return {};
}
void GSkillMissileAnimation::updateHostMove() { PENDING(); }

}  // namespace CE
