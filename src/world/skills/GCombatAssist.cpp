/*
 * Acts for the player in frames without input: it renews worn-off effects, practises a skill,
 * fights monsters, picks up goods and refills the belt. update() runs the fighting part in a fixed
 * order, and each step asks may() again, since a cast by an earlier step can occupy the player.
 * Fighters at a distance share target_ and path_ between frames and take one step or cast per
 * call, while warriors and goods are left to the player's tracker. updateGoods() runs apart from
 * this and works off beltChecks_, which the use of goods fills and the server's answers release.
 */
#include "world/skills/GCombatAssist.h"

#include "base/GTime.h"
#include "data/GGoodsConfigMgr.h"
#include "data/GSkillConfigMgr.h"
#include "model/ModelManager.h"
#include "model/hud/PanelModel.h"
#include "model/settings/GControllerSettingMenu.h"
#include "net/GNetBehaviorMgr.h"
#include "net/GNetReqeustMgr.h"
#include "world/GGameMgr.h"
#include "world/actors/TargetMgr.h"
#include "world/actors/fixed/GMapGoods.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/actors/monsters/GMonsterMgr.h"
#include "world/goods/GoodsMgr.h"
#include "world/goods/GoodsUnderWay.h"
#include "world/map/GBattleNodeMgr.h"
#include "world/skills/GSkillMgr.h"

using namespace GCORE;

