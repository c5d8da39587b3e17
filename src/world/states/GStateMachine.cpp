/*
 * Starts and replaces the states of one role and answers whether it is free for something new. A
 * single state object, made on first use, is left and entered again for each order. A role without
 * a state counts as idle.
 */
#include "world/states/GStateMachine.h"

#include "world/actors/hero/GPlayerHost.h"
#include "world/states/GStateBase.h"

namespace GCORE {

GStateMachine::GStateMachine(GRole* role) : role_(role) {}
GStateMachine::~GStateMachine() = default;

void GStateMachine::update(float /*dt*/) {
  if (state_) state_->update();
}

std::optional<GStateType> GStateMachine::getStateType() const {
  if (!state_ || !state_->rule()) return std::nullopt;
  return state_->rule()->type;
}

bool GStateMachine::getIdle() const { return !getStateType() || state_->rule()->rests(); }

bool GStateMachine::getMoving() const { return getStateType() && state_->rule()->moves(); }

bool GStateMachine::getIdleByNextState(GStateType next) const {
  if (getIdle()) return true;
  // The host can't repeat an action before it is over, while other roles may as soon as its main
  // part is done.
  if (getStateType() == next && role_ == GPlayerHost::getInstance()) return false;
  return state_->getMainProcessFinished();
}

void GStateMachine::go(const StateOrder& order, const std::string& effect) {
  if (!state_) state_ = std::make_unique<GStateBase>(*role_);
  // Also clears what a state that was cut short has left behind; before the first state it finds
  // no rule and does little.
  state_->onExit();
  state_->onEnter(order, effect);
}

GStateType GStateMachine::gait(int distance, bool run) const {
  // Tested before the distance, so a monster gets the walking state even if it stays in its cell.
  if (role_->getObjType() == MAP_OBJ_MONSTER) return GStateType::Walk;
  if (distance == 0) return GStateType::Idle;
  return run ? GStateType::Run : GStateType::Walk;
}

void GStateMachine::goMove(GDirection dir, unsigned short duration, GCell target) {
  const int distance = role_->getPosition().Distance(target);
  go({.type = gait(distance, distance > 1), .dir = dir, .duration = duration, .target = target});
}

void GStateMachine::goPush(GDirection dir, unsigned short duration, GCell target, bool run) {
  // The frames are repeated once for every two cells begun: 5 cells give 3 rounds, 0 cells still
  // 1.
  const int distance = role_->getPosition().Distance(target), repeats = std::max((distance + 1) / 2, 1);
  go({.type = gait(distance, run), .dir = dir, .duration = duration, .target = target, .repeats = repeats});
}

void GStateMachine::goClear() {
  if (!state_) return;
  state_->onExit();
  state_->onLooksChanged();  // lets go of the composites
}

void GStateMachine::onLooksChanged() {
  if (state_) state_->onLooksChanged();
}

}  // namespace GCORE
