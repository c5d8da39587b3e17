/*
 * Holds the local player's skills by id, and decides whether a cast goes ahead and which blow a
 * melee attack turns into. Skills come in through addSkill, which drops ids that the client has no
 * rule for. The three cast functions look the skill up and ask the map before the skill itself
 * takes over. getAtkSkill goes through the known blows in order of preference and uses up the one
 * armed beforehand.
 */
#include "world/skills/GSkillMgr.h"

#include "base/TextKeys.h"
#include "data/MapConfigMgr.h"
#include "data/StringConfigMgr.h"
#include "engine/io/json.h"
#include "model/ModelManager.h"
#include "model/character/PropertyModel.h"
#include "model/chat/SystemLine.h"
#include "model/hud/PanelModel.h"
#include "model/settings/GControllerSettingMenu.h"
#include "scene/GSceneGame.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/map/GBattleNodeMgr.h"
#include "world/map/GMap.h"

namespace GCORE {
namespace {

auto* host() { return GPlayerHost::getInstance(); }
// Not just a test for standing still: the end of an attack may be cut short for a cast, but a cast
// of the host has to be over before the next one.
bool hostMayCast() { return host()->stateMachine.getIdleByNextState(GStateType::Cast); }
void showSkills() { GMODEL::models()->getPropertyModel()->reloadSkill(); }

bool monsterAt(GDirection dir, int steps) {
  const GCell cell = host()->getPosition().moved(dir, steps);
  return GBattleNodeMgr::getInstance()->getMonsterCount(cell.x, cell.y, false) > 0;
}

bool somebodyAt(GDirection dir, int steps) {
  const GCell cell = host()->getPosition().moved(dir, steps);
  return monsterAt(dir, steps) || GBattleNodeMgr::getInstance()->getPlayerCount(cell.x, cell.y, false) > 0;
}

}  // namespace

// What the server tells

void GSkillMgr::loadFromJsonCfg(const std::string& text) {
  clearAll();
  const auto list = engine::Json(text);
  for (int i = 0; i < list.size(); ++i) {
    engine::Json skill;
    list.Get(i, skill);
    const auto number = [&](const char* key) { return skill.value(key, uint16_t{0}); };
    addSkill(number("id"), number("lv"), number("exp"), number("shutcut"));
  }
}

void GSkillMgr::addSkill(unsigned short id, unsigned short level, unsigned short exp, unsigned short shortcut) {
  const SkillRule* rule = findSkillRule(id);
  if (!rule) return;
  // A skill that is already held keeps its level, experience and key; new values for it have to
  // come through updateSkill.
  if (auto [place, isNew] = skills_.try_emplace(id, *rule, level, exp); isNew) {
    place->second.key = GGAME::SkillKey(shortcut);
  }
  showSkills();
  GMODEL::models()->getPanelModel()->loadDefaultSkill(id);
}

void GSkillMgr::updateSkill(unsigned short id, unsigned short level, unsigned short exp) {
  GSkillBase* skill = getSkill(id);
  if (!skill) return;
  skill->level = level;
  skill->exp = exp;
}

// Pointers got from getSkill for this id dangle afterwards, while those to other skills stay good,
// as the map's nodes don't move.
void GSkillMgr::deleteSkill(unsigned short id) {
  skills_.erase(id);
  showSkills();
}

void GSkillMgr::clearAll() {
  skills_.clear();
  armed_ = SKILL_NONE;
  showSkills();
}

// Looking them up

GSkillBase* GSkillMgr::getSkill(unsigned short id) {
  // The plain attack is put in on first demand, at level 1, so this lookup can't be const. Its row
  // must stay in the rule table, since the result is dereferenced at once.
  if (id == SKILL_ATTACK) skills_.try_emplace(id, *findSkillRule(id), 1, 1);
  const auto found = skills_.find(id);
  return found == skills_.end() ? nullptr : &found->second;
}

unsigned short GSkillMgr::getSkillLevel(unsigned short id) {
  const GSkillBase* skill = getSkill(id);
  return skill ? skill->level : 0;
}

unsigned short GSkillMgr::getSkillId(GGAME::SkillKey key) const {
  const auto found = std::ranges::find(skills_, key, [](auto& entry) { return entry.second.key; });
  // A skill without a shortcut has the key SkillKeyNone, so a search for that would find the first
  // such skill; hence it counts as no match. If two skills share a key, the lower id wins, as the
  // map is sorted.
  return found == skills_.end() || key == GGAME::SkillKeyNone ? 0 : found->first;
}

bool GSkillMgr::checkSkillCD(unsigned short id) {
  const GSkillBase* skill = getSkill(id);
  return skill && !skill->skillOnCD();
}

bool GSkillMgr::checkSkillKey(GGAME::SkillKey key) const {
  const unsigned short id = getSkillId(key);
  return id && !skills_.at(id).skillOnCD();
}

void GSkillMgr::findSkillByPage(std::vector<GSkillBase*>& found, int page, int count) {
  int place = 0;
  for (auto& [id, skill] : skills_) {
    if (id == SKILL_ATTACK) break;
    // Places count from 0 in order of id: with 8 to a page, page 1 takes places 8 to 15. A count
    // of 0 finds nothing and is never divided by. The result is appended to what the vector holds.
    if (count > 0 && place++ / count == page) found.push_back(&skill);
  }
}

// Casting

bool GSkillMgr::isAllowedHere(unsigned short id) const {
  const GMap* map = host()->getMap();
  // Without a map nothing is forbidden.
  return !map || !GSET::MapConfigMgr::getInstance()->skillForbid(id, map->name);
}

bool GSkillMgr::mapCanCast(unsigned short id) const {
  const bool allowed = isAllowedHere(id);
  if (!allowed) refuse(TextKey::skill_use_forbid_tips);
  return allowed;
}

void GSkillMgr::refuse(std::string_view textKey) {
  auto* scene = GGAME::GGameMgr::getInstance()->sceneGame;
  // The exchange marks the held key as answered and yields the former mark, so the first refusal
  // gets through and later ones stop here. With no skill key down the mark isn't touched, and the
  // player is told each time.
  if (scene && scene->keyboardState.getPressedSkillKey() && std::exchange(scene->keyboardState.isAnswered, true)) return;
  GMODEL::addSystemLine(GSET::text(textKey));
}

void GSkillMgr::castSkillID(unsigned short id) {
  GSkillBase* skill = getSkill(id);
  if (!skill || !mapCanCast(id)) return;
  GGAME::GGameMgr::isMobile() ? skill->castSkillMobile() : skill->castSkill();
}

void GSkillMgr::castSkillMobile(unsigned short id) {
  GSkillBase* skill = getSkill(id);
  // A skill that the player walks up to the enemy for may be asked for in the middle of another
  // action; the others need a host that is free.
  if (!skill || !(skill->isTrackSkill() || hostMayCast())) return;
  if (!skill->skillOnCD()) {
    // The map is asked after the cool-down, so a skill that isn't ready brings no message about
    // the map.
    if (mapCanCast(id)) skill->castSkillMobile();
  } else if (!skill->checkMP()) {
    GMODEL::models()->getPanelModel()->addCheckMPTips();  // the assistant, too, may have begun the cool-down in vain
  }
}

void GSkillMgr::castSkill(GGAME::SkillKey key) {
  const unsigned short id = getSkillId(key);
  // The map comes last because it speaks to the player when it refuses; a busy host stays silent.
  // The lookup can't throw, since the id was just found in the same map.
  if (id && hostMayCast() && mapCanCast(id)) skills_.at(id).castSkill();
}

// The warrior's blows

unsigned short GSkillMgr::getAtkSkill(GDirection dir) {
  // Charged blows go first and cost no look at armed_, so a blow that the player armed is kept for
  // a later attack.
  if (atkJudgeCharged(SKILL_SUN_SWORD, BUF_SUN_SWORD, dir, 4)) return SKILL_SUN_SWORD;
  if (atkJudgeCharged(SKILL_KAITIAN, BUF_KAITIAN, dir, 4)) return SKILL_KAITIAN;
  if (atkJudgeCharged(SKILL_FIRE_SWORD, BUF_FIRE_SWORD, dir, 1)) return SKILL_FIRE_SWORD;

  if (knows(SKILL_SEMICIRCLE) && (armed_ == SKILL_SEMICIRCLE || GGAME::isOn(EventSMType::skill_auto_slave))) {
    // Arming replaces the judgement about targets, but not the mana. The request is used up even
    // if the mana is short, and the choice then moves on to the blows below.
    const bool wanted = takeArmed(SKILL_SEMICIRCLE) || atkJudgeSemicircle(dir);
    if (wanted && getSkill(SKILL_SEMICIRCLE)->checkMP()) return SKILL_SEMICIRCLE;
  }
  if (knows(SKILL_ASSASSINATE)) {
    const bool wanted = takeArmed(SKILL_ASSASSINATE) || GGAME::isOn(EventSMType::skill_bayonet_always);
    // Somebody exactly two cells away is enough by himself, without a look at the mana here; the
    // plain blow is tried for the next cell only.
    if ((wanted && getSkill(SKILL_ASSASSINATE)->checkMP()) || somebodyAt(dir, 2)) return SKILL_ASSASSINATE;
  }
  if (knows(SKILL_SLAY) && getSkill(SKILL_SLAY)->getHitSlay() && somebodyAt(dir, 1)) return SKILL_SLAY;
  return SKILL_ATTACK;
}

bool GSkillMgr::takeArmed(unsigned short id) {
  if (armed_ != id) return false;
  armed_ = SKILL_NONE;
  return true;
}

bool GSkillMgr::atkJudgeCharged(unsigned short id, uint32_t buffer, GDirection dir, int reach) const {
  // The charge shows as a buffer on the host, so a known skill without it is passed over before
  // any cell is looked at.
  if (!knows(id) || !host()->findBufferId(buffer)) return false;
  for (int steps = 1; steps <= reach; ++steps) {
    if (somebodyAt(dir, steps)) return true;
  }
  return false;
}

/// It is worth its mana when it reaches a second monster.
bool GSkillMgr::atkJudgeSemicircle(GDirection dir) const {
  // A monster must stand straight ahead, and another one step anticlockwise or one or two steps
  // clockwise from there. Other players don't count, unlike for the other blows.
  return monsterAt(dir, 1) && (monsterAt(moveAnticlockwise(dir, 1), 1) || monsterAt(moveClockwise(dir, 1), 1) ||
                               monsterAt(moveClockwise(dir, 2), 1));
}

}  // namespace GCORE
