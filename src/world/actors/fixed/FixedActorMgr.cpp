/*
 * Owns the fixed actors by id and leads each through entering, updates and leaving; both exit()
 * and onLeaveMap() end in remove().
 */
#include "world/actors/fixed/FixedActorMgr.h"

#include "world/GGameMgr.h"
#include "world/actors/hero/GPlayerHost.h"

namespace GCORE {

void FixedActorMgr::enter(std::unique_ptr<FixedActor> newcomer, GCell cell, const char* operation) {
  const unsigned short id = newcomer->getID();
  if (actors_.isTaken(id, operation)) remove(id);
  FixedActor* actor = actors_.add(id, std::move(newcomer));
  // The cell must be set before onEnterMap(), which draws and registers the actor there.
  actor->setPosition(cell.x, cell.y);
  actor->serverCell = cell;
  actor->onEnterMap(GPlayerHost::getInstance()->getMap());
}

void FixedActorMgr::exit(unsigned short id, const char* operation) {
  if (actors_.expect(id, operation)) remove(id);
}

void FixedActorMgr::remove(unsigned short id) {
  // The local pointer keeps the actor alive until onRoleLeave() has returned.
  const auto actor = actors_.take(id);
  actor->onLeaveMap();
  GGAME::GGameMgr::getInstance()->onRoleLeave(actor.get());
}

void FixedActorMgr::update(float dt) {
  for (FixedActor* actor : actors_.all()) actor->update(dt);
}

void FixedActorMgr::updateHostMove() {
  for (FixedActor* actor : actors_.all()) actor->updateHostMove();
}

void FixedActorMgr::onLeaveMap() {
  actors_.removeAll([this](unsigned short id) { remove(id); });
}

}  // namespace GCORE
