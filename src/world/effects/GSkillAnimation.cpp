/*
 * Plays one row of a sheet that may still be loading. update() waits for the sheet, takes the row
 * once, and then moves on by at most one frame a call, while the clock decides when a frame is due
 * and when the play ends. restart() lets a subclass go on with another row on the same sprite.
 */
#include "world/effects/GSkillAnimation.h"

#include "base/GTime.h"
#include "engine/scene/sprite.h"
#include "res/GShadowMgr.h"

namespace CE {

engine::RefPtr<engine::Sprite> addEffectSprite(engine::Node* parent, engine::Vec2 position, int z) {
  auto sprite = engine::Sprite::create();
  sprite->setProgram(GRES::GShadowMgr::getInstance()->getShadow_BlackToTransparent());
  sprite->setPosition(position);
  if (parent) parent->addChild(sprite, z);
  return sprite;
}

GSkillAnimation::GSkillAnimation(GCORE::GRole* /*role*/, engine::Node* parent, const std::string& effectName,
                                 const std::string& prefix, int framesPerSecond, engine::Vec2 position, int timeLimit,
                                 int z)
    : sprite_(addEffectSprite(parent, position, z)),
      effectName_(effectName),
      timeLimit_(timeLimit),
      sheet_(effectName, prefix),
      frameTime_(frameTimeOf(framesPerSecond)),
      position_(position) {
  startTimeTick();
}

GSkillAnimation::~GSkillAnimation() { sprite_->removeFromParent(); }

bool GSkillAnimation::update(float /*dt*/) {
  if (sheet_.isOnItsWay()) return false;
  // The row is taken here and not in the constructor because direction is set after that; later
  // changes count only after a restart().
  if (frames_.empty()) frames_ = sheet_.row(direction);
  const bool ends = timeLimit_ >= 0;
  // An empty row ends a limited play at once, without onFinish; an endless one just stays without
  // a picture.
  if (frames_.empty()) return ends;

  const int64_t time = elapsed() - delay, due = time / frameTime_;
  if (time < 0) return false;
  const int count = int(frames_.size());
  // With 8 frames of 100 ms, a limit of 500 ends the play at 500 ms, while a limit of 0 or 2000
  // ends it at 800, after one pass.
  if (ends && (due >= count || (timeLimit_ > 0 && time >= timeLimit_))) {
    if (onFinish) onFinish(this);
    return true;
  }
  // No frame is skipped, and the last one stays.
  if (due % count != index_ && index_ + 1 < count) {
    // If the clock jumps from frame 0 to frame 3, the next three calls show 1, 2 and 3.
    sprite_->setSpriteFrame(frames_[++index_]);
    sprite_->setPosition(position_ + offset);
    sprite_->setBlend(screenBlend ? engine::blendScreen : engine::blendNormal);
  }
  return false;
}

void GSkillAnimation::setPosition(engine::Vec2 position, int z) {
  position_ = position;
  sprite_->setPosition(position + offset);
  if (z > 0 && z != sprite_->localZOrder()) sprite_->setLocalZOrder(z);
}

void GSkillAnimation::setVisible(bool visible) { sprite_->setVisible(visible); }

void GSkillAnimation::startTimeTick() { start_ = GBASE::GTime::getCurrentTick(); }

int64_t GSkillAnimation::elapsed() const { return GBASE::GTime::getCurrentTick() - start_; }

void GSkillAnimation::restart(const std::string& prefix, int frameTime) {
  frames_ = {};
  sheet_.setPrefix(prefix);
  frameTime_ = frameTime;
  // The index is raised before use, so -1 makes frame 0 the next one shown.
  index_ = -1;
  startTimeTick();
}

}  // namespace CE
