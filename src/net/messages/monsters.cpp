// Monsters on the map.
#include "base/Pending.h"
#include "net/GNetWorkMgr.h"

namespace GNET {

void GNetWorkMgr::onAscriptionChanged(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_MonsterEnter(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_MonsterLeave(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_MonsterChangeOwner(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_MonsterAppear(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_MonsterFade(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_MonsterFeigthDeath(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_MonsterReborn(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_MonsterRelive(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_MonsterSwitch(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_MonsterOpen(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_MonsterClose(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_MonsterSkeleton(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_MonsterMove(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_MonsterTransfer(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_MonsterTurn(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_MonsterMoveReverse(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_MonsterStiff(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_MonsterHPchange(GMsg*) { PENDING(); }

}  // namespace GNET
