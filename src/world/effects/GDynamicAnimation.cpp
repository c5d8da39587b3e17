/*
 * Plays a list of pictures by working out from the time since startAnimation() which one is due,
 * so late updates skip pictures instead of slowing the play. While index_ is -1 update() does
 * nothing, so frames_ must be filled before the start.
 */
#include "world/effects/GDynamicAnimation.h"

#include <algorithm>

#include "base/GTime.h"

namespace CE {

GDynamicAnimation::GDynamicAnimation(engine::Node* parent, PlayType playType, int framesPerSecond, int secondRate)
    : frameTime_(1000 / framesPerSecond), secondFrameTime_(1000 / secondRate), playType_(playType), parent_(parent) {}

void GDynamicAnimation::startAnimation() {
  start_ = GBASE::GTime::getCurrentTick();
  index_ = -1;
  passes_ = 0;
  refAnimation();
}

void GDynamicAnimation::update(float /*dt*/) {
  if (index_ != -1) refAnimation();
}

void GDynamicAnimation::stop() {
  if (sprite_) sprite_->removeFromParent();
  sprite_ = nullptr;
  index_ = -1;
  passes_ = 0;
}

void GDynamicAnimation::refAnimation() {
  const int count = static_cast<int>(frames_.size());
  if (count == 0) return;
  const int64_t now = GBASE::GTime::getCurrentTick();
  start_ = std::min(start_, now);  // the clock may have been set back
  const auto shown = (now - start_) / frameTime_;
  // With 4 pictures and one pass completed, shown = 5 gives 5 - 4 = 1; if index_ is 1 already, the
  // sprite is kept.
  if (shown - int64_t{count} * passes_ == index_) return;
  if (playType_ == Once && shown >= count) {
    index_ = -1;
    // The copy outlives a callback that replaces onFinish_, and index_ is reset beforehand so that
    // a new start made there isn't undone.
    if (const auto finished = onFinish_) finished();  // it may start another animation
    return;
  }
  passes_ = static_cast<int>(shown / count);
  index_ = static_cast<int>(shown % count);
  show(frames_[index_]);
}

void GDynamicAnimation::show(const std::string& file) {
  if (sprite_) sprite_->removeFromParent();
  sprite_ = engine::Sprite::create(file);
  if (!sprite_) return;
  sprite_->setPosition(position_);
  sprite_->setScale(scale_);
  parent_->addChild(sprite_, zOrder_);
}

}  // namespace CE
