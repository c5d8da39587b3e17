/*
 * Plays what the server reports about another player, one behaviour after the other. A report is
 * played at once if nothing waits and the state machine allows it, and is queued otherwise; the
 * end of a step, blow, spell or stagger, or an idle frame in update, takes the next one from the
 * queue. Reports that move the player set serverCell right away, while position_ follows only as
 * its steps end, and updateMoveEnd notes when the two meet. A charge or a push claims the ends of
 * its own steps, so the queue waits until it is over.
 */
#include "world/actors/players/GPlayerRemote.h"

#include "model/ModelManager.h"
#include "model/hud/PanelModel.h"
#include "model/map/MinimapModel.h"
#include "model/trade/StallRemoteModel.h"
#include "net/GNetBehaviorMgr.h"
#include "net/GNetReqeustMgr.h"
#include "res/GTzFloorVoiceMgr.h"
#include "scene/ClassicListener.h"
#include "widget/GSpriteTool.h"
#include "world/Depth.h"
#include "world/GGameMgr.h"
#include "world/actors/TargetMgr.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/effects/GBufferAnimation.h"
#include "world/input/RolePointer.h"
#include "world/map/GBattleNodeMgr.h"
#include "world/map/GMapTool.h"
#include "world/skills/SkillId.h"

using namespace engine;
using GMODEL::models;

