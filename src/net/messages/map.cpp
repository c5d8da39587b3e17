// What lies and stands on the map: goods, traps, NPCs, doors.
#include "base/Pending.h"
#include "net/GNetWorkMgr.h"

namespace GNET {

void GNetWorkMgr::DoGameMessage_GoodsEnter(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_GoodsLeave(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_TrapEnter(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_TrapLeave(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_NPCEnter(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_NPCLeave(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_DoorEnter(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_DoorLeave(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_DoorState(GMsg*) { PENDING(); }

}  // namespace GNET
