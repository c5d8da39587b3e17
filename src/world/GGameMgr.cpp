/*
 * Keeps the state that scenes, actors and the network share while a map is played, and passes
 * questions on to the running game scene. Pointers to roles are borrowed, so onRoleLeave has to be
 * called before a role is deleted, and setGameRunning(false) drops them all at once. A skill goes
 * in through keepSkill with a time stamp and comes out through keptSkill until it is too old.
 * Questions to the game scene are answered with false or null while sceneGame is null.
 */
#include "world/GGameMgr.h"

#include "base/GRand.h"
#include "base/GTime.h"
#include "base/Settings.h"
#include "model/ModelManager.h"
#include "model/character/PropertyModel.h"
#include "model/goods/BagModel.h"
#include "net/wire/Scramble.h"
#include "scene/ClassicListener.h"
#include "scene/GSceneGame.h"
#include "widget/UIRoot.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/actors/monsters/GMonsterMgr.h"
#include "world/actors/players/GPlayerRemoteMgr.h"
#include "world/goods/GCarry.h"
#include "world/map/GMapTool.h"

namespace GGAME {

// A null role ends the hover and clears the selection as well; a dead one is highlighted, but the
// former selection stays.
void GGameMgr::setHoverRole(GCORE::GRole* role) {
  if (role == hoverRole_) return;
  if (hoverRole_) hoverRole_->setHighlight(false);
  hoverRole_ = role;
  if (role) role->setHighlight(true);
  setSelectedRole(role);
}

void GGameMgr::setSelectedRole(GCORE::GRole* role) {
  if (!role || !role->dead) selectedRole_ = role;
}

// Null unlocks. A role that can't be locked, such as an NPC or the hero, leaves the former lock as
// it was.
void GGameMgr::setLockRole(GCORE::GRole* role) {
  if (role) {
    const int type = role->getObjType();
    if (type != MAP_OBJ_PLAYER && type != MAP_OBJ_MONSTER) return;
    if (role == GCORE::GPlayerHost::getInstance()) return;
  }
  lockRole_ = role;
}

// A locked role that has died is hidden from callers, though lockRole_ may still point to it.
GCORE::GRole* GGameMgr::getLockRole() const { return lockRole_ && !lockRole_->dead ? lockRole_ : nullptr; }

void GGameMgr::onRoleLeave(const GCORE::GRole* role) {
  for (auto* held : {&hoverRole_, &selectedRole_, &lockRole_}) {
    if (*held == role) *held = nullptr;
  }
}

GCORE::GRole* GGameMgr::findRole(int type, unsigned short id) const {
  if (type == MAP_OBJ_MONSTER) return GCORE::GMonsterMgr::getInstance()->findMonster(id);
  if (type != MAP_OBJ_PLAYER) return nullptr;
  auto* host = GCORE::GPlayerHost::getInstance();
  if (host->getID() == id) return host;
  return GCORE::GPlayerRemoteMgr::getInstance()->findPlayer(id);
}

void GGameMgr::setGameRunning(bool running) {
  gameRunning_ = running;
  if (running) return;
  hoverRole_ = selectedRole_ = lockRole_ = nullptr;  // they are about to be deleted
  autoFight = false;
  forgetSkill();
}

void GGameMgr::keepSkill(uint32_t skill) {
  pendingSkill = skill;
  skillKeptAt_ = GBASE::GTime::getCurrentTick();
}

void GGameMgr::forgetSkill() {
  pendingSkill = SKILL_NONE;
  if (!sceneGame) return;
  sceneGame->mobileState.skillId = SKILL_NONE;
  sceneGame->keyboardState.takeSkillKey();
}

uint32_t GGameMgr::keptSkill() {
  constexpr int longestWait = 2000;  // ms
  // A skill kept at tick 5000 is still given out at 7000; at 7001 forgetSkill runs first and
  // SKILL_NONE is returned.
  if (GBASE::GTime::getCurrentTick() - skillKeptAt_ > longestWait) forgetSkill();
  return pendingSkill;
}

bool GGameMgr::isKeyboardLive() const { return sceneGame && gameRunning_; }
bool GGameMgr::isShiftPressed() const { return isKeyboardLive() && sceneGame->keyboardState.getShiftPressed(); }
bool GGameMgr::isCtrlPressed() const { return isKeyboardLive() && sceneGame->keyboardState.getCtrlPressed(); }
bool GGameMgr::isAltPressed() const { return isKeyboardLive() && sceneGame->keyboardState.getAltPressed(); }

bool GGameMgr::hostIsRunning() const { return sceneGame && sceneGame->hostIsRunning(); }

void GGameMgr::setBlockMove(bool blocked) {
  if (sceneGame) sceneGame->setBlockMove(blocked);
}

GLayer_GameTile* GGameMgr::getTileLayer() const { return sceneGame ? sceneGame->tileLayer : nullptr; }
GLayer_GameObj* GGameMgr::getObjLayer() const { return sceneGame ? sceneGame->objLayer : nullptr; }
engine::Layer* GGameMgr::getGridLayer() const { return sceneGame ? sceneGame->gridLayer : nullptr; }
engine::Layer* GGameMgr::getGameActiveLayer() const { return sceneGame ? sceneGame->activeLayer : nullptr; }

// Assigning mousePosition directly would leave mouseCell on the old cell.
void GGameMgr::setMousePosition(engine::Vec2 place) {
  mousePosition = place;
  mouseCell = GASSIST::GMapTool::worldPos2cellPos(place);
}

void GGameMgr::showLoading() { UIRoot::getInstance()->setLoading(true); }
void GGameMgr::hideLoading() { UIRoot::getInstance()->setLoading(false); }

void GGameMgr::updateCarryDisplay(int container) {
  ClassicListener::getInstance()->onCarryChanged(container);
  auto* models = GMODEL::ModelManager::getInstance();
  if (container == GCORE::CarryBag) return models->getBagModel()->showAllGoods();
  if (container == GCORE::CarryBody) return models->getPropertyModel()->showAllGoods();
  const GCORE::GCarry* carry = GCORE::GPlayerHost::getInstance()->getCarry(container);
  // Containers other than bag and body are announced cell by cell; a null carry ends the loop
  // before its first round.
  for (int cell = 0; carry && cell < carry->cellCount(); ++cell)
    if (carry->hasGoods(cell)) models->notifyGoodsVisible(container, cell, true);
}

void GGameMgr::updateGameSceneScale() {
  // The casts give the list one element type; without a scene all three are null and nothing is
  // scaled.
  for (engine::Layer* layer :
       {static_cast<engine::Layer*>(getTileLayer()), static_cast<engine::Layer*>(getObjLayer()), getGridLayer()}) {
    if (layer) layer->setScale(gameSceneScale);
  }
}

// Bytes 1, 2, 3 and 4 in this order make packedKey 0x04030201 and add 10 to the offset.
// makeFrameKeys gets the sum modulo 256, so 300 becomes 44.
void GGameMgr::setProtocolKey(unsigned char) {
  packedKey = 0;
  int sum = Settings::number("streamKeyOffset");
  for (int shift = 0; shift < 32; shift += 8) {
    const int byte = GBASE::GRand::range(0, 255);
    packedKey |= uint32_t(byte) << shift;
    sum += byte;
  }
  GNET::makeFrameKeys(uint8_t(sum));
}

void GGameMgr::setLastConnectTime() { lastConnectTime_ = GBASE::GTime::getCurrentTick(); }
int64_t GGameMgr::getDeltaConnectTime() const { return GBASE::GTime::getCurrentTick() - lastConnectTime_; }

}  // namespace GGAME
