#include "world/effects/GBufferAnimation.h"

#include "base/Pending.h"

namespace CE {

auto GBufferAnimation::update(float) -> bool {
  PENDING();
  return {};
}
void GBufferAnimation::recvAttack() { PENDING(); }

}  // namespace CE
