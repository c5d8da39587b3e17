// The local player from map to map and from frame to frame, and the numbers that its bars show.
#include "world/actors/hero/GPlayerHost.h"

#include "base/TextKeys.h"
#include "data/GRoleAttributeConfigMgr.h"
#include "data/MapConfigMgr.h"
#include "data/StringConfigMgr.h"
#include "model/ModelManager.h"
#include "model/character/PropertyModel.h"
#include "model/guild/GuildModel.h"
#include "model/hud/PanelModel.h"
#include "model/map/EnterMapModel.h"
#include "model/map/MinimapModel.h"
#include "model/npc/FuncPlatModel.h"
#include "model/settings/GControllerSettingMenu.h"
#include "model/trade/StallModel.h"
#include "model/trade/StallRemoteModel.h"
#include "net/GNetBehaviorMgr.h"
#include "net/GNetReqeustMgr.h"
#include "scene/ClassicListener.h"
#include "scene/GLayer_GameObj.h"
#include "widget/UIRoot.h"
#include "world/GGameMgr.h"
#include "world/actors/monsters/GMonsterMgr.h"
#include "world/actors/players/GPlayerRemoteMgr.h"
#include "world/actors/players/GStallMgr.h"
#include "world/actors/players/PlayerFigure.h"
#include "world/effects/GBufferAnimation.h"
#include "world/goods/GoodsUnderWay.h"
#include "world/map/GMap.h"
#include "world/skills/GCombatAssist.h"

