/*
 * Keeps the offline stalls by id and passes the frame and display updates on to them. A stall that
 * enters under a taken id replaces the old one, and leaving the map sends the stalls through
 * stallExit too, so their windows, the game manager and the battle nodes are told in either case.
 * Unlike a remote player, a stall goes at once and does not wait for effects.
 */
#include "world/actors/players/GStallMgr.h"

#include "model/ModelManager.h"
#include "model/trade/StallRemoteModel.h"
#include "world/GGameMgr.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/map/GBattleNodeMgr.h"

namespace GCORE {

void GStallMgr::stallEnter(const StallFigure& figure) {
  if (!objLayer_) return engine::log("[GStallMgr::stallEnter] logic Error for pObjLayer is null \n");
  if (stalls_.isTaken(figure.id, "stallEnter")) stallExit(figure.id);
  GPlayerStall* stall = stalls_.add(figure.id, std::make_unique<GPlayerStall>(figure));
  stall->onEnterMap(GPlayerHost::getInstance()->getMap(), objLayer_);
  GBattleNodeMgr::getInstance()->onEnterStall(stall, figure.cell.x, figure.cell.y);
}

void GStallMgr::stallExit(unsigned short id) {
  if (!stalls_.expect(id, "stallExit")) return;
  // This local owner keeps the stall alive for the calls below, which still need its pointer and
  // its cell.
  const std::unique_ptr<GPlayerStall> stall = stalls_.take(id);
  stall->onLeaveMap();
  GMODEL::models()->getStallRemoteModel()->closeRemoteStall(id, true);
  GGAME::GGameMgr::getInstance()->onRoleLeave(stall.get());
  GBattleNodeMgr::getInstance()->onLeaveStall(stall.get(), stall->serverCell.x, stall->serverCell.y);
}

void GStallMgr::onLeaveMap() {
  // The callback takes each stall out of the table itself, through stallExit.
  stalls_.removeAll([this](unsigned short id) { stallExit(id); });
}

void GStallMgr::update(float dt) {
  for (auto* stall : stalls_.all()) stall->update(dt);
}

void GStallMgr::updateHostMove() {
  for (auto* stall : stalls_.all()) stall->updateHostMove();
}

void GStallMgr::updateAllNameDisplay() {
  for (auto* stall : stalls_.all()) stall->updateNameDisplay();
}

void GStallMgr::updateAllModalDisplay() {
  for (auto* stall : stalls_.all()) {
    stall->updateArmor();
    stall->updateWeapeon();
  }
}

}  // namespace GCORE
