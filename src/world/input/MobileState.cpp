/*
 * Merges what a tap has noted with what the shown stick says. A noted state hides the stick until
 * release() resets it, while walking and running always go to the stick itself.
 */
#include "world/input/MobileState.h"

#include "widget/UIRoot.h"
#include "world/GGameMgr.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/input/DualJoyStick.h"
#include "world/input/JoyStick.h"

namespace GASSIST {

namespace {

/// Hands over the single stick if that is shown, or else the dual one if that is.
void withShownStick(auto&& use) {
  // Calls `use` once at most; with no stick shown, getState() stays at ActionNone.
  auto* root = GGAME::UIRoot::getInstance();
  if (auto* single = root->getJoyStick(); single && single->isVisible()) {
    use(*single);
  } else if (auto* dual = root->getDualStick(); dual && dual->isVisible()) {
    use(*dual);
  }
}

}  // namespace

InputAction MobileState::getState() const {
  InputAction action = state;
  if (action == ActionNone) withShownStick([&](auto& stick) { action = stick.getState(); });
  return action;
}

void MobileState::doWalk() const {
  withShownStick([](auto& stick) { stick.doWalk(); });
}

void MobileState::doRun() const {
  withShownStick([](auto& stick) { stick.doRun(); });
}

void MobileState::doTurn() {
  if (direction != GCORE::noDirection) GCORE::GPlayerHost::getInstance()->goTurn(direction);
  // Used up, so a second call doesn't turn him again.
  direction = GCORE::noDirection;
}

void MobileState::release() {
  // Starting from the defaults drops state, direction and skillId; while a skill is pending,
  // atkType and padRequest outlast the frame.
  MobileState next;
  if (GGAME::GGameMgr::getInstance()->pendingSkill != SKILL_NONE) next.atkType = atkType, next.padRequest = padRequest;
  *this = next;
}

}  // namespace GASSIST
