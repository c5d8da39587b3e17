// What the local player does besides walking, and the lasting effects that it is told of.
#include "base/TextKeys.h"
#include "data/MapConfigMgr.h"
#include "data/StringConfigMgr.h"
#include "model/chat/SystemLine.h"
#include "model/hud/PanelModel.h"
#include "model/trade/StallModel.h"
#include "net/GNetBehaviorMgr.h"
#include "net/GNetReqeustMgr.h"
#include "res/GTzFloorVoiceMgr.h"
#include "scene/GSceneGame.h"
#include "world/Depth.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/effects/GBufferProgress.h"
#include "world/map/GBattleNodeMgr.h"
#include "world/map/GMap.h"
#include "world/map/GMapTool.h"
#include "world/skills/GSkillMgr.h"

namespace GCORE {

using GMODEL::models;

namespace {

/// A blow that is called up first, and then waits as a buffer until it is struck or runs out.
struct Charge {
  // goAttack, addBuffer and deleteBuffer all walk the table of these rows, so one more row is
  // enough to give another blow the same handling.
  unsigned short skill;
  uint32_t buffer;
  std::string_view readyTip, lostTip;
};
// charges_ keeps these buffer ids joined by bitwise or, so each id in the table has to be a bit of
// its own.
constexpr Charge charges[] = {
    {SKILL_FIRE_SWORD, BUF_FIRE_SWORD, TextKey::fire_call_success_tip, TextKey::fire_call_end_tip},
    {SKILL_KAITIAN, BUF_KAITIAN, TextKey::opensky_call_success_tip, TextKey::opensky_call_end_tip},
    {SKILL_SUN_SWORD, BUF_SUN_SWORD, TextKey::sunsword_call_success_tip, TextKey::sunsword_call_end_tip},
};

constexpr int lostTipKind = 1, readyTipKind = 2;
constexpr int onGuardTime = 3000;  // ms after a blow or a spell
constexpr float progressHeight = 110;

GNET::GNetReqeustMgr* requests() { return GNET::GNetReqeustMgr::getInstance(); }
unsigned short levelOf(unsigned short skill) { return GSkillMgr::getInstance()->getSkillLevel(skill); }

}  // namespace

// Blows and spells

void GPlayerHost::goAttack(GDirection dir, unsigned short skill) {
  // Refuses while the host is helpless or an earlier request is unanswered. requestPending, set
  // below, then holds back the next step or action until the answer comes.
  if (!canAction()) return;
  GPlayer::goAttack(dir, skill, levelOf(skill));
  resetZOrder(position_);
  requests()->requestAtk(skill, dir);
  requestPending = true;
  for (const Charge& charge : charges) {
    if (charge.skill != skill) continue;
    // The bit has to go before the buffer does, because deleteBuffer tells of a lost charge
    // whenever it still finds the bit set.
    charges_ &= ~charge.buffer;  // used, not lost
    deleteBuffer(charge.buffer);
  }
}

void GPlayerHost::goCast(unsigned short skill) {
  if (!canAction()) return;
  GPlayer::goCast(skill, levelOf(skill));
  // This asks canAction a second time, so requestPending must not be set before the call, or the
  // request would never be sent.
  goCastWithoutEffect(skill);
}

void GPlayerHost::goCastWithoutEffect(unsigned short skill) {
  if (!canAction()) return;
  requests()->requestCast(skill);
  requestPending = true;
}

void GPlayerHost::goCast(unsigned short skill, GDirection dir) {
  if (!canAction()) return;
  GPlayer::goCast(skill, dir, levelOf(skill));
  resetZOrder(position_);
  requests()->requestCast(skill, dir);
  requestPending = true;
}

void GPlayerHost::goCast(unsigned short skill, GCell cell) {
  if (!canAction()) return;
  GPlayer::goCast(skill, cell, levelOf(skill));
  resetZOrder(position_);
  requests()->requestCast(skill, cell.x, cell.y);
  requestPending = true;
}

void GPlayerHost::goCast(unsigned short skill, GCell cell, GRole* target) {
  if (!canAction()) return;
  GPlayer::goCast(skill, cell, levelOf(skill));
  resetZOrder(position_);
  // Without a target, both type and id go out as 0.
  requests()->requestCast(skill, cell.x, cell.y, target ? target->getObjType() : 0, target ? target->getID() : 0);
  requestPending = true;
}

void GPlayerHost::goCollect(GDirection dir) {
  if (!canAction()) return;
  GPlayer::goCollect(dir);
  resetZOrder(position_);
  requests()->requestAtk(SKILL_COLLECT, dir);
  requestPending = true;
}

void GPlayerHost::goQuery(GDirection dir) {
  // A pending request doesn't stand in the way here, as it would with canAction, and the query
  // sets no requestPending of its own.
  if (isHelpless() || findBufferId(BUF_PROGRESS)) return;
  goTurn(dir);
  GNET::GNetBehaviorMgr::getInstance()->requestQuery(dir);
}

// A refusal releases the host just as a success does, or canAction would stay false after it.
void GPlayerHost::onAtkRespFromNet(bool /*ok*/, unsigned short /*skill*/) { requestPending = false; }
void GPlayerHost::onCastRespFromNet(bool /*ok*/, unsigned short /*skill*/) { requestPending = false; }

void GPlayerHost::updateAttackEnd() {
  // Unlike a cast, a blow takes up its guard without waiting for the answer; requestPending still
  // holds back the next action.
  ss_goAttackIdle(direction_, onGuardTime);
  updateBuffers();
}

void GPlayerHost::updateCastEnd() {
  if (!requestPending) updateAttackEnd();
}

void GPlayerHost::rest() {
  goIdle();
  updateBuffers();
}

void GPlayerHost::goDead() {
  models()->getPanelModel()->stopAutoFight();
  // Path, task track, auto pick-up and ordered pushes end before the death state begins, so that
  // none of them goes on moving the body.
  trackClear();
  endOrderedMove();
  ss_goDead(direction_, "");
  clearLBuffer();
  bloodStrip.hideStrip();
  layDown();
  setAutoUpdateDisplay(false);
  GRES::GTzFloorVoiceMgr::getInstance()->playEffectRoleDie(sex == SexMale);
  if (auto* scene = GGAME::GGameMgr::getInstance()->sceneGame) scene->goDeadLayer();
  // Left set, requestPending would keep canMove and canAction false after comeAlive, and moveFlag
  // would hold up picking up.
  requestPending = moveFlag = false;
}

void GPlayerHost::comeAlive() {
  dead = false;
  setHP(1);
  setMP(1);
  goIdle();
  showBar();
  onActivePlayer();
  updateHPMP();
}

// Lasting effects

void GPlayerHost::addBuffer(uint32_t id) {
  GPlayer::addBuffer(id);
  // Without a layer to draw on, the buffer still counts but shows no bar.
  if (id == BUF_PROGRESS && objLayer()) {
    const engine::Vec2 point = GASSIST::GMapTool::cellPos2worldPos(position_) + engine::Vec2(0, progressHeight);
    // The map owns the bar: a second buffer with this id replaces it, and deleteBuffer destroys
    // it.
    bufferAnimations_[id] = std::make_unique<CE::GBufferProgress>(id, this, objLayer(), point, 0, depth::effect);
  }
  for (const Charge& charge : charges) {
    if (charge.buffer != id) continue;
    charges_ |= id;
    models()->getPanelModel()->addRightTips(readyTipKind, GSET::text(charge.readyTip));
  }
}

void GPlayerHost::deleteBuffer(uint32_t id) {
  GPlayer::deleteBuffer(id);
  if (id == BUF_PROGRESS) bufferAnimations_.erase(id);
  if (id == BUF_GHOST_SHIELD)
    GMODEL::addSystemLine(GSET::text(TextKey::buffer_ghost_shield_dismiss_tip), GGAME::MSG_TIP);
  if (id == BUF_HOLY_ARMOR) GMODEL::addSystemLine(GSET::text(TextKey::buffer_holy_armor_dismiss_tip), GGAME::MSG_TIP);
  for (const Charge& charge : charges) {
    // A charge that runs out still has its bit, so the tip appears once and the bit goes. After
    // goAttack has struck with it, or on a second delete, the bit is clear and nothing is told.
    if (charge.buffer != id || !(charges_ & id)) continue;
    charges_ &= ~id;
    models()->getPanelModel()->addRightTips(lostTipKind, GSET::text(charge.lostTip));
  }
}

// Its stall

bool GPlayerHost::forbidStall() const {
  // Before a map is set this returns false, so a caller can't take false to mean that the place is
  // suitable.
  return map_ && (GSET::MapConfigMgr::getInstance()->forbidStall(map_->name) || !inSafeArea());
}

bool GPlayerHost::locationCanStall() const {
  bool hasRoom = true;
  position_.enumSight(1, [&](int x, int y) {
    // One blocked cell is enough to refuse, whether the map or something standing there blocks it.
    if (isInMapBlock({x, y}) || GBattleNodeMgr::getInstance()->getNodeRealBlocked(x, y)) hasRoom = false;
  });
  return hasRoom;
}

void GPlayerHost::goStall(const std::string& name, GDirection dir, unsigned short x, unsigned short y) {
  trackClear();
  setDirection(dir);
  // Runs all that follows a finished step, so position_ and serverCell agree on the stall's cell
  // before the stall is shown.
  arriveAt({x, y});
  updateBuffers();
  showStall(name);
  models()->getStallModel()->onStartStall(name);
}

void GPlayerHost::goStallStop() {
  goIdle();
  hideStall();
  // Emptied before the model is told, so that onStopStall doesn't find the old goods.
  stall.Clear();
  models()->getStallModel()->onStopStall();
}

}  // namespace GCORE
