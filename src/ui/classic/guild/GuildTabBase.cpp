/*
 * Sets up a list that neither shows a bar nor takes touches, and scrolls it by distances that are
 * turned into the percentage the list view expects.
 */
#include "ui/classic/guild/GuildTabBase.h"

#include <algorithm>

namespace GGAME {

bool GuildTabBase::init() {
  if (!ListView::init()) return false;
  setBarEnabled(false);
  setDirection(engine::ScrollNone);
  setTouchEnabled(false);
  setContentSize(size);
  return true;
}

void GuildTabBase::scrollBy(float distance) {
  const float range = innerContainerSize().height - size.height;
  // Nothing to scroll; this also keeps the division below away from zero.
  if (range < 1) return;
  // Stops at the ends: with a range of 200, going 40 down from 180 gives 200, which is 100
  // percent.
  scrolled_ = std::clamp(scrolled_ + distance, 0.f, range);
  percent_ = scrolled_ / range * 100;
  scrollToPercentVertical(percent_, 0.1f, false);
}

}  // namespace GGAME
