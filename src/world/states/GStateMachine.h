// Plays what a role is doing, frame by frame, and tells the role when it is over. What comes next, the role decides.
#pragma once

#include <memory>
#include <optional>
#include <string>

#include "base/GCell.h"
#include "world/states/GStateType.h"

namespace GCORE {

class GRole;
class GStateBase;

struct StateOrder {
  GStateType type = GStateType::Idle;
  GDirection dir = noDirection;
  unsigned short duration = 1000;  // ms, as the next
  unsigned short stiff = 0;        // after an attack or a cast
  GCell target = {};               // of those that move
  int repeats = 1;                 // of the frames
};

/// States are started by the role's ss_go functions.
class GStateMachine {
 public:
  explicit GStateMachine(GRole* role);
  ~GStateMachine();

  void update(float dt);

  std::optional<GStateType> getStateType() const;  // none before the first state
  bool getIdle() const;
  bool getMoving() const;
  bool getIdleByNextState(GStateType next) const;  // may that one begin now?

  void go(const StateOrder& order, const std::string& effect = {});  // also the present state begins anew
  void goMove(GDirection dir, unsigned short duration, GCell target);
  void goPush(GDirection dir, unsigned short duration, GCell target, bool run);
  void goClear();

  // One of the role's looks has changed.
  void updateBodyResource() { onLooksChanged(); }
  void updateWeapeonResource() { onLooksChanged(); }
  void updateHairResource() { onLooksChanged(); }
  void updateArmorEffectResource() { onLooksChanged(); }
  void updateWeaponEffectResource() { onLooksChanged(); }
  void updateFollowEffectResource() { onLooksChanged(); }

 private:
  GStateType gait(int distance, bool run) const;
  void onLooksChanged();

  GRole* const role_;
  std::unique_ptr<GStateBase> state_;  // goods, traps and doors never need one
};

}  // namespace GCORE
