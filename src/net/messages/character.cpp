// The state of players: life, level, looks, buffs, ranks.
#include "base/Pending.h"
#include "net/GNetBehaviorMgr.h"
#include "net/GNetWorkMgr.h"

namespace GNET {

void GNetWorkMgr::DoGameMessage_PlayerHPchange(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_PlayerHPMaxchange(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_PlayerMPchange(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_PlayerMPMaxchange(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_PlayerEXPchange(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_PlayerLevelchange(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_PlayerAtkSpeedAdditchange(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_PlayerCastSpeedAdditchange(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_PlayerWeapeonChange(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_PlayerArmorChange(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_PlayerBamboohatChange(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_PlayerFashionWeapeonChange(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_PlayerFashionArmorChange(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_BufferAdd(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_BufferDelete(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_LBufferAdd(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_LBufferDelete(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_ControlState(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_SetHair(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_SetFashion(GMsg*) { PENDING(); }
void GNetWorkMgr::DoGameMessage_PlayModeBroadcast(GMsg*) { PENDING(); }
void GNetWorkMgr::onPKValNotify(GMsg*) { PENDING(); }
void GNetWorkMgr::onGreyValNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onAttrNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onChangeAtkMode(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onTransmigrationNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onOfficialNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onWuShenNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onPetStateNotifyResponse(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onUserRebornNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onOccuChangedBroadcast(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onSexChangeBroadcast(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onRebornResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onLuaAttrNotify(GMsg*) { PENDING(); }

}  // namespace GNET
