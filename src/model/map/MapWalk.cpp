/*
 * Sends the hero to a cell with this object as listener to his tracker, and withdraws it on
 * destruction.
 */
#include "model/map/MapWalk.h"

#include "scene/GSceneGame.h"
#include "world/GGameMgr.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/map/GMap.h"

using GCORE::GPlayerHost;

namespace GMODEL {

MapWalk::~MapWalk() {
  TrackCallback*& listener = GPlayerHost::getInstance()->tracker.listener;
  // Another walk may have put its own listener there, which must stay.
  if (listener == this) listener = nullptr;
}

bool MapWalk::walkTo(GCORE::GCell cell) {
  GPlayerHost& host = *GPlayerHost::getInstance();
  GGAME::GSceneGame* scene = GGAME::GGameMgr::getInstance()->sceneGame;
  if (!scene || host.dead || !host.getMap() || !host.getMap()->getMapNodeCanCross(cell.x, cell.y)) return false;
  host.trackClear();  // later it would take this listener with it
  scene->trackTo(cell, this);
  // Whether the walk began is read from the tracker's listener.
  return host.tracker.listener == this;
}

}  // namespace GMODEL
