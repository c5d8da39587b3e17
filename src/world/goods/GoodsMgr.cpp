#include "world/goods/GoodsMgr.h"

#include "base/Pending.h"

namespace GASSIST {

auto GoodsMgr::canUse(int, int) -> bool {
  PENDING();
  return {};
}
void GoodsMgr::updateUseTime() { PENDING(); }

}  // namespace GASSIST
