// Entering and leaving the game.
#include "base/Pending.h"
#include "net/GNetWorkMgr.h"

namespace GNET {

void GNetWorkMgr::DoGameMessage_InitializePlayer(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_UpdatePlayer(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_EnterMap(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_ActivePlayer(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_Rejected(GMsg*) { PENDING(); }
void GNetWorkMgr::onResp_Retreat(GMsg*) { PENDING(); }

}  // namespace GNET
