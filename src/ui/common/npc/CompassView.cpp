/*
 * Lights one of ten arrows at a time, stepped by update(). startWithEndPoint() sets it running;
 * after two seconds it halts at the wanted arrow, calls onEnd, and a good second later goes back
 * to idle.
 */
#include "ui/common/npc/CompassView.h"

namespace GGAME {
namespace {
constexpr int arrowCount = 10;
}

bool CompassView::init() {
  if (!loadLayout("CompassLayer.csb")) return false;
  arrows_ = needAll("panel/arrow", 1, arrowCount);
  resetCompass();
  return isComplete();
}

void CompassView::enter(State state) {
  state_ = state;
  total_ = step_ = 0;
  current_ = 0;
}

void CompassView::resetCompass() {
  enter(State::Idle);
  showOnly(arrows_, 0);
}

void CompassView::startWithEndPoint(int end) {
  enter(State::Running);
  end_ = end >= 0 && end < arrowCount ? end : 0;
}

void CompassView::update(float dt) {
  if (state_ == State::Idle) return;
  total_ += dt;
  if (state_ == State::Stopped) {
    if (total_ > 1) resetCompass();
    return;
  }
  if (!isDue(step_, dt, total_ > 2 ? 0.08f : total_ >= 1 ? 0.04f : 0.02f)) return;
  showOnly(arrows_, current_ = (current_ + 1) % arrowCount);
  // If arrow 3 is lit at two seconds and the end is 1, eight more steps follow.
  if (total_ < 2 || current_ != end_) return;
  // The state changes before the call, so onEnd may start a new run. enter() leaves the lit arrow
  // as it is.
  enter(State::Stopped);
  if (const Act act = onEnd) act();
}

}  // namespace GGAME
