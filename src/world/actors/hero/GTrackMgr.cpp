/*
 * Leads the local player to a cell, goods, a rock to mine, a monster or another player, one step
 * for each update in which he is ready. Starting a track ends the old one and looks for a path,
 * which may take several updates. Each step then compares where he stands with where the last step
 * should have left him, and plans anew if they differ. Near an enemy the choice is between
 * striking, walking on and first taking up a place for the thrust. kind_ tells what is being
 * tracked and has to be set before a path is sought, since it decides whether the path ends on the
 * target or beside it.
 */
#include "world/actors/hero/GTrackMgr.h"

#include <utility>

#include "model/settings/GControllerSettingMenu.h"
#include "world/GGameMgr.h"
#include "world/actors/TargetMgr.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/actors/hero/TrackCallback.h"
#include "world/actors/monsters/GMonsterMgr.h"
#include "world/actors/players/GPlayerRemoteMgr.h"
#include "world/map/GBattleNodeMgr.h"
#include "world/skills/GCombatAssist.h"
#include "world/skills/GSkillMgr.h"

namespace GCORE {

namespace {

constexpr int thrustReach = 2, chargedReach = 4;

bool isBlocked(GCell cell) { return GBattleNodeMgr::getInstance()->getNodeBlocked(cell.x, cell.y); }
bool knows(unsigned short skill) { return GSkillMgr::getInstance()->getSkill(skill); }
bool isTwoAwayInLine(GCell cell, GCell other) { return cell.Distance(other) == 2 && cell.Balance(other) == 0; }
// Doubling avoids halves: (6, 5) lies between (5, 5) and (7, 5), as 12 = 5 + 7 and 10 = 5 + 5.
bool liesBetween(GCell middle, GCell a, GCell b) { return 2 * middle.x == a.x + b.x && 2 * middle.y == a.y + b.y; }

// The path must not be empty.
GCell takeFront(Path& path) {
  const GCell cell = path.front();
  path.pop_front();
  return cell;
}

}  // namespace

// Beginning and ending

void GTrackMgr::trackTo(GCell cell) {
  // A target where he already is, or where the server has him, is ignored, and a running track
  // goes on.
  if (cell != owner_->getPosition() && cell != owner_->serverCell) start(Cell, cell);
}

void GTrackMgr::trackToGoods(GCell cell) { start(Goods, cell); }
void GTrackMgr::trackToMining(GCell cell) { start(Mining, cell); }
void GTrackMgr::trackTo(GMonster* monster) { start(Monster, monster->getPositionServer(), monster->getID()); }
void GTrackMgr::trackTo(GPlayerRemote* player) { start(Player, aimAt(*player), player->getID()); }

void GTrackMgr::start(Kind kind, GCell target, unsigned short targetId) {
  trackClear();
  kind_ = kind;
  targetId_ = targetId;
  stepCell_ = owner_->getPosition();
  findPathsTo(target);
}

bool GTrackMgr::trackClear() {
  ignoreStep = false;
  // Cleared before the listener is called, so a trackClear from inside onTrackEnd finds nothing
  // left to end.
  if (std::exchange(kind_, None) == None) return false;
  path_.clear();
  held_ = GCell::CellNull;
  GPathFindMgr::getInstance()->clearPath();
  // Taken out first, so it is told once and may set a new listener while being told.
  if (TrackCallback* told = std::exchange(listener, nullptr)) told->onTrackEnd();
  return true;
}

bool GTrackMgr::trackCellClear() {
  ignoreStep = false;
  return kind_ == Cell && trackClear();
}

void GTrackMgr::onLeaveMap() {
  trackClear();
  // trackClear leaves the listener in place if no track was running, so it is dropped here as
  // well.
  listener = nullptr;
}

// The way

void GTrackMgr::findPathsTo(GCell target) {
  target_ = target;
  path_.clear();
  const int distance = owner_->getPosition().Distance(target);
  if (distance > 1) return onSearched(GPathFindMgr::getInstance()->findPath(owner_->getPosition(), target));
  // A kind that stops beside its target is already near enough, and its path stays empty.
  if (!endsOnTarget()) return;
  if (isBlocked(target) || owner_->isInMapBlock(target)) {
    giveUp();
  } else if (distance == 1) {
    path_.push_back(target);
  }
}

void GTrackMgr::onSearched(bool finished) {
  // The search goes on in update, one portion each time.
  if (!finished) return GGAME::GGameMgr::getInstance()->showLoading();
  GGAME::GGameMgr::getInstance()->hideLoading();
  const auto* finder = GPathFindMgr::getInstance();
  held_ = GCell::CellNull;
  path_.clear();
  // Both ends are part of the path. As searches start only from more than one cell away, a real
  // way has at least three cells: his own, one between and the target.
  if (finder->getPathSize() <= 2) {
    giveUp();
  } else if (endsOnTarget() && !owner_->isInMapBlock(target_)) {
    finder->copyPathWithoutHead(path_);
  } else {
    // Stops one cell short, beside an enemy or rock, or in front of a target that can't be
    // crossed.
    finder->copyPathWithoutHeadAndTail(path_);
  }
}

/// Nobody can get there. Whoever would ask for the same way again has to know.
void GTrackMgr::giveUp() {
  // The assistant has to hear of it before trackClear, which resets the kind that these tests
  // read.
  auto* assistant = GASSIST::GCombatAssist::getInstance();
  if (const GMonster* monster = kind_ == Monster ? findMonster() : nullptr) assistant->passOver(*monster);
  if (kind_ == Goods && !isBlocked(target_)) assistant->passOverGoods(target_);  // who stands on them may leave
  if (kind_ == Cell) GASSIST::TargetMgr::getInstance()->onNoWay(target_);
  trackClear();
}

void GTrackMgr::update(float /*dt*/) {
  if (auto* finder = GPathFindMgr::getInstance(); finder->isSearching()) return onSearched(finder->continuePath());
  // trackClear can drop a search without hiding the loading sign, so it is hidden here.
  GGAME::GGameMgr::getInstance()->hideLoading();
  if (kind_ == None || !isOwnerReady()) return;
  // He was pushed or his step was refused, so the rest of the path no longer starts where he
  // stands.
  if (owner_->getPosition() != stepCell_) return goReTrack();
  switch (kind_) {
    case Player:
      return goContinuePlayer();
    case Monster:
      return goContinueMonster();
    case Mining:
      return goContinueCellMining();
    default:
      return goPath();
  }
}

bool GTrackMgr::isOwnerReady() const {
  if (!owner_->stateMachine.getIdleByNextState(endsOnTarget() ? GStateType::Run : GStateType::Attack)) return false;
  // Against an enemy it is enough that he can strike; whether he can also walk is asked later,
  // when a step is needed.
  return kind_ == Player || kind_ == Monster ? owner_->canAction() : owner_->canMove();
}

void GTrackMgr::goPath() {
  if (!owner_->canMove()) return void(trackClear());
  if (pathNode(0) == GCell::CellNull) return trackMoveOver();

  // A cell held back last time comes before the rest of the path.
  GCell next = held_ == GCell::CellNull ? takeFront(path_) : std::exchange(held_, GCell::CellNull);
  if (!path_.empty()) {
    const GCell after = takeFront(path_);
    // Two cells in a straight line become one run: from (5, 5), the path (6, 5), (7, 5) leads
    // directly to (7, 5). With (6, 5), (7, 6) he walks to (6, 5), and (7, 6) is held for the next
    // step.
    const bool isRun = liesBetween(next, owner_->getPosition(), after);
    (isRun ? next : held_) = after;
    if (listener) listener->onTrackStep(path_);
  }
  stepTo(next);
}

void GTrackMgr::trackMoveOver() {
  if (endsOnTarget() && owner_->isInMapBlock(target_)) return giveUp();  // it got as near as it can
  if (kind_ == Monster || kind_ == Player) return goReTrack();           // he was pushed away from it
  if (kind_ == Goods) owner_->compareTouchHostCell(true);
  kind_ = None;
}

void GTrackMgr::stepTo(GCell cell) {
  // stepCell_ is set only for a step that began, or update would take the missing step for a push.
  if (!owner_->goMove(cell)) return goReTrack();
  stepCell_ = cell;
}

// Begins the same track again from where he now stands. Enemies are looked up by id, so the path
// leads to their present place. No step is taken here; that is left to a later update.
void GTrackMgr::goReTrack() {
  switch (kind_) {
    case None:
      return;
    case Goods:
    case Cell:
      if (target_ == owner_->getPosition()) break;
      if (isBlocked(target_)) return giveUp();
      return kind_ == Goods ? trackToGoods(target_) : trackTo(target_);
    case Mining:
      if (!isBlocked(target_)) return trackToMining(target_);
      break;
    case Monster:
      if (GMonster* monster = findMonster()) return trackTo(monster);
      break;
    case Player:
      if (GPlayerRemote* player = findPlayer()) return trackTo(player);
      break;
  }
  trackClear();
}

GCell GTrackMgr::pathNode(size_t index) const {
  // The held cell counts as index 0 and moves the path up by one: with one held, index 1 gives
  // path_[0].
  if (held_ != GCell::CellNull && index-- == 0) return held_;
  return index < path_.size() ? path_[index] : GCell::CellNull;
}

void GTrackMgr::goContinueCellMining() {
  const GCell here = owner_->getPosition();
  if (here.Distance(target_) != 1) return goPath();
  // The track isn't ended, so he strikes again whenever he is ready.
  owner_->goAttack(target_.DirectionTo(here), SKILL_MINING);
}

// The enemy

GMonster* GTrackMgr::findMonster() const {
  GMonster* monster = GMonsterMgr::getInstance()->findMonster(targetId_);
  // Looked up afresh each time and not kept as a pointer. One that is dead or can't be seen counts
  // as gone.
  return monster && !monster->dead && monster->isVisible() ? monster : nullptr;
}

GPlayerRemote* GTrackMgr::findPlayer() const {
  GPlayerRemote* player = GPlayerRemoteMgr::getInstance()->findPlayer(targetId_);
  return player && !player->dead ? player : nullptr;
}

void GTrackMgr::goContinueMonster() {
  GMonster* monster = findMonster();
  if (!monster) return void(trackClear());
  const GCell here = owner_->getPosition(), cell = monster->getPositionServer();
  // One that isGod is asked and not struck: he walks up beside it, sends the query, and the track
  // ends.
  if (!monster->isGod()) return closeIn(*monster, cell);
  if (here.Distance(cell) != 1) return follow(cell);
  owner_->goQuery(cell.DirectionTo(here));
  trackClear();
}

void GTrackMgr::goContinuePlayer() {
  GPlayerRemote* player = findPlayer();
  if (!player) return void(trackClear());
  closeIn(*player, aimAt(*player));
}

/// Where the server has the player, if a blow can land there. Else where the player is seen.
GCell GTrackMgr::aimAt(const GPlayerRemote& player) const {
  const GCell here = owner_->getPosition(), real = player.getPositionServer();
  const int distance = here.Distance(real);
  // Three cells off in line with a charge ready, the server's cell is in reach; two off in line,
  // it takes the thrust.
  const bool inReach = distance == 1 || (distance > thrustReach && blowFor(real, false)) ||
                       (isTwoAwayInLine(here, real) && knows(SKILL_ASSASSINATE));
  // Seen on the host's own cell, the player would give no direction to strike in, so the server's
  // cell is used.
  return inReach || player.getPosition() == here ? real : player.getPosition();
}

void GTrackMgr::closeIn(GRole& enemy, GCell cell) {
  const GCell here = owner_->getPosition();
  // The thrust is used on a player at any time, but on a monster only if the setting asks for it
  // and ignoreStep is off.
  if (const unsigned short blow = blowFor(cell, kind_ == Player || seeksThrust())) {
    GGAME::GGameMgr::getInstance()->setLockRole(&enemy);
    return owner_->goAttack(cell.DirectionTo(here), blow);
  }
  const int distance = here.Distance(cell);
  if (distance == thrustReach && seeksThrust() && knows(SKILL_ASSASSINATE)) return goThrustPosition(cell);
  if (distance <= thrustReach || distance > chargedReach) return follow(cell);

  if (!owner_->canMove()) return void(trackClear());
  // From here on the enemy is three or four cells away. Without the thrust, the path to a monster
  // is simply walked on, while a player's cell is compared first.
  if (!seeksThrust()) return kind_ == Monster ? goPath() : follow(cell);
  if (cell != target_) return goReTrack();
  // The path may lead over a place for the thrust by itself.
  const auto isThrustPosition = [&](GCell node) { return node != GCell::CellNull && isTwoAwayInLine(node, cell); };
  // Taken as a single step, since goPath might run past the place.
  if (isThrustPosition(pathNode(0))) return leavePathFor(pathNode(0));
  // goPath either runs onto that second cell or holds it, so it comes first in the next update.
  isThrustPosition(pathNode(1)) ? goPath() : goThrustPosition(cell);
}

// The path is kept as long as the enemy stands where it leads.
void GTrackMgr::follow(GCell cell) { cell == target_ ? goPath() : goReTrack(); }

// Gives 0 if no blow can land. Next to the enemy the skill manager chooses; further off he must be
// in line, within 4 cells for a charge and at exactly 2 for the thrust. If both charges wait, the
// sun sword goes first.
unsigned short GTrackMgr::blowFor(GCell cell, bool mayThrust) const {
  const GCell here = owner_->getPosition();
  const int distance = here.Distance(cell);
  if (distance == 1) return GSkillMgr::getInstance()->getAtkSkill(cell.DirectionTo(here));
  if (distance == 0 || distance > chargedReach || here.Balance(cell) != 0) return 0;
  if (knows(SKILL_SUN_SWORD) && owner_->findBufferId(BUF_SUN_SWORD)) return SKILL_SUN_SWORD;
  if (knows(SKILL_KAITIAN) && owner_->findBufferId(BUF_KAITIAN)) return SKILL_KAITIAN;
  return distance == thrustReach && mayThrust && knows(SKILL_ASSASSINATE) ? SKILL_ASSASSINATE : 0;
}

bool GTrackMgr::seeksThrust() const { return !ignoreStep && GGAME::isOn(EventSMType::skill_step_bayonet); }

void GTrackMgr::goThrustPosition(GCell enemy) {
  GCell position;
  if (owner_->canMove() && canMoveToAssassinate(owner_->getPosition(), enemy, position)) return leavePathFor(position);
  // With no such place within one step, he just keeps to the path.
  goPath();
}

void GTrackMgr::leavePathFor(GCell cell) {
  target_ = GCell::CellNull;  // whoever walks on from there needs a new path
  stepTo(cell);
}

bool GTrackMgr::canMoveToAssassinate(GCell start, GCell target, GCell& result) const {
  const auto isFree = [&](GCell cell) { return !isBlocked(cell) && !owner_->isInMapBlock(cell); };
  return target.enumAssassinatePosition([&](int x, int y) {
    // Overwritten by each place tried, so the result counts only if the method returns true.
    result = {x, y};
    if (!isFree(result)) return false;
    // One walk or one run must be enough. From (5, 5), the place (7, 5) also needs (6, 5) free; in
    // line and two apart, the halves come out whole.
    return start.Distance(result) == 1 ||
           (isTwoAwayInLine(start, result) && isFree({(start.x + x) / 2, (start.y + y) / 2}));
  });
}

}  // namespace GCORE
