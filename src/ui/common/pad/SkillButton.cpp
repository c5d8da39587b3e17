/*
 * A button that is tapped, or held until its icon lifts off and follows the finger. Touches drive
 * grip_ from None to Holding to Dragging and back, and the owner hears of them through the
 * callbacks. Beside that runs the cool-down, for which update() is scheduled only while it lasts;
 * taps are swallowed meanwhile.
 */
#include "ui/common/pad/SkillButton.h"

#include <utility>

#include "base/GTime.h"
#include "engine/scene/action.h"
#include "engine/ui/imageview.h"
#include "ui/common/pad/SkillIcon.h"
#include "widget/UITools.h"
#include "world/skills/GSkillMgr.h"

using namespace engine;

namespace GGAME {
namespace {

constexpr int64_t bounceTime = 100;  // ms

}  // namespace

bool SkillButton::init(const Shape& shape) {
  if (!Widget::init()) return false;
  const auto face = ImageView::create(shape.ground);
  const Size size = face->getContentSize();
  const Vec2 middle{size.width / 2, size.height / 2};
  setContentSize(size);
  setAnchorPoint({0.5f, 0.5f});

  // Two nested nodes let the pulse and the shrinking run at once, as each stops all actions of its
  // own node before it starts.
  const auto outer = Node::create();
  outer->setPosition(middle);
  outer->addChild(face);
  addChild(outer);
  outer_ = outer;
  inner_ = face;
  icon_ = addIconSprite(face, 2);
  icon_->setVisible(false);
  iconWidth_ = shape.iconWidth;

  const auto shade = ProgressTimer::create(Sprite::create(kind_.shade));
  shade->setName("shade");
  shade->setReverse(true);
  shade->setOpacity(200);
  shade->setPosition(middle);
  // The shade is fitted inside the margins: a face 80 wide with a margin of 4 and a shade 90 wide
  // gives 72 / 90 = 0.8. The lower bound of 1 avoids a division by zero.
  shade->setScale((size.width - 2 * shape.shadeMargin) / std::max(shade->getContentSize().width, 1.f));
  shade->setVisible(false);
  face->addChild(shade, 10);
  shade_ = shade;

  UITools::addNodeTouchListener(
      this, [this](Widget*) { press(); }, [this](Widget*) { move(); }, [this](Widget*) { letGo(); });
  return true;
}

void SkillButton::setSkill(int skillId) {
  // Only a change of skill ends the cool-down; setting the same one again lets it run on.
  if (std::exchange(skillId_, skillId) != skillId) endRefresh();
  showSkill();
}

void SkillButton::showSkill() {
  icon_->setVisible(false);
  if (!skillId_) return;
  SpriteFrame* frame = skillFrame(skillId_);
  showIcon(icon_, frame, iconWidth_);
  // The picture may still be on its way, so the button asks again every quarter of a second, for
  // whatever skill it holds by then.
  if (!frame) scheduleOnce("icon", 0.25f, [this](float) { showSkill(); });
}

void SkillButton::setHangUpScaling(bool on) {
  outer_->stopAllActions();
  outer_->setScale(1);
  if (!on) return;
  outer_->runAction(
      Act::repeatForever(Act::sequence({Act::scaleTo(0.15f, 1.1f), Act::scaleTo(0.3f, 0.8f), Act::scaleTo(0.15f, 1)})));
}

// Cooling down

void SkillButton::startRefresh(int skillId) {
  // A cool-down under way is not started over.
  if (skillId != skillId_ || isCooling()) return;
  const GCORE::GSkillBase* skill = GCORE::GSkillMgr::getInstance()->getSkill(uint16_t(skillId));
  coolTime_ = skill ? float(skill->getCoolTime()) / 1000 : 0;
  if (!isCooling()) return;
  cooled_ = 0;
  shade_->setPercentage(100);
  shade_->setVisible(true);
  scheduleUpdate();
}

void SkillButton::update(float dt) {
  cooled_ += dt;
  // After 2 s of a 5 s cool-down the shade stands at 60 percent.
  cooled_ < coolTime_ ? shade_->setPercentage(100 - cooled_ / coolTime_ * 100) : endRefresh();
}

void SkillButton::endRefresh() {
  coolTime_ = 0;
  shade_->setVisible(false);
  unscheduleUpdate();
}

// The finger

void SkillButton::press() {
  // Without an icon to lift or a taker for it, the touch can only become a tap.
  if (grip_ == Grip::None && icon_->isVisible() && onLift) {
    grip_ = Grip::Holding;
    scheduleOnce("hold", kind_.holdTime, [this](float) { lift(); });
  }
  UITools::playClick(UITools::SoundSmall);
  const int64_t now = GBASE::GTime::getCurrentTick();
  // A quick second press skips just the shrinking; its sound, hold and tap still count.
  if (now - lastPress_ < bounceTime) return;
  lastPress_ = now;
  scaleFace(0.9f);
}

void SkillButton::move() {
  const Vec2 way = touchPosition() - touchStart();
  if (grip_ == Grip::Dragging) return onCarry(touchPosition());
  // Leaving the slack on either axis gives up the hold, so lift() will do nothing. Letting go
  // still counts as a tap.
  if (std::abs(way.x) > kind_.holdSlack.x || std::abs(way.y) > kind_.holdSlack.y) grip_ = Grip::None;
}

void SkillButton::lift() {
  // The finger may have strayed or the skill been removed while the timer ran.
  if (grip_ != Grip::Holding || !skillId_) return;
  grip_ = Grip::Dragging;
  icon_->setVisible(false);
  onLift(touchPosition());
}

void SkillButton::letGo() {
  scaleFace(1);
  if (std::exchange(grip_, Grip::None) == Grip::Dragging) {
    // The icon comes back before onDrop, which may then give the button another skill.
    showSkill();
    onDrop(touchEnd());
  } else if (!isCooling()) {
    onTap();
  }
}

void SkillButton::scaleFace(float scale) {
  inner_->stopAllActions();
  inner_->runAction(Act::scaleTo(0.05f, scale));
}

}  // namespace GGAME
