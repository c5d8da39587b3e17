/*
 * Turns the pointer, the held buttons and the modifier keys into a request and into directions on
 * the map. The mouse events only store state; getMouseDirection() weighs it anew whenever it is
 * asked. When the request is to dig, findRock() has left the target in miningCell, so that cell
 * belongs to the latest such answer.
 */
#include "world/input/GMouseState.h"

#include "engine/scene/event.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/input/GKeyBoardState.h"
#include "world/map/GBattleNodeMgr.h"
#include "world/map/GMap.h"
#include "world/map/GMapTool.h"
#include "world/skills/GSkillMgr.h"

using namespace GCORE;
using engine::Vec2;

namespace GASSIST {

namespace {

enum Button { Left, Right };
// Counted to either side, so ownCell spans 48 by 32.
constexpr Vec2 ownCell{24, 16}, neighbourCells{72, 48};  // reach so far from the player
constexpr double upright = 0.7, diagonal = 1.5, level = 3;

}  // namespace

void GMouseState::onMouseDown(engine::MouseEvent* event) {
  buttons_.push_back(event->button);
  isNewPress = true;
  // A press brings its own location, so the next query doesn't work with an older one.
  onMouseMove(event);
}

void GMouseState::onMouseUp(engine::MouseEvent* event) { std::erase(buttons_, event->button); }
void GMouseState::onMouseMove(engine::MouseEvent* event) { pointer = event->location(); }

InputAction GMouseState::getMouseDirection() {
  // Also rules out the empty list, on which back() below must not be called.
  if (buttons_.empty() || blocked) return ActionNone;
  const Vec2 pull = pointer - GMapTool::cellPos2worldPos(GPlayerHost::getInstance()->getPosition());
  const auto isWithin = [pull](Vec2 reach) { return std::abs(pull.x) <= reach.x && std::abs(pull.y) <= reach.y; };

  // Both axes have to fit: a pull of (60, 10) turns the player, one of (60, 50) makes him run.
  if (buttons_.back() == Right)
    return isWithin(ownCell) ? ActionOnPlayer : isWithin(neighbourCells) ? ActionTurn : ActionRun;
  if (buttons_.back() != Left) return ActionNone;
  // The order is the precedence: Shift beats Alt, and both beat digging.
  if (keyboard_->getShiftPressed()) return ActionAttack;
  if (keyboard_->getAltPressed()) return ActionCollect;
  if (findRock()) return ActionDig;
  return isWithin(ownCell) ? ActionOnPlayer : ActionWalk;
}

/// For a miner in a mine: the wall next to it in the pointer's direction, or else the one under the pointer.
bool GMouseState::findRock() {
  const auto* host = GPlayerHost::getInstance();
  const GMap* map = host->getMap();
  if (!map || !host->inMiningArea() || !GSkillMgr::getInstance()->getSkill(SKILL_MINING)) return false;
  // From here on miningCell is overwritten, even if the answer is false in the end.
  miningCell = host->getPosition().moved(getDirectionFromHostPlayer(host->getPosition()));
  if (!map->getMapNodeCanCross(miningCell.x, miningCell.y)) return true;
  miningCell = GMapTool::worldPos2cellPos(pointer);
  return !map->getMapNodeCanCross(miningCell.x, miningCell.y) && posCanReach(map, miningCell);
}

bool GMouseState::posCanReach(const GMap* map, GCell cell) {
  return cell.enumDistanceBreak(1, [map](int x, int y) {
    return map->getMapNodeCanCross(x, y) && !GBattleNodeMgr::getInstance()->getNodeBlocked(x, y);
  });
}

GDirection GMouseState::getDirectionFromHostPlayer(GCell cell) const {
  return directionOf(pointer - GMapTool::cellPos2worldPos(cell), upright, level);
}

Heading GMouseState::enumDirectionFromHostPlayer(GCell cell) const {
  const Vec2 pull = pointer - GMapTool::cellPos2worldPosWithScale(cell);
  const GDirection direction = directionOf(pull, upright, level);
  // In the upper right and the lower left quarter, turning clockwise leads to flatter ways.
  const bool clockwiseIsFlatter = (pull.x >= 0) == (pull.y >= 0);
  // An even direction leans to a known side: the upright ones toward flatter ways, the level ones
  // toward steeper ones. A diagonal is split at 1.5: a pull of (20, 10) has a flatness of 2 and
  // direction 1, leans flatter, and so offers 2 before 0.
  const bool leansFlatter = direction % 2 ? flatness(pull) > diagonal : flatness(pull) < upright;
  const GDirection clockwise = moveClockwise(direction, 1), anticlockwise = moveAnticlockwise(direction, 1);
  if (leansFlatter == clockwiseIsFlatter) return {direction, clockwise, anticlockwise};
  return {direction, anticlockwise, clockwise};
}

}  // namespace GASSIST
