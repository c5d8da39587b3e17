// Plays what a role is doing, frame by frame, and tells the role when it is over. What comes next, the role decides.
#pragma once

#include <optional>

#include "world/states/GStateType.h"

namespace GCORE {

class GRole;

/// States are started by the role's ss_go functions.
class GStateMachine {
 public:
  explicit GStateMachine(GRole* role);

  void update(float dt);
  void update_by_host(float dt);

  std::optional<GStateType> getStateType() const;  // none before the first state
  bool getIdle() const;
  bool getMoving() const;
  bool getIdleByNextState(GStateType next) const;  // may that one begin now?

  // One of the role's looks has changed.
  void updateBodyResource();
  void updateWeapeonResource();
  void updateHairResource();
  void updateArmorEffectResource();
  void updateWeaponEffectResource();
  void updateFollowEffectResource();
};

}  // namespace GCORE
