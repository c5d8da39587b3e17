#include "world/skills/GSkillBase.h"

#include "base/Pending.h"

namespace GCORE {

auto GSkillBase::canHangUp() const -> bool {
  PENDING();
  return {};
}
auto GSkillBase::isBufferSkill() const -> bool {
  PENDING();
  return {};
}
auto GSkillBase::isLockableSkill() const -> bool {
  PENDING();
  return {};
}
auto GSkillBase::isTrackSkill() const -> bool {
  PENDING();
  return {};
}
auto GSkillBase::checkMP() const -> bool {
  PENDING();
  return {};
}
auto GSkillBase::skillOnCD() const -> bool {
  PENDING();
  return {};
}
auto GSkillBase::outOfSkillRange(GCell) const -> bool {
  PENDING();
  return {};
}
void GSkillBase::setHitSlay(bool) { PENDING(); }

}  // namespace GCORE
