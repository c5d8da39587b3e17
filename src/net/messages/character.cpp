// The state of players: life, level, looks, buffs, ranks.
#include "base/Pending.h"
#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "engine/base/log.h"
#include "model/ModelManager.h"
#include "model/character/RemotePropertyModel.h"
#include "model/chat/MessageModel.h"
#include "net/GNetBehaviorMgr.h"
#include "net/GNetReqeustMgr.h"
#include "net/GNetWorkMgr.h"
#include "scene/ClassicListener.h"
#include "world/actors/hero/GPlayerHost.h"

using GCORE::GPlayerHost;
using GMODEL::ModelManager;

namespace GNET {

void GNetReqeustMgr::requestSwitchPetState() { request(GMsg(ExtRequestId::SwitchPetState), false); }

void GNetReqeustMgr::requestLookEquip(unsigned short playerId) {
  request(GMsg(ExtRequestId::LookEquip, playerId), false);
}

void GNetReqeustMgr::onPetState(GMsg* msg) {
  stopWaiting();
  const unsigned state = uint8_t(msg->readChar8());
  if (!msg->ok()) return;
  engine::log("on recv pets state %u \n", state);
  reportPing();
  auto* textKey = state == 1 ? TextKey::pet_rest_tip : TextKey::pet_attack_tip;
  ModelManager::getInstance()->getMessageModel()->addMessage({.type = GGAME::MSG_TIP, .content = GSET::text(textKey)});
  auto* host = GPlayerHost::getInstance();
  host->onPetStateNotify(host->petId, state);
}

void GNetReqeustMgr::onRespLookEquip(GMsg* msg) {
  stopWaiting();
  const unsigned short playerId = uint16_t(msg->readChar16());
  const std::string equipment = msg->readString16();
  const std::string name = msg->readString8();
  const std::string guild = msg->readString8();
  const std::string title = msg->readString8();
  const unsigned short fashionId = uint16_t(msg->readChar16());
  if (!msg->ok()) return;
  engine::log("------------ onRespLookEquip fashionId = %d \n", fashionId);
  engine::log("on recv player equip %d name:%s, guild:%s, title:%s, %s\n", playerId, name.c_str(), guild.c_str(),
              title.c_str(), equipment.c_str());
  reportPing();
  GGAME::ClassicListener::getInstance()->onLookEquip(playerId, name, title, equipment);
  ModelManager::getInstance()->getRemotePropertyModel()->onLookEquip(playerId, name, guild, title, equipment,
                                                                     fashionId);
}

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
