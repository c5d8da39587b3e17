/*
 * Keeps one aim for the player: a touched role with its last known cell, or a tapped cell of
 * ground. Touching a role drops the tapped cell. News of moves, arrivals and departures is matched
 * by id and type together, and a change of target is passed to the listener and the panel through
 * showTarget().
 */
#include "world/actors/TargetMgr.h"

#include "model/ModelManager.h"
#include "model/hud/PanelModel.h"
#include "scene/ClassicListener.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/actors/monsters/GMonster.h"
#include "world/map/GBattleNodeMgr.h"

using GCORE::GCell;
using GCORE::GRole;

namespace GASSIST {

namespace {
constexpr int range = 11;  // cells around the player in which a target stays one

void showTarget(GRole* role) {
  GGAME::ClassicListener::getInstance()->onTarget(role);
  GMODEL::ModelManager::getInstance()->getPanelModel()->setTargetRole(role);
}
}  // namespace

void TargetMgr::setTouchRole(GRole* role) {
  // Touching the same role again leaves the highlight alone, but still refreshes its cell below.
  if (role != touchRole_) {
    if (touchRole_) touchRole_->setHighlight(false);
    if (role) role->setHighlight(true);
    touchRole_ = role;
  }
  if (role) {
    targetId = role->getID();
    targetType = role->getObjType();
    targetCell_ = role->getPosition();
    releaseTappedCell();
  } else {
    targetId = 0;
    releaseTargetCell();
  }
  showTarget(role);
}

GRole* TargetMgr::getTouchRole() const {
  // An id can be set without a role pointer; then only a monster is looked up, by that id.
  if (touchRole_ || !targetId || targetType != MAP_OBJ_MONSTER) return touchRole_;
  return GCORE::GBattleNodeMgr::getInstance()->findTargetMonster(targetId);
}

void TargetMgr::setTargetRoleCell(unsigned short id, unsigned short type, const GCell& cell) {
  if (id == targetId && type == targetType) targetCell_ = cell;
}

void TargetMgr::tapGround(const GCell& cell) {
  // The player's own cell counts as no aim, so onPlayerHostMove() can pass the old tap again to
  // drop it on arrival.
  tappedCell_ = cell == GCORE::GPlayerHost::getInstance()->getPosition() ? GCell::CellNull : cell;
}

void TargetMgr::onPlayerHostMove() { tapGround(tappedCell_); }

void TargetMgr::onNoWay(const GCell& cell) {
  if (cell == tappedCell_) releaseTappedCell();
}

bool TargetMgr::targetOutRange(const GCell& cell) {
  // A distance of 11 is still in range, 12 is not.
  return GCORE::GPlayerHost::getInstance()->getPosition().Distance(cell) > range;
}

bool TargetMgr::isTarget(GRole* role) const { return role->getObjType() == targetType && role->getID() == targetId; }

void TargetMgr::onTargetMove(GRole* role) {
  if (isTarget(role)) targetCell_ = role->getPosition();
}

void TargetMgr::onMonsterEnterMap(GRole* role) {
  if (targetId && isTarget(role)) setTouchRole(role);
}

void TargetMgr::onTargetLeave(unsigned short id, unsigned short type) {
  if (id == targetId && type == targetType) forget();
}

void TargetMgr::onRoleDelete(GRole* role) {
  if (!touchRole_ || role->getObjType() != touchRole_->getObjType() || role->getID() != touchRole_->getID()) return;
  role->setHighlight(false);
  forget();
}

void TargetMgr::forget() {
  // targetType stays as it was; a targetId of 0 is what marks the target as gone.
  showTarget(nullptr);
  releaseTargetRole();
  releaseTargetCell();
}

void TargetMgr::releaseTargetRole() {
  targetId = 0;
  touchRole_ = nullptr;
}

void TargetMgr::releaseAll() {
  releaseTargetRole();
  releaseTargetCell();
  releaseTappedCell();
  targetType = 0;
}

}  // namespace GASSIST
