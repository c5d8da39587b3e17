#include "world/input/InputStep.h"

#include "scene/GSceneGame.h"
#include "world/actors/TargetMgr.h"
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
  auto* targets = TargetMgr::getInstance();
  const GCell tapped = targets->getTappedCell();
  const bool walked = host()->trackClear();
  if (hub()->pendingSkill != SKILL_NONE) targets->tapGround(tapped);  // where it is meant to go
  if (!walked) return false;
  scene.inputCoolDown = pauseAfterTracking;
  return true;
}

bool isBlow(int skill) {
  return skill == SKILL_ATTACK || skill == SKILL_ASSASSINATE || skill == SKILL_SEMICIRCLE ||
         skill == SKILL_FIRE_SWORD || skill == SKILL_KAITIAN || skill == SKILL_SUN_SWORD;
}

// No button and no key can be held until its moment: the skill waits until the hero is free.

bool canCharge() {
  const GSkillBase* charge = skills()->getSkill(SKILL_SAVAGE_BUMP);
  return charge && !charge->skillOnCD() && charge->checkMP() && skills()->isAllowedHere(SKILL_SAVAGE_BUMP);
}

/// The newest one counts, but a blow would be forgotten with the next step: a charge that waits stays.
void keepSkill(int skill, InputAction action) {
  if (isBlow(skill) && isStep(action) && hub()->keptSkill() == SKILL_SAVAGE_BUMP && canCharge()) return;
  hub()->keepSkill(uint32_t(skill));
}

bool castKeptSkill() {
  if (host()->dead) hub()->forgetSkill();
  const auto id = uint16_t(hub()->keptSkill());
  if (id == SKILL_NONE) return false;
  const GSkillBase* skill = skills()->getSkill(id);
  if (skill && !(host()->canAction() && skill->isHostReady())) return false;
  hub()->forgetSkill();
  GGAME::GGameMgr::isMobile() ? skills()->castSkillMobile(id) : skills()->castSkillID(id);
  return true;
}

/// A step that the player steers makes the hero forget it, unless it is the charge: that comes first.
bool castBefore(InputAction action) {
  return (!isStep(action) || hub()->keptSkill() == SKILL_SAVAGE_BUMP) && castKeptSkill();
}

bool armsNextBlow(uint32_t skill) { return skill == SKILL_ASSASSINATE || skill == SKILL_SEMICIRCLE; }

bool leadsToEnemy(uint32_t skill) { return skill == SKILL_ATTACK || armsNextBlow(skill); }

/// The stick would stop the hero before he has rested from a blow, or on the way to an enemy.
bool blowWaits() {
  const uint32_t id = hub()->keptSkill();
  const GSkillBase* blow = leadsToEnemy(id) ? skills()->getSkill(uint16_t(id)) : nullptr;
  return blow && !(canEnter(State::Attack) && blow->hasEnemyBeside());
}

/// Where the hero can't go, or has to rest first.
bool castInsteadOfStep() { return !blowWaits() && castKeptSkill(); }

/// A step that the player steers; something may be in the way.
bool attemptStep(State gait, auto&& go) {
  return attempt(gait, [&] {
    go();
    host()->moveFlag ? hub()->forgetSkill() : void(castInsteadOfStep());
  });
}

bool actTowardPointer(InputAction action, const GMouseState& mouse) {
  if (action != ActionAttack && action != ActionCollect) return false;
  const GDirection toward = mouse.getDirectionFromHostPlayer(host()->getPosition());
  if (action == ActionCollect) return attempt(State::Collect, [&] { host()->goCollect(toward); });
  return attempt(State::Attack, [&] { host()->goAttack(toward, skills()->getAtkSkill(toward)); });
}

// Touch

/// The stick would end a blow for which the hero has to rest first: he stays, and strikes then.
bool staysForBlow(GSceneGame& scene, uint16_t skill) {
  if (!leadsToEnemy(skill) || host()->stateMachine.getMoving() || canEnter(State::Attack)) return false;
  if (armsNextBlow(skill)) skills()->armSpecialAttack(skill);
  host()->trackClear();
  scene.moveCoolDown = std::max(scene.moveCoolDown, pauseAfterTracking);
  return true;
}

