/*
 * Registers a door with the battle nodes of its cell and has the object layer draw it, on entering
 * and whenever its state changes.
 */
#include "world/actors/fixed/GMapDoor.h"

#include "scene/GLayer_GameObj.h"
#include "world/GGameMgr.h"
#include "world/map/GBattleNodeMgr.h"

namespace GCORE {

void GMapDoor::onEnterMap(GMap*) {
  draw();
  GBattleNodeMgr::getInstance()->onEnterMapDoor(this, position_.x, position_.y);
}

void GMapDoor::onLeaveMap() { GBattleNodeMgr::getInstance()->onLeaveMapDoor(this, position_.x, position_.y); }

void GMapDoor::setOpenState(bool open) {
  // exchange() stores the new state first, as draw() reads open_.
  if (std::exchange(open_, open) != open) draw();
}

void GMapDoor::draw() const {
  auto* layer = GGAME::GGameMgr::getInstance()->getObjLayer();
  if (!layer) return;
  layer->setDoorState(position_.x, position_.y, open_);
  layer->setDoorAroundState(position_.x, position_.y, open_);
}

}  // namespace GCORE
