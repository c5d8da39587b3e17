#include "widget/dialog/WayOn.h"

#include <utility>

namespace GGAME {

bool WayOn::delays(Act next) {
  if (act_) waiting_.push_back(std::move(next));
  return bool(act_);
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
