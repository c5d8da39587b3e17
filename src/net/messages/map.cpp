// What lies and stands on the map: goods, traps, NPCs, doors.
#include "net/messages/Common.h"
#include "world/actors/fixed/GMapDoorMgr.h"
#include "world/actors/fixed/GMapGoodsMgr.h"
#include "world/actors/fixed/GMapNPCMgr.h"
#include "world/actors/fixed/GMapTrapMgr.h"

namespace GNET {

namespace {

// Turns messages about goods, traps, NPCs and doors into calls on four map managers, each fetched
// through a short accessor. The enter handlers read the whole record first and pass it on if its
// cell is on the map; the leave handlers need the id alone. Doors have two more paths: a request
// to open goes out, and a state message changes a door that the manager already holds.
auto* goods() { return GCORE::GMapGoodsMgr::getInstance(); }
auto* traps() { return GCORE::GMapTrapMgr::getInstance(); }
auto* npcs() { return GCORE::GMapNPCMgr::getInstance(); }
auto* doors() { return GCORE::GMapDoorMgr::getInstance(); }

}  // namespace

void GNetWorkMgr::DoGameMessage_GoodsEnter(GMsg* msg) {
  const auto [id, cell, kind, configId, count] = read<u16, Cell, u8, u16, u16>(msg);
  if (isOnMap(cell)) goods()->goodsEnter(id, kind, configId, count, cell.x, cell.y);
}

void GNetWorkMgr::DoGameMessage_GoodsLeave(GMsg* msg) { goods()->goodsExit(read<u16>(msg)); }

void GNetWorkMgr::DoGameMessage_TrapEnter(GMsg* msg) {
  // The types stand in message order, with the level behind the cell, while trapEnter takes the
  // level before the coordinates.
  const auto [id, skill, cell, level] = read<u16, u16, Cell, i16>(msg);
  if (isOnMap(cell)) traps()->trapEnter(id, skill, level, cell.x, cell.y);
}

void GNetWorkMgr::DoGameMessage_TrapLeave(GMsg* msg) { traps()->trapExit(read<u16>(msg)); }

void GNetWorkMgr::DoGameMessage_NPCEnter(GMsg* msg) {
  const auto [id, name, look, clickText, cell] = read<u16, Text, Text, Text, Cell>(msg);
  if (isOnMap(cell)) npcs()->npcEnter(id, name, look, clickText, cell.x, cell.y);
}

void GNetWorkMgr::DoGameMessage_NPCLeave(GMsg* msg) { npcs()->npcExit(read<u16>(msg)); }

void GNetWorkMgr::DoGameMessage_DoorEnter(GMsg* msg) {
  const auto [id, cell, open] = read<u16, Cell, bool>(msg);
  if (isOnMap(cell)) doors()->doorEnter(id, cell.x, cell.y, open);
}

void GNetWorkMgr::DoGameMessage_DoorLeave(GMsg* msg) { doors()->doorExit(read<u16>(msg)); }

void GNetBehaviorMgr::requestOpenGate(unsigned short doorId) { post(ClientMsgId::OpenGate, doorId); }

void GNetWorkMgr::DoGameMessage_DoorState(GMsg* msg) {
  const auto [id, open] = read<u16, bool>(msg);
  // A state for a door that can't be found changes nothing; doors come in through DoorEnter alone.
  if (auto* door = doors()->findDoor(id)) door->setOpenState(open);
}

}  // namespace GNET