namespace GCORE {

namespace {

using Behavior = GPlayerBehavior;

constexpr unsigned char enterDead = 2;
constexpr unsigned short flinchTime = 300, guardTime = 3000;  // ms; the second after a blow or a spell
constexpr int leftButton = 0, rightButton = 1;

GGAME::GGameMgr& hub() { return *GGAME::GGameMgr::getInstance(); }
GGAME::ClassicListener& classic() { return *GGAME::ClassicListener::getInstance(); }

}  // namespace

GPlayerRemote::GPlayerRemote(unsigned short id) { GPlayer::setID(id); }

// The map

void GPlayerRemote::onEnterMap(GMap* map, Node* layer, unsigned char enterMode) {
  // A charge or push left over from before would take the end of the first step here for its own.
  crush_.clear();
  push_.clear();
  GPlayer::onEnterMap(map, layer);
  models()->getMinimapModel()->addRole(this);
  if (enterMode == enterDead) {
    dead = true;
    goDeadEnd();
    layDown();
  }
  updateNameDisplay();
  updateBlood();
}

void GPlayerRemote::onLeaveMap() {
  crush_.clear();
  push_.clear();
  GPlayer::onLeaveMap();
  closeStallViews();
  dropFromAttention();
  // The game manager holds these as plain pointers, which would outlive the player once its owner
  // destroys it.
  if (hub().getHoverRole() == this) hub().setHoverRole(nullptr);
  if (hub().getLockRole() == this) hub().setLockRole(nullptr);
}

void GPlayerRemote::dropFromAttention() {
  models()->getMinimapModel()->deleteRole(this);
  GASSIST::TargetMgr::getInstance()->onRoleDelete(this);
}

void GPlayerRemote::closeStallViews() const { models()->getStallRemoteModel()->closeRemoteStall(getID()); }

void GPlayerRemote::showOnMinimap() { models()->getMinimapModel()->onRoleMoved(this); }

void GPlayerRemote::update(float dt) {
  GPlayer::update(dt);
  crush_.update(dt);
  // A pusher that has finished goes idle without a call to doBehavior, so what waits behind the
  // push can start from here.
  if (!behaviorQueue_.empty() && stateMachine.getIdle()) doBehavior();
}

void GPlayerRemote::onActivePlayer() {
  GPlayer::onActivePlayer();
  updateBlood();
  updateNameColor();
}

void GPlayerRemote::showLife() {
  // For a dead or hidden player the target panel and the listener are not told either, as the
  // return skips them too.
  if (dead || isHide()) return bloodStrip.hideStrip();
  bloodStrip.setEmeny();
  bloodStrip.setHP(hp, hpMax);
  models()->getPanelModel()->setTargetRoleHP(this, hp, hpMax);
  classic().onActorHP(*this);
}

// What the server reports

void GPlayerRemote::goCell(GCell cell, GDirection dir) {
  takeServerCell(cell);
  playOrQueue(isFreeFor(GStateType::Walk), {.behaviorType = Behavior::Move, .targetCell = cell, .faceDirection = dir});
}

void GPlayerRemote::goCell(GCell cell, GDirection dir, bool facing) {
  takeServerCell(cell);
  playOrQueue(isFreeFor(GStateType::Walk),
              {.behaviorType = Behavior::Push, .targetCell = cell, .faceDirection = dir, .facing = facing});
}

void GPlayerRemote::goCellReturn(GCell returnCell, GCell chargeCell, GDirection dir) {
  takeServerCell(returnCell);
  playOrQueue(
      isFreeFor(GStateType::Walk),
      {.behaviorType = Behavior::Crush, .targetCell = returnCell, .faceDirection = dir, .chargeCell = chargeCell});
}

void GPlayerRemote::goTransfer(GCell cell) {
  // This must come before playOrQueue: a transfer played at once lands inside that call, and
  // updateMoveEnd clears inTransit only if serverCell is already the new cell.
  takeServerCell(cell);
  // A transfer that has to wait is shown on the minimap now; one that is played at once gets there
  // through updateMoveEnd.
  if (!isFree()) showOnMinimap();
  playOrQueue(isFree(), {.behaviorType = Behavior::Transfer, .targetCell = cell});
}

void GPlayerRemote::goTurn(GDirection dir) {
  // A turn during a push is dropped, because the push reads the owner's direction anew for each
  // stride and would be led off its line.
  if (!push_.isActive()) playOrQueue(isFree(), {.behaviorType = Behavior::Turn, .faceDirection = dir});
}

void GPlayerRemote::goAttack(GDirection dir, unsigned short skill, unsigned short skillLevel) {
  playOrQueue(isFreeFor(GStateType::Attack),
              {.behaviorType = Behavior::Attack, .faceDirection = dir, .skillId = skill, .skillLevel = skillLevel});
}

void GPlayerRemote::goCast(unsigned short skill, unsigned short skillLevel) {
  playOrQueue(isFreeFor(GStateType::Cast),
              {.behaviorType = Behavior::Cast, .skillId = skill, .skillLevel = skillLevel});
}

void GPlayerRemote::goCast(unsigned short skill, GDirection dir, unsigned short skillLevel) {
  playOrQueue(isFreeFor(GStateType::Cast),
              {.behaviorType = Behavior::CastToward, .faceDirection = dir, .skillId = skill, .skillLevel = skillLevel});
}

void GPlayerRemote::goCast(unsigned short skill, GCell cell, unsigned short skillLevel) {
  playOrQueue(isFreeFor(GStateType::Cast),
              {.behaviorType = Behavior::CastAt, .targetCell = cell, .skillId = skill, .skillLevel = skillLevel});
}

void GPlayerRemote::goStall(const std::string& name, GDirection dir, unsigned short /*x*/, unsigned short /*y*/) {
  if (isFree()) {
    setDirection(dir);
    goIdle();
  }
  playOrQueue(isFree(), {.behaviorType = Behavior::StallStart, .faceDirection = dir, .stallName = name});
}

void GPlayerRemote::goStallStop() {
  playOrQueue(isFree(), {.behaviorType = Behavior::StallStop});
  // The stall's windows close at once, even when the figure has to finish other behaviours before
  // it takes the stall down.
  closeStallViews();
}

// The strip, the sound and the minimap react at once, but the fall itself waits its turn behind
// what is still queued.
void GPlayerRemote::goDead() {
  clearLBuffer();
  bloodStrip.hideStrip();
  GRES::GTzFloorVoiceMgr::getInstance()->playEffectRoleDie(sex == SexMale);
  playOrQueue(isFree(), {.behaviorType = Behavior::Death, .faceDirection = direction_});
  updateNameDisplay();
  dropFromAttention();
}

void GPlayerRemote::goStiff(unsigned short time) {
  if (isFree()) ss_goStiff(direction_, time);
}

void GPlayerRemote::flinch(unsigned short skill) {
  if (skill != SKILL_ICE_STORM) goStiff(flinchTime);
}

void GPlayerRemote::takeServerCell(GCell cell) {
  // The battle nodes need the old cell as well as the new one, so they are told before serverCell
  // changes. From (10,10) to (12,10), previousServerCell becomes (10,10) and serverCell (12,10).
  GBattleNodeMgr::getInstance()->onMovePlayer(this, serverCell.x, serverCell.y, cell.x, cell.y);
  previousServerCell = std::exchange(serverCell, cell);
  inTransit = true;
}

// One thing after the other

void GPlayerRemote::playOrQueue(bool free, Behavior behavior) {
  free ? play(behavior) : behaviorQueue_.push(std::move(behavior));
}

void GPlayerRemote::doBehavior() {
  behaviorQueue_.replay(
      [this](const Behavior& next) {
        // Buffers are brought up to date before the behaviour is played, so that it starts with
        // the look that belongs to it now.
        updateBuffers();
        play(next);
      },
      [this] {
        goIdle();
        updateBuffers();  // a tint may have waited for the end of the walk
      });
}

void GPlayerRemote::play(const Behavior& behavior) {
  const GDirection dir = behavior.faceDirection;
  const GCell cell = behavior.targetCell;
  switch (behavior.behaviorType) {
    case Behavior::Move:
      setDirection(dir);
      // Without a distance to cover no step would report its end, so the move lands directly and
      // the queue can go on.
      return cell == position_ ? land(cell) : ss_goCell(dir, cell);
    case Behavior::Push:
      setDirection(dir);
      if (behavior.facing) playPushEffect();
      // With no way to go, pushTo finishes without reaching updateMoveEnd, which otherwise clears
      // the flag. If a later report has already moved serverCell on, the player is still in
      // transit and the flag stays.
      if (cell == position_ && cell == serverCell) inTransit = false;  // no step will end
      return push_.pushTo(position_, cell, behavior.facing);
    case Behavior::Crush:
      setDirection(dir);
      playPushEffect();
      // For a charge the target cell is where the player ends up, and the charge cell is where it
      // turns; crushToReturn takes them in that order.
      return crush_.crushToReturn(cell, behavior.chargeCell);
    case Behavior::Transfer:
      return land(cell);
    case Behavior::StallStart:
      return showStall(behavior.stallName, dir);
    case Behavior::StallStop:
      return hideStall();
    case Behavior::Death:
      ss_goDead(dir, "");
      return layDown();
    case Behavior::Cast:
      return GPlayer::goCast(behavior.skillId, behavior.skillLevel);
    case Behavior::CastToward:
      GPlayer::goCast(behavior.skillId, dir, behavior.skillLevel);
      break;
    case Behavior::CastAt:
      GPlayer::goCast(behavior.skillId, cell, behavior.skillLevel);
      break;
    case Behavior::Attack:
      GPlayer::goAttack(dir, behavior.skillId, behavior.skillLevel);
      break;
    case Behavior::Turn:
      setDirection(dir);
      if (behaviorQueue_.empty()) goIdle();
      break;
  }
  // Reached only by the cases that break out of the switch; the others have returned by now.
  resetZOrder(position_);
}

void GPlayerRemote::land(GCell cell) {
  if (stateMachine.getMoving()) goIdle();  // or the step before would report its own cell once more
  updateMoveEnd(cell);
}

// With nothing waiting the player stands on guard for 3000 ms; otherwise the next behaviour
// follows without that pause.
void GPlayerRemote::endAction() { behaviorQueue_.empty() ? ss_goAttackIdle(direction_, guardTime) : doBehavior(); }

// Steps

void GPlayerRemote::updatePosition(float dx, float dy, int frame) {
  // The offset is kept so that updateHostMove can place the figure again in the middle of a step,
  // without losing the part already walked.
  moveOffset_ = {dx, dy};
  const Vec2 point = cellPoint() + moveOffset_;
  // The drawing order follows the point reached within the step, not position_, which stays at the
  // old cell until the step ends.
  resetZOrder(GASSIST::GMapTool::worldPos2cellPosWithoutScale(point), frame);
  placeFigure(point);
}

void GPlayerRemote::updateHostMove() { placeFigure(cellPoint() + moveOffset_); }

void GPlayerRemote::updateMoveEnd(GCell cell) {
  setPosition(cell.x, cell.y);
  // With moves to (12,10) and (14,10) both reported, the end of the first leaves inTransit set,
  // since serverCell is already (14,10); the end of the second clears it.
  if (cell == serverCell) {
    inTransit = false;
    previousServerCell = cell;
  }
  moveOffset_ = {};
  placeFigure(cellPoint());
  if (isHide()) bloodStrip.hideStrip();
  resetZOrder(cell);
  for (auto& [id, animation] : bufferAnimations_) animation->setPosition(vecPos_, depth::inRow(cell.y, 26));

  showOnMinimap();
  updateNameColor();
  GASSIST::TargetMgr::getInstance()->onTargetMove(this);
  // The queue goes on only if neither a charge nor a push claims this end. A charge that bounces
  // calls updateMoveEnd again from within onMoveEnd, with the return cell; that inner call moves
  // the queue on, and the outer one gets true and leaves it alone.
  if (!crush_.onMoveEnd(cell) && !push_.onMoveEnd(cell)) doBehavior();
}

// Fingers and the mouse

bool GPlayerRemote::onTouchBegan(Touch* touch, Event* event) {
  return !dead && !isHide() && pointer::touchTarget(*this, bodySprite(), touch, event);
}

void GPlayerRemote::onTouchEnded(Touch* touch, Event* event) {
  // A tap counts only if the finger is still over the body when it lifts.
  if (!GASSIST::GSpriteTool::touchInObjectSprite(bodySprite(), touch)) return;
  event->stop();
  if (isStalling()) GNET::GNetBehaviorMgr::getInstance()->requestStallGetInto(getID());
}

void GPlayerRemote::onMouseMove(MouseEvent* event) {
  if (!isHide()) pointer::hover(*this, bodySprite(), event);
}

void GPlayerRemote::onMouseDown(MouseEvent* event) {
  if (dead || isHide() || !pointer::mouseHits(*this, bodySprite(), event)) return;
  if (event->button == leftButton) onLeftClick(event);
  if (event->button == rightButton) onRightClick(event);
}

void GPlayerRemote::onLeftClick(MouseEvent* event) {
  pointer::capture(bodySprite(), event);
  // A stall comes before a fight: while the player keeps one, a click opens it and does not start
  // a pursuit.
  if (isStalling())
    GNET::GNetBehaviorMgr::getInstance()->requestStallGetInto(getID());
  else if (pointer::attacksAnybody())
    GPlayerHost::getInstance()->trackTo(this);
}

void GPlayerRemote::onRightClick(MouseEvent* event) {
  hub().mouseCaptured = bodySprite();
  // The two keys are tested one after the other, so with both held the equipment is requested and
  // the chat is opened as well.
  if (hub().isCtrlPressed()) {
    event->stop();
    GNET::GNetReqeustMgr::getInstance()->requestLookEquip(getID());
  }
  if (hub().isAltPressed()) {
    event->stop();
    classic().privateChat(getName());
    models()->getPanelModel()->privateChat(getName());
  }
}

}  // namespace GCORE
