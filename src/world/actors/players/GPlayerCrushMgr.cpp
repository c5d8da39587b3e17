/*
 * Charges in two-cell steps, each begun when onMoveEnd reports the end of the last. Within two
 * cells of the target a timer, polled in update, cuts the step short and bounce puts the owner on
 * the return cell.
 */
#include "world/actors/players/GPlayerCrushMgr.h"

#include "world/actors/players/GPlayer.h"

namespace GCORE {

void GPlayerCrushMgr::crushToReturn(GCell returnCell, GCell target) {
  clear();
  returnCell_ = returnCell;
  target_ = target;
  phase_ = Phase::Charging;
  stepFrom(owner_->getPosition());
}

bool GPlayerCrushMgr::onMoveEnd(GCell cell) {
  if (phase_ == Phase::None) return false;
  phase_ == Phase::Charging ? stepFrom(cell) : bounce();
  return true;
}

void GPlayerCrushMgr::update(float dt) {
  if (phase_ == Phase::LastStep && impact_.update(dt)) bounce();
}

void GPlayerCrushMgr::clear() {
  phase_ = Phase::None;
  impact_.killTimer();
}

void GPlayerCrushMgr::stepFrom(GCell cell) {
  const GDirection dir = owner_->getDirection();
  const GCell next = cell.moved(dir, 2);
  const int left = cell.Distance(target_);
  // From three cells away on, a step that would bring it no nearer means the charge has missed its
  // target, so it turns back.
  const bool astray = left >= 3 && next.Distance(target_) >= left;
  if (left == 0 || astray) return bounce();

  if (left <= 2) {
    phase_ = Phase::LastStep;
    // With a move speed of 600 this gives 210 for one cell left and 510 for two.
    impact_.setTimer(owner_->getMoveSpeed() * (left == 1 ? 1 : 3) / 4 + 60);
  }
  owner_->ss_goCell(dir, next);
  owner_->setMoveFlag();
}

void GPlayerCrushMgr::bounce() {
  // The phase must be cleared first: updateMoveEnd of a remote player comes back into onMoveEnd,
  // which would bounce again without end.
  clear();
  owner_->goIdle();
  owner_->updateMoveEnd(returnCell_);
}

}  // namespace GCORE
