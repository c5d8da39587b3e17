// Players on the map: coming, moving, leaving.
#include "base/Pending.h"
#include "engine/base/log.h"
#include "net/GNetBehaviorMgr.h"
#include "net/GNetReqeustMgr.h"
#include "net/GNetWorkMgr.h"
#include "world/actors/hero/GPlayerHost.h"

using GCORE::GPlayerHost;

namespace GNET {

void GNetReqeustMgr::requestMove(GCORE::GCell cell) {
  request(GMsg(ClientMsgId::Move, uint16_t(cell.x), uint16_t(cell.y), seconds()));
}

void GNetReqeustMgr::onMoveResp(bool ok, int x, int y) {
  stopWaiting();
  GPlayerHost::getInstance()->onMoveRespFromNet(ok, x, y);
  reportPing();
}

void GNetReqeustMgr::onCommonResp() {
  stopWaiting();
  GPlayerHost::getInstance()->onMoveRespFromNet(false, -1, -1);
  engine::log("---GNetReqeustMgr::onCommonResp (%d, %d) ping = %d \n", -1, -1, ping());
  reportPing();
}

void GNetWorkMgr::DoGameMessage_MoveResp(GMsg* msg) {
  const int result = uint8_t(msg->readChar8());
  const int x = uint16_t(msg->readChar16());
  const int y = uint16_t(msg->readChar16());
  if (!msg->ok()) return;
  GNetReqeustMgr::getInstance()->onMoveResp(result == 0, x, y);
}

void GNetWorkMgr::DoGameMessage_CommonResp(GMsg*) { GNetReqeustMgr::getInstance()->onCommonResp(); }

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

void GNetBehaviorMgr::requestBroadcastTurn(int) { PENDING(); }
void GNetBehaviorMgr::requestOpenGate(unsigned short) { PENDING(); }
void GNetBehaviorMgr::requestQuery(int) { PENDING(); }
void GNetBehaviorMgr::requestChangeHair(int) { PENDING(); }
void GNetBehaviorMgr::requestChangeFashion(int) { PENDING(); }
void GNetBehaviorMgr::requestChangeAtkMode(int) { PENDING(); }
void GNetBehaviorMgr::requestReborn() { PENDING(); }

}  // namespace GNET
