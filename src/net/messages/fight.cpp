// Attacks and spells.
#include "base/Pending.h"
#include "net/GNetReqeustMgr.h"
#include "net/GNetWorkMgr.h"
#include "world/actors/hero/GPlayerHost.h"

using GCORE::GPlayerHost;

namespace GNET {

namespace {

/// How a cast is aimed.
constexpr uint8_t castPlain = 0, castDirection = 1, castCell = 2, castTarget = 3;

}  // namespace

void GNetReqeustMgr::requestAtk(unsigned short attack, GCORE::GDirection direction) {
  request(GMsg(ClientMsgId::Attack, attack, uint8_t(direction), seconds()));
}

void GNetReqeustMgr::requestCast(unsigned short skill) {
  request(GMsg(ClientMsgId::Cast, skill, castPlain, seconds()));
}

void GNetReqeustMgr::requestCast(unsigned short skill, GCORE::GDirection direction) {
  request(GMsg(ClientMsgId::Cast, skill, castDirection, uint8_t(direction), seconds()));
}

void GNetReqeustMgr::requestCast(unsigned short skill, int x, int y) {
  request(GMsg(ClientMsgId::Cast, skill, castCell, uint16_t(x), uint16_t(y), seconds()));
}

void GNetReqeustMgr::requestCast(unsigned short skill, int x, int y, unsigned char targetType,
                                 unsigned short targetId) {
  request(GMsg(ClientMsgId::Cast, skill, castTarget, uint16_t(x), uint16_t(y), targetType, targetId, seconds()));
}

void GNetReqeustMgr::onAtkResp(bool ok, unsigned short skill) {
  stopWaiting();
  GPlayerHost::getInstance()->onAtkRespFromNet(ok, skill);
  reportPing();
}

void GNetReqeustMgr::onCastResp(bool ok, unsigned short skill) {
  stopWaiting();
  GPlayerHost::getInstance()->onCastRespFromNet(ok, skill);
  reportPing();
}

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
