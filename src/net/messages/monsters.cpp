// Monsters on the map.
#include "data/GMonsterConfigMgr.h"
#include "model/hud/PanelModel.h"
#include "net/messages/Common.h"

namespace GNET {

namespace {

using GCORE::GMonster;

/// For messages that hold nothing but the monster's id.
void tell(GMsg* msg, void (GMonster::*action)()) {
  // The id is taken from the message whether or not a monster is found; if none is, the message
  // has no effect. The member pointer picks the action, so a further message of this kind needs
  // one line and no lookup of its own.
  if (auto* monster = findMonster(read<u16>(msg))) (monster->*action)();
}

}  // namespace

void GNetWorkMgr::DoGameMessage_MonsterEnter(GMsg* msg) {
  const auto [id, configId, cell, direction, buffers, enterState, hp, ascription] =
      read<u16, u16, Cell, u8, u32, u8, u32, Text>(msg);
  // An unknown kind is logged and dropped before the manager hears of it, so monsterEnter is
  // called from here only with a kind that has a configuration.
  if (!GSET::GMonsterConfigMgr::getInstance()->getMonsterConfig(configId))
    return engine::log("monster %d is of the unknown kind %d\n", id, configId);
  if (!isOnMap(cell)) return;
  monsters()->monsterEnter(id, configId, cell.x, cell.y, direction, buffers, enterState, hp);
  // The ascription is not among the arguments of monsterEnter, so the monster is looked up again
  // by its id once it has entered. If the lookup finds nothing, the text is dropped.
  if (auto* monster = findMonster(id)) monster->ascription = ascription;
}

void GNetWorkMgr::DoGameMessage_MonsterLeave(GMsg* msg) { monsters()->monsterExit(read<u16>(msg)); }

void GNetWorkMgr::DoGameMessage_MonsterAppear(GMsg* msg) { tell(msg, &GMonster::goAppear); }
void GNetWorkMgr::DoGameMessage_MonsterFade(GMsg* msg) { tell(msg, &GMonster::goFade); }
// Death does not take the monster off the map here: it stays with the manager until MonsterLeave
// calls monsterExit.
void GNetWorkMgr::DoGameMessage_MonsterFeigthDeath(GMsg* msg) { tell(msg, &GMonster::goDead); }
void GNetWorkMgr::DoGameMessage_MonsterReborn(GMsg* msg) { tell(msg, &GMonster::goReborn); }
void GNetWorkMgr::DoGameMessage_MonsterRelive(GMsg* msg) { tell(msg, &GMonster::goRelive); }
void GNetWorkMgr::DoGameMessage_MonsterOpen(GMsg* msg) { tell(msg, &GMonster::goOpen); }
void GNetWorkMgr::DoGameMessage_MonsterClose(GMsg* msg) { tell(msg, &GMonster::goClose); }
void GNetWorkMgr::DoGameMessage_MonsterSkeleton(GMsg* msg) { tell(msg, &GMonster::goSkeleton); }

void GNetWorkMgr::DoGameMessage_MonsterSwitch(GMsg* msg) {
  const auto [id, configId] = read<u16, u16>(msg);
  if (auto* monster = findMonster(id)) monster->goSwitch(configId);
}

void GNetWorkMgr::DoGameMessage_MonsterMove(GMsg* msg) {
  const auto [id, cell, direction] = read<u16, Cell, u8>(msg);
  // The manager gets the id as it came; no monster is looked up here, in contrast to the handlers
  // that call the actor itself.
  if (isOnMap(cell)) monsters()->monsterMove(id, cell.x, cell.y, direction);
}

void GNetWorkMgr::DoGameMessage_MonsterMoveReverse(GMsg* msg) {
  const auto [id, cell, direction] = read<u16, Cell, u8>(msg);
  if (isOnMap(cell)) monsters()->monsterMoveReverse(id, cell.x, cell.y, direction);
}

void GNetWorkMgr::DoGameMessage_MonsterTransfer(GMsg* msg) {
  const auto [id, cell, skill, direction] = read<u16, Cell, u8, u8>(msg);
  // Both must hold: a monster with this id and a cell on the map. Otherwise the monster stays as
  // it was.
  if (auto* monster = findMonster(id); monster && isOnMap(cell)) monster->goTransfer(cell, skill, direction);
}

void GNetWorkMgr::DoGameMessage_MonsterTurn(GMsg* msg) {
  const auto [id, direction] = read<u16, u8>(msg);
  if (auto* monster = findMonster(id)) monster->goTurn(direction);
}

void GNetWorkMgr::DoGameMessage_MonsterStiff(GMsg* msg) {
  const auto [id, time] = read<u16, u16>(msg);
  monsters()->monsterStiff(id, time);
}

void GNetWorkMgr::DoGameMessage_MonsterHPchange(GMsg* msg) {
  const auto [id, hp] = read<u16, u32>(msg);
  auto* monster = findMonster(id);
  if (!monster) return;
  // The message holds the points unsigned and setHP is given an int, hence the cast. The bar is
  // refreshed after the new value is in place.
  monster->setHP(int(hp));
  monster->updateBlood();
}

void GNetWorkMgr::DoGameMessage_MonsterChangeOwner(GMsg* msg) {
  const auto [id, owner, petLevel] = read<u16, Text, u16>(msg);
  auto* monster = findMonster(id);
  if (!monster) return;
  monster->setOwner(owner);
  monster->setPetLevel(petLevel);
}

void GNetWorkMgr::onAscriptionChanged(GMsg* msg) {
  const auto [id, ascription] = read<u16, Text>(msg);
  auto* monster = findMonster(id);
  // A dead monster keeps its old ascription and the panel isn't told either, so the two change
  // together or not at all.
  if (!monster || monster->dead) return;
  // Set before the panel is told, so that a panel which looks at the monster finds the new text
  // there.
  monster->ascription = ascription;
  models()->getPanelModel()->onAscriptionChanged(id, ascription);
}

}  // namespace GNET
