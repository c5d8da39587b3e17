// Players on the map: coming, moving, leaving.
#include "net/GNetReqeustMgr.h"
#include "net/messages/Common.h"
#include "net/messages/Titles.h"

namespace GNET {

namespace {

// Brings players onto the map, moves and changes them, and settles the player's own move requests.
// An entering player is read whole into Newcomer, whose fields must keep the order of the message;
// the manager then creates the actor and describe fills in the rest. Later messages find their
// player by id and do nothing if there is none. A move request stays open until a move reply or a
// common reply ends the wait and tells the host.
struct Newcomer {
  u16 id;
  Cell cell;
  u8 direction, occupation, sex;
  u16 weapon, armor, fashionWeapon, fashionArmor, bambooHat;
  // The unused field holds its place in the message; without it the buffers and all behind them
  // would be read from the wrong bytes.
  u16 level, unused;
  u32 buffers;
  u8 enterState;
  Text name;
  u16 pkValue;
  u8 greyValue, playMode, hair, fashion;
  u32 hp, hpMax;
  Text guild;
  List<u8, u8> lBuffers;
  Ranks ranks;
  Honours honours;
  u16 battleFashion;
};

void describe(GCORE::GPlayerRemote& player, const Newcomer& who) {
  player.weaponGoodsId = who.weapon;
  player.armorGoodsId = who.armor;
  player.fashionWeaponGoodsId = who.fashionWeapon;
  player.fashionArmorGoodsId = who.fashionArmor;
  player.bambooHatGoodsId = who.bambooHat;
  player.occupation = who.occupation;
  player.sex = who.sex;
  player.level = who.level;
  player.initBuffers(who.buffers);
  player.setPKVal(who.pkValue);
  player.setGreyVal(who.greyValue);
  player.setGuildName(who.guild);
  player.setHair(who.hair);
  player.setHP(int(who.hp));
  player.setHPMax(int(who.hpMax));
  // Comes after both the points and their maximum are set, so that the bar is worked out from the
  // new pair.
  player.updateBlood();
  player.setAutoUpdateDisplay(false);
  player.setStartLBuffers(who.lBuffers);
  who.ranks.giveTo(player);
  who.honours.giveTo(player);
  // 0 means that there is none. Any other id takes the place of the fashion armor set above: with
  // 300 there and 512 here the player ends up with 512, with 0 here it keeps 300. The armor is
  // refreshed after the change.
  if (who.battleFashion) {
    player.fashionArmorGoodsId = who.battleFashion;
    player.updateArmor();
  }
  player.setFashion(who.fashion);
}

void push(GMsg* msg, bool facing) {
  const auto [id, cell, direction] = read<u16, Cell, u8>(msg);
  if (!isOnMap(cell)) return;
  // The flag is all that sets the two callers apart: true for the move facing ahead, false for the
  // reverse one.
  if (auto* player = findPlayer(id)) player->goCell(cell, direction, facing);
}

}  // namespace

void GNetReqeustMgr::requestMove(GCORE::GCell cell) {
  // Sent by request and not by post, because an answer is waited for; onMoveResp and onCommonResp
  // end that wait. The coordinates go out as 16 bits each.
  request(GMsg(ClientMsgId::Move, uint16_t(cell.x), uint16_t(cell.y), seconds()));
}

void GNetReqeustMgr::onMoveResp(bool ok, int x, int y) {
  // The wait ends before the host hears of the result. Should the host ask for its next step from
  // within that call, a later stop would end the new wait instead of the old one.
  stopWaiting();
  host()->onMoveRespFromNet(ok, x, y);
  reportPing();
}

void GNetReqeustMgr::onCommonResp() {
  stopWaiting();
  // A common reply names no cell, so the host is told of a refused move with -1, -1 in place of
  // coordinates.
  host()->onMoveRespFromNet(false, -1, -1);
  reportPing();
}

void GNetWorkMgr::DoGameMessage_CommonResp(GMsg*) { GNetReqeustMgr::getInstance()->onCommonResp(); }

void GNetWorkMgr::DoGameMessage_MoveResp(GMsg* msg) {
  const auto [result, cell] = read<u8, Cell>(msg);
  // A cell off the map must still be answered. A plain return, as in the other handlers, would
  // leave the request waiting.
  if (!isOnMap(cell)) return GNetReqeustMgr::getInstance()->onCommonResp();  // it stays where it is
  // 0 is success, so a result of 0 gives true and any other gives false; the cell goes along in
  // both cases.
  GNetReqeustMgr::getInstance()->onMoveResp(result == 0, cell.x, cell.y);
}

void GNetBehaviorMgr::requestBroadcastTurn(int direction) { post(ClientMsgId::Turn, u8(direction)); }
void GNetBehaviorMgr::requestQuery(int direction) { post(ClientMsgId::Query, u8(direction)); }

void GNetWorkMgr::DoGameMessage_PlayerEnter(GMsg* msg) {
  const auto who = read<Newcomer>(msg);
  if (!isOnMap(who.cell)) return;
  // The manager gets what it needs to set the actor up; looks, points and ranks follow through
  // describe.
  others()->playerEnter(who.id, who.name, who.cell.x, who.cell.y, who.direction, GCORE::PlayMode(who.playMode),
                        who.enterState);
  // The new actor is fetched by its id, and if it isn't there the rest of the description is
  // dropped.
  if (auto* player = findOther(who.id)) describe(*player, who);
}

void GNetWorkMgr::DoGameMessage_PlayerLeave(GMsg* msg) { others()->playerExit(read<u16>(msg)); }

void GNetWorkMgr::DoGameMessage_PlayerChangeId(GMsg* msg) {
  const auto [oldId, newId] = read<u16, u16>(msg);
  others()->playerChangeId(oldId, newId);
}

void GNetWorkMgr::DoGameMessage_PlayerChangeGuild(GMsg* msg) {
  const auto [id, guild] = read<u16, Text>(msg);
  if (auto* player = findPlayer(id)) player->setGuildName(guild);
}

void GNetWorkMgr::DoGameMessage_MoveBroadcast(GMsg* msg) {
  const auto [id, cell, direction] = read<u16, Cell, u8>(msg);
  if (isOnMap(cell)) others()->onMoveBroadcast(id, cell.x, cell.y, direction);
}

void GNetWorkMgr::DoGameMessage_PlayerMoveFaceBroadcast(GMsg* msg) { push(msg, true); }
void GNetWorkMgr::DoGameMessage_PlayerMoveReverseBroadcast(GMsg* msg) { push(msg, false); }

void GNetWorkMgr::DoGameMessage_PlayerMoveFaceReturnBroadcast(GMsg* msg) {
  const auto [id, returnCell, chargeCell, direction] = read<u16, Cell, Cell, u8>(msg);
  if (!isOnMap(returnCell)) return;
  if (auto* player = findPlayer(id)) player->goCellReturn(returnCell, chargeCell, direction);
}

void GNetWorkMgr::DoGameMessage_PlayerStiffBroadcast(GMsg* msg) {
  const auto [id, time] = read<u16, u16>(msg);
  if (auto* player = findPlayer(id)) player->goStiff(time);
}

void GNetWorkMgr::DoGameMessage_TurnBroadcast(GMsg* msg) {
  const auto [id, direction] = read<u16, u8>(msg);
  if (auto* other = findOther(id)) other->goTurn(direction);
}

void GNetWorkMgr::DoGameMessage_StallBroadcast(GMsg* msg) {
  const auto [id, name, direction, cell] = read<u16, Text, u8, Cell>(msg);
  if (!isOnMap(cell)) return;
  if (auto* player = findPlayer(id)) player->goStall(name, direction, cell.x, cell.y);
}

void GNetWorkMgr::DoGameMessage_StallStopBroadcast(GMsg* msg) {
  if (auto* player = findPlayer(read<u16>(msg))) player->goStallStop();
}

void GNetWorkMgr::DoGameMessage_TransferTo(GMsg* msg) {
  const auto [id, cell, unused, skill] = read<u16, Cell, u8, u8>(msg);
  if (!isOnMap(cell)) return;
  // The host and the others part here: the host takes the skill along, the others are moved by id
  // and cell only.
  if (isHost(id)) return host()->goTransferTo(cell.x, cell.y, skill);
  others()->onTransferBroadcast(id, cell.x, cell.y);
}

void GNetWorkMgr::DoGameMessage_ChangeSex(GMsg* msg) {
  const auto [id, sex] = read<u16, u8>(msg);
  auto* player = findPlayer(id);
  if (!player) return;
  // Set first, because armor and hair are refreshed for the new sex.
  player->sex = sex;
  player->updateArmor();
  player->updateHair();
}

void GNetWorkMgr::DoGameMessage_ChangeOccu(GMsg* msg) {
  const auto [id, occupation] = read<u16, u8>(msg);
  auto* player = findPlayer(id);
  if (!player) return;
  // As with the sex, the value must be in place before the armor is refreshed.
  player->occupation = occupation;
  player->updateArmor();
}

void GNetWorkMgr::DoPlayerNameChanged(GMsg* msg) {
  // The old name is read only to get at the new one behind it; the player is found by id.
  const auto [id, oldName, name] = read<u16, Text, Text>(msg);
  if (auto* player = findPlayer(id)) player->setRoleName(name);
}

}  // namespace GNET
