// What the messages of all topics have in common: how they are sent and read, and whom they tell.
#pragma once

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "engine/base/log.h"
#include "model/chat/ErrorMgr.h"
#include "model/chat/SystemLine.h"
#include "model/hud/PanelModel.h"
#include "net/GNetBehaviorMgr.h"
#include "net/GNetWorkMgr.h"
#include "net/Read.h"
#include "scene/ClassicListener.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/actors/monsters/GMonsterMgr.h"
#include "world/actors/players/GPlayerRemoteMgr.h"
#include "world/map/GBattleNodeMgr.h"

namespace GNET {

using GMODEL::addSystemLine;
using GMODEL::models;
using TipColor = GGAME::ClassicListener::TipColor;

/// Sends a request for whose answer nobody waits.
void post(auto id, const auto&... fields) {
  GMsg msg(id, fields...);
  GNetWorkMgr::getInstance()->send(msg);
}

/// True when the result is no error; else the player is told.
inline bool isDone(u8 result) {
  if (result) GASSIST::ErrorMgr::getInstance()->notifyErrorMsg(result);
  return !result;
}

inline auto* classic() { return GGAME::ClassicListener::getInstance(); }

/// Passes by, over the windows.
inline void passBy(TipColor color, const std::string& text) {
  classic()->addTip(color, text);
  models()->getPanelModel()->addTopLeftTips(color == TipColor::Red ? 1 : 2, text);
}

/// As isDone(), for who buys: the shop may cover the chat.
inline bool isBought(u8 result) {
  if (result) passBy(TipColor::Red, GASSIST::ErrorMgr::textOf(result));
  return isDone(result);
}

inline auto* host() { return GCORE::GPlayerHost::getInstance(); }
inline auto* others() { return GCORE::GPlayerRemoteMgr::getInstance(); }
inline auto* monsters() { return GCORE::GMonsterMgr::getInstance(); }

// Whom an id means; null for nobody
inline bool isHost(u16 id) { return id == host()->getID(); }
inline GCORE::GPlayerRemote* findOther(u16 id) { return others()->findPlayer(id); }
inline GCORE::GPlayer* findPlayer(u16 id) { return isHost(id) ? static_cast<GCORE::GPlayer*>(host()) : findOther(id); }
inline GCORE::GMonster* findMonster(u16 id) { return monsters()->findMonster(id); }

/// Nobody is put where there is no map: outside it, before it or between two of them.
inline bool isOnMap(Cell cell) {
  if (GCORE::GBattleNodeMgr::getInstance()->getBattleNodeExist(cell.x, cell.y)) return true;
  engine::log("cell (%d, %d) is not on the map\n", cell.x, cell.y);
  return false;
}

}  // namespace GNET
