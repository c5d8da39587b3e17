// The player's skills.
#include "base/Pending.h"
#include "net/GNetWorkMgr.h"

namespace GNET {

void GNetWorkMgr::onNotify_AddSkill(GMsg*) { PENDING(); }
void GNetWorkMgr::onNotify_DecSkill(GMsg*) { PENDING(); }
void GNetWorkMgr::onNotify_SkillInfo(GMsg*) { PENDING(); }

}  // namespace GNET
