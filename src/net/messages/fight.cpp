// Attacks, spells, and the effects that last.
#include "net/GNetReqeustMgr.h"
#include "net/messages/Common.h"
#include "res/GTzFloorVoiceMgr.h"
#include "scene/GLayer_GameObj.h"
#include "world/GGameMgr.h"
#include "world/skills/GSkillMgr.h"

namespace GNET {

namespace {

/// How a cast is aimed.
constexpr uint8_t castPlain = 0, castDirection = 1, castCell = 2, castTarget = 3;

auto* sounds() { return GRES::GTzFloorVoiceMgr::getInstance(); }
auto* objLayer() { return GGAME::GGameMgr::getInstance()->getObjLayer(); }

/// A player or a monster.
struct Fighter {
  u8 type;
  u16 id;

  // Any byte other than player or monster becomes MAP_OBJ_NONE, so callers never get an enum value
  // that this client doesn't know. find() doesn't use this and hands on the raw type.
  MapObjType kind() const {
    return type == MAP_OBJ_PLAYER || type == MAP_OBJ_MONSTER ? MapObjType(type) : MAP_OBJ_NONE;
  }
  GCORE::GRole* find() const { return GGAME::GGameMgr::getInstance()->findRole(type, id); }
};

/// Reads what the skill is aimed at, and casts it there. Only players have a level.
void cast(GMsg* msg, auto& caster, u16 skill, u8 aim, auto... level) {
  // The aim decides how much is still to be read: nothing, a direction, a cell, or a cell and a
  // target. At most one line applies, and an aim above 3 neither reads nor casts. The pack level
  // is empty for monsters, which then call goCast without it.
  if (aim == castPlain) caster.goCast(skill, level...);
  if (aim == castDirection) caster.goCast(skill, read<u8>(msg), level...);
  if (aim == castCell) caster.goCast(skill, read<Cell>(msg), level...);
  // The target has to be read with the cell because it is part of the message, but the cast goes
  // to the cell alone. std::get picks it by type.
  if (aim == castTarget) caster.goCast(skill, std::get<Cell>(read<Cell, Fighter>(msg)), level...);
}

// Effects that the host is told about, each with its text and the kind of chat line. One that
// isn't listed still works, but says nothing.
constexpr struct {
  u32 buffer;
  const char* textKey;
  GGAME::MessageTypeEnum line;
} bufferTips[] = {
    {BUF_POISON_RED, TextKey::buffer_drag_red_tip, GGAME::MSG_SYSTEM},
    {BUF_POISON_GREEN, TextKey::buffer_drag_green_tip, GGAME::MSG_SYSTEM},
    {BUF_PARALYSED, TextKey::buffer_paralysis_tips, GGAME::MSG_SYSTEM},
    {BUF_FROZEN, TextKey::buffer_frozen_tip, GGAME::MSG_SYSTEM},
    {BUF_GHOST_SHIELD, TextKey::buffer_ghost_shield_tip, GGAME::MSG_TIP},
    {BUF_HOLY_ARMOR, TextKey::buffer_holy_armor_tip, GGAME::MSG_TIP},
};

// Adds the duration behind the text: for 5 seconds, " (5" followed by the word for seconds and
// ")".
void announceBuffer(u32 buffer, u32 seconds) {
  for (auto& tip : bufferTips) {
    if (tip.buffer != buffer) continue;
    const std::string text = GSET::text(tip.textKey);
    // An empty text suppresses the line; otherwise the chat would show a bare duration.
    if (!text.empty())
      addSystemLine(text + " (" + std::to_string(seconds) + GSET::text(TextKey::second) + ")", tip.line);
  }
}

}  // namespace

// The direction is narrowed to a byte before it is packed, because the type of each argument
// decides how GMsg writes it.
void GNetReqeustMgr::requestAtk(unsigned short attack, GCORE::GDirection direction) {
  request(GMsg(ClientMsgId::Attack, attack, uint8_t(direction), seconds()));
}

// The four overloads share one message id. The byte after the skill tells which of them it was and
// so which fields follow; the time comes last in each.
void GNetReqeustMgr::requestCast(unsigned short skill) {
  request(GMsg(ClientMsgId::Cast, skill, castPlain, seconds()));
}

void GNetReqeustMgr::requestCast(unsigned short skill, GCORE::GDirection direction) {
  request(GMsg(ClientMsgId::Cast, skill, castDirection, uint8_t(direction), seconds()));
}

// Coordinates travel as 16 bits. A negative one would wrap, -1 becoming 65535, so callers must
// pass cells within the map.
void GNetReqeustMgr::requestCast(unsigned short skill, int x, int y) {
  request(GMsg(ClientMsgId::Cast, skill, castCell, uint16_t(x), uint16_t(y), seconds()));
}

// The cell is sent along with the target's type and id, in the order in which cast() reads them
// for castTarget.
void GNetReqeustMgr::requestCast(unsigned short skill, int x, int y, unsigned char targetType,
                                 unsigned short targetId) {
  request(GMsg(ClientMsgId::Cast, skill, castTarget, uint16_t(x), uint16_t(y), targetType, targetId, seconds()));
}

// The wait ends before the host reacts, so a request that the host makes in response isn't held
// against the one just answered.
void GNetReqeustMgr::onAtkResp(bool ok, unsigned short skill) {
  stopWaiting();
  host()->onAtkRespFromNet(ok, skill);
  reportPing();
}

void GNetReqeustMgr::onCastResp(bool ok, unsigned short skill) {
  stopWaiting();
  host()->onCastRespFromNet(ok, skill);
  reportPing();
}

void GNetWorkMgr::DoGameMessage_AttackResp(GMsg* msg) {
  const auto [result, skill, slayNext] = read<u8, u16, bool>(msg);
  // Stored before onAtkResp, so the host already sees the new state when it handles the answer. A
  // host without this skill has nothing to store.
  if (auto* slay = GCORE::GSkillMgr::getInstance()->getSkill(SKILL_SLAY)) slay->setHitSlay(slayNext);
  GNetReqeustMgr::getInstance()->onAtkResp(result == 0, skill);
}

void GNetWorkMgr::DoGameMessage_SkillResp(GMsg* msg) {
  const auto [result, skill] = read<u8, u16>(msg);
  GNetReqeustMgr::getInstance()->onCastResp(result == 0, skill);
}

void GNetWorkMgr::DoGameMessage_AttackBroadcast(GMsg* msg) {
  const auto [id, skill, direction, level] = read<u16, u16, u8, u16>(msg);
  if (auto* other = findOther(id)) other->goAttack(direction, skill, level);
}

void GNetWorkMgr::DoGameMessage_SkillBroadcast(GMsg* msg) {
  const auto [id, skill, aim, level] = read<u16, u16, u8, u16>(msg);
  // The level stands before the fields that depend on the aim, so it is read here and cast()
  // continues behind it. If the player isn't found, the rest stays unread.
  if (auto* other = findOther(id)) cast(msg, *other, skill, aim, level);
}

void GNetWorkMgr::DoGameMessage_MonsterSkillBroadcast(GMsg* msg) {
  const auto [id, skill, aim] = read<u16, u16, u8>(msg);
  // Monster casts carry no level, so none is passed on.
  if (auto* monster = findMonster(id)) cast(msg, *monster, skill, aim);
}

void GNetWorkMgr::DoGameMessage_SkillShellBroadcast(GMsg* msg) {
  const auto [skill, x, y, level] = read<u16, u16, u16, u16>(msg);
  // The sound doesn't depend on the layer: it is played even when there is no layer to draw the
  // hit.
  sounds()->playEffectSkillHit(skill);
  if (auto* layer = objLayer()) layer->onSkillShellBroadcast(skill, x, y, level);
}

void GNetWorkMgr::DoGameMessage_SkillShellDirectionBroadcast(GMsg* msg) {
  const auto [skill, x, y, direction] = read<u16, u16, u16, u8>(msg);
  sounds()->playEffectSkillHit(skill);
  if (auto* layer = objLayer()) layer->onSkillShellDirectionBroadcast(skill, x, y, direction);
}

void GNetWorkMgr::DoGameMessage_SkillTrackShellBroadcast(GMsg* msg) {
  // The last of these fields decides the shape of the rest: a target with its flight time, or a
  // bare cell.
  const auto [skill, caster, hasTarget] = read<u16, Fighter, bool>(msg);
  auto* layer = objLayer();
  if (hasTarget) {
    const auto [target, flightTime] = read<Fighter, u16>(msg);
    // kind() turns an unknown type into MAP_OBJ_NONE, for the caster as well as the target, so the
    // layer must cope with that value.
    if (layer) layer->onSkillMissileBroadcast(skill, caster.kind(), caster.id, target.kind(), target.id, flightTime);
  } else {
    const auto cell = read<Cell>(msg);
    if (layer) layer->onSkillMissileBroadcast(skill, caster.kind(), caster.id, cell);
  }
  sounds()->playEffectSkillFlying(skill);
}

void GNetWorkMgr::DoGameMessage_SkillHurtBroadcast(GMsg* msg) {
  const auto [skill, target, damage, hp, critical, flag] = read<u16, Fighter, u32, u32, bool, bool>(msg);
  // The target's type travels with its id, so one message covers players and monsters. If the role
  // is no longer there, the hurt is dropped.
  if (auto* role = target.find()) role->recvSkillHurt(skill, damage, hp, critical, flag);
}

void GNetWorkMgr::DoGameMessage_SkillAegisProtectedBroadcast(GMsg* msg) {
  const auto [skill, target] = read<u16, Fighter>(msg);
  if (auto* role = target.find()) role->recvAegisProtected(skill);
}

void GNetWorkMgr::DoGameMessage_SkillNoHurtBroadcast(GMsg* msg) {
  const auto [skill, target] = read<u16, Fighter>(msg);
  if (auto* role = target.find()) role->recvSkillNoHurt(skill);
}

// This message carries a bare id, which can only mean a player. Monsters have a message of their
// own, and the two mustn't share a handler, since findPlayer and findMonster search by id alone.
void GNetWorkMgr::DoGameMessage_SkillEffectStartBroadcast(GMsg* msg) {
  const auto [skill, id] = read<u16, u16>(msg);
  if (auto* player = findPlayer(id)) player->recvSkillEffectStart(skill);
}

void GNetWorkMgr::DoGameMessage_SkillEffectOverBroadcast(GMsg* msg) {
  const auto [skill, id] = read<u16, u16>(msg);
  if (auto* player = findPlayer(id)) player->recvSkillEffectOver(skill);
}

void GNetWorkMgr::DoGameMessage_MonsterSkillEffectStartBroadcast(GMsg* msg) {
  const auto [skill, id] = read<u16, u16>(msg);
  if (auto* monster = findMonster(id)) monster->recvSkillEffectStart(skill);
}

void GNetWorkMgr::DoGameMessage_MonsterSkillEffectOverBroadcast(GMsg* msg) {
  const auto [skill, id] = read<u16, u16>(msg);
  if (auto* monster = findMonster(id)) monster->recvSkillEffectOver(skill);
}

void GNetWorkMgr::DoGameMessage_BufferAdd(GMsg* msg) {
  const auto [target, buffer, seconds] = read<Fighter, u32, u32>(msg);
  auto* role = target.find();
  // Without the role there is nothing to add the effect to, and the announcement is skipped as
  // well.
  if (!role) return;
  role->addBuffer(buffer);
  // Everyone's effects are added, but only the host's own are written to the chat. The duration is
  // used for that line alone; the role isn't given it.
  if (role == host()) announceBuffer(buffer, seconds);
}

void GNetWorkMgr::DoGameMessage_BufferDelete(GMsg* msg) {
  const auto [target, buffer] = read<Fighter, u32>(msg);
  if (auto* role = target.find()) role->deleteBuffer(buffer);
}

// These effects are numbered by a single byte, not by the u32 of DoGameMessage_BufferAdd, and
// exist for players only. The two kinds are kept apart by separate methods on the player.
void GNetWorkMgr::DoGameMessage_LBufferAdd(GMsg* msg) {
  const auto [id, buffer] = read<u16, u8>(msg);
  if (auto* player = findPlayer(id)) player->addLBuffer(buffer);
}

void GNetWorkMgr::DoGameMessage_LBufferDelete(GMsg* msg) {
  const auto [id, buffer] = read<u16, u8>(msg);
  if (auto* player = findPlayer(id)) player->deleteLBuffer(buffer);
}

}  // namespace GNET
