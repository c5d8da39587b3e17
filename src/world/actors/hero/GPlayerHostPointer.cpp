// A finger or the mouse on the local player.
#include "engine/engine.h"
#include "widget/GSpriteTool.h"
#include "world/actors/TargetMgr.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/input/RolePointer.h"
#include "world/map/GMapTool.h"
#include "world/skills/GCombatAssist.h"

namespace GCORE {

bool GPlayerHost::onTouchBegan(engine::Touch* touch, engine::Event* event) {
  if (!isTouchable()) return false;
  // A hit on the figure itself makes the host the touched role and keeps the event from going
  // further.
  if (bodySprite() && GASSIST::GSpriteTool::touchInObjectSprite(bodySprite(), touch)) {
    event->stop();
    GASSIST::TargetMgr::getInstance()->setTouchRole(this);
    GASSIST::GCombatAssist::getInstance()->assistSkill = 0;  // as with other players
  }
  // Claimed even if the figure was missed, because onTouchEnded judges by the cell and not by the
  // sprite.
  return true;
}

void GPlayerHost::onTouchEnded(engine::Touch* touch, engine::Event* /*event*/) {
  const GCell cell = GASSIST::GMapTool::worldPos2cellPos(touch->location);
  // Asked again, as this may have changed since the touch began. A release on the host's own cell
  // then counts as a wish to pick up.
  if (isTouchable()) compareTouchHostCell(cell.x, cell.y);
}

void GPlayerHost::onMouseDown(engine::MouseEvent* event) {
  constexpr int leftButton = 0;
  const GCell cell = GASSIST::GMapTool::worldPos2cellPos(event->location());
  if (isTouchable() && event->button == leftButton) compareTouchHostCell(cell.x, cell.y);
}

void GPlayerHost::onMouseMove(engine::MouseEvent* event) {
  if (playMode != PlayWaiting) pointer::hover(*this, bodySprite(), event);
}

}  // namespace GCORE
