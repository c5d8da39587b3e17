// The local player's steps: those it asks for, and those the server orders.
#include "data/AreaConfigMgr.h"
#include "model/ModelManager.h"
#include "model/hud/PanelModel.h"
#include "model/map/MinimapModel.h"
#include "model/npc/FuncPlatModel.h"
#include "model/task/TaskModel.h"
#include "net/GNetBehaviorMgr.h"
#include "net/GNetReqeustMgr.h"
#include "res/GTzFloorVoiceMgr.h"
#include "scene/ClassicListener.h"
#include "scene/GSceneGame.h"
#include "world/actors/TargetMgr.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/actors/players/GPlayerRemoteMgr.h"
#include "world/map/GBattleNodeMgr.h"
#include "world/map/GMap.h"
#include "world/map/GMapTool.h"
#include "world/skills/GCombatAssist.h"

namespace GCORE {

using GASSIST::GMapTool;
using GMODEL::models;

namespace {

constexpr float doorPause = 0.3f, transferPause = 0.3f, refusalPause = 0.5f;  // seconds without input
constexpr int firstFootFrame = 2, secondFootFrame = 5;

// Null when there is no game scene, so callers check it before use.
GGAME::GSceneGame* scene() { return GGAME::GGameMgr::getInstance()->sceneGame; }

void pauseInput(float seconds) {
  // Replaces what is left of an earlier pause and doesn't add to it.
  if (scene()) scene()->inputCoolDown = seconds;
}

// True means that opening was asked for, not that the door is open. goAhead passes this on as
// success, which keeps goAnyWay from turning aside while the door opens.
bool openDoorAt(GCell cell) {
  const unsigned short door = GBattleNodeMgr::getInstance()->getNodeCanOpen(cell.x, cell.y);
  if (!door) return false;
  GNET::GNetBehaviorMgr::getInstance()->requestOpenGate(door);
  pauseInput(doorPause);
  return true;
}

}  // namespace

// What it may do

bool GPlayerHost::isHelpless() const {
  return dead || controlled || isStalling() || findBufferId(BUF_PARALYSED) || findBufferId(BUF_FROZEN) ||
         findBufferId(BUF_STUNNED);
}

// Both are needed: requestPending is this host's own mark, while the request manager may still be
// busy with a request that didn't set it.
bool GPlayerHost::isWaiting() const { return requestPending || GNET::GNetReqeustMgr::getInstance()->isRequesting(); }
bool GPlayerHost::canMove() const { return !isHeldInPlace() && !isWaiting(); }
bool GPlayerHost::canAction() const { return !isHelpless() && !isWaiting(); }

// Where it may go

bool GPlayerHost::isInMapBlock(GCell cell) const {
  // With no map, or for the null cell, the answer is blocked, so callers needn't test for either
  // first.
  return !map_ || cell == GCell::CellNull || !map_->getMapNodeCanCross(cell.x, cell.y);
}

bool GPlayerHost::isFree(GCell cell) const {
  // Walls come first, so the null cell never reaches the node manager. The second test is for what
  // stands on the cell at the moment.
  return !isInMapBlock(cell) && !GBattleNodeMgr::getInstance()->getNodeBlocked(cell.x, cell.y);
}

bool GPlayerHost::cellInSafeArea(GCell cell) const {
  return map_ && GSET::GSafeAreaConfigMgr::getInstance()->inArea(map_->name, cell);
}

bool GPlayerHost::isMineCell(GCell cell) const {
  if (!map_ || cell.x == GCell::CellNull.x || cell.y == GCell::CellNull.y) return false;
  // What can be mined is a cell that can't be crossed. The area test takes no cell, so it isn't
  // about the one passed in.
  return inMiningArea() && isInMapBlock(cell);
}

// Walks from the host towards the given cell and puts the first uncrossable cell in its place.
// From (10, 10) with a wall at (13, 10) on the way, the third step gives (13, 10). If none lies
// within 20 steps, the cell stays unchanged.
void GPlayerHost::findNearlyMineCell(GCell& cell) const {
  constexpr int farthest = 20;
  if (!map_) return;
  const GDirection dir = cell.DirectionTo(position_);
  for (int steps = 1; steps <= farthest; ++steps) {
    if (!isInMapBlock(position_.moved(dir, steps))) continue;
    cell = position_.moved(dir, steps);
    return;
  }
}

// Its own steps

bool GPlayerHost::goMove(GDirection dir) { return goAhead(dir, false); }
bool GPlayerHost::goRun(GDirection dir) { return goAhead(dir, true); }
bool GPlayerHost::goMove(GDirection dir, GDirection second, GDirection third) {
  return goAnyWay(dir, second, third, false);
}
bool GPlayerHost::goRun(GDirection dir, GDirection second, GDirection third) {
  return goAnyWay(dir, second, third, true);
}

bool GPlayerHost::goMove(GCell cell) { return canMove() && isFree(cell) && goMoveDirect(cell); }

// Checks neither for a pending request nor for a free cell, unlike goMove, so the caller must have
// settled both.
bool GPlayerHost::goMoveDirect(GCell cell) {
  if (isHeldInPlace() || cell == position_) return false;  // a step on the spot would never end
  startStep(cell.DirectionTo(position_), cell);
  return true;
}

bool GPlayerHost::goAhead(GDirection dir, bool run) {
  const GCell first = position_.moved(dir), second = position_.moved(dir, 2);
  if (!isDirection(dir) || !canMove() || isInMapBlock(first)) return false;
  // The map lets one pass here but something stands in the way, which may be a closed door.
  if (!isFree(first)) return openDoorAt(first);
  // A run needs both cells free. From (5, 5) towards (7, 5), a blocked second cell shortens it to
  // a walk to (6, 5).
  startStep(dir, run && isFree(second) ? second : first);
  return true;
}

bool GPlayerHost::goAnyWay(GDirection dir, GDirection second, GDirection third, bool run) {
  if (isHeldInPlace()) return false;
  // The two side ways are walked even when a run was asked for, and are tried in the order given.
  if (goAhead(dir, run) || goMove(second) || goMove(third)) return true;
  goTurn(dir);
  return false;
}

// The step plays at once, before the server agrees. position_ keeps the old cell meanwhile; the
// answer clears requestPending, and arriveAt or a refusal clears moveFlag.
void GPlayerHost::startStep(GDirection dir, GCell cell) {
  setDirection(dir);
  ss_goCell(dir, cell);
  GNET::GNetReqeustMgr::getInstance()->requestMove(cell);
  requestPending = moveFlag = true;
}

void GPlayerHost::goTurn(GDirection dir) {
  // Turning to the side already faced ends here, so it isn't broadcast again.
  if (isHelpless() || dir == direction_ || !isDirection(dir)) return;
  setDirection(dir);
  if (stateMachine.getIdle() || stateMachine.getMoving()) goIdle();  // a blow or a spell keeps its rest
  resetZOrder(position_);
  GNET::GNetBehaviorMgr::getInstance()->requestBroadcastTurn(dir);
}

// Ends everything that would steer the host by itself, not just the path. The result is about the
// path alone: false if the tracker had none.
bool GPlayerHost::trackClear() {
  models()->getPanelModel()->autoPick = false;
  models()->getTaskModel()->clearTrack();
  GASSIST::TargetMgr::getInstance()->releaseTappedCell();
  GASSIST::GCombatAssist::getInstance()->assistSkill = 0;
  return tracker.trackClear();
}

void GPlayerHost::stopPickingUp() {
  if (models()->getPanelModel()->autoPick || tracker.getKind() == GTrackMgr::Goods) trackClear();
}

bool GPlayerHost::trackCellClear() {
  models()->getTaskModel()->clearTrack();
  return tracker.trackCellClear();
}

bool GPlayerHost::pathTo(GCell cell) { return GPathFindMgr::getInstance()->findPath(position_, cell); }

// While a step plays

void GPlayerHost::updatePosition(float dx, float dy, int frame) {
  // Offsets count from the cell where the step began, since position_ changes only on arrival.
  const engine::Vec2 point = GMapTool::cellPos2worldPos(position_) + engine::Vec2(dx, dy);
  const GCell underfoot = GMapTool::worldPos2cellPosWithoutScale(point);
  resetZOrder(underfoot, frame);
  placeFigure(point);
  // Several updates can fall in one frame. For frames 2, 2, 3, 5, 5 the sound plays at the first 2
  // and the first 5, as footstepFrame_ is written just on these two.
  if ((frame == firstFootFrame || frame == secondFootFrame) && std::exchange(footstepFrame_, frame) != frame)
    playFootstep(underfoot, frame == secondFootFrame);
  if (scene()) scene()->onHostMove(dx, dy);
}

void GPlayerHost::playFootstep(GCell cell, bool secondFoot) const {
  // Clearing the lowest bit rounds down to the tile's first cell, so (7, 4) reads the node at (6,
  // 4).
  const SMapNode* node = map_ ? map_->GetMapNode(cell.x & ~1, cell.y & ~1) : nullptr;  // a tile covers four cells
  if (!node) return;
  auto* voice = GRES::GTzFloorVoiceMgr::getInstance();
  const bool running = stateMachine.getStateType() != GStateType::Walk;
  const int sound = voice->getFloorVoiceId(node->objectNumber() - 1, node->bottomNumber() - 1, secondFoot, running);
  voice->playEffectVoice(std::to_string(sound) + ".mp3", 1);
}

void GPlayerHost::updateMoveEnd(GCell cell) {
  if (requestPending) return;  // the state reports again in the next frame
  arriveAt(cell);
  updateBuffers();
  // arriveAt has to come first: it makes the host idle and clears moveFlag, which would cut short
  // a move begun by these two.
  crush_.onMoveEnd(cell);
  push_.onMoveEnd(cell);
}

void GPlayerHost::arriveAt(GCell cell) {
  // Kept because setHostPosition overwrites it, and the scene needs both ends of the move.
  const GCell from = position_;
  setHostPosition(cell);
  goIdle();
  moveFlag = false;
  if (scene()) scene()->onHostMoveEnd(from, cell);
  // Called directly and not through compareTouchHostCell, whose test of requestPending would fail
  // on a transfer, where the flag is cleared after arrival.
  pickupCurrent(cell, false);

  models()->getPanelModel()->updateLocation();
  models()->getMinimapModel()->updateDisplay();
  models()->getFuncPlatModel()->onHostMoveEnd(cell);
  GGAME::ClassicListener::getInstance()->onMoveEnd();
  updateNameColor();  // the colours depend on the area in which it stands
  GPlayerRemoteMgr::getInstance()->updateAll();
}

// Sets the seen and the server's cell together, so any difference between them ends here, whether
// after a step, a refusal or a transfer.
void GPlayerHost::setHostPosition(GCell cell) {
  GMapTool::setCenterCell(cell);
  setPosition(cell.x, cell.y);
  serverCell = cell;
  placeFigure(GMapTool::cellPos2worldPos(cell));
  resetZOrder(cell);
  GASSIST::TargetMgr::getInstance()->onPlayerHostMove();
}

// What the server says

void GPlayerHost::onMoveRespFromNet(bool ok, int x, int y) {
  requestPending = false;
  if (ok) {
    // The figure may still be on its way; position_ follows in updateMoveEnd.
    serverCell = {x, y};
    return;
  }
  // A -1 in either coordinate means that no cell was given, and the host goes back to where the
  // step began.
  const GCell from = position_, cell = x == -1 || y == -1 ? position_ : GCell{x, y};
  moveFlag = false;
  endOrderedMove();
  // Not arriveAt, as a refused step must not pick up goods.
  setHostPosition(cell);
  dead ? layDown() : goIdle();
  if (scene()) scene()->onHostMoveEnd(from, cell);
  pauseInput(refusalPause);
  tracker.onMoveFail();
}

void GPlayerHost::goTransferTo(unsigned short x, unsigned short y, unsigned char effectSkill) {
  pauseInput(transferPause);
  // Cleared before arrival, so that a push begun at the old place can't carry on from the new one.
  endOrderedMove();
  arriveAt({x, y});
  requestPending = false;
  trackClear();
  if (effectSkill) recvSkillEffectOver(effectSkill);
}

void GPlayerHost::goCell(GCell cell, GDirection dir, bool facing) {
  if (dead) return;
  // The server's cell changes at once, while the figure is still to be pushed there from the
  // previous one.
  previousServerCell = std::exchange(serverCell, cell);
  setDirection(dir);
  if (facing) playPushEffect();
  push_.pushTo(previousServerCell, cell, facing);
}

void GPlayerHost::goCellReturn(GCell returnCell, GCell target, GDirection dir) {
  if (dead) return;
  // The host ends on returnCell, so that is the server's cell from now on; target is just where
  // the crush leads before it comes back.
  serverCell = returnCell;
  setDirection(dir);
  playPushEffect();
  crush_.crushToReturn(returnCell, target);
}

void GPlayerHost::goStiff(unsigned short time) {
  if (dead) return;
  tracker.trackClear();
  // Puts the host where the server has it, unless a request is pending. It comes before the stiff
  // state, because arriving makes the host idle and would end it.
  updateMoveEnd(serverCell);
  ss_goStiff(direction_, time);
}

void GPlayerHost::endOrderedMove() {
  crush_.clear();
  push_.clear();
}

}  // namespace GCORE
