/*
 * Moves a player along a push in strides of up to two cells, so that 5 cells go as 2, 2 and 1. The
 * end of each stride comes back through onMoveEnd, which starts the next one or finishes. At the
 * end the pushed player staggers, while the pusher goes idle and, if it is the host, must rest
 * before moving on.
 */
#include "world/actors/players/GPlayerPushMgr.h"

#include "scene/GSceneGame.h"
#include "world/actors/hero/GPlayerHost.h"

namespace GCORE {

namespace {
constexpr unsigned short staggerTime = 300;  // ms, of whoever was pushed
constexpr float pusherRest = 0.4f;           // seconds
}  // namespace

void GPlayerPushMgr::pushTo(GCell from, GCell to, bool facing) {
  target_ = to;
  facing_ = facing;
  active_ = true;
  stepFrom(from);
}

bool GPlayerPushMgr::onMoveEnd(GCell cell) {
  if (!active_) return false;
  stepFrom(cell);
  return true;
}

void GPlayerPushMgr::stepFrom(GCell cell) {
  const int left = cell.Distance(target_);
  if (left == 0) return finish();

  const GDirection dir = owner_->getDirection();
  const int stride = std::min(left, 2);
  const GCell ahead = cell.moved(facing_ ? dir : getReverseDir(dir), stride);
  // A stride along the line shortens the way by its full length. If this one would not, the
  // direction misses the target, and the step goes straight to the target cell instead.
  const bool onCourse = ahead.Distance(target_) == left - stride;
  const GCell next = onCourse ? ahead : target_;
  owner_->setMoveFlag();
  if (onCourse && stride == 1)
    owner_->ss_goCollision(dir, next, owner_->getMoveSpeed() / 2);
  else if (next != owner_->getPosition())
    owner_->ss_goCell(dir, next);
  else
    owner_->updateMoveEnd(next);  // a step of no length would never report its end
}

void GPlayerPushMgr::finish() {
  active_ = false;
  if (!facing_) return owner_->ss_goStiff(owner_->getDirection(), staggerTime);
  owner_->goIdle();
  GGAME::GSceneGame* scene = GGAME::GGameMgr::getInstance()->sceneGame;
  if (scene && owner_ == GPlayerHost::getInstance()) scene->moveCoolDown = pusherRest;
}

}  // namespace GCORE
