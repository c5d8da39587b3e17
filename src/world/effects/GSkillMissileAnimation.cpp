/*
 * Flies an effect sprite either after a role, arriving after a fixed time, or along a straight
 * line through a cell. Each update() computes the position afresh from the time since
 * construction, so uneven frames don't change the speed. That clock also runs while the sheet
 * loads, so a late sheet shows the missile already on its way. Both paths answer true when the
 * flight is over, but only some endings call onFinish.
 */
#include "world/effects/GSkillMissileAnimation.h"

#include <string_view>

#include "base/GTime.h"
#include "engine/scene/director.h"
#include "engine/scene/sprite.h"
#include "world/actors/monsters/GMonsterMgr.h"
#include "world/actors/players/GPlayerRemoteMgr.h"
#include "world/effects/GSkillAnimation.h"
#include "world/map/GMapTool.h"

using engine::Vec2;
using GASSIST::GMapTool;

namespace CE {

namespace {

constexpr int longestFlight = 2000;                                                       // of those aimed at a cell
constexpr std::string_view stoppingEffects[] = {"jy", "yld", "ssd", "qundu", "dragonA"};  // the others fly on

Vec2 toward(Vec2 from, Vec2 to, float distance) {
  const float whole = from.distance(to);
  return whole > 0 ? from + (to - from) / whole * distance : from;
}

}  // namespace

GSkillMissileAnimation::GSkillMissileAnimation(engine::Node* parent, const std::string& effectName,
                                               const std::string& prefix, int framesPerSecond, Vec2 from, int z)
    : sprite_(addEffectSprite(parent, from, z)),
      sheet_(effectName, prefix),
      frameTime_(frameTimeOf(framesPerSecond)),
      start_(GBASE::GTime::getCurrentTick()),
      from_(from) {
  sprite_->setBlend(engine::blendScreen);
}

GSkillMissileAnimation::GSkillMissileAnimation(int /*flySpeed*/, engine::Node* parent, const std::string& effectName,
                                               const std::string& prefix, int framesPerSecond, GCORE::GRole* source,
                                               GCORE::GRole* target, int flightTime, int z)
    : GSkillMissileAnimation(parent, effectName, prefix, framesPerSecond, source->getVecPos(), z) {
  target_ = target;
  targetType_ = target->getObjType();
  targetId_ = target->getID();
  // At least 1 ms, as the speed is a division by this time.
  flightTime_ = std::max(flightTime, 1);
  speed_ = from_.distance(target->getVecPos()) / float(flightTime_);
}

GSkillMissileAnimation::GSkillMissileAnimation(int flySpeed, engine::Node* parent, const std::string& effectName,
                                               const std::string& prefix, int framesPerSecond, GCORE::GRole* source,
                                               GCORE::GCell target, int z)
    : GSkillMissileAnimation(parent, effectName, prefix, framesPerSecond, source->getVecPos(), z) {
  fromCell_ = source->getPosition();
  toCell_ = target;
  to_ = GMapTool::cellPos2worldPos(target);
  angleIndex_ = getFlyAngleIndex(from_, to_);
  // The flight time is the distance in cells times the milliseconds for each: 5 cells at 100 make
  // 500 ms, so 250 pixels give a speed of 0.5. The lower bound of 1 avoids a division by zero when
  // both cells are the same.
  speed_ = from_.distance(to_) / std::max(float(fromCell_.Distance(target)) * float(flySpeed), 1.f);
  stopsAtCell_ = std::ranges::count(stoppingEffects, effectName) > 0;
}

GSkillMissileAnimation::~GSkillMissileAnimation() { sprite_->removeFromParent(); }

bool GSkillMissileAnimation::update(float /*dt*/) {
  if (sheet_.isOnItsWay()) return false;
  // A clock that was set back would give a negative time, and with it a negative frame index.
  const int64_t time = std::max<int64_t>(GBASE::GTime::getCurrentTick() - start_, 0);
  return target_ ? chaseRole(time) : flyThroughCell(time);
}

void GSkillMissileAnimation::updateHostMove() {
  if (target_) return;
  // World positions of cells change with the view, so both ends are worked out again; start time
  // and speed stay, and the missile keeps its progress along the line.
  from_ = GMapTool::cellPos2worldPos(fromCell_);
  to_ = GMapTool::cellPos2worldPos(toCell_);
  update(0);
}

bool GSkillMissileAnimation::chaseRole(int64_t time) {
  if (time >= flightTime_) return finish();
  const GCORE::GRole* found = nullptr;
  if (targetType_ == MAP_OBJ_MONSTER)
    found = GCORE::GMonsterMgr::getInstance()->findMonster(targetId_);
  else if (targetType_ == MAP_OBJ_PLAYER)
    found = GCORE::GPlayerRemoteMgr::getInstance()->findPlayer(targetId_);
  else
    return false;
  // The role may have been deleted and its id given to another, so the stored pointer is only
  // compared, never followed. If it is gone, the missile ends without onFinish.
  if (found != target_) return true;

  const Vec2 here = sprite_->position(), there = found->getVecPos();
  show(getFlyAngleIndex(here, there), time);
  // Measured back from where the target is now: with 100 ms left at a speed of 0.5 the missile is
  // 50 pixels away from it. So it arrives on time even if the target moves.
  sprite_->setPosition(toward(there, here, float(flightTime_ - time) * speed_));
  return false;
}

bool GSkillMissileAnimation::flyThroughCell(int64_t time) {
  if (time >= longestFlight) return true;
  const auto [width, height] = engine::Director::visibleSize();
  // Leaving the screen is the one ending of this path that calls onFinish; the time limit above
  // and the stop at the cell below don't.
  if (!engine::Rect{0, 0, width, height}.contains(sprite_->position())) return finish();

  const float flown = speed_ * float(time);
  show(angleIndex_, time);
  // The distance isn't limited to the way to the cell, so effects that don't stop there go on in
  // the same line.
  sprite_->setPosition(toward(from_, to_, flown));
  return stopsAtCell_ && flown >= from_.distance(to_);
}

bool GSkillMissileAnimation::finish() {
  if (onFinish) onFinish(this);
  return true;
}

void GSkillMissileAnimation::show(int angleIndex, int64_t time) {
  // framesPerDirection is public and may be set to 0, which the lower bound keeps out of the
  // modulo.
  const int phase = int(time / frameTime_ % std::max(framesPerDirection, 1));
  // The sheet's own constant is the step from one direction to the next; the member only says how
  // many of those frames are played.
  auto* frame = frameAt(sheet_.all(), angleIndex * EffectSheet::framesPerDirection + phase);
  if (frame && frame != sprite_->spriteFrame()) sprite_->setSpriteFrame(frame);
}

int GSkillMissileAnimation::getFlyAngleIndex(Vec2 from, Vec2 to) {
  constexpr float borders[] = {0.1989f, 0.6681f, 1.4966f, 5.0273f};  // the tangents of 11.25 degrees, 33.75 ...
  const Vec2 way = to - from;
  // Counts the borders the slope has passed, from 0 for upright to 4 for level. A way of (10, 10)
  // passes 1.989 and 6.681 but not 14.966, so it gives 2.
  const int offVertical =
      int(std::ranges::count_if(borders, [&](float border) { return std::abs(way.x) > border * std::abs(way.y); }));
  const int onTheRight = way.y < 0 ? 8 - offVertical : offVertical;
  // The left side mirrors the right: (-10, 10) gives 16 - 2 = 14. The modulo turns 16 into 0 for a
  // way that is almost straight up but leans left.
  return way.x < 0 ? (16 - onTheRight) % 16 : onTheRight;
}

}  // namespace CE
