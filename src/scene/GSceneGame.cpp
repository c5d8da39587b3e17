/*
 * Runs the game world: enters and leaves maps, steps the world's systems in a fixed order each
 * frame, and turns mouse and key events into the player's actions. enterMap only notes an arrival;
 * isMapReady completes it through enterMapContinue once the file is loaded, and the world isn't
 * updated before that. updateScenes serves timers, network and windows first and the world after
 * them. The managers are shared by all scenes, so the hub's sceneGame tells which scene holds the
 * world and has to give it up.
 */
#include "scene/GSceneGame.h"

#include "base/GCommonTick.h"
#include "engine/base/log.h"
#include "model/ModelManager.h"
#include "model/friends/FriendModel.h"
#include "model/hud/PanelModel.h"
#include "model/task/TaskModel.h"
#include "net/GNetBehaviorMgr.h"
#include "net/GNetReqeustMgr.h"
#include "net/GNetWorkMgr.h"
#include "net/wire/GDelaySocketEvent.h"
#include "res/GResMgr.h"
#include "res/GTzFloorVoiceMgr.h"
#include "scene/ClassicListener.h"
#include "scene/Family.h"
#include "widget/UIRoot.h"
#include "widget/picture/GCircularLoading.h"
#include "world/actors/TargetMgr.h"
#include "world/actors/fixed/GMapDoorMgr.h"
#include "world/actors/fixed/GMapGoodsMgr.h"
#include "world/actors/fixed/GMapNPCMgr.h"
#include "world/actors/fixed/GMapTrapMgr.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/actors/monsters/GMonsterMgr.h"
#include "world/actors/players/GPlayerRemoteMgr.h"
#include "world/actors/players/GStallMgr.h"
#include "world/input/InputStep.h"
#include "world/input/Shortcuts.h"
#include "world/input/TouchState.h"
#include "world/map/GBattleNodeMgr.h"
#include "world/map/GMap.h"
#include "world/map/GMapMgr.h"
#include "world/map/GMapTool.h"
#include "world/map/GPathFindMgr.h"
#include "world/skills/GCombatAssist.h"

using namespace GCORE;
using engine::MouseEvent;
using GASSIST::GCombatAssist;
using GASSIST::GMapTool;

