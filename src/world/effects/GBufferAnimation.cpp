/*
 * Turns each end the base class reports into a fresh "buf" row.
 */
#include "world/effects/GBufferAnimation.h"

namespace CE {

bool GBufferAnimation::update(float dt) {
  if (GSkillAnimation::update(dt)) restart("buf", 125);
  return false;
}

void GBufferAnimation::recvAttack() { restart("bufed", 100); }

}  // namespace CE
