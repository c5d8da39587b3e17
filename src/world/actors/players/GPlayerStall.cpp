/*
 * Shows a stall keeper who is built once from the server's description and then stays in its cell.
 * Entering the map dresses the figure and puts up its stall under the stored name. A tap that
 * begins and ends on the body, or a press of the left button, asks the stall model for a look at
 * the goods.
 */
#include "world/actors/players/GPlayerStall.h"

#include "model/ModelManager.h"
#include "model/trade/StallRemoteModel.h"
#include "widget/GSpriteTool.h"
#include "world/input/RolePointer.h"

using namespace engine;
using GASSIST::GSpriteTool;

namespace GCORE {

GPlayerStall::GPlayerStall(const StallFigure& figure)
    : stallName_(figure.stallName), outfit_{.weapon = figure.weaponId, .armor = figure.armorId} {
  setID(figure.id);
  setRoleName(figure.ownerName);
  // The three cells agree from the start and no step changes them here; GStallMgr later takes the
  // stall off the battle nodes by serverCell.
  position_ = serverCell = previousServerCell = figure.cell;
  direction_ = figure.dir;
  playMode = PlayActive;
  sex = figure.sex;
  hair = figure.hair;
}

void GPlayerStall::onEnterMap(GMap* map, Node* layer) {
  updateWeapeon();
  updateArmor();
  updateHair();
  GPlayer::onEnterMap(map, layer);
  showStall(stallName_);
}

void GPlayerStall::update(float dt) {
  GPlayer::update(dt);
  // Remote players get this call from their manager in a pass of its own; GStallMgr has no such
  // pass, so the stall makes it here.
  updateRoleAnimation(dt);
}

void GPlayerStall::lookAtGoods() const { GMODEL::models()->getStallRemoteModel()->lookTGRemoteStall(getID()); }

bool GPlayerStall::onTouchBegan(Touch* touch, Event* event) {
  if (!GSpriteTool::touchInObjectSprite(bodySprite(), touch)) return false;
  event->stop();
  return true;
}

void GPlayerStall::onTouchEnded(Touch* touch, Event* event) {
  if (!GSpriteTool::touchInObjectSprite(bodySprite(), touch)) return;
  event->stop();
  lookAtGoods();
}

void GPlayerStall::onMouseMove(MouseEvent* event) { pointer::hover(*this, bodySprite(), event); }

void GPlayerStall::onMouseDown(MouseEvent* event) {
  if (event->button != 0 || !GSpriteTool::mouseInObjectSprite(bodySprite(), event)) return;
  pointer::capture(bodySprite(), event);
  lookAtGoods();
}

}  // namespace GCORE
