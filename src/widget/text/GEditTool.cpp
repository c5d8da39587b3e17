#include "widget/text/GEditTool.h"

#include <algorithm>

#include "base/GTime.h"

namespace CE {

void GEditAction::setAction(GEditActionType type, float interval) {
  type_ = type;
  interval_ = remaining_ = interval;
}

GEditAction::GEditActionType GEditAction::update(float dt) {
  if (type_ == Idle || (remaining_ -= dt) > 0) return Idle;
  if (type_ < Blink) interval_ = std::max(interval_ - 0.1f, 0.01f);
  remaining_ = interval_;
  return type_;
}

GMyEditSeries::~GMyEditSeries() {
  if (auto*& focused = GEditTool::getInstance()->focusedEdit; focused == this) focused = nullptr;
}

bool GEditTool::getEditDblclk() {
  const int64_t now = GBASE::GTime::getCurrentTick();
  const bool isSecond = now - lastClickTick_ <= 300;
  lastClickTick_ = isSecond ? 0 : now;
  return isSecond;
}

}  // namespace CE
