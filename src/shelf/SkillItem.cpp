/*
 * A button remembers its skill by id alone and looks it up in GSkillMgr at each use, so a skill
 * that is gone comes back as null and the calls that need it do nothing. A cooldown goes from
 * startRefresh through update in each frame to endRefresh, and a cooldown_ above zero is what
 * marks it as running.
 */
#include "shelf/SkillItem.h"

#include "engine/scene/action.h"
#include "ui/common/pad/SkillIcon.h"
#include "widget/Kit.h"
#include "world/skills/GSkillMgr.h"

using namespace engine;

namespace GGAME {
namespace {

constexpr int publicCooldown = 1500, usualInset = 7;
constexpr float clickScale = 0.9f, clickDuration = 0.15f;

}  // namespace

bool SkillItem::init(Str frame, int coverInset) {
  if (!RoundSprite::init(frame)) return false;
  cover_ =
      kit::put(this, ProgressTimer::create(Sprite::create("ui/mobile/skill_cover.png")), {middle(), kit::middle, 10});
  // An inset below 1 means the usual 7 on both sides: a button 80 wide gets a cover 66 wide.
  const float width = getContentSize().width - 2 * float(coverInset < 1 ? usualInset : coverInset);
  cover_->setScale(width / std::max(cover_->getContentSize().width, 1.f));
  cover_->setOpacity(127);
  cover_->setReverse(true);
  // This touches the cover, so it has to wait until the cover exists.
  endRefresh();
  return true;
}

void SkillItem::reset() {
  RoundSprite::reset();
  skillId_ = 0;
  endRefresh();
}

void SkillItem::setSkill(const GCORE::GSkillBase* skill) {
  if (!skill) return reset();
  skillId_ = skill->id;
  // The plain attack keeps the picture it was created with.
  if (skillId_ != SKILL_ATTACK) setItem(skillFrame(skillId_));
}

GCORE::GSkillBase* SkillItem::getSkill() const { return GCORE::GSkillMgr::getInstance()->getSkill(skillId_); }

void SkillItem::castSkill() const {
  if (GCORE::GSkillBase* skill = getSkill(); skill && skillId_ == SKILL_ATTACK) skill->castSkillMobile();
}

void SkillItem::showClickAnimation() {
  const GCORE::GSkillBase* skill = getSkill();
  if (!skill || isRefreshing() || skill->canHangUp()) return;
  runAction(Act::sequence({Act::scaleTo(clickDuration, clickScale), Act::scaleTo(clickDuration, 1)}));
}

void SkillItem::startRefresh(int skillId) {
  const GCORE::GSkillBase* skill = getSkill();
  // A cooldown that is running is neither restarted nor made longer by another cast.
  if (!skill || isRefreshing()) return;
  const int own = skillId == skillId_ ? skill->getCoolTime() : 0;
  // If a skill with a cool time of 4000 is cast, its own button cools for 4000 ms and the others
  // for 1500. A cool time of 0 also gives 1500.
  cooldown_ = own > 0 ? own : publicCooldown;
  cover_->setVisible(true);
  scheduleUpdate();
}

void SkillItem::update(float dt) {
  elapsed_ += dt * 1000;
  // The cover shrinks as time passes: after 375 of 1500 ms it stands at 75 percent.
  elapsed_ > float(cooldown_) ? endRefresh() : cover_->setPercentage(100 - elapsed_ / float(cooldown_) * 100);
}

void SkillItem::endRefresh() {
  cooldown_ = 0;
  elapsed_ = 0;
  cover_->setVisible(false);
  cover_->setPercentage(100);
  unscheduleUpdate();
}

}  // namespace GGAME
