// Players on the map: coming, moving, leaving.
#include "base/Pending.h"
#include "net/GNetWorkMgr.h"

namespace GNET {

void GNetWorkMgr::DoGameMessage_PlayerEnter(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_PlayerLeave(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_PlayerChangeId(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_PlayerChangeGuild(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_MoveBroadcast(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_PlayerMoveFaceBroadcast(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_PlayerMoveFaceReturnBroadcast(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_PlayerMoveReverseBroadcast(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_PlayerStiffBroadcast(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_TurnBroadcast(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_StallBroadcast(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_StallStopBroadcast(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_TransferTo(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_ChangeSex(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_ChangeOccu(GMsg*) { PENDING(); }
void GNetWorkMgr::DoPlayerNameChanged(GMsg*) { PENDING(); }

}  // namespace GNET