namespace GCORE {

using GGAME::ClassicListener;
using GMODEL::models;
using GNET::GNetBehaviorMgr;

namespace {

// The modes run from 0 to 5. The limit keeps a map's own mode in range and makes the switch start
// over after 5.
constexpr int atkModeCount = 6;

engine::Blend blendOf(bool isBMP) { return isBMP ? engine::blendScreen : engine::blendNormal; }

void followRulesOf(const GMap& map) {
  unsigned char mode = 0;
  // This is a request; atkMode itself changes in setAtkMode.
  if (GSET::MapConfigMgr::getInstance()->autoChangeAtkMode(map.name, mode) && mode < atkModeCount)
    GNetBehaviorMgr::getInstance()->requestChangeAtkMode(mode);
  if (map.name == GSET::StringConfigMgr::getInstance()->getPreString(TextKey::xinshoumap))
    GGAME::UIRoot::getInstance()->skillPad().setGuideAnim(true);
}

/// Once in every frame, whether the local player stands, walks or waits for an answer. The view scrolls as a whole, so
/// nobody has to be moved along with it in the middle of a step.
void updateOthers(float dt) {
  GPlayerRemoteMgr::getInstance()->update(dt);
  GStallMgr::getInstance()->update(dt);
  GMonsterMgr::getInstance()->update(dt);
  GPlayerRemoteMgr::getInstance()->updateRoleAnimation(dt);
  GMonsterMgr::getInstance()->updateRoleAnimation(dt);
  // There may be no object layer at this moment, and the others are updated all the same.
  if (auto* layer = GGAME::GGameMgr::getInstance()->getObjLayer()) layer->updateHostPlayer(dt);
}

}  // namespace

// From map to map

void GPlayerHost::onEnterMap(GMap* map, engine::Node* layer) {
  endOrderedMove();
  models()->getPanelModel()->fbCountdown.clear();
  GPlayer::onEnterMap(map, layer);
  // Worked out anew from hp, whatever held on the last map: with 0 the player enters lying down,
  // with 1 it is alive.
  dead = hp < 1;
  if (dead) goDeadEnd();
  // A request that was open on the last map mustn't hold the player up here. The server's cell
  // starts out as the place of entry, since update falls back on it when a step is cut short.
  requestPending = moveFlag = false;
  serverCell = position_;
  restoreBuffers();

  models()->getPanelModel()->setMap(map);
  models()->getMinimapModel()->onEnterMap(map);
  models()->getEnterMapModel()->onEnterMap(map);
  ClassicListener::getInstance()->onEnterMap(map);
  showBar();
  updateDisplay();
  tracker.onEnterMap();
  // The map may be null, and its rules can't be read then.
  if (map) followRulesOf(*map);
}

void GPlayerHost::showBar() {
  bloodStrip.setFriend();
  bloodStrip.showBloodNumber();
}

void GPlayerHost::onLeaveMap() {
  GGAME::UIRoot::getInstance()->emptyHand();
  endOrderedMove();
  // Reads the buffers that are showing now, so it comes before the base class leaves the map.
  saveBuffers();
  GPlayer::onLeaveMap();

  models()->getMinimapModel()->onLeaveMap();
  models()->getEnterMapModel()->onLeaveMap();
  models()->getStallModel()->onHostLeaveMap();
  models()->getStallRemoteModel()->onHostLeaveMap();
  models()->getFuncPlatModel()->onCloseView();
  ss_goClear();
  greyValue = 0;
  trackClear();
  tracker.onLeaveMap();
}

void GPlayerHost::saveBuffers() {
  // Fresh values from the server are kept and the shown ones are added to them; stale ones are
  // dropped first. With a fresh 4 and a shown 1, savedBuffers becomes 5; without the flag it would
  // be 1.
  if (!savedBuffersFresh) {
    savedLBuffers_.clear();
    savedBuffers = 0;
  }
  for (uint8_t id : shownLBuffers()) savedLBuffers_.push_back(id);
  for (const auto& [id, animation] : bufferAnimations_)
    if (id != BUF_PROGRESS) savedBuffers |= id;  // a number, which as bits would mean a shield and both poisons
}

void GPlayerHost::restoreBuffers() {
  // Both stores are emptied as they are read, so the same buffers aren't brought back a second
  // time on a later entry.
  initBuffers(std::exchange(savedBuffers, 0));
  for (uint8_t id : std::exchange(savedLBuffers_, {})) addLBuffer(id);
  savedBuffersFresh = false;
}

void GPlayerHost::release() {
  // Relies on the container numbers being consecutive; a number without a carry gives null and is
  // passed over.
  for (int container = CarryBag; container <= CarryFunction; ++container)
    if (GCarry* carry = getCarry(container)) carry->Clear();
  sellPlat.deleteGoods(0);  // it has no cells to clear
  stallAnimation_ = nullptr;
  occupation = OccuNone;
  sex = SexNone;
  pkValue = greyValue = 0;
  // Goes through this class's own setter, so the guild model is told and the remote players are
  // refreshed as well.
  setGuildName("");
  bufferIds_.clear();
  charges_ = 0;
  controlled = false;
  petId = 0;
  petPickState = 1;
  atkSpeedAddition = castSpeedAddition = 0;
}

void GPlayerHost::forgetPassing() {
  // Unlike release, this keeps the bag, the guild, the pet and the character itself. Of the
  // carries it empties directly, it takes just the trade and function ones and the sell plat.
  if (isStalling()) goStallStop();
  for (const int container : {CarryTrade, CarryFunction}) getCarry(container)->Clear();
  sellPlat.deleteGoods(0);
  GoodsUnderWay::getInstance()->clear();
  GASSIST::GCombatAssist::getInstance()->awaitNoAnswers();
  bufferIds_.clear();
  bufferAnimations_.clear();
  for (const uint8_t id : shownLBuffers()) deleteLBuffer(id);
  charges_ = 0;
  controlled = false;
}

// From frame to frame

void GPlayerHost::update(float dt) {
  GPlayer::update(dt);
  // Has to follow the base update, which may just have brought the state machine to rest. Still
  // being between two cells while idle means that the step won't end by itself, so it is ended on
  // the server's cell.
  if (moveFlag && stateMachine.getIdle()) updateMoveEnd(serverCell);  // a turn or a blow has cut the step short
  updateRoleAnimation(dt);
  updateOthers(dt);
  // A dead player's hp is below its maximum too, so without this test it would go on asking for
  // potions.
  if (!dead) drinkPotions();
  crush_.update(dt);
  updatePickGoods(dt);
}

// Kept apart from update so that the tracker decides after the player and the others have had
// their turn in the frame.
void GPlayerHost::updateEnd(float dt) { tracker.update(dt); }

void GPlayerHost::drinkPotions() const {
  auto* settings = GGAME::GControllerSettingMenu::getInstance();
  // A full bar isn't reported. At 80 of 100 hp the settings get both numbers and decide for
  // themselves.
  if (hp < hpMax) settings->updateHpMpState(true, hp, hpMax);
  if (mp < mpMax) settings->updateHpMpState(false, mp, mpMax);
}

// Looks and bars

GPlayer::Outfit GPlayerHost::outfit() const {
  const auto worn = [&](EquipLoc place) -> unsigned short {
    // An empty place counts as configId 0.
    const GGoods* goods = body.getGoods(place);
    return goods ? goods->configId : 0;
  };
  return {.weapon = worn(LocWeapon), .armor = worn(LocArmor), .fashionArmor = worn(LocFashion)};
}

void GPlayerHost::onActivePlayer() {
  GPlayer::onActivePlayer();
  GPlayerRemoteMgr::getInstance()->updateAll();
}

void GPlayerHost::layDown() {
  if (figure_) figure_->layDown(position_.y, true);
}

void GPlayerHost::setHighlight(bool on) {
  setAutoUpdateDisplay(on);
  // The stall name is lit just while there is a stall, but switching the highlight off puts it out
  // in either case.
  if (figure_) figure_->setStallNameLit(on && isStalling());
}

bool GPlayerHost::looksSimple() const { return GPlayer::looksSimple() && GSET::text(TextKey::simple_host_tag) != "1"; }

void GPlayerHost::updateSpriteFrame_Hair(engine::SpriteFrame* frame) {
  // Hair shows with BMP armour and no fashion. In the other cases the base class is still called,
  // with null for the frame, instead of being left with the last hair it was given.
  const bool covered = fashion || !getArmorIsBMP();
  GPlayer::updateSpriteFrame_Hair(covered ? nullptr : frame);
}

void GPlayerHost::updateSpriteFrame_WeaponEffect(engine::SpriteFrame* frame) {
  // The blending is set again with each frame, so it follows a change of weapon. showFrame may
  // give no sprite, and then there is nothing to set.
  if (auto* sprite = showFrame(PlayerFigure::WeaponEffect, frame)) sprite->setBlend(blendOf(getWeapeonIsBMP()));
}

void GPlayerHost::updateSpriteFrame_ArmorEffect(engine::SpriteFrame* frame) {
  if (auto* sprite = showFrame(PlayerFigure::ArmorEffect, frame)) sprite->setBlend(blendOf(getArmorIsBMP()));
}

void GPlayerHost::setRoleName(const std::string& name) {
  GPlayer::setRoleName(name);
  models()->getPropertyModel()->setRoleName(name);
}

void GPlayerHost::setGuildName(const std::string& name) {
  models()->getGuildModel()->setGuildName(name);
  GPlayer::setGuildName(name);
  GPlayerRemoteMgr::getInstance()->updateAll();
}

void GPlayerHost::setHair(int kind) {
  GPlayer::setHair(kind);
  models()->getPropertyModel()->notifyHairChange(kind);
}

void GPlayerHost::setFashion(int shown) {
  GPlayer::setFashion(shown);
  // The model hears a yes or no: 1 counts as shown, any other value as not.
  models()->getPropertyModel()->onFashionChanged(shown == 1);
}

void GPlayerHost::updateDisplay() {
  updateWeapeon();
  updateArmor();
  // The bars come last, after the looks have been brought up to date.
  updateHair();
  updateHPMP();
}

void GPlayerHost::showLife() {
  GPlayer::showLife();
  // Life goes out to two listeners, the panel and the classic interface, apart from the other
  // numbers, so the base class can have it shown by itself.
  models()->getPanelModel()->setHP(hp, hpMax);
  ClassicListener::getInstance()->onHP(hp, hpMax);
}

void GPlayerHost::updateHPMP() {
  // Changes of hp, mp, experience and level all end up here, and the full set is sent each time,
  // not just what changed. A new number for the bars has to be given to both the panel and the
  // classic listener.
  showLife();
  auto* panel = models()->getPanelModel();
  panel->setMP(mp, mpMax);
  panel->setLevel(level);
  panel->setExp(exp, nextExp);
  panel->updateTopTips();
  panel->updateWeight();
  models()->getPropertyModel()->onAttrChanged();
  models()->getPropertyModel()->onStateChanged();

  auto* classic = ClassicListener::getInstance();
  classic->onMP(mp, mpMax);
  classic->onLevel(level);
  classic->onExp(exp, nextExp);
  classic->onAttributesChanged();
}

void GPlayerHost::onHPorMPchange(int newHp, int newMp) {
  // The base class takes in the new values first, because updateHPMP sends out the members and not
  // these arguments.
  GPlayer::onHPorMPchange(newHp, newMp);
  updateHPMP();
}

void GPlayerHost::onExperienceChange(unsigned value) {
  setExp(value);
  updateHPMP();
}

void GPlayerHost::onLevelChange(int value) {
  GPlayer::onLevelChange(value);
  // Looked up by the level member once the base class has dealt with the change. If the table has
  // no row, the old nextExp stays. It has to be set before updateDisplay sends it to the bars.
  if (const auto* row = GSET::GRoleAttributeConfigMgr::getInstance()->getLvCfg(occupation, level))
    nextExp = row->NextExperience;
  updateDisplay();
}

// Switches. Each changes when the server says so.

void GPlayerHost::setAtkMode(unsigned char mode) {
  atkMode = mode;
  models()->getPanelModel()->setAtkMode(mode);
  ClassicListener::getInstance()->onAtkMode(mode);
}

void GPlayerHost::changeAtkMode() {
  // Asks for the next mode and leaves atkMode alone. From 2 it asks for 3, from 5 for 0, and a
  // second call before the answer asks for the same mode again.
  GNetBehaviorMgr::getInstance()->requestChangeAtkMode(atkMode + 1 < atkModeCount ? atkMode + 1 : 0);
}

bool GPlayerHost::forbidChangeAtkMode() const {
  // Without a map nothing is forbidden.
  return map_ && GSET::MapConfigMgr::getInstance()->forbidChangeAtkMode(map_->name);
}

// Asks for the opposite of what is set now: hair 0 sends true, any other kind sends false.
void GPlayerHost::switchHair() { GNetBehaviorMgr::getInstance()->requestChangeHair(hair == 0); }
void GPlayerHost::switchFashion() { GNetBehaviorMgr::getInstance()->requestChangeFashion(fashion == 0); }

void GPlayerHost::switchPetState() {
  if (petId) GNET::GNetReqeustMgr::getInstance()->requestSwitchPetState();
}

void GPlayerHost::onPetStateNotify(unsigned pet, unsigned state) {
  // States 0 and 1 are taken over; a higher one leaves the last pick state standing, while the
  // pet's id is updated regardless. With state 1 stored, a notice of state 2 for pet 7 gives petId
  // 7 and state 1.
  if (state < 2) petPickState = state;
  petId = pet;
  models()->getPanelModel()->updatePetPickState();
  ClassicListener::getInstance()->onPetChanged();
}

}  // namespace GCORE
