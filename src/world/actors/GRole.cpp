/*
 * Turns orders and server news about one role into states of its state machine, and into the
 * sounds, numbers and pictures that go with a hit. Many of the ss_go functions shorten their time
 * by the number of actions waiting, then hand the order to stateMachine. recvSkillHurt() takes
 * over the new hp, shows the hit and ends with death when nothing is left. Pictures started by
 * playEffect() belong to skillAnimations_ until updateRoleAnimation() finds them ended,
 * onDeleteFixedAnimation() drops them or the role leaves the map.
 */
#include "world/actors/GRole.h"

#include "data/GSkillConfigMgr.h"
#include "engine/scene/sprite.h"
#include "model/settings/GControllerSettingMenu.h"
#include "res/GTzFloorVoiceMgr.h"
#include "scene/GLayer_GameObj.h"
#include "world/Depth.h"
#include "world/GGameMgr.h"
#include "world/effects/GBloodAnimation.h"
#include "world/effects/GBufferAnimation.h"
#include "world/skills/SkillId.h"
#include "world/states/Pose.h"

namespace GCORE {

namespace {

using enum GStateType;

/// The time is shared among the actions that wait.
unsigned short hurried(const GRole& role, int time, unsigned short atLeast = 100) {
  // The inner max() keeps an empty queue from dividing by zero. With 4 actions waiting 800 ms
  // become 200; with 10 they would be 80, which the default floor lifts to 100.
  return std::max(static_cast<unsigned short>(time / std::max(role.getBufferingBehaviorCount(), 1)), atLeast);
}

/// Starts what is done on the spot. If that is where the server has the role, its last move is done with.
void stand(GRole& role, const StateOrder& order, const std::string& effect = {}) {
  if (role.getPositionServer() == role.getPosition()) role.previousServerCell = role.getPosition();
  role.stateMachine.go(order, effect);
}

}  // namespace

// Both are defined here because the header only forward declares the animation classes, and
// unique_ptr needs the whole type to delete one.
GRole::GRole() = default;
GRole::~GRole() = default;

// bufferIds_ is kept, so findBufferId() and bufferTint() answer as before, while findBuffer() no
// longer finds anything.
void GRole::onLeaveMap() {
  skillAnimations_.clear();
  bufferAnimations_.clear();
  bloodStrip.destroy();
}

void GRole::ss_goClear() { stateMachine.goClear(); }
// Idle and show keep their full time however many actions wait.
void GRole::ss_goIdle(GDirection dir) { stand(*this, {Idle, dir, static_cast<unsigned short>(getIdleSpeed())}); }
void GRole::ss_goShow(GDirection dir) { stand(*this, {Show, dir, 2000}); }
void GRole::ss_goCollect(GDirection dir) { stand(*this, {Collect, dir, hurried(*this, getAtkSpeed())}); }
// The floor of 0 lets a time of 0 stay 0, where the default would stretch it to 100.
void GRole::ss_goStiff(GDirection dir, unsigned short time) { stand(*this, {Stiff, dir, hurried(*this, time, 0)}); }
void GRole::ss_goAppear(GDirection dir, unsigned short time) { stand(*this, {Appear, dir, hurried(*this, time, 10)}); }
void GRole::ss_goFade(GDirection dir, unsigned short time) { stand(*this, {Fade, dir, hurried(*this, time, 10)}); }

void GRole::ss_goAttack(GDirection dir, const std::string& effect) {
  // Both times shrink with the queue, but only the first has a floor: with 10 waiting, 800 and 300
  // ms become 100 and 30.
  stand(*this, {Attack, dir, hurried(*this, getAtkSpeed()), hurried(*this, getAtkStiff(), 0)}, effect);
}

void GRole::ss_goCast(GDirection dir, const std::string& effect) {
  stand(*this, {Cast, dir, hurried(*this, getCastSpeed()), hurried(*this, getCastStiff(), 0)}, effect);
}

void GRole::ss_goAttackIdle(GDirection dir, unsigned short time) {
  // Doesn't go through stand(), so previousServerCell stays as it was.
  stateMachine.go({IdleWait, dir, hurried(*this, time, 10)});
}

void GRole::ss_goCell(GDirection dir, GCell target) {
  stateMachine.goMove(dir, hurried(*this, getMoveSpeed()), target);
}

void GRole::ss_goCell(GDirection dir, GCell target, unsigned short time) {
  stateMachine.goMove(dir, hurried(*this, time), target);
}

void GRole::ss_goPush(GDirection dir, GCell target, unsigned short time, bool run) {
  stateMachine.goPush(dir, hurried(*this, time), target, run);
}

void GRole::ss_goCollision(GDirection dir, GCell target, unsigned short time) {
  stateMachine.go({.type = Collision, .dir = dir, .duration = hurried(*this, time), .target = target});
}

void GRole::ss_goDead(GDirection dir, const std::string& effect) {
  stateMachine.go({Dead, dir, hurried(*this, getDeadSpeed())}, effect);
}

void GRole::ss_goReborn(GDirection dir, const std::string& effect) {
  stateMachine.go({Reborn, dir, hurried(*this, getRebornSpeed())}, effect);
}

// Shares the time of a rebirth, 1000 ms unless a subclass says otherwise.
void GRole::ss_goSwitch(GDirection dir) { stateMachine.go({Switch, dir, hurried(*this, getRebornSpeed())}); }
void GRole::ss_goDeadEnd(GDirection dir) { stateMachine.go({DeadEnd, dir}); }
void GRole::ss_goFossil(GDirection dir) { stateMachine.go({Fossil, dir}); }
void GRole::ss_goHollow(GDirection dir) { stateMachine.go({Hollow, dir}); }

// What skills do to it

const std::string& GRole::effectOf(unsigned short skill, int skillLevel) {
  return GSET::GSkillConfigMgr::getInstance()->getSkillEffectName(skill, skillLevel);
}

void GRole::recvSkillHurt(unsigned short skill, unsigned damage, unsigned newHp, bool critical, bool flag) {
  // Comes first, so that showLife() and the other hooks below find the new hp.
  setHP(int(newHp));
  auto* layer = GGAME::GGameMgr::getInstance()->getObjLayer();
  if (layer && GGAME::isOn(EventSMType::digital_blood) && showsDamage(damage))
    layer->recvSkillHurt(skill, damage, position_, critical, flag, CE::GBloodAnimation::Loss, direction_ < 4);
  showLife();
  // dead is still false during the blow that kills, so that blow shows the strip as well.
  if (!dead && !isHide()) bloodStrip.showBloodNumber();

  const bool poison = skill == SKILL_POISON;
  // Poison that the role already carries hurts without sound or cry, and so does a deadly hit. A
  // first poison hit, before its buffer is there, is heard.
  if (newHp != 0 && !(poison && hasPoisonBuffer())) {
    if (!hitsByMissile(skill)) GRES::GTzFloorVoiceMgr::getInstance()->playEffectSkillHit(skill);
    cryOut();
  }
  if (!poison) {
    if (!hitsByMissile(skill)) playHit(skill);
    // findBuffer() has to come before the lookup: [] on the map would insert a null animation for
    // a shield that isn't shown.
    for (const BUFID shield : {BUF_SHIELD, BUF_GREAT_SHIELD})
      if (findBuffer(shield)) bufferAnimations_[shield]->recvAttack();
    if (newHp != 0 && !dead) flinch(skill);
  }
  if (newHp != 0) return;
  // Set before the call, so that an override of goDead() finds the role already dead.
  dead = true;
  goDead();
}

// Leaves hp alone, and all buffer animations react here, not only the two shields.
void GRole::recvSkillNoHurt(unsigned short skill) {
  if (skill != SKILL_POISON || !hasPoisonBuffer()) GRES::GTzFloorVoiceMgr::getInstance()->playEffectSkillHit(skill);
  playHit(skill);
  for (auto& [id, animation] : bufferAnimations_) animation->recvAttack();
}

void GRole::playHit(unsigned short skill) {
  if (skill == SKILL_ICE_STORM) return;
  // playEffect() gives null for a skill without an effect name or when there is no object layer.
  if (auto* hit = playEffect(effectOf(skill), "hit", 15)) hit->screenBlend = hitGlows(skill);
}

void GRole::recvSkillEffectStart(unsigned short skill) { playEffect(effectOf(skill), "cast", 20); }
void GRole::recvSkillEffectOver(unsigned short skill) { playEffect(effectOf(skill), "hit", 15); }

int GRole::effectDepth() const { return depth::monsterOverlay; }

// Input, and what is drawn on it

void GRole::onMouseUp(engine::MouseEvent*) { GGAME::GGameMgr::getInstance()->mouseCaptured = nullptr; }

// The first match wins, so a role that is both frozen and poisoned is blue.
engine::Color3B GRole::bufferTint() const {
  if (findBufferId(BUF_PARALYSED)) return {96, 96, 96};
  if (findBufferId(BUF_FROZEN)) return engine::color::blue;
  if (findBufferId(BUF_POISON_RED)) return engine::color::red;
  if (findBufferId(BUF_POISON_GREEN)) return engine::color::green;
  return engine::color::white;
}

// Takes ownership. The returned pointer survives growth of the vector, but not the end of the
// animation, so it mustn't be kept beyond that.
CE::GSkillAnimation* GRole::addRoleSkillAnimation(std::unique_ptr<CE::GSkillAnimation> animation) {
  return animation ? skillAnimations_.emplace_back(std::move(animation)).get() : nullptr;
}

CE::GSkillAnimation* GRole::playEffect(const std::string& name, const std::string& prefix, int framesPerSecond) {
  engine::Node* layer = GGAME::GGameMgr::getInstance()->getObjLayer();
  if (name.empty() || !layer) return nullptr;
  auto effect = std::make_unique<CE::GSkillAnimation>(this, layer, name, prefix, framesPerSecond, getVecPos(),
                                                      CE::GSkillAnimation::once, effectDepth());
  effect->cell = getPosition();
  return addRoleSkillAnimation(std::move(effect));
}

void GRole::onDeleteFixedAnimation() {
  std::erase_if(skillAnimations_,
                [](auto& own) { return own->getEffectName() == "stall4" || own->getEffectName() == "stall6"; });
}

void GRole::updateRoleAnimation(float dt) {
  for (size_t i = 0; i < skillAnimations_.size();) {  // by index: one that ends may start another
    // After erasing, i stays put, because the next animation has moved into its place: when number
    // 1 of 0 to 2 ends, the old number 2 is updated next.
    if (skillAnimations_[i]->update(dt))
      skillAnimations_.erase(skillAnimations_.begin() + i);
    else
      ++i;
  }
}

void GRole::placeRoleAnimations(engine::Vec2 point, int z) {
  for (auto& animation : skillAnimations_) animation->setPosition(point, z);
  for (auto& [id, animation] : bufferAnimations_) animation->setPosition(point, z);
}

void GRole::updateSpritePosition(engine::Sprite* sprite) const {
  if (!sprite) return;
  const engine::SpriteFrame* frame = sprite->spriteFrame();
  if (!frame) return sprite->setPosition(vecPos_);
  sprite->setAnchorPoint({0, 0});
  // With the sprite's anchor at its corner, subtracting the frame's own anchor brings that pixel
  // onto the point: (100, 80) less (24, 60) puts the corner at (76, 20).
  sprite->setPosition(vecPos_ - anchorPixel(*frame));
}

}  // namespace GCORE
