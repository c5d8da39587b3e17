#include "widget/dialog/WayOn.h"

#include <utility>

namespace GGAME {

bool WayOn::delays(Act next) {
  constexpr size_t mostWaiting = 20;  // the player may be away for hours
  if (!act_) return false;
  if (waiting_.size() == mostWaiting) waiting_.erase(waiting_.begin());
  waiting_.push_back(std::move(next));
  return true;
}

void WayOn::take() {
  const WayOn taken = std::exchange(*this, {});  // it may lead to the next notice
  if (taken.act_) taken.act_();
  for (const Act& next : taken.waiting_) next();
}

void WayOn::giveUp() {
  act_ = nullptr;
  take();
}

}  // namespace GGAME
