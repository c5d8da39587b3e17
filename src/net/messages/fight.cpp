// Attacks and spells.
#include "base/Pending.h"
#include "net/GNetWorkMgr.h"

namespace GNET {

void GNetWorkMgr::DoGameMessage_AttackResp(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_AttackBroadcast(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_SkillResp(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_SkillShellBroadcast(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_SkillShellDirectionBroadcast(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_SkillTrackShellBroadcast(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_SkillAegisProtectedBroadcast(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_SkillHurtBroadcast(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_SkillNoHurtBroadcast(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_SkillBroadcast(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_MonsterSkillBroadcast(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_SkillEffectStartBroadcast(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_SkillEffectOverBroadcast(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_MonsterSkillEffectStartBroadcast(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_MonsterSkillEffectOverBroadcast(GMsg*) { PENDING(); }

}  // namespace GNET
