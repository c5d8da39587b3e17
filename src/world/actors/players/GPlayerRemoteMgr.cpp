/*
 * Keeps the other players on the map by id, hands the server's messages to them and updates them
 * each frame. A player who exits while effects still play moves from players_ to leaving_, where
 * messages no longer find it, and is updated there until the effects are over. onLeaveMap empties
 * both, so that no player outlives the map.
 */
#include "world/actors/players/GPlayerRemoteMgr.h"

#include "world/GGameMgr.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/map/GBattleNodeMgr.h"

namespace GCORE {

namespace {

// Owns the player for the length of the call, so it is destroyed only after it has left the map
// and the game manager has been told. For one from leaving_, onRoleLeave has already run once in
// playerExit and runs here a second time.
void dismiss(std::unique_ptr<GPlayerRemote> player) {
  player->onLeaveMap();
  GGAME::GGameMgr::getInstance()->onRoleLeave(player.get());
}

}  // namespace

// Coming and going

void GPlayerRemoteMgr::playerEnter(unsigned short id, const std::string& name, short x, short y, GDirection dir,
                                   PlayMode mode, unsigned char enterMode) {
  if (!objLayer_) return engine::log("[GPlayerRemoteMgr::playerEnter] logic Error for pObjLayer is null \n");
  // An id that enters again replaces the player who had it, and the old one goes through the full
  // exit first.
  if (players_.isTaken(id, "playerEnter")) playerExit(id);

  GPlayerRemote* player = players_.add(id, std::make_unique<GPlayerRemote>(id));
  player->setRoleName(name);
  player->setPosition(x, y);
  // These are set directly and not through a reported move, since the battle nodes do not know the
  // player until onEnterPlayer below.
  player->serverCell = player->previousServerCell = {x, y};
  player->setDirection(dir);
  player->playMode = mode;
  player->onEnterMap(GPlayerHost::getInstance()->getMap(), objLayer_, enterMode);
  GBattleNodeMgr::getInstance()->onEnterPlayer(player, x, y);
}

void GPlayerRemoteMgr::playerExit(unsigned short id) {
  if (!players_.expect(id, "playerExit")) return;
  std::unique_ptr<GPlayerRemote> player = players_.take(id);
  // The battle nodes follow the reported moves, so the player is taken off at serverCell;
  // position_ may still lag behind in the middle of a step.
  GBattleNodeMgr::getInstance()->onLeavePlayer(player.get(), player->serverCell.x, player->serverCell.y);
  player->onDeleteFixedAnimation();
  if (!player->hasRoleAnimations()) return dismiss(std::move(player));
  // The game manager is told now, though the figure stays to be drawn, so that it no longer counts
  // as present.
  GGAME::GGameMgr::getInstance()->onRoleLeave(player.get());
  leaving_.push_back(std::move(player));
}

void GPlayerRemoteMgr::playerChangeId(unsigned short oldId, unsigned short newId) {
  if (!findPlayer(oldId))
    return engine::log("[GPlayerRemoteMgr::playerChangeId] logic Error for playerIdOld (%d) not exist \n", oldId);
  if (findPlayer(newId))
    return engine::log("[GPlayerRemoteMgr::playerChangeId] logic Error for playerIdNew (%d) already exist \n", newId);
  // Both ids have been checked by now, so a refused change leaves the table as it was: with 5 to
  // become 9 while 9 is taken, player 5 keeps its id.
  players_.add(newId, players_.take(oldId))->setID(newId);
}

void GPlayerRemoteMgr::onLeaveMap() {
  players_.removeAll([this](unsigned short id) { playerExit(id); });
  // This has to come second, because playerExit may just have added players to leaving_. The
  // exchange empties the member before the first one is dismissed.
  for (auto& player : std::exchange(leaving_, {})) dismiss(std::move(player));
}

// Messages

void GPlayerRemoteMgr::onMoveBroadcast(unsigned short id, short x, short y, GDirection dir) {
  if (auto* player = players_.expect(id, "onMoveBroadcast")) player->goCell({x, y}, dir);
}

void GPlayerRemoteMgr::onTransferBroadcast(unsigned short id, short x, short y) {
  if (auto* player = players_.expect(id, "onTransferBroadcast")) player->goTransfer({x, y});
}

void GPlayerRemoteMgr::onHPorMPchange(unsigned short id, int hp, int mp) {
  if (auto* player = players_.expect(id, "onHPorMPchange")) player->onHPorMPchange(hp, mp);
}

void GPlayerRemoteMgr::onExperienceChange(unsigned short id, unsigned exp) {
  if (auto* player = players_.expect(id, "onExperienceChange")) player->onExperienceChange(exp);
}

void GPlayerRemoteMgr::onLevelChange(unsigned short id, int level) {
  if (auto* player = players_.expect(id, "onLevelChange")) player->onLevelChange(level);
}

GPlayerRemote* GPlayerRemoteMgr::findPlayer(const std::string& name) const {
  GPlayerRemote* found = nullptr;
  for (auto* player : players_.all())
    if (player->getName() == name && (!found || player->getID() < found->getID())) found = player;
  return found;
}

// Each frame

void GPlayerRemoteMgr::update(float dt) {
  for (auto* player : players_.all()) player->update(dt);
  for (auto& player : leaving_) {
    player->update(dt);
    player->onDeleteFixedAnimation();  // a stall that still waited in its queue would keep it here for ever
    // The move leaves a null pointer in its place, and these are erased after the loop, so that
    // the vector does not change while it is being walked.
    if (!player->hasRoleAnimations()) dismiss(std::move(player));
  }
  std::erase(leaving_, nullptr);
}

void GPlayerRemoteMgr::updateRoleAnimation(float dt) {
  for (auto* player : players_.all()) player->updateRoleAnimation(dt);
  for (auto& player : leaving_) player->updateRoleAnimation(dt);
}

void GPlayerRemoteMgr::updateHostMove() {
  for (auto* player : players_.all()) player->updateHostMove();
  for (auto& player : leaving_) player->updateHostMove();
}

// What all of them show

void GPlayerRemoteMgr::updateAll() {
  for (auto* player : players_.all()) player->updateNameColor();
}

void GPlayerRemoteMgr::updateAllNameDisplay() {
  for (auto* player : players_.all()) player->updateNameDisplay();
}

void GPlayerRemoteMgr::updateAllLBufferDisplay() {
  for (auto* player : players_.all()) player->updateLBuffer();
}

void GPlayerRemoteMgr::updateAllModalDisplay() {
  for (auto* player : players_.all()) {
    player->updateArmor();
    player->updateWeapeon();
  }
}

void GPlayerRemoteMgr::update_display_name(bool /*shown*/) {
  GPlayerHost::getInstance()->updateNameDisplay();
  updateAllNameDisplay();
}

}  // namespace GCORE
