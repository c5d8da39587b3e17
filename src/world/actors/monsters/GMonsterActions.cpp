// What a monster does: each action at once if it is free, else when those before have been shown.
#include "data/GMonsterConfigMgr.h"
#include "model/ModelManager.h"
#include "model/map/MinimapModel.h"
#include "world/Depth.h"
#include "world/GGameMgr.h"
#include "world/actors/TargetMgr.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/actors/monsters/GMonster.h"
#include "world/actors/monsters/MonsterFigure.h"
#include "world/effects/GSkillAnimation.h"
#include "world/map/GBattleNodeMgr.h"

using GSET::GMonsterConfig;

namespace GCORE {
namespace {

using Behavior = GMonsterBehavior;

constexpr int stoneKind = 2000;  // turns to stone where others vanish
constexpr unsigned short delayedBreath = 208;
constexpr bool isBreath(unsigned short skill) { return skill >= 224 && skill <= 226; }

/// Is the skill shown as a spell? All others look like the monster's attack.
bool isSpell(const Behavior& cast) {
  // The same skill can count differently by how it was reported: 225 with a direction is a spell,
  // 225 at a cell is an attack. The default case serves casts at a cell.
  switch (cast.behaviorType) {
    case Behavior::Cast:
      return cast.skillId == 117;
    case Behavior::CastToward:
      return isBreath(cast.skillId) || cast.skillId == 232;
    default:
      return cast.skillId == 230;
  }
}

}  // namespace

// What the server reports

void GMonster::moveOnServer(GCell cell) {
  // The battle nodes need the old cell, so they are told before the exchange. Going from A to B,
  // they get A and B, and previousServerCell becomes A.
  GBattleNodeMgr::getInstance()->onMoveMonster(this, serverCell.x, serverCell.y, cell.x, cell.y);
  previousServerCell = std::exchange(serverCell, cell);
}

void GMonster::goCell(GCell cell) {
  moveOnServer(cell);
  // Stays set until updateMoveEnd() reaches the cell reported last.
  inTransit = true;
  act({Behavior::Step, cell});
}

void GMonster::goCell(GCell cell, GDirection dir) {
  moveOnServer(cell);
  inTransit = true;
  act({Behavior::Pushed, cell, dir});
}

void GMonster::goTransfer(GCell cell, unsigned char skill, GDirection dir) {
  moveOnServer(cell);
  // When it has to wait, the minimap is told now; when it is free, updateMoveEnd() reports the
  // move during play.
  if (!isFree()) reportMove();
  act({.behaviorType = Behavior::Transfer, .targetCell = cell, .faceDirection = dir, .skillId = skill});
}

void GMonster::goCast(unsigned short skill) { act({.behaviorType = Behavior::Cast, .skillId = skill}); }

void GMonster::goCast(unsigned short skill, GDirection dir) {
  act({.behaviorType = Behavior::CastToward, .faceDirection = dir, .skillId = skill});
}

void GMonster::goCast(unsigned short skill, GCell cell) {
  act({.behaviorType = Behavior::CastAt, .targetCell = cell, .skillId = skill});
}

void GMonster::goTurn(GDirection dir) { act({.behaviorType = Behavior::Turn, .faceDirection = dir}); }

void GMonster::goStiff(unsigned short time) {
  if (time != 0) act({.behaviorType = Behavior::Stiff, .stiffDuration = time});
}

void GMonster::goAppear() { act({Behavior::Appear}); }

void GMonster::goFade() {
  if (visible_) act({Behavior::Fade});
}

void GMonster::goOpen() {
  if (!visible_) return;
  // Asks only whether the state is idle, not whether actions wait, so unlike goFade() it can go
  // ahead of the queue.
  stateMachine.getIdle() ? play({Behavior::Fade}, false) : behaviors_.push({Behavior::Fade});
}

void GMonster::goDead() {
  // Only the fall takes its turn in the queue. The target, the bar, the name and the dot on the
  // minimap go at once, and the cry is heard at once.
  act({Behavior::Dead});
  dropOutOfSight();
  setHighlight(false);
  bloodStrip.hideStrip();
  if (figure_) figure_->showName(false);
  playVoice(VoiceDeath);
}

void GMonster::goDeadEnd() {
  if (visible_) act({Behavior::DeadEnd});
}

void GMonster::comeAlive() {
  // deadOver has to be read before it is cleared. The bar stays hidden in this call, as dead is
  // still set; showLife() below brings it back.
  if (deadOver) setVisible(true);  // its body may have been hidden
  dead = deadOver = false;
  setHP(hpMax);
  showLife();
  stackBody(position_.y, StandingDepth);
  setHighlight(false);
  GMODEL::models()->getMinimapModel()->addRole(this);  // its dot went when it fell
}

void GMonster::goReborn() {
  // Halved first, because comeAlive() fills the life up to hpMax: 300 becomes 150 of 150. A second
  // rebirth would start from 150 and give 75.
  setHPMax(hpMax / 2);
  comeAlive();
  act({Behavior::Reborn});
}

void GMonster::goRelive() {
  comeAlive();
  // Nothing is played for this return. If actions are waiting they go on, and the monster idles
  // after them.
  if (isFree()) ss_goIdle(direction_);
}

void GMonster::goFossil() {
  if (visible_) act({Behavior::Fossil});
}

void GMonster::goSwitch(unsigned short configId) {
  switchConfigId_ = configId;
  // The new kind's maximum applies from the report on, while name, looks and strip wait for
  // updateSwitchEnd(). An unknown kind leaves the maximum as it is.
  if (auto* next = GSET::GMonsterConfigMgr::getInstance()->getMonsterConfig(configId)) setHPMax(int(next->hpMax));
  act({Behavior::Switch});
}

void GMonster::goSkeleton() { act({Behavior::Skeleton}); }

// Showing it

void GMonster::act(const Behavior& behavior) { isFree() ? play(behavior, false) : behaviors_.push(behavior); }

void GMonster::doBehavior() {
  // Between two actions the monster isn't moving, so a tint held back during a step is applied
  // here by force.
  updateBuffers(true);
  behaviors_.replay([this](const Behavior& behavior) { play(behavior, true); }, [this] { ss_goIdle(direction_); });
}

void GMonster::play(const Behavior& behavior, bool waited) {
  const auto deathEffect = [this] { return config() ? config()->deadEffect : ""; };
  switch (behavior.behaviorType) {
    case Behavior::Step:
      setDirection(behavior.targetCell.DirectionTo(position_));
      return ss_goCell(direction_, behavior.targetCell);
    case Behavior::Pushed:
      setDirection(behavior.faceDirection);
      return playPushed(behavior.targetCell);
    case Behavior::Transfer:
      setDirection(behavior.faceDirection);
      // A transfer has no state of its own: it ends right here. updateMoveEnd() also calls
      // doBehavior(), so the next action may already have started when the effect is played. Skill
      // 0 means no effect.
      updateMoveEnd(behavior.targetCell);
      if (behavior.skillId) recvSkillEffectOver(behavior.skillId);
      return;
    case Behavior::CastToward:
      setDirection(behavior.faceDirection);
      return playCast(behavior, waited);
    case Behavior::CastAt:
      // A cast at its own cell gives no direction to turn to, so the monster keeps the one it has.
      if (behavior.targetCell != position_) setDirection(behavior.targetCell.DirectionTo(position_));
      return playCast(behavior, waited);
    case Behavior::Cast:
      return playCast(behavior, waited);
    case Behavior::Turn:
      setDirection(behavior.faceDirection);
      return ss_goIdle(direction_);
    case Behavior::Stiff:
      return ss_goStiff(direction_, behavior.stiffDuration);
    case Behavior::Appear:
      setVisible(true);
      // Set before the state starts, so that the first frame already glows.
      appearing_ = true;
      playVoice(VoiceIdle);
      return ss_goAppear(direction_, uint16_t(timeOf(&GMonsterConfig::appearSpeed, 1000)));
    case Behavior::Fade:
      return ss_goFade(direction_, uint16_t(timeOf(&GMonsterConfig::fadeSpeed, 1000)));
    case Behavior::Dead:
      stackBody(position_.y, LyingDepth);
      return ss_goDead(direction_, deathEffect());
    case Behavior::DeadEnd:
      stackBody(position_.y, LyingDepth);
      return ss_goDeadEnd(direction_);
    case Behavior::Reborn:
      playVoice(VoiceIdle);
      // The effect accompanies only a rebirth shown at once, not one that had to wait.
      return ss_goReborn(direction_, waited ? "" : deathEffect());
    case Behavior::Fossil:
      return ss_goFossil(direction_);
    case Behavior::Switch:
      return ss_goSwitch(direction_);
    case Behavior::Skeleton:
      return ss_goHollow(direction_);
  }
}

/// As fast as the player who pushes runs.
void GMonster::playPushed(GCell cell) {
  // Half the distance times the player's time for a cell: 3 cells at 600 give 1800, so 900. No
  // distance gives 100, and the cap keeps the result within 16 bits.
  const int running = position_.Distance(cell) * GPlayerHost::getInstance()->getMoveSpeed();
  ss_goPush(direction_, cell, uint16_t(running < 2 ? 100 : std::min(running / 2, 0xffff)), false);
}

/// The skill's effect follows the frames of the body, or plays by itself.
void GMonster::playCast(const Behavior& cast, bool waited) {
  static const std::string none;
  const bool spell = isSpell(cast);
  // Three cases play the effect by itself: a cast without direction or cell, skill 208, and a
  // spell that had to wait. So 225 with a direction follows the body when played at once, but gets
  // its own animation from the queue. The body's state is then given an empty effect name, or the
  // effect would be shown twice.
  const bool apart = cast.behaviorType == Behavior::Cast || cast.skillId == delayedBreath || (spell && waited);
  const std::string& effect = apart ? none : effectOf(cast.skillId);
  if (spell) {
    ss_goCast(direction_, effect);
  } else {
    ss_goAttack(direction_, effect);
    playVoice(VoiceAttack);
  }
  if (apart) createSkillCastAnimation(cast.skillId);
}

void GMonster::createSkillCastAnimation(unsigned short skill) {
  auto* animation = playEffect(effectOf(skill), "cast", 15);
  if (!animation) return;
  // Breaths are turned the way the monster faces; other effects keep their own direction. Skill
  // 208 is turned and also held back by 500.
  if (isBreath(skill) || skill == delayedBreath) animation->direction = direction_;
  if (skill == delayedBreath) animation->delay = 500;
}

// When it has been shown

void GMonster::reportMove() { GMODEL::models()->getMinimapModel()->onRoleMoved(this); }

void GMonster::updateMoveEnd(GCell cell) {
  // With steps to B and then C reported, the end at B isn't serverCell, so the monster stays in
  // transit; only the end at C clears it.
  if (cell == serverCell) {
    inTransit = false;
    previousServerCell = cell;
  }
  setPosition(cell.x, cell.y);
  moveOffset_ = {};
  place();
  stackBody(cell.y, StandingDepth);
  GASSIST::TargetMgr::getInstance()->onTargetMove(this);
  reportMove();
  // Last, because the next action may be a step that takes its direction from position_, and a new
  // offset must not be wiped by the reset above.
  doBehavior();
}

void GMonster::updateAppearEnd() {
  appearing_ = false;
  doBehavior();
}

void GMonster::updateFadeEnd() {
  if (configId_ != stoneKind) setVisible(false);  // before the next action, which may be its coming back
  doBehavior();
  // Asked for after the queue has moved on: with nothing waiting it turns to stone right away,
  // else after the others. It was never hidden, so goFossil() doesn't refuse it.
  if (configId_ == stoneKind) goFossil();
}

void GMonster::updateSwitchEnd() {
  // First, since looks, life, name and the strip's height are all looked up by configId_.
  configId_ = switchConfigId_;
  takeLooks();
  if (config()) setHPMax(int(config()->hpMax));
  if (figure_) figure_->nameLabel->setString(getName());
  makeBloodStrip();
  doBehavior();
}

void GMonster::updateDeadOver() {
  // The flag must be set before setAutoShowHide(), which does nothing without it. Further calls
  // return here, so a body is hidden once and not again at every report.
  if (std::exchange(deadOver, true)) return;
  setAutoShowHide();
}

}  // namespace GCORE
