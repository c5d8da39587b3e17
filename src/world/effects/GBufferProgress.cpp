#include "world/effects/GBufferProgress.h"

#include "base/Pending.h"

namespace CE {

auto GBufferProgress::update(float) -> bool {
  PENDING();
  return {};
}

}  // namespace CE
