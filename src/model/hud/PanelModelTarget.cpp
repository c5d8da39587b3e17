// The panel model: whom the player has chosen.
#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "model/ModelManager.h"
#include "model/hud/PanelModel.h"
#include "scene/GSceneGame.h"
#include "world/GGameMgr.h"
#include "world/actors/TargetMgr.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/actors/monsters/GMonster.h"
#include "world/map/GBattleNodeMgr.h"

using namespace GCORE;

namespace GMODEL {
namespace {

auto* targets() { return GASSIST::TargetMgr::getInstance(); }

}  // namespace

/// Asked each time: a role may be deleted without a word to this model.
GRole* PanelModel::target() { return targets()->getTouchRole(); }

// Null reaches the view as an empty name with 0 of 100. For a real role the owner goes out before
// the name and the hit points.
void PanelModel::setTargetRole(GRole* role) {
  if (!notify) return;
  if (!role) return notify->updateTarget("", 0, 100);
  // Anyone but a monster sends an empty owner, so the line of the target before doesn't linger.
  showAscription(role->getObjType() == MAP_OBJ_MONSTER ? static_cast<GMonster*>(role)->ascription : "");
  notify->updateTarget(role->getName(), role->hp, role->hpMax);
}

void PanelModel::setTargetRoleHP(GRole* role, int hp, int max) {
  // News of a role that isn't the chosen one is dropped, so callers may report every change.
  if (notify && role && role == target()) notify->updateTarget(role->getName(), hp, max);
}

void PanelModel::onAscriptionChanged(unsigned short monsterId, const std::string& name) {
  const GRole* role = target();
  // The kind is checked before the id, so a player with the same number isn't taken for the
  // monster.
  if (notify && role && role->getObjType() == MAP_OBJ_MONSTER && role->getID() == monsterId) showAscription(name);
}

// Uses notify unchecked: callers must have tested it.
void PanelModel::showAscription(const std::string& owner) {
  notify->updateAscription(owner.empty() ? "" : GSET::text(TextKey::belong_to) + owner);
}

void PanelModel::closeTarget() {
  // Gives up the target through TargetMgr's call for a deleted role; without a target nothing
  // happens.
  if (GRole* role = target()) targets()->onRoleDelete(role);
}

void PanelModel::findNextTarget(bool players) {
  const GRole* current = target();
  const bool isOfKind = current && current->getObjType() == (players ? MAP_OBJ_PLAYER : MAP_OBJ_MONSTER);
  // The search starts from the old target's cell only if that is of the wanted kind; otherwise it
  // gets CellNull, though the id is still passed.
  const GCell previous = isOfKind ? current->getPosition() : GCell::CellNull;
  const GCell here = GPlayerHost::getInstance()->getPosition();
  const auto* grid = GBattleNodeMgr::getInstance();
  const unsigned short id = targets()->targetId;
  if (players) return targets()->setTouchRole(grid->findNextTargetPlayer(id, previous, here));
  targets()->setTouchRole(grid->findNextTargetMonster(id, previous, here));
}

bool PanelModel::targetIsPlayer() const {
  const GRole* role = target();
  // The hero can be the target himself, but doesn't count as a player here.
  return role && role->getObjType() == MAP_OBJ_PLAYER && role != GPlayerHost::getInstance();
}

std::string PanelModel::getTargetName() const { return isTarget() ? target()->getName() : ""; }

GCell PanelModel::getTargetCell() const {
  if (!isTarget()) return GCell::CellNull;
  const auto* scene = GGAME::GGameMgr::getInstance()->sceneGame;
  // The condition covers both tests: without a scene, or with padRequest set, the role's own
  // position is the answer.
  return !scene || scene->mobileState.padRequest ? target()->getPosition() : targets()->getTargetRoleCell();
}

}  // namespace GMODEL