bool followFingers(GSceneGame& scene) {
  MobileState& asked = scene.mobileState;
  const InputAction action = asked.getState();
  if (isStep(action)) {
    if (scene.moveCoolDown > 0) return castInsteadOfStep();
    if (stopsTracking(scene)) return false;
    if (action == ActionWalk) return attemptStep(State::Walk, [&] { asked.doWalk(); });
    return attemptStep(State::Run, [&] { asked.doRun(); });
  }
  if (action != ActionTurn) return actTowardPointer(action, scene.mouseState);
  if (!host()->stateMachine.getIdle()) return false;
  asked.doTurn();
  return true;
}

bool actOnTouch(GSceneGame& scene) {
  MobileState& asked = scene.mobileState;
  const int skill = asked.skillId;
  const InputAction action = asked.getState();
  const bool steers = isStep(action);
  if (steers && castBefore(action)) {  // a charge that has waited, whatever is asked for now
    asked.release();
    return true;
  }
  bool strikes =
      asked.padRequest ? isBlow(skill) && !(steers && skill == SKILL_ASSASSINATE) : skill == SKILL_ATTACK && !steers;
  if (strikes && steers) strikes = !staysForBlow(scene, uint16_t(skill));
  if (skill != SKILL_NONE) {
    host()->stopPickingUp();
    if (asked.padRequest) GCombatAssist::getInstance()->assistSkill = uint16_t(skill);
    strikes ? skills()->castSkillMobile(uint16_t(skill)) : keepSkill(skill, action);
  }
  const bool acted = strikes || castBefore(action) || followFingers(scene);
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
      if (scene.moveCoolDown > 0) return castInsteadOfStep();
      if (stopsTracking(scene)) return false;
      return attemptStep(State::Walk, [&] { moveTowardPointer(mouse, false); });
    case ActionRun:
      if (scene.moveCoolDown > 0) return castInsteadOfStep();
      // An enemy who is clicked during the run comes after it.
      std::exchange(mouse.isNewPress, false) ? host()->trackClear() : host()->trackCellClear();
      return attemptStep(State::Run, [&] { moveTowardPointer(mouse, host()->hp >= leastLifeToRun); });
    case ActionDig:
      return attempt(State::Attack, [&] { host()->trackMining(mouse.miningCell); });
    default:
      return actTowardPointer(action, mouse);
  }
}

bool actOnMouseAndKeys(GSceneGame& scene) {
  const InputAction action = scene.mouseState.getMouseDirection();
  GGAME::SkillKey key = scene.keyboardState.takeSkillKey();
  if (skills()->checkSkillKey(key)) {
    const unsigned short skill = skills()->getSkillId(key);
    armsNextBlow(skill) ? skills()->castSkillID(skill) : keepSkill(skill, action);
  }
  const bool acted = castBefore(action) || followMouse(scene);

  key = scene.keyboardState.getPressedSkillKey();  // one that is held asks again and again
  if (key == GGAME::SkillKeyNone || !skills()->checkSkillKey(key)) return acted;
  const bool standsStill = isStep(action) && !host()->moveFlag;
  if ((!acted || standsStill) && canEnter(State::Cast) && host()->canAction()) {
    skills()->castSkill(key);
  } else if (skills()->getSkillId(key) == SKILL_SAVAGE_BUMP) {
    hub()->keepSkill(SKILL_SAVAGE_BUMP);
  }
  return acted;
}

}  // namespace

void keepCharge(GSceneGame& scene) {
  const bool byTouch = GGAME::GGameMgr::isMobile();
  const int asked = byTouch ? scene.mobileState.skillId : skills()->getSkillId(scene.keyboardState.getNewSkillKey());
  if (asked != SKILL_SAVAGE_BUMP || !canCharge()) return;
  const InputAction action = byTouch ? scene.mobileState.getState() : scene.mouseState.getMouseDirection();
  if (isStep(action)) hub()->keepSkill(SKILL_SAVAGE_BUMP);
}

bool actOnInput(GSceneGame& scene) {
  return GGAME::GGameMgr::isMobile() ? actOnTouch(scene) : actOnMouseAndKeys(scene);
}

}  // namespace GASSIST
