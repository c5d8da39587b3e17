/*
 * Decides whether a skill of the local player may be cast, where it is aimed, and which action of
 * the player carries it out. There are three ways in: by mouse, by touch, and quietly for the
 * assistant. They test cool-down, state and mana as the kind of skill demands, work out an Aim and
 * hand it to release(). Tracked blows go another way by touch: they are armed, and the player
 * walks up to an enemy. lastCast_ drives the cool-down, and quiet_ silences the tips during an
 * assistant's cast. Several comparisons rely on the order of the values in SkillKind.
 */
#include "world/skills/GSkillBase.h"

#include "base/GTime.h"
#include "base/TextKeys.h"
#include "data/GSkillConfigMgr.h"
#include "data/StringConfigMgr.h"
#include "model/ModelManager.h"
#include "model/hud/AtkModes.h"
#include "model/hud/PanelModel.h"
#include "scene/ClassicListener.h"
#include "scene/GSceneGame.h"
#include "widget/UIRoot.h"
#include "world/actors/TargetMgr.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/actors/monsters/GMonster.h"
#include "world/actors/players/GPlayerRemote.h"
#include "world/map/GBattleNodeMgr.h"
#include "world/map/GPathFindMgr.h"
#include "world/skills/GSkillMgr.h"

namespace GCORE {
namespace {

// The first limits the walk to a tapped cell, the second the distance of an enemy that the player
// didn't choose himself.
constexpr int walkReach = 11, searchReach = 10;  // cells

auto* hub() { return GGAME::GGameMgr::getInstance(); }
auto* host() { return GPlayerHost::getInstance(); }
auto* grid() { return GBattleNodeMgr::getInstance(); }
auto* targets() { return GASSIST::TargetMgr::getInstance(); }
auto* panel() { return GMODEL::models()->getPanelModel(); }

bool hostMay(GStateType state) { return host()->stateMachine.getIdleByNextState(state); }
int distanceTo(GCell cell) { return host()->getPosition().Distance(cell); }
// Distance 0, the same cell, counts as beside. Null gives false, so results of a search can be
// passed in directly.
bool isBeside(const GRole* role) { return role && distanceTo(role->getPosition()) <= 1; }
bool askedOnPad() { return hub()->sceneGame && hub()->sceneGame->mobileState.padRequest; }
bool isSteered() { return hub()->sceneGame && isStep(hub()->sceneGame->mobileState.getState()); }

/// None for a skill that the table doesn't know.
std::optional<int> valueOf(const GSkillBase& skill, GSET::Numbers GSET::GSkillConfig::*column) {
  const auto* row = GSET::GSkillConfigMgr::getInstance()->getSkillCfg(skill.id);
  if (!row) return {};
  const GSET::Numbers& byLevel = row->*column;
  // A level beyond the table takes its last entry: with four entries, level 7 reads index 3. An
  // empty column counts as 0, which differs from the missing value of an unknown skill.
  return byLevel.empty() ? 0 : byLevel[std::min<size_t>(skill.level, byLevel.size() - 1)];
}

bool fightsPlayers() { return host()->atkMode != GMODEL::peaceMode; }

GRole* nearestEnemy() {
  const GCell centre = host()->getPosition();
  const bool playersFirst = hub()->sceneGame && hub()->sceneGame->mobileState.priorAtkPlayer();
  // Players come first only if the setting asks for it and the mode isn't peace. If none is found,
  // the search falls back to monsters.
  if (playersFirst && fightsPlayers()) {
    if (GRole* player = grid()->findNearlyPlayer(centre)) return player;
  }
  return grid()->findNearlyMonster(centre);
}

/// Somewhere to aim at that is surely on the map.
GCell randomCell() {
  // Nothing is random here: each coordinate moves five cells toward the middle of the map. On a
  // width of 100, x = 60 becomes 55 and x = 50 becomes 55 too.
  const auto inward = [](int place, int size) { return place > size / 2 ? place - 5 : place + 5; };
  return {inward(host()->getPosition().x, grid()->getWidth()), inward(host()->getPosition().y, grid()->getHeight())};
}

bool canBeFought(const GRole& role) {
  return role.getObjType() == MAP_OBJ_PLAYER || role.getObjType() == MAP_OBJ_MONSTER;
}

/// False: no way leads there, or none that is found at once.
bool walkUpTo(GRole* enemy) {
  // Null or a role of another kind fails both casts and starts nothing. The result then tells only
  // of what the tracker was doing already.
  if (auto* monster = dynamic_cast<GMonster*>(enemy)) host()->trackTo(monster);
  if (auto* player = dynamic_cast<GPlayerRemote*>(enemy)) host()->trackTo(player);
  // A search that still runs counts as failure, so the caller can turn to a nearer enemy instead
  // of waiting.
  return host()->tracker.getKind() != GTrackMgr::None && !GPathFindMgr::getInstance()->isSearching();
}

/// False: there is none near, or no way there.
bool walkToTappedCell() {
  const GCell cell = targets()->getTappedCell();
  if (cell == GCell::CellNull || distanceTo(cell) > walkReach) return false;
  host()->trackTo(cell);
  return host()->tracker.getKind() != GTrackMgr::None;
}

}  // namespace

// What it takes

bool GSkillBase::isLockableSkill() const {
  // By touch, skills that can be armed on the pad are lockable too, except the fire wall, which is
  // aimed at a place.
  return is(SkillRule::Lockable) || (GGAME::GGameMgr::isMobile() && canHangUp() && id != SKILL_FIREWALL);
}

bool GSkillBase::checkMP() const {
  const auto cost = valueOf(*this, &GSET::GSkillConfig::mpCost);
  // A skill that the table doesn't know can't be paid for, whereas one with an empty cost column
  // is free.
  return cost && host()->mp >= *cost;
}

int GSkillBase::getCoolTime() const { return valueOf(*this, &GSET::GSkillConfig::coolTime).value_or(0); }

// Before the first cast there is no cool-down. At the very tick on which the time is over the
// skill is ready again.
bool GSkillBase::skillOnCD() const { return lastCast_ && GBASE::GTime::getCurrentTick() < *lastCast_ + getCoolTime(); }

bool GSkillBase::outOfSkillRange(GCell cell) const {
  const auto range = valueOf(*this, &GSET::GSkillConfig::rangeCast);
  // An unknown skill has no range at all, so each cell is too far for it.
  return !range || cell.x < 0 || cell.y < 0 || distanceTo(cell) > *range;
}

/// Lacking mana starts the cool-down, so that a held button doesn't fill the screen with tips.
bool GSkillBase::checkMpAndNoTip() {
  if (checkMP()) return true;
  lastCast_ = GBASE::GTime::getCurrentTick();
  if (!quiet_) panel()->addCheckMPTips();
  return false;
}

bool GSkillBase::isHostReady() const {
  // A tracked blow begins with walking, so being able to walk or run is enough. The direct kind
  // demands an idle player, the others only that a cast may follow the current state.
  if (isTrackSkill()) return hostMay(GStateType::Run) || hostMay(GStateType::Walk);
  return rule_.kind == SkillKind::Direct ? host()->stateMachine.getIdle() : hostMay(GStateType::Cast);
}

/// Of all but plain blows.
bool GSkillBase::mayBegin() {
  // The fire blow may begin in any state of the player. Mana is tested last because that test has
  // effects: on failure it starts the cool-down and shows a tip, which must not happen for a skill
  // that couldn't begin anyway.
  if (is(SkillRule::Passive) || !(rule_.kind == SkillKind::AtkFire || isHostReady())) return false;
  return checkMpAndNoTip();
}

bool GSkillBase::forbidCast(GCell cell) const {
  if (id != SKILL_FIREWALL) return false;
  // Blocked ground is refused without a word; only the safe area gets a message, and that not
  // during a quiet cast.
  if (host()->isInMapBlock(cell)) return true;
  if (!host()->cellInSafeArea(cell)) return false;
  if (!quiet_) GSkillMgr::refuse(TextKey::err_safearea_forbid_firewall);
  return true;
}

// Casting

bool GSkillBase::release(Aim aim) {
  switch (rule_.kind) {
    case SkillKind::Atk:
      host()->goAttack(host()->getDirection(), id);
      break;
    case SkillKind::AtkFire:
      host()->goCastWithoutEffect(id);
      break;
    case SkillKind::SavageBump:
      host()->goCast(id, host()->getDirection());
      break;
    case SkillKind::Direct:
      host()->goCast(id);
      break;
    case SkillKind::Direction:
      host()->goCast(id, aim.cell.DirectionTo(host()->getPosition()));
      break;
    case SkillKind::Aoe:
      // Leaving here skips the time stamp below, so a refused place costs no cool-down.
      if (forbidCast(aim.cell)) return false;
      host()->goCast(id, aim.cell);
      break;
    case SkillKind::Target:
    case SkillKind::TraceTarget:
      host()->goCast(id, aim.cell, aim.role);
  }
  // The cool-down starts with the request itself. The mouse relies on this line, since castSkill()
  // doesn't call castSuccess().
  lastCast_ = GBASE::GTime::getCurrentTick();
  return true;
}

void GSkillBase::castSuccess() {
  // castAtkMobile() gets here without release(), so the time must be set here too, or tracked
  // blows would have no cool-down.
  lastCast_ = GBASE::GTime::getCurrentTick();
  GGAME::UIRoot::getInstance()->skillPad().updateRefreshSkillCDTime(id);
}

void GSkillBase::castQuietly(GRole* enemy) {
  // The flag holds for everything called below and must be cleared at the end, so there must be no
  // early return in between. Otherwise the player's own casts would stay without tips.
  quiet_ = true;
  if (!enemy) {
    GGAME::GGameMgr::isMobile() ? castSkillMobile() : castSkill();
  } else if (isMeantFor(*enemy) && mayBegin() && release({enemy->getPositionServer(), enemy})) {
    castSuccess();
  }
  quiet_ = false;
}

/// In peace no other player is struck, nor his pet; the own one never is. Nobody helps a wild monster.
bool GSkillBase::isMeantFor(const GRole& role) const {
  const auto* monster = role.getObjType() == MAP_OBJ_MONSTER ? static_cast<const GMonster*>(&role) : nullptr;
  const bool isPet = monster && monster->isPet();
  // A helpful skill suits players and pets in each mode, which is why it is settled before the
  // mode is asked.
  if (isBufferSkill()) return !monster || isPet;
  if (isPet && monster->getOwner() == host()->getName()) return false;
  return fightsPlayers() || !(isPet || role.getObjType() == MAP_OBJ_PLAYER);
}

void GSkillBase::armNextBlow() const {
  // The plain attack needs no arming.
  if (isTrackSkill() && id != SKILL_ATTACK) GSkillMgr::getInstance()->armSpecialAttack(id);
}

// With the mouse

void GSkillBase::castSkill() {
  if (skillOnCD()) return;
  if (rule_.kind == SkillKind::Atk) return armNextBlow();  // a click strikes it
  // Aiming comes after the tests because it can change the locked role.
  if (mayBegin()) release(isAimed() ? aimByMouse() : Aim{});
}

/// It stays with the last one whom it was meant for.
GRole* GSkillBase::lockedRole() const {
  if (!isLockableSkill() || canHangUp()) return nullptr;
  // An unsuitable selection leaves the old lock in place. The lock is then tested again, since a
  // change of the attack mode can make it unsuitable as well.
  if (GRole* selected = hub()->getSelectedRole(); selected && isMeantFor(*selected)) hub()->setLockRole(selected);
  GRole* locked = hub()->getLockRole();
  return locked && isMeantFor(*locked) ? locked : nullptr;
}

GSkillBase::Aim GSkillBase::aimByMouse() const {
  GRole* role = lockedRole();
  if (!role) role = hub()->getSelectedRole();
  // A helpful skill pointed at an enemy goes to the player himself instead.
  if (role && isBufferSkill() && !isMeantFor(*role)) role = host();

  Aim aim{role ? role->getPositionServer() : hub()->mouseCell, role};
  // Aimed at the player or his own cell, such a skill is sent toward the middle of the map,
  // without a role.
  if (!canCastSelf() && (role ? role == host() : aim.cell == host()->getPosition())) return {randomCell()};
  // Healing on bare ground means the player, though the aim keeps the cell under the mouse.
  if (!role && id == SKILL_HEAL) aim.role = host();
  if (!role) return aim;
  const bool isAimedAtHim = isMeantFor(*role) && (rule_.kind != SkillKind::TraceTarget || canBeFought(*role));
  // The cast still goes to his cell, but it names nobody.
  if (!isAimedAtHim) aim.role = nullptr;  // only where he stands counts
  return aim;
}

// By touch

void GSkillBase::castSkillMobile() {
  // This takes in the kinds up to SavageBump in the order of the enum. Only for these is the
  // cool-down tested here; a new kind must be placed accordingly.
  const bool isBlow = rule_.kind <= SkillKind::SavageBump;
  if (isBlow && skillOnCD()) return;
  if (rule_.kind == SkillKind::Atk && isTrackSkill()) {
    armNextBlow();
    return castAtkMobile();
  }
  // A blow that isn't tracked needs only the right state. The other kinds pass mayBegin(), which
  // also asks for mana.
  if (!(rule_.kind == SkillKind::Atk ? hostMay(GStateType::Cast) : mayBegin())) return;
  const auto aim = isAimed() ? aimByTouch() : Aim{};
  if (!aim || !release(*aim)) return;
  // Asked for on the pad, the fire blow goes on to an attack. castAtkMobile() calls castSuccess()
  // itself, so it isn't called twice.
  if (rule_.kind == SkillKind::AtkFire && askedOnPad()) return castAtkMobile();
  castSuccess();
}

std::optional<GSkillBase::Aim> GSkillBase::aimByTouch() const {
  // This must come before touchedRole(), because the search for a cell may enter a new touched
  // enemy, whom the aim then names.
  const std::optional<GCell> cell = getTargetCell();
  if (cell && *cell != GCell::CellNull) return Aim{*cell, touchedRole()};
  // A helpful skill falls back on the player even if the chosen place was too far. An area skill
  // does so only if the answer was CellNull, not if the player was told of the distance.
  if (isBufferSkill() || (cell && rule_.kind == SkillKind::Aoe)) return Aim{host()->getPositionServer(), host()};
  return {};
}

GRole* GSkillBase::touchedRole() const {
  GRole* role = targets()->getTouchRole();
  return role && isMeantFor(*role) ? role : nullptr;
}

std::optional<GCell> GSkillBase::inRangeOrTell(GCell cell) const {
  if (cell == GCell::CellNull || !outOfSkillRange(cell)) return cell;
  // CellNull instead of none lets a quiet area skill fall back on the player's own place in
  // aimByTouch().
  if (quiet_) return GCell::CellNull;
  const std::string tip = GSET::text(TextKey::skill_out_range_tip);
  panel()->addRightTips(1, tip);
  GGAME::ClassicListener::getInstance()->addTip(GGAME::ClassicListener::TipColor::Red, tip);
  return {};
}

std::optional<GCell> GSkillBase::getTargetCell() const {
  const GRole* touched = touchedRole();
  if (canHangUp()) {
    const GCell target = panel()->getTargetCell(), tapped = targets()->getTappedCell();
    // The tapped cell wins unless there is none, or the pad was used and has a target of its own.
    const bool meansTarget = tapped == GCell::CellNull || (target != GCell::CellNull && askedOnPad());
    if (!meansTarget) return inRangeOrTell(tapped);
    // Armed on the pad it goes where the finger says, even onto a friend.
    const bool isArmed = GGAME::UIRoot::getInstance()->skillPad().getHangUpSkillId() == id;
    // What gets past this line has a target on the pad but nobody suitable touched and isn't
    // armed, so an enemy is searched for below.
    if (touched || isArmed || target == GCell::CellNull) return inRangeOrTell(target);
  }
  if (!touched) return findTargetCell();
  const auto cell = inRangeOrTell(touched->getPosition());
  // Range is measured to the shown position, but the cast goes to the one the server knows.
  // CellNull and none pass through unchanged.
  return cell == touched->getPosition() ? touched->getPositionServer() : cell;
}

/// The player has chosen nobody whom it is meant for.
GCell GSkillBase::findTargetCell() const {
  // For these aimByTouch() then takes the player himself.
  if (isBufferSkill()) return GCell::CellNull;
  if (GRole* enemy = nearestEnemy(); enemy && !outOfSkillRange(enemy->getPosition())) {
    targets()->setTouchRole(enemy);
    return enemy->getPosition();
  }
  const GCell tapped = targets()->getTappedCell();
  return outOfSkillRange(tapped) ? randomCell() : tapped;
}

GRole* GSkillBase::findEnemy() const {
  if (GRole* touched = touchedRole()) return touched;
  GRole* nearest = nearestEnemy();
  // The limit holds only for the nearest enemy; a touched one is returned at whatever distance.
  return nearest && distanceTo(nearest->getPosition()) <= searchReach ? nearest : nullptr;
}

bool GSkillBase::hasEnemyBeside() const { return isBeside(findEnemy()) || isBeside(nearestEnemy()); }

/// Where the chosen one is out of reach, also because of the stick, the nearest is struck. The chosen one stays chosen.
void GSkillBase::castAtkMobile() {
  if (GRole* enemy = findEnemy()) {
    if (enemy != targets()->getTouchRole()) targets()->setTouchRole(enemy);
    GRole* nearest = nearestEnemy();
    // While the stick is used, an enemy beside the player is struck rather than a chosen one
    // farther off.
    const bool isHeld = isSteered() && isBeside(nearest) && !isBeside(enemy);
    // If held, the walk to the chosen one isn't even started. The comparison avoids a second try
    // at the same enemy, and a null nearest does no harm in walkUpTo().
    if ((isHeld || !walkUpTo(enemy)) && nearest != enemy) walkUpTo(nearest);
    if ((id == SKILL_SEMICIRCLE || id == SKILL_FIRE_SWORD) && askedOnPad()) host()->tracker.ignoreStep = true;
  } else if (!walkToTappedCell()) {
    actAtk();
  }
  // The cool-down starts on each of these ways, also when the player has only set out or struck
  // the air.
  castSuccess();
}

/// A blow into the air.
void GSkillBase::actAtk() const {
  if (rule_.kind == SkillKind::Atk && hostMay(GStateType::Attack)) host()->goAttack(host()->getDirection(), id);
}

}  // namespace GCORE
