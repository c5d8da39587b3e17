/*
 * Decides whether a touch or a mouse event means a certain role, and notes the outcome for the
 * rest of the game. For the mouse, mouseHits() weighs the role's rank against whoever is on the
 * cell, and hover() builds on its answer. For touch, the picture alone decides, and a hit also
 * sets the target and passes on an armed skill. Events that are claimed are stopped.
 */
#include "world/input/RolePointer.h"

#include "model/settings/GControllerSettingMenu.h"
#include "scene/GSceneGame.h"
#include "widget/GSpriteTool.h"
#include "widget/UIRoot.h"
#include "world/GGameMgr.h"
#include "world/actors/GRole.h"
#include "world/actors/TargetMgr.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/map/GBattleNodeMgr.h"
#include "world/map/GMapTool.h"
#include "world/skills/GCombatAssist.h"

namespace GCORE::pointer {
namespace {

auto* hub() { return GGAME::GGameMgr::getInstance(); }

// Compared by value, so the order is the precedence.
enum Rank { Nobody, Goods, Npcs, Players, Monsters };

Rank rankOf(const GRole& role) {
  switch (role.getObjType()) {
    case MAP_OBJ_MONSTER:
      return Monsters;
    case MAP_OBJ_PLAYER:
      return Players;
    case MAP_OBJ_NPC:
      return Npcs;
    default:
      // Whatever is no monster, player or NPC ranks as goods, the lowest that a role can have.
      return Goods;
  }
}

Rank highestRankOn(GCell cell) {
  // A cell without a node counts as empty, so there the picture decides.
  const GBattleNode* node = GBattleNodeMgr::getInstance()->getBattleNode(cell.x, cell.y);
  if (!node) return Nobody;
  if (node->monsterCount(false) > 0) return Monsters;
  if (node->playerCount(false) > 0) return Players;
  if (!node->npcs.empty()) return Npcs;
  return node->goods.empty() ? Nobody : Goods;
}

}  // namespace

void listen(GRole& role, engine::Node& body) {
  if (GGAME::GGameMgr::isMobile()) {
    // The handlers hold the role by reference: it has to live as long as they can be called.
    body.listen(engine::TouchHandlers{
        .began = [&role](engine::Touch* touch, engine::Event* event) { return role.onTouchBegan(touch, event); },
        .moved = [&role](engine::Touch* touch, engine::Event* event) { role.onTouchMoved(touch, event); },
        .ended =
            [&role](engine::Touch* touch, engine::Event* event) {
              // Before the role reacts, so that this doesn't stop what its reaction begins.
              GPlayerHost::getInstance()->stopPickingUp();
              role.onTouchEnded(touch, event);
            }});
  } else {
    body.listen(engine::MouseHandlers{.down = [&role](engine::MouseEvent* event) { role.onMouseDown(event); },
                                      .up = [&role](engine::MouseEvent* event) { role.onMouseUp(event); },
                                      .move = [&role](engine::MouseEvent* event) { role.onMouseMove(event); }});
  }
}

bool mouseHits(const GRole& role, engine::Sprite* body, engine::MouseEvent* event) {
  const GCell cell = GASSIST::GMapTool::worldPos2cellPos(event->location());
  const Rank own = rankOf(role), highest = highestRankOn(cell);
  // With a monster on the cell, a player is not hit, even if his picture is under the mouse.
  if (highest > own) return false;
  // Among equals the cell alone counts, the one in getPositionServer(); a dead role is passed
  // over.
  if (highest == own) return !role.dead && role.getPositionServer() == cell;
  return body && GASSIST::GSpriteTool::mouseInObjectSprite(body, event);
}

void hover(GRole& role, engine::Sprite* body, engine::MouseEvent* event) {
  // The body that has captured the mouse may still be hovered; any other is turned away.
  if (event->mark || (hub()->mouseCaptured && hub()->mouseCaptured != body)) return;
  if (!mouseHits(role, body, event)) return;
  hub()->setHoverRole(&role);
  hub()->setMousePosition(event->location());  // the scene won't hear of it, nor that the mouse has left a window
  hub()->setBlockMove(false);
  event->stop();
}

void capture(engine::Sprite* body, engine::MouseEvent* event) {
  // hover() refuses other bodies as long as this is set.
  hub()->mouseCaptured = body;
  event->stop();
}

bool touchTarget(GRole& role, engine::Sprite* body, engine::Touch* touch, engine::Event* event) {
  if (!body || !GASSIST::GSpriteTool::touchInObjectSprite(body, touch)) return false;
  event->stop();
  GASSIST::TargetMgr::getInstance()->setTouchRole(&role);
  // He may be a friend: what was cast again and again begins anew only when the pad asks for it.
  if (role.getObjType() == MAP_OBJ_PLAYER) GASSIST::GCombatAssist::getInstance()->assistSkill = 0;
  const int armed = GGAME::UIRoot::getInstance()->skillPad().getHangUpSkillId();
  // SKILL_NONE is the upper bound, so it counts as nothing armed, like 0 and below. The skill is
  // only noted here, not cast.
  if (armed > 0 && armed < SKILL_NONE && hub()->sceneGame) hub()->sceneGame->mobileState.skillId = armed;
  return true;
}

bool attacksAnybody() { return GGAME::isOn(EventSMType::exempt_shift) || hub()->isShiftPressed(); }

}  // namespace GCORE::pointer