namespace GGAME {

namespace {

// Cover becomes 1000 and Releases 1001, so the cover lies over the windows and the listener for
// releases in front of both.
enum ZOrder { Tiles = 0, Objects = 1, Windows = 999, Cover, Releases };
constexpr float arrivalCoolDown = 0.5f;  // seconds
constexpr float longestCover = 2;        // seconds: some pictures may never come
constexpr engine::Color3B coverColor{27, 23, 21};
constexpr int loginPause = 500;  // ms

auto* hub() { return GGameMgr::getInstance(); }
auto* host() { return GPlayerHost::getInstance(); }
auto* requests() { return GNET::GNetReqeustMgr::getInstance(); }

// giveUpWorld passes null, because the layer goes when its scene does.
void putFiguresOn(engine::Node* layer) {
  GPlayerRemoteMgr::getInstance()->setLayer(layer);
  GStallMgr::getInstance()->setLayer(layer);
}

}  // namespace

// The scene's life

bool GSceneGame::init() {
  if (!GSceneTemplate::init()) return false;
  // The earlier scene must let go before this one sets up. Done later, its giveUpWorld would take
  // the new layer from the managers and clear the new sceneGame.
  if (auto* previous = hub()->sceneGame) previous->giveUpWorld();
  setName(sceneName);

  const auto tiles = engine::create<GLayer_GameTile>();
  const auto objects = engine::create<GLayer_GameObj>();
  // The members are plain pointers; being children of the scene keeps the layers alive.
  addChild(tileLayer = tiles, Tiles);
  addChild(objLayer = objects, Objects);
  putFiguresOn(objLayer);
  GMODEL::models()->getPanelModel()->openSound(true);  // the windows show it
  addRoot();
  listenToInput();
  listenToReleases();

  hub()->sceneGame = this;
  requests()->stopWaiting();
  GRES::GTzFloorVoiceMgr::getInstance()->playBackgroundStop();
  return true;
}

GSceneGame::~GSceneGame() {
  // If a newer scene has taken over, its init has already called giveUpWorld on this one. Doing it
  // again would tear down the newer world.
  if (hub()->sceneGame == this) giveUpWorld();
}

void GSceneGame::addRoot() {
  const auto root = Family::current().createRoot();
  if (!root) return;
  addChild(root, Windows);
  root_ = root;
  if (!hub()->advertText.empty()) UIRoot::getInstance()->showAdvert(hub()->advertText);
}

void GSceneGame::coverWorld() {
  if (cover_ || !hub()->advertText.empty()) return;
  const auto cover = GCircularLoading::create();
  cover->setBackgroundSolid(true);
  cover->setBackgroundColor(coverColor);
  cover->setName("cover");
  addChild(cover, Cover);
  cover_ = cover;
}

void GSceneGame::uncoverWorld(float dt) {
  coveredTime_ += dt;
  // The map is asked first: before it is entered no cell is waiting, and an empty layer could pass
  // for a drawn one.
  const bool isShown = isMapReady() && tileLayer->isDrawn() && objLayer->isDrawn();
  // cover_ becomes null before the node is removed, so updateScenes doesn't come back here.
  if (isShown || coveredTime_ >= longestCover) std::exchange(cover_, nullptr)->removeFromParent();
}

void GSceneGame::giveUpWorld() {
  // Updates stop first, so that no frame runs on a world half taken down. leaveMap still uses
  // objLayer, so all this must happen while the layers exist; the destructor's body runs before
  // the base classes are destroyed.
  stopUpdateScene();
  leaveMap();
  putFiguresOn(nullptr);
  hub()->mouseCaptured = nullptr;
  hub()->sceneGame = nullptr;
}

// Maps

void GSceneGame::enterMap(const std::string& file, const std::string& name, unsigned short x, unsigned short y,
                          unsigned char direction) {
  engine::log("----- enterMap %s, res_map = %s \n", name.c_str(), file.c_str());
  // For this half second trackTo and actOnInput are held back, so a click meant for the old map
  // doesn't make the player walk on the new one.
  inputCoolDown = arrivalCoolDown;
  map_ = GMapMgr::getInstance()->loadMap(file);
  map_->name = name;
  // A second call before the file has come replaces both map and arrival, and the first map is
  // then never entered.
  pendingArrival_ = Arrival{{x, y}, direction};
  // Called for its effect: if the file is already loaded, the map is entered at once and not in
  // the next frame.
  isMapReady();
}

/// Enters the map that waits, if its file has come.
bool GSceneGame::isMapReady() {
  // The exchange empties pendingArrival_ before enterMapContinue runs, so each arrival is carried
  // out once. map_ can't be null here, since enterMap sets it before the arrival and leaveMap
  // clears both.
  if (pendingArrival_ && map_->getResLoaded()) enterMapContinue(*std::exchange(pendingArrival_, std::nullopt));
  return map_ && !pendingArrival_;
}

void GSceneGame::enterMapContinue(Arrival arrival) {
  requests()->stopWaiting();
  // On a map 100 cells wide, x = 120 becomes 99. The max stands outside, so a width of 0 gives 0
  // and not -1.
  arrival.cell.x = std::max(std::min(arrival.cell.x, map_->getWidth() - 1), 0);  // a broken map has no cells
  arrival.cell.y = std::max(std::min(arrival.cell.y, map_->getHeight() - 1), 0);
  // The figures of the old map stay until the new file is loaded. The player leaves first, then
  // emptyMap sends away the others.
  host()->onLeaveMap();
  emptyMap();
  hub()->onEnterMap();
  GBattleNodeMgr::getInstance()->onEnterMap(map_);
  GPathFindMgr::getInstance()->onEnterMap(map_);
  ClassicListener::getInstance()->onPosition(arrival.cell.x, arrival.cell.y);

  // Comes before the layers enter, because they place their sprites through GMapTool.
  GMapTool::setCenterCell(arrival.cell);
  host()->setDirection(arrival.direction);
  host()->setPosition(arrival.cell.x, arrival.cell.y);
  tileLayer->onEnterMap(map_, arrival.cell);
  objLayer->onEnterMap(map_, arrival.cell);
  host()->onEnterMap(map_, objLayer);
  // The player stands exactly on its cell, so any shift left from walking on the old map is taken
  // back.
  onHostMove(0, 0);
  hub()->setGameRunning(true);
  // Last, when the managers, both layers and the player have all been given the new map.
  GMapMgr::getInstance()->releaseReplaced();
}

// Goes further than a change of map: it also releases the player and the targets, and stops the
// game. With map_ null, isMapReady stays false and updateWorld isn't called until the next
// enterMap.
void GSceneGame::leaveMap() {
  host()->onLeaveMap();
  host()->release();
  emptyMap();
  GPathFindMgr::getInstance()->onLeaveMap();
  GBattleNodeMgr::getInstance()->onLeaveMap();
  GASSIST::TargetMgr::getInstance()->releaseAll();
  hub()->setGameRunning(false);
  host()->playMode = PlayWaiting;
  map_ = nullptr;
  pendingArrival_.reset();
}

/// Of all but the player.
void GSceneGame::emptyMap() {
  // Path finding and battle nodes are left out on purpose: enterMapContinue hands them the new map
  // directly, and only leaveMap takes it from them.
  objLayer->removeAllAnimations();
  GMapGoodsMgr::getInstance()->onLeaveMap();
  GMonsterMgr::getInstance()->onLeaveMap();
  GMapNPCMgr::getInstance()->onLeaveMap();
  GMapTrapMgr::getInstance()->onLeaveMap();
  GMapDoorMgr::getInstance()->onLeaveMap();
  GPlayerRemoteMgr::getInstance()->onLeaveMap();
  GStallMgr::getInstance()->onLeaveMap();
  GCombatAssist::getInstance()->onLeaveMap();
  hub()->onLeaveMap();
}

// The frame

void GSceneGame::updateScenes(float dt) {
  finishRelease();
  GASSIST::GDelaySocketEvent::getInstance()->update();
  // Stops at 0: with 0.3 seconds left and a dt of 0.5 the result is 0, not -0.2.
  for (float* coolDown : {&inputCoolDown, &moveCoolDown}) *coolDown = std::max(*coolDown - dt, 0.f);
  GASSIST::GCommonTick::getInstance()->refreshTick();
  GRES::GResMgr::getInstance()->update(dt);
  GNET::GNetWorkMgr::getInstance()->update(dt);
  if (!isActive()) return;  // a message has ended the game

  GRES::GTzFloorVoiceMgr::getInstance()->update(dt);
  if (root_) root_->update(dt);
  // While a map waits, this call checks every frame whether its file has come. In a frame that
  // sends the login again the world is skipped.
  if (!retryLogin(dt) && isMapReady()) updateWorld(dt);
  // After updateWorld, so that tiles drawn in this frame already count.
  if (cover_) uncoverWorld(dt);
}

void GSceneGame::updateWorld(float dt) {
  tileLayer->update(dt);
  objLayer->update(dt);
  host()->update(dt);  // and with it everybody who moves

  auto* assistant = GCombatAssist::getInstance();
  GASSIST::keepCharge(*this);
  // The order of the tests matters. actOnInput is tried only when the cool down is over and no
  // request is open, and the assistant acts only if actOnInput returned false, so the player's own
  // input goes first.
  if (inputCoolDown <= 0 && !requests()->isRequesting() && !GASSIST::actOnInput(*this)) assistant->update(dt);
  assistant->updateGoods(dt);

  GMapTrapMgr::getInstance()->update(dt);
  GMapNPCMgr::getInstance()->update(dt);
  host()->updateEnd(dt);
  GMODEL::models()->getPanelModel()->update(dt);
  GMODEL::models()->getTaskModel()->update(dt);
  GMODEL::models()->getFriendModel()->update(dt);
  GBattleNodeMgr::getInstance()->updateMapGoods(dt);
}

void GSceneGame::onLoginBusy() {
  loginTimer_.setTimer(loginPause);
  // Decided now and not when the timer ends: in state ChannelReconnect the request to enter is
  // repeated, in any other the connection is opened anew.
  reconnectOnTimer_ = GNET::GNetWorkMgr::getInstance()->state() != GNET::ChannelReconnect;
}

bool GSceneGame::retryLogin(float dt) {
  // True only in the frame that sends something. After a rejection nothing more is sent.
  if (!loginTimer_.update(dt) || hub()->rejected) return false;
  // Makes it a single try; another needs a new call of onLoginBusy.
  loginTimer_.killTimer();
  if (reconnectOnTimer_) {
    GNET::GNetWorkMgr::getInstance()->openGameReconnect();
  } else {
    requests()->requestEnterGame(host()->getName());
  }
  return true;
}

// The player

void GSceneGame::onHostMove(float dx, float dy) {
  // The map slides against the player, who stays in place on the screen. At a scale of 2, a step
  // of (3, 0) moves both layers by (-6, 0).
  const engine::Vec2 offset = engine::Vec2{dx, dy} * -hub()->getRealGameSceneScale();
  tileLayer->updateMove(offset);
  objLayer->updateMove(offset);
}

void GSceneGame::onHostMoveEnd(GCell /*from*/, GCell to) {
  tileLayer->updateMoveEnd(to);
  objLayer->updateMoveEnd(to);
  GPlayerRemoteMgr::getInstance()->updateHostMove();
  GStallMgr::getInstance()->updateHostMove();
  GMonsterMgr::getInstance()->updateHostMove();
  GMapGoodsMgr::getInstance()->updateHostMove();
  GMapTrapMgr::getInstance()->updateHostMove();
  GMapNPCMgr::getInstance()->updateHostMove();
  // The position is the same, but the map has moved under the mouse, so it is set again.
  hub()->setMousePosition(hub()->mousePosition);
  ClassicListener::getInstance()->onPosition(to.x, to.y);
}

void GSceneGame::trackTo(GCell cell, TrackCallback* listener) {
  // The order is dropped, not put off, and the listener isn't stored.
  if (inputCoolDown > 0) return;
  // Set before the walk starts, so that a report made during trackTo reaches the new listener.
  host()->tracker.listener = listener;
  host()->trackTo(cell);
}

void GSceneGame::goDeadLayer() {
  // The callback captures nothing, so it may outlive this scene.
  UIRoot::getInstance()->showDeath([] { GNET::GNetBehaviorMgr::getInstance()->requestReborn(); });
}

// Input that no window and no role has taken

void GSceneGame::listenToInput() {
  listen(engine::KeyHandlers{.pressed = [this](int key, engine::Event* event) { onKeyPressed(key, event); }});
  if (GGameMgr::isMobile()) {  // the left button is a finger too, and must not count twice
    listen(
        engine::TouchHandlers{.began = GASSIST::TouchState::onTouchBegan, .ended = GASSIST::TouchState::onTouchEnded});
  } else {
    listen(engine::MouseHandlers{.down = [this](MouseEvent* event) { onMouseDown(event); },
                                 .up = [this](MouseEvent* event) { onMouseUp(event); },
                                 .move = [this](MouseEvent* event) { onMouseMove(event); }});
  }
}

/// In front of all windows: one that opens while a key or a button is held would keep its release from the scene.
void GSceneGame::listenToReleases() {
  const auto front = Node::create();
  addChild(front, Releases);
  front->listen(engine::KeyHandlers{.released = [this](int key, engine::Event* event) { onKeyReleased(key, event); }});
  // A press first finishes a release still waiting from the same frame, so it can't be cleared by
  // that release afterwards. The event is copied because it is used after its handler has
  // returned.
  front->listen(engine::MouseHandlers{.down = [this](MouseEvent*) { finishRelease(); },
                                      .up = [this](MouseEvent* event) { finishRelease(), release_ = *event; }});
}

/// Only after the windows and the map have had it: they ask where its press began.
void GSceneGame::finishRelease() {
  // A release on the map has already gone through freeMouseUp in onMouseUp, so this is its second
  // pass, and freeMouseUp must bear that.
  if (auto event = std::exchange(release_, std::nullopt)) freeMouseUp(&*event);
}

void GSceneGame::onKeyPressed(int key, engine::Event*) {
  // The state is updated first, so the shortcut sees this key as held.
  keyboardState.onKeyPressed(key);
  GASSIST::runShortcut(key, keyboardState);
}

void GSceneGame::onMouseDown(MouseEvent* event) {
  hub()->mouseCaptured = this;
  mouseState.onMouseDown(event);
  // blocked holds what the last mouse move found, as a press doesn't look for windows itself.
  if (!mouseState.blocked) host()->onMouseDown(event);
}

void GSceneGame::onMouseMove(MouseEvent* event) {
  hub()->setMousePosition(event->location());
  setBlockMove(event->mark);  // a window lies under it
  mouseState.onMouseMove(event);
  // Moves taken by a role don't get here, so the mouse is over none.
  hub()->setHoverRole(nullptr);
}

void GSceneGame::onMouseUp(MouseEvent* event) {
  constexpr GDirection down = 4;
  // Read before freeMouseUp, which ends the press that the action is derived from.
  const auto action = mouseState.getMouseDirection();
  // Only a player standing idle turns; during any other action the click just ends.
  if (hub()->isGameRunning() && host()->stateMachine.getIdle()) {
    if (action == GASSIST::ActionOnPlayer) host()->goTurn(down);
    if (action == GASSIST::ActionTurn) host()->goTurn(mouseState.getDirectionFromHostPlayer(host()->getPosition()));
  }
  freeMouseUp(event);
}

// Ends the press without turning the player, which is what a release over a window needs.
void GSceneGame::freeMouseUp(MouseEvent* event) {
  mouseState.onMouseUp(event);
  hub()->mouseCaptured = nullptr;
}

}  // namespace GGAME
