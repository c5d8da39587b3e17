/*
 * Compares the clock with the period's start. Missed periods aren't made up: at 500 ms, a first
 * call after 1300 is true once.
 */
#include "base/GSimpleTimer.h"

#include "base/GTime.h"

namespace GASSIST {

void GSimpleTimer::setTimer(long long period) {
  start_ = GBASE::GTime::getCurrentTick();
  period_ = period;
}

void GSimpleTimer::killTimer() { start_ = period_ = 0; }

bool GSimpleTimer::update(float /*dt*/) {
  if (period_ <= 0 || GBASE::GTime::getCurrentTick() - start_ < period_) return false;
  start_ = GBASE::GTime::getCurrentTick();
  return true;
}

}  // namespace GASSIST
