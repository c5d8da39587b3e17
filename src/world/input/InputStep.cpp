#include "world/input/InputStep.h"

#include "scene/GSceneGame.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/skills/GCombatAssist.h"
#include "world/skills/GSkillMgr.h"

using namespace GCORE;
using GGAME::GSceneGame;
using State = GCORE::GStateType;

namespace GASSIST {

namespace {

constexpr float pauseAfterTracking = 0.3f;  // seconds
constexpr int leastLifeToRun = 10;

auto* hub() { return GGAME::GGameMgr::getInstance(); }
auto* host() { return GPlayerHost::getInstance(); }
auto* skills() { return GSkillMgr::getInstance(); }

bool canEnter(State state) { return host()->stateMachine.getIdleByNextState(state); }

/// Does it if the player is ready for that state.
bool attempt(State state, auto&& act) {
  if (!canEnter(state)) return false;
  act();
  return true;
}

/// The first push only stops a player who walks by itself.
bool stopsTracking(GSceneGame& scene) {
  if (!host()->trackClear()) return false;
  scene.inputCoolDown = pauseAfterTracking;
  return true;
}

bool castWaitingBump() {
  return hub()->savageBumpPending && attempt(State::Cast, [] {
           hub()->savageBumpPending = false;
           skills()->castSkillID(SKILL_SAVAGE_BUMP);
         });
}

bool actTowardPointer(InputAction action, const GMouseState& mouse) {
  if (action != ActionAttack && action != ActionCollect) return false;
  const GDirection toward = mouse.getDirectionFromHostPlayer(host()->getPosition());
  if (action == ActionCollect) return attempt(State::Collect, [&] { host()->goCollect(toward); });
  return attempt(State::Attack, [&] { host()->goAttack(toward, skills()->getAtkSkill(toward)); });
}

// Touch

bool isBlow(int skill) {
  return skill == SKILL_ATTACK || skill == SKILL_ASSASSINATE || skill == SKILL_SEMICIRCLE ||
         skill == SKILL_FIRE_SWORD || skill == SKILL_KAITIAN || skill == SKILL_SUN_SWORD;
}

/// Only three skills wait for their moment; the others are dropped.
void keepForLater(int skill) {
  if (skill == SKILL_ASSASSINATE || skill == SKILL_FIRE_SWORD) hub()->pendingSkill = uint32_t(skill);
  if (skill == SKILL_SAVAGE_BUMP) hub()->savageBumpPending = true;
}

bool followFingers(GSceneGame& scene) {
  MobileState& asked = scene.mobileState;
  const InputAction action = asked.getState();
  if (action == ActionWalk || action == ActionRun) {
    if (scene.moveCoolDown > 0) return false;
    if (stopsTracking(scene)) return false;
    if (action == ActionWalk) return attempt(State::Walk, [&] { asked.doWalk(); });
    return attempt(State::Run, [&] { asked.doRun(); });
  }
  if (action != ActionTurn) return actTowardPointer(action, scene.mouseState);
  if (!host()->stateMachine.getIdle()) return false;
  asked.doTurn();
  return true;
}

/// The skill that waits comes before the one that is asked for.
void castInFreeFrame(int skill) {
  if (hub()->pendingSkill != SKILL_NONE) {
    if (canEnter(State::Run) || canEnter(State::Walk))
      skills()->castSkillMobile(uint16_t(std::exchange(hub()->pendingSkill, SKILL_NONE)));
  } else if (skill != SKILL_NONE) {
    canEnter(State::Cast) ? skills()->castSkillMobile(uint16_t(skill)) : keepForLater(skill);
  }
}

bool actOnTouch(GSceneGame& scene, bool acted) {
  MobileState& asked = scene.mobileState;
  if (asked.skillId != SKILL_NONE) {
    host()->stopPickingUp();
    if (asked.padRequest) GCombatAssist::getInstance()->assistSkill = uint16_t(asked.skillId);
  }
  if (asked.padRequest && isBlow(asked.skillId)) {
    skills()->castSkillMobile(uint16_t(asked.skillId));
    acted = true;
  }
  acted = acted || followFingers(scene);
  acted ? keepForLater(asked.skillId) : castInFreeFrame(asked.skillId);
  asked.release();
  return acted;
}

// Mouse and keys

void moveTowardPointer(const GMouseState& mouse, bool run) {
  const auto [direction, second, third] = mouse.enumDirectionFromHostPlayer(host()->getPosition());
  run ? host()->goRun(direction, second, third) : host()->goMove(direction, second, third);
}

bool followMouse(GSceneGame& scene) {
  GMouseState& mouse = scene.mouseState;
  switch (const InputAction action = mouse.getMouseDirection()) {
    case ActionWalk:
      if (scene.moveCoolDown > 0 || stopsTracking(scene)) return false;
      return attempt(State::Walk, [&] { moveTowardPointer(mouse, false); });
    case ActionRun:
      if (scene.moveCoolDown > 0) return false;
      // An enemy who is clicked during the run comes after it.
      std::exchange(mouse.isNewPress, false) ? host()->trackClear() : host()->trackCellClear();
      return attempt(State::Run, [&] { moveTowardPointer(mouse, host()->hp >= leastLifeToRun); });
    case ActionDig:
      return attempt(State::Attack, [&] { host()->trackMining(mouse.miningCell); });
    default:
      return actTowardPointer(action, mouse);
  }
}

bool actOnMouseAndKeys(GSceneGame& scene, bool acted) {
  acted = acted || followMouse(scene);
  const GGAME::SkillKey key = scene.keyboardState.getPressedSkillKey();
  if (key == GGAME::SkillKeyNone || !skills()->checkSkillKey(key)) return acted;
  if (!acted && canEnter(State::Cast)) {
    skills()->castSkill(key);
  } else if (skills()->getSkillId(key) == SKILL_SAVAGE_BUMP) {
    hub()->savageBumpPending = true;
  }
  return acted;
}

}  // namespace

bool actOnInput(GSceneGame& scene) {
  const bool acted = castWaitingBump();
  return GGAME::GGameMgr::isMobile() ? actOnTouch(scene, acted) : actOnMouseAndKeys(scene, acted);
}

}  // namespace GASSIST
