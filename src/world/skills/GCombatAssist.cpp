#include "world/skills/GCombatAssist.h"

#include "base/Pending.h"

namespace GASSIST {

void GCombatAssist::update(float) { PENDING(); }
void GCombatAssist::updateGoods(float) { PENDING(); }
void GCombatAssist::onLeaveMap() { PENDING(); }
auto GCombatAssist::runNearestGoodByCell() -> bool {
  PENDING();
  return {};
}
void GCombatAssist::checkAutoGoods(int, int, unsigned short) { PENDING(); }

}  // namespace GASSIST