namespace GASSIST {
namespace {

constexpr int sight = 11;                                // cells
// A belt cell is looked at from the first time on and given up at the last. With 0.5 and 1, a cell
// that is still filled after 0.7 seconds is looked at again, and after 1 second its check is
// dropped.
constexpr float firstBeltLook = 0.5f, lastBeltLook = 1;  // seconds after the answer

/// Skills whose effect is renewed whenever it has worn off.
constexpr struct {
  // The order of the rows is the order of casting. A row that heeds neither cool-down nor mana
  // leaves that test to the cast itself.
  EventSMType option;
  SKILLID skill;
  BUFID effect;
  bool heedsCoolDown, heedsMana;
  BUFID greaterEffect = {};  // of the skill's highest level
} keptUp[] = {
    {EventSMType::skill_auto_sunsword, SKILL_SUN_SWORD, BUF_SUN_SWORD, true, false},
    {EventSMType::skill_auto_ktz, SKILL_KAITIAN, BUF_KAITIAN, true, false},
    {EventSMType::skill_auto_fire, SKILL_FIRE_SWORD, BUF_FIRE_SWORD, true, true},
    {EventSMType::skill_auto_def, SKILL_MAGIC_SHIELD, BUF_SHIELD, false, true, BUF_GREAT_SHIELD},
    {EventSMType::skill_auto_hide, SKILL_INVISIBLE, BUF_INVISIBLE, false, true},
};

auto* host() { return GPlayerHost::getInstance(); }
auto* grid() { return GBattleNodeMgr::getInstance(); }
auto* skills() { return GSkillMgr::getInstance(); }
auto* settings() { return GGAME::GControllerSettingMenu::getInstance(); }

// The state machine must allow the change, and no request may be waiting for its answer. It is
// asked anew before each action, because the action before may have changed both.
bool may(GStateType state) {
  return host()->stateMachine.getIdleByNextState(state) && !GNET::GNetReqeustMgr::getInstance()->isRequesting();
}
bool isTracking() { return host()->tracker.getKind() != GTrackMgr::None; }
bool isFree(GCell cell) { return !host()->isInMapBlock(cell) && !grid()->getNodeBlocked(cell.x, cell.y); }

/// Null also where the map bans it.
GSkillBase* usableSkill(unsigned short id) { return skills()->isAllowedHere(id) ? skills()->getSkill(id) : nullptr; }

/// The first of them that the player can use and has the mana for, or 0.
unsigned short firstAffordable(std::initializer_list<unsigned short> ids) {
  // The order of the list is the preference, so the caller puts the stronger wish first.
  for (unsigned short id : ids) {
    if (const GSkillBase* skill = usableSkill(id); skill && skill->checkMP()) return id;
  }
  return 0;
}

// A cell without a node counts as free of danger, so callers may ask about cells beyond the edge.
int dangerOn(GCell cell) {
  const GBattleNode* node = grid()->getBattleNode(cell.x, cell.y);
  return node ? node->dangerMonsterCount() : 0;
}

int getCellMonsterCountAround(GCell cell, int radius) {
  int count = 0;
  cell.enumARound(radius, [&](int x, int y) { count += dangerOn({x, y}); });
  return count;
}

/// How many eighths of a turn lie between this way and the nearest threat.
int getDirDistance(const std::array<bool, directionCount>& threatened, GDirection dir) {
  // It starts at 1 because checkKite() asks only about directions that aren't threatened
  // themselves. With a single threat in direction 0, direction 1 gives 1 and direction 4, straight
  // away from it, gives 4.
  int turn = 1;
  while (turn < 4 && !threatened[moveClockwise(dir, turn)] && !threatened[moveAnticlockwise(dir, turn)]) ++turn;
  return turn;
}

/// Steps away from monsters that have come too close: to where the fewest are, and most squarely away from these.
bool checkKite() {
  const GCell here = host()->getPosition();
  std::array<bool, directionCount> threatened{};
  for (GDirection dir = 0; dir < directionCount; ++dir) threatened[dir] = dangerOn(here.moved(dir)) > 0;
  // Without a monster on a neighbouring cell there is nothing to flee from, and the caller goes on
  // to fight.
  if (std::ranges::count(threatened, true) == 0) return false;

  std::optional<GCell> best;
  std::pair<int, int> bestScore;
  for (GDirection dir = 0; dir < directionCount; ++dir) {
    // The loop ends at the first cell that isn't free, so the second step never leads across a
    // blocked one.
    for (int steps = 1; steps <= 2 && !threatened[dir] && isFree(here.moved(dir, steps)); ++steps) {
      const GCell cell = here.moved(dir, steps);
      // Pairs compare from left to right and the lower wins: fewer monsters first, then the wider
      // turn, which is negated for that. So (1, -4) beats (1, -2) but loses to (0, -1). On a tie
      // the cell found first stays, hence one step rather than two.
      const std::pair score{getCellMonsterCountAround(cell, 2), -getDirDistance(threatened, dir)};
      if (!best || score < bestScore) best = cell, bestScore = score;
    }
  }
  if (best) host()->goMove(*best);
  // False when hemmed in on all sides: the caller then casts instead of fleeing.
  return best.has_value();
}

}  // namespace

void GCombatAssist::update(float /*dt*/) {
  if (host()->playMode == PlayWaiting || host()->dead || !may(GStateType::Cast)) return;
  keepSkillsUp();
  autoPractice();
  if (GGAME::GGameMgr::getInstance()->autoFight) autoFight();
  autoCast();
}

// Cells, monsters and ids of the old map mean nothing on the next one. The checks of the belt
// stay, as they don't depend on the map.
void GCombatAssist::onLeaveMap() {
  path_.clear();
  target_ = nullptr;
  passedOver_.clear();
  seeksOtherGoods_ = false;
}

void GCombatAssist::keepSkillsUp() {
  for (const auto& rule : keptUp) {
    GSkillBase* skill = usableSkill(rule.skill);
    if (!skill || !GGAME::isOn(rule.option) || !may(GStateType::Cast)) continue;
    // Either effect is enough. Asking for the lesser one alone would cast the shield again and
    // again at its highest level.
    if (host()->findBufferId(rule.effect) || host()->findBufferId(rule.greaterEffect)) continue;
    if ((rule.heedsCoolDown && skill->skillOnCD()) || (rule.heedsMana && !skill->checkMP())) continue;
    skill->castQuietly();
  }
}

void GCombatAssist::autoPractice() {
  if (!may(GStateType::Cast) || !settings()->canAutoSkill()) return;
  // This comes before the skill is looked up, so it also happens when nothing can be cast below.
  settings()->setUserSkillTime();
  const auto* row = GSET::GSkillConfigMgr::getInstance()->getSkillCfg(settings()->getAutoSkillName());
  GSkillBase* skill = row && !movesCaster(row->id) ? usableSkill(row->id) : nullptr;
  if (skill && !skill->forbidCast(host()->getPosition()) && skill->checkMP()) skill->castQuietly();
}

// Fighting

GMonster* GCombatAssist::getNearestMonster() const {
  // No distances are compared: the first match in the order of enumARoundBreak() wins. Each
  // visited cell overwrites found, so after a vain search it may still hold a monster that was
  // rejected, and only the result of the enumeration tells whether it counts.
  GMonster* found = nullptr;
  const bool any = host()->getPosition().enumARoundBreak(sight, [&](int x, int y) {
    const GBattleNode* node = grid()->getBattleNode(x, y);
    found = node ? node->findAliveMonster() : nullptr;
    return found && GBattleNode::isFoe(*found) && !isPassedOver(*found);
  });
  return any ? found : nullptr;
}

void GCombatAssist::passOver(const GRole& role) {
  constexpr int pause = 10'000;  // ms
  // Kind and id together form the key, since ids alone could clash between monsters and goods.
  // Passing over the same one again starts the pause anew. Outdated entries stay until the map is
  // left, but isPassedOver() ignores them.
  passedOver_[{role.getObjType(), role.getID()}] = GBASE::GTime::getCurrentTick() + pause;
}

bool GCombatAssist::isPassedOver(const GRole& role) const {
  const auto passed = passedOver_.find({role.getObjType(), role.getID()});
  return passed != passedOver_.end() && passed->second > GBASE::GTime::getCurrentTick();
}

void GCombatAssist::autoFight() {
  if (isTracking()) return;
  // A mage who can afford neither spell falls through to the warrior's way and strikes by hand. A
  // Taoist without his spell still goes to fightFromAfar(), where he at least keeps stepping back.
  switch (host()->occupation) {
    case OccuTaoist:
      return fightFromAfar(firstAffordable({SKILL_SOUL_FIRE}));
    case OccuMagic:
      if (const unsigned short spell = firstAffordable({SKILL_THUNDER, SKILL_FIREBALL})) return fightFromAfar(spell);
      [[fallthrough]];
    case OccuWarrior:
      return autoFight_Warrior();
  }
}

void GCombatAssist::autoFight_Warrior() {
  if (!may(GStateType::Cast)) return;
  // From here the tracker does the work, and autoFight() stays out of it for as long as it tracks
  // something.
  if (GMonster* monster = getNearestMonster()) host()->tracker.trackTo(monster);
}

void GCombatAssist::fightFromAfar(unsigned short skillId) {
  if (!may(GStateType::Cast) && !may(GStateType::Run)) return;
  // Stepping back comes before everything else and makes the stored path useless, since it began
  // at another cell.
  if (may(GStateType::Run) && checkKite()) return path_.clear();

  // The manager must be asked before target_ is dereferenced, because the monster may have been
  // deleted meanwhile. A living target is kept even if another comes nearer.
  if (!GMonsterMgr::getInstance()->findMonster(target_) || target_->dead) target_ = getNearestMonster();
  if (!target_) return;
  GGAME::GGameMgr::getInstance()->setSelectedRole(target_);

  GSkillBase* skill = skills()->getSkill(skillId);
  if (!skill || !may(GStateType::Cast)) return;
  if (skill->outOfSkillRange(target_->getPosition())) return approach(*target_);
  // A target that the player touched himself is left alone. Otherwise this one is entered, which
  // also gives autoCast() somebody to aim at.
  if (auto* targets = TargetMgr::getInstance(); !targets->getTouchRole()) targets->setTouchRole(target_);
  skill->castQuietly(target_);
  path_.clear();
}

void GCombatAssist::approach(const GMonster& monster) {
  if (!may(GStateType::Run)) return;
  // A path is computed once and then used up one cell per call. Only when it is empty is there a
  // new search.
  if (path_.empty()) {
    target_ = nullptr;  // the nearest may be another by the time the player gets there
    auto* finder = GPathFindMgr::getInstance();
    // A search that isn't over at once is ended here, not continued in later frames.
    if (!finder->findPath(host()->getPosition(), monster.getPosition())) finder->clearPath();
    finder->copyPathWithoutHeadAndTail(path_);
    if (path_.empty()) return passOver(monster);
  }
  const GCell next = path_.front();
  path_.pop_front();
  // A next cell more than one step away means that the player was moved otherwise. Dropping the
  // rest makes the next call search from where he stands now.
  if (host()->getPosition().Distance(next) > 1 || !host()->goMove(next)) path_.clear();  // the rest leads nowhere
}

void GCombatAssist::autoCast() {
  const int occupation = host()->occupation;
  if (!GGAME::GGameMgr::isMobile() || (occupation != OccuMagic && occupation != OccuTaoist)) return;
  GRole* target = TargetMgr::getInstance()->getTouchRole();
  if (!target) assistSkill = 0;
  // Without a target assistSkill has just become 0, which differs from both spells, so this line
  // also keeps a null target from being used below.
  if (assistSkill != (occupation == OccuTaoist ? SKILL_SOUL_FIRE : SKILL_THUNDER) || !may(GStateType::Cast)) return;
  if (isTracking()) assistSkill = 0;
  GSkillBase* skill = usableSkill(assistSkill);
  if (skill && !skill->outOfSkillRange(target->getPosition())) skill->castQuietly(target);
}

// Goods

void GCombatAssist::passOverGoods(GCell cell) {
  grid()->enumMapGoods(cell.x, cell.y, [this](const GMapGoods* goods) { passOver(*goods); });
  // The search waits for the next updateGoods(), which starts it only if nothing is being tracked
  // by then.
  seeksOtherGoods_ = true;
}

/// It goes on by itself from goods to goods, but asks only once for those that the server leaves there.
bool GCombatAssist::runNearestGoodByCell() {
  // Once the button is off, the memory of the last round is wiped, so that the next press asks for
  // everything again.
  if (!GMODEL::models()->getPanelModel()->autoPick) fetched_.clear(), toldOfOthersGoods_ = false;
  const auto isNew = [this](const GMapGoods* goods) { return !fetched_.contains(goods->getID()); };
  const GCell here = host()->getPosition();
  // Goods under the player's feet come first and need no walk, so here it doesn't matter whether
  // they were passed over.
  if (const GBattleNode* node = grid()->getBattleNode(here.x, here.y);
      node && std::ranges::any_of(node->goods, isNew)) {
    host()->compareTouchHostCell(true);
    return true;
  }
  const auto isInReach = [&](const GMapGoods* goods) { return isNew(goods) && !isPassedOver(*goods); };
  return here.enumARoundBreak(sight, [&](int x, int y) {
    const GBattleNode* node = grid()->getBattleNode(x, y);
    if (!node || node->getBlocked() || std::ranges::none_of(node->goods, isInReach)) return false;
    host()->tracker.trackToGoods({x, y});
    return true;
  });
}

bool GCombatAssist::mayTellOfOthersGoods() {
  // The exchange answers with the old value and sets the flag: the first call gives true, the
  // following ones false. With the button off the flag isn't touched and the answer is true.
  return !GMODEL::models()->getPanelModel()->autoPick || !std::exchange(toldOfOthersGoods_, true);
}

void GCombatAssist::checkAutoGoods(int container, int cell, unsigned short configId) {
  const auto* goods = GSET::GGoodsConfigMgr::getInstance()->getGoods(configId);
  const bool usedUp = configId != 0 && goods && GASSIST::GoodsMgr::isForBelt(goods->type);
  if (container != CarryBelt || !usedUp) return;
  BeltCheck& check = beltChecks_[cell];
  // Several uses in a row add up, and each resets the clock. Two draughts from one cell make
  // awaited 2, and the clock starts only when the second answer has brought it to 0.
  check = {configId, check.awaited + 1};
}

void GCombatAssist::startAutoCheck(int cell) {
  const auto check = beltChecks_.find(cell);
  if (check == beltChecks_.end()) return;
  int& awaited = check->second.awaited;
  awaited = host()->belt.hasGoods(cell) ? std::max(0, awaited - 1) : 0;  // an emptied cell waits for no more
}

void GCombatAssist::awaitNoAnswers() {
  // Those answers won't come any more. Without this the clocks would stand still and the cells
  // would never be refilled.
  for (auto& [cell, check] : beltChecks_) check.awaited = 0;
}

void GCombatAssist::updateGoods(float dt) {
  if (std::exchange(seeksOtherGoods_, false) && !isTracking()) runNearestGoodByCell();
  // True removes the entry, false keeps it for another look in the next frame. An emptied cell
  // gets its spare from the bag, and its entry goes even if the bag has none.
  std::erase_if(beltChecks_, [](const auto& entry) {
    const auto& [cell, check] = entry;
    if (check.elapsed < firstBeltLook) return false;
    if (host()->belt.hasGoods(cell)) return check.elapsed >= lastBeltLook;
    const int spare = settings()->getIndexGoodByIdBag(check.configId);
    if (GoodsUnderWay::getInstance()->has(CarryBag, spare)) return false;  // perhaps to another cell of the belt
    if (spare >= 0) GNET::GNetBehaviorMgr::getInstance()->requestMoveGoods(CarryBag, spare, CarryBelt, cell);
    return true;
  });
  // The clock runs only while no answer is awaited, so a check can't come due before the server
  // has dealt with the last use.
  for (auto& [cell, check] : beltChecks_)
    if (!check.awaited) check.elapsed += dt;
}

}  // namespace GASSIST
