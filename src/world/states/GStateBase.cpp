/*
 * Turns a role's current order into pictures and positions, reckoning from the clock and not from
 * the number of updates. onEnter stores the order and its rule; update then picks the clip, waits
 * for missing sheets or hands over to the play function that the rule names. These get an index
 * from frameAt and draw when advanceTo says that something has changed. A finished state goes
 * through end, after which the members may already belong to the next one.
 */
#include "world/states/GStateBase.h"

#include "base/GRand.h"
#include "base/GTime.h"
#include "res/GResMgr.h"
#include "world/GGameMgr.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/actors/monsters/GMonster.h"
#include "world/map/GMapTool.h"

using CE::Clip;
using GASSIST::GMapTool;
using Play = GCORE::StateRule::Play;

namespace GCORE {

namespace {

// Larger than any real index, so advanceTo lets the closing pose through once, and again only when
// the looks have changed.
constexpr int stiffPose = 1000;  // in place of a frame index

int64_t now() { return GBASE::GTime::getCurrentTick(); }
bool isPlayer(const GRole& role) { return role.getObjType() == MAP_OBJ_PLAYER; }
bool isHost(const GRole& role) { return &role == GPlayerHost::getInstance(); }

/// Gates, walls and the like look worse as they lose life. The largest kinds also have an overlay for it.
constexpr int overlayStages = 4;
int damageStages(const GRole& role) {
  if (role.getObjType() != MAP_OBJ_MONSTER) return 1;
  const int kind = static_cast<const GMonster&>(role).getConfigId();
  return kind >= 3000 ? overlayStages : kind >= 2000 ? 3 : 1;
}

int damageStage(const GRole& role) {
  const int stages = damageStages(role);
  if (stages == 1 || role.hpMax <= 0) return 0;
  // With 3 stages and 30 of 100 life left, 70 * 3 / 100 gives stage 2. No life at all would give 3
  // and is held at 2; life above the maximum gives 0. The 64 bits keep the product from
  // overflowing.
  return int(std::clamp<int64_t>((int64_t{role.hpMax} - role.hp) * stages / role.hpMax, 0, stages - 1));
}

// Relies on the clips for the stages following each other directly in the enumeration.
Clip damaged(Clip clip, int stage) { return Clip(int(clip) + stage); }

Clip chooseClip(const GRole& role, const StateOrder& order, const std::string& effect) {
  const Clip usual = ruleOf(order.type).clip;
  if (usual == Clip::Atk) {
    const bool other = effect == "mining" || (isPlayer(role) && effect.empty() && GBASE::GRand::range(1, 10) > 7);
    return other ? Clip::Atk2 : usual;
  }
  if (usual == Clip::Run) {  // only players run, and only forward
    // A collision keeps the way the role already faces, so that is compared with the movement. Who
    // is moved any other way than he faces gets the walking clip, which playStep then fits to the
    // run.
    const GDirection facing = order.type == GStateType::Collision ? role.getDirection() : order.dir;
    return isPlayer(role) && order.target.DirectionTo(role.getPosition()) == facing ? usual : Clip::Walk;
  }
  return usual;
}

}  // namespace

void GStateBase::onEnter(const StateOrder& order, const std::string& effect) {
  rule_ = &ruleOf(order.type);
  order_ = order;
  if (!effect.empty()) skill_ = {effect, rule_->skillPrefix};
  clip_ = entryClip_ = chooseClip(role_, order, effect);
  // Measured from the role's cell at the start; moveBy later takes fractions of this one vector.
  if (rule_->moves()) way_ = GMapTool::cellPos2worldPos(order.target) - GMapTool::cellPos2worldPos(role_.getPosition());
  start_ = now();
  index_ = -1;
  stale_ = showsWaitingPicture_ = mainProcessFinished_ = false;
  // Has to come last: an order with no duration can end here and start the next state.
  update();
}

void GStateBase::onExit() {
  // An attack can be cut off by the next state without passing through end, so its effect is taken
  // away here.
  if (rule_ && rule_->type == GStateType::Attack) role_.updateSpriteFrame_Effect(nullptr);
  rule_ = nullptr;
  skill_ = {};
}

void GStateBase::onLooksChanged() {
  // The index may well stay the same, so this mark is what makes the next update draw again.
  stale_ = true;
  composites_ = nullptr;
}

bool GStateBase::getMainProcessFinished() const {
  // Needs a current rule; the state machine asks only when there is one.
  return rule_->type == GStateType::Stiff ? isPlayer(role_) : mainProcessFinished_;
}

Clip GStateBase::clipNow() const {
  // Read anew in each update, so the picture follows the loss of life while the state goes on.
  if (entryClip_ == Clip::Idle || entryClip_ == Clip::Atked) return damaged(entryClip_, damageStage(role_));
  if (entryClip_ == Clip::Play && Wardrobe(role_, Clip::Play, order_.dir).frameCount() == 0) return Clip::Idle;
  return entryClip_;
}

void GStateBase::update() {
  if (!rule_) return;
  // The same index means another picture in another clip, so it is forgotten and drawn again.
  if (const Clip clip = clipNow(); clip != std::exchange(clip_, clip)) index_ = -1;
  start_ = std::min(start_, now());  // the clock may have been set back
  const int64_t elapsed = std::max<int64_t>(now() - start_, 0);
  const Wardrobe wardrobe(role_, clip_, order_.dir, order_.repeats);
  // The clock runs on while sheets load, so the animation later joins in at the frame that is due.
  if (wardrobe.isOnItsWay() || skill_.isOnItsWay()) return wait(elapsed);
  if (!wardrobe.lacksBody()) {
    // The waiting picture has replaced the body, so the frame must be drawn even if its index
    // hasn't changed.
    stale_ |= std::exchange(showsWaitingPicture_, false);
  } else if (rule_->play == Play::Loop || rule_->play == Play::Step) {
    showWaitingPicture();  // its sheet was lost, but may come after all
  }

  int index = -1;
  switch (rule_->play) {
    case Play::Once:
    case Play::Fall:
      return playOnce(wardrobe, elapsed);
    case Play::Action:
      return playAction(wardrobe, elapsed);
    case Play::Step:
      return playStep(wardrobe, elapsed);
    case Play::Bump:
      return playBump(wardrobe, elapsed);
    case Play::Loop:
      // A loop never ends by itself; the lower bound of 1 avoids a division by zero.
      index = frameAt(elapsed % std::max<int>(order_.duration, 1), wardrobe.frameCount());
      break;
    case Play::FirstFrame:
      index = wardrobe.frameCount() > 0 ? 0 : -1;
      break;
    case Play::LastFrame:
      index = wardrobe.frameCount() - 1;
      break;
  }
  if (advanceTo(index)) show(wardrobe, index);
}

int GStateBase::frameAt(int64_t elapsed, int count) const {
  // Fewer milliseconds than frames would make the time per frame 0. Otherwise, with 1000 ms and 6
  // frames, each gets 166 ms: 500 ms gives frame 3, and 999 ms would give 6 and is held at 5.
  if (count < 1 || order_.duration < count) return -1;
  return int(std::min<int64_t>(elapsed / (order_.duration / count), count - 1));
}

bool GStateBase::advanceTo(int index) {
  if (index < 0 || (index == index_ && !stale_)) return false;
  index_ = index;
  stale_ = false;
  return true;
}

void GStateBase::playOnce(const Wardrobe& wardrobe, int64_t elapsed) {
  const int index = frameAt(elapsed, wardrobe.frameCount());
  // A slow update may jump past the end of a fall. The last frame is then still shown, and the end
  // waits for the next update.
  const bool owesLastFrame = rule_->play == Play::Fall && index > index_;
  if (elapsed >= order_.duration && !owesLastFrame) return end();
  if (advanceTo(index)) show(wardrobe, index);
}

void GStateBase::playAction(const Wardrobe& wardrobe, int64_t elapsed) {
  const bool hurries = role_.getBufferingBehaviorCount() > 0;
  if (elapsed < order_.duration) {
    const int count = wardrobe.frameCount();
    int index = frameAt(elapsed, count);
    // With more behaviour waiting, the start is moved back to match the next frame. For 600 ms, 6
    // frames and index 2, it becomes 300 ms ago, so the next update goes on from frame 3. After
    // the last frame the stiff time is dropped.
    if (hurries && index >= 0) {  // each update gains a frame
      if (++index == count) return end();
      start_ = now() - order_.duration / count * index;
    }
    if (advanceTo(index)) show(wardrobe, index);
    return;
  }
  if (hurries || elapsed >= order_.duration + order_.stiff) return end();

  // From here another action may break in: at once after an attack, otherwise 150 ms into the
  // stiff time.
  mainProcessFinished_ = rule_->type == GStateType::Attack || elapsed - order_.duration >= 150;
  if (!advanceTo(stiffPose)) return;
  // Without a clip for the closing pose the last frame stays.
  if (const Wardrobe stiff(role_, Clip::AtkEnd, order_.dir); stiff.frameCount() > 0) showFigure(stiff.pose(0));
  role_.updateSpriteFrame_Effect(nullptr);
}

void GStateBase::playStep(const Wardrobe& wardrobe, int64_t elapsed) {
  const bool runs = rule_->type == GStateType::Run, walksTwice = runs && clip_ == Clip::Walk;
  // A run shown with the walking clip goes through it twice. With 6 frames in 600 ms there are 12
  // indices of 50 ms; at 400 ms the index is 8, which draws frame 2.
  const int count = wardrobe.frameCount(), index = frameAt(elapsed, walksTwice ? 2 * count : count);
  // The last frame gets its turn before the step ends, even after a slow update. With no frames at
  // all the index is -1 and the step ends on time.
  if (elapsed >= order_.duration && index <= index_) {
    if (runs && index >= 0) show(wardrobe, 0);
    return end();
  }
  const bool skipped = walksTwice && index % 2 == 1 && isHost(role_);
  // advanceTo must be asked first: it records the index of a skipped frame, too, and its refusal
  // of -1 keeps the remainder from dividing by a count of 0.
  if (advanceTo(index) && !skipped) show(wardrobe, index % count);
  // The position follows the time and not the frame, so it changes in every update; the cap keeps
  // it from passing the target.
  moveBy(std::min<int64_t>(elapsed, order_.duration), order_.duration, index_);
}

void GStateBase::playBump(const Wardrobe& wardrobe, int64_t elapsed) {
  // Only the first half of the frames belongs to the rush, and each moves the role by an equal
  // part: of 12 frames 6 are used, and frame 3 stands halfway.
  const int half = wardrobe.frameCount() / 2;
  int index = frameAt(elapsed, half);
  if (index >= 0 && !isHost(role_) && GPlayerHost::getInstance()->moveFlag) {  // frame by frame while the view moves
    // The elapsed time is set aside here; frames follow each other at least 30 ms apart, and the
    // rush ends when they run out.
    if (now() - lastChange_ < 30) return;
    index = index_ + 1;
    if (index >= half) return end();
  } else if (elapsed >= order_.duration && index <= index_) {
    return end();
  }
  if (!advanceTo(index)) return;
  lastChange_ = now();
  show(wardrobe, index);
  moveBy(index, half, index);
}

// Until the sheets are there, only standing and stepping show anything.
void GStateBase::wait(int64_t elapsed) {
  constexpr int jumps = 6;
  // A short load passes without the waiting picture flashing up.
  if (rule_->play == Play::Loop && elapsed >= 200) showWaitingPicture();
  // The role moves in sixths of the way: for 600 ms, nothing before 100 ms, and two sixths at 250
  // ms. The end is checked before the division below, which also keeps a duration of 0 out of it.
  if (rule_->play != Play::Step || elapsed < order_.duration / jumps) return;
  if (elapsed >= order_.duration) return end();
  showWaitingPicture();
  moveBy(elapsed * jumps / order_.duration, jumps, -1);
}

void GStateBase::moveBy(int64_t parts, int whole, int frame) {
  const engine::Vec2 offset = way_ * float(parts) / float(whole);
  role_.updatePosition(std::round(offset.x), std::round(offset.y), frame);
}

// The effects are cleared before the report, since the role may start a new state within it and
// rule_ would then be another.
void GStateBase::end() {
  if (rule_->moves()) return role_.updateMoveEnd(order_.target);
  if (rule_->shows & StateRule::Skill) role_.updateSpriteFrame_Effect(nullptr);
  if (rule_->play == Play::Fall) role_.updateSpriteFrame_FollowEffect(nullptr);
  (role_.*rule_->onEnd)();
}

void GStateBase::show(const Wardrobe& wardrobe, int index) {
  const Pose pose = wardrobe.pose(index);
  // While the host is in the Switch state its figure is left as it is.
  if (rule_->type != GStateType::Switch || !isHost(role_)) showFigure(pose);
  if (rule_->shows & StateRule::Follow) role_.updateSpriteFrame_FollowEffect(pose[FollowEffectLayer]);
  if (rule_->shows & StateRule::Skill) {
    const CE::FrameRow own = skill_.row(order_.dir);
    // A sheet without frames for this direction falls back on its first row.
    role_.updateSpriteFrame_Effect(CE::frameAt(own.empty() ? skill_.row(0) : own, index));
  }
  if (rule_->shows & StateRule::Damage) role_.updateSpriteFrame_ZaZa(damageOverlay(wardrobe));
}

void GStateBase::showFigure(const Pose& pose) {
  role_.updateSpriteFrame_Body(pose[BodyLayer]);
  role_.updateSpriteFrame_Hair(pose[HairLayer]);
  role_.updateSpriteFrame_Weapon(pose[WeaponLayer]);
  if (!(rule_->shows & StateRule::Whole)) return;
  role_.updateSpriteFrame_WeaponEffect(pose[WeaponEffectLayer]);
  role_.updateSpriteFrame_ArmorEffect(pose[ArmorEffectLayer]);
  role_.updateSpriteFrame_All(composite(pose));
}

void GStateBase::showWaitingPicture() {
  // Set once until the body's sheet arrives, so the picture isn't handed over in every update.
  if (showsWaitingPicture_) return;
  engine::SpriteFrame* picture = GRES::GResMgr::getInstance()->getSpriteFrameEditor("loading.png");
  if (!picture) return;  // it may be on its way, too
  showsWaitingPicture_ = true;
  role_.updateSpriteFrame_Body(picture);
  role_.updateSpriteFrame_Hair(nullptr);
  role_.updateSpriteFrame_Weapon(nullptr);
}

// Only the local player has one, and the players who have its attention.
engine::SpriteFrame* GStateBase::composite(Pose pose) {
  const auto* hub = GGAME::GGameMgr::getInstance();
  const bool watched =
      &role_ == hub->getHoverRole() || &role_ == hub->getSelectedRole() || &role_ == hub->getLockRole();
  if (!isHost(role_) && !(watched && isPlayer(role_))) {
    // Frees the drawn textures as soon as the role loses attention.
    composites_ = nullptr;
    return nullptr;
  }
  // The pose is a copy, so layers can be dropped for the composite while the figure itself keeps
  // them.
  if (!role_.getArmorIsBMP()) pose[HairLayer] = nullptr;
  if (static_cast<const GPlayer&>(role_).fashion)
    pose[HairLayer] = pose[WeaponLayer] = pose[WeaponEffectLayer] = nullptr;
  if (!composites_) composites_ = std::make_unique<CompositeFrames>();
  return composites_->createCombinSpriteFrame(pose, order_.dir, rule_->type == GStateType::Run);
}

engine::SpriteFrame* GStateBase::damageOverlay(const Wardrobe& wardrobe) const {
  if (damageStages(role_) != overlayStages) return nullptr;
  // While idle the overlay follows the damage, and an unhurt role has none; in other states 4
  // picks the last of the four overlays.
  const int stage = rule_->type == GStateType::Idle ? damageStage(role_) : overlayStages;
  return stage > 0 ? wardrobe.firstBodyFrame(damaged(Clip::Atked, stage - 1)) : nullptr;
}

}  // namespace GCORE
