#include "world/states/GStateMachine.h"

#include "base/Pending.h"

namespace GCORE {

GStateMachine::GStateMachine(GRole*) { PENDING(); }
void GStateMachine::update(float) { PENDING(); }
void GStateMachine::update_by_host(float) { PENDING(); }
auto GStateMachine::getStateType() const -> std::optional<GStateType> {
  PENDING();
  return {};
}
auto GStateMachine::getIdle() const -> bool {
  PENDING();
  return {};
}
auto GStateMachine::getMoving() const -> bool {
  PENDING();
  return {};
}
auto GStateMachine::getIdleByNextState(GStateType) const -> bool {
  PENDING();
  return {};
}
void GStateMachine::updateBodyResource() { PENDING(); }
void GStateMachine::updateWeapeonResource() { PENDING(); }
void GStateMachine::updateHairResource() { PENDING(); }
void GStateMachine::updateArmorEffectResource() { PENDING(); }
void GStateMachine::updateWeaponEffectResource() { PENDING(); }
void GStateMachine::updateFollowEffectResource() { PENDING(); }

}  // namespace GCORE
