/*
 * Shows skills on a wheel that a finger can turn, with an attack button and a second button that
 * trade places. loadSkill() fills the wheel from the function keys. A touch that moves far enough
 * changes turn_, which updateDisplay() turns into positions; any other is a tap, and judgeSkill()
 * either casts the skill or marks it in hangUpIndex_. update() only makes the marked button pulse;
 * casting the marked skill is the work of castHangUpSkill().
 */
#include "shelf/SkillCircle.h"

#include <algorithm>
#include <numbers>

#include "base/GTime.h"
#include "engine/scene/action.h"
#include "ui/classic/corners/CornerPieces.h"
#include "widget/GSpriteTool.h"
#include "widget/Kit.h"
#include "world/skills/GSkillMgr.h"

using namespace engine;
using GASSIST::GSpriteTool;
using GCORE::GSkillBase;

namespace GGAME {
namespace {

constexpr int functionKeys = 8, firstItem = 4;  // which shows the skill of the lowest key
constexpr int64_t touchInterval = 500;          // ms
constexpr float leastMove = 10, backOffset = 85, switchTime = 0.2f;

auto* skills() { return GCORE::GSkillMgr::getInstance(); }

void pulse(Node& button, float scale, float seconds) {
  button.runAction(Act::sequence({Act::scaleTo(seconds / 2, scale), Act::scaleTo(seconds / 2, 1)}));
}

}  // namespace

bool SkillCircle::init() {
  if (!Sprite::init()) return false;
  const auto half = float(radius);
  setContentSize({2 * half, 2 * half});
  for (size_t i = 0; i < items_.size(); ++i) items_[i] = addItem("item" + std::to_string(i), "skill_btn_bg", 7);
  attackButton_ = addItem("attack", "skill_big_btn_atk", 12);
  secondButton_ = addItem("second", "skill_big_btn_bg", 12);
  updateDisplay();

  const Size button = secondButton_->getContentSize();
  // With a half of 100 the back place is (15, 185), up and to the left of the middle.
  backPosition_ = {half - backOffset, half + backOffset};
  // The front button touches the middle of the wheel with its upper left corner.
  frontPosition_ = {half + button.width / 2, half - button.height / 2};
  attackButton_->setPosition(backPosition_);
  secondButton_->setPosition(frontPosition_);

  listen(TouchHandlers{.began = [this](Touch* touch, Event*) { return onTouchBegan(touch->location); },
                       .moved = [this](Touch* touch, Event*) { onTouchMoved(touch->location); },
                       .ended = [this](Touch* touch, Event*) { onTouchEnded(touch->location); },
                       .cancelled = [this](Touch*, Event*) { onTouchEnded({}); },
                       .swallow = true});
  scheduleUpdate();
  return true;
}

SkillItem* SkillCircle::addItem(const std::string& name, const char* picture, int inset) {
  SkillItem* item = kit::put(this, SkillItem::create(corner::file(picture), inset), {.anchor = kit::middle});
  item->setName(name);
  item->inset = inset;
  return item;
}

void SkillCircle::updateDisplay() {
  for (size_t i = 0; i < items_.size(); ++i) {
    // Degrees run clockwise from the top, as sine gives x and cosine y. The half step puts the top
    // between two items when turn_ is 0.
    const float angle = (turn_ + angleStep * (float(i) + 0.5f)) * std::numbers::pi_v<float> / 180;
    items_[i]->setPosition(Vec2{1 + std::sin(angle), 1 + std::cos(angle)} * float(radius));
  }
}

// Its skills

void SkillCircle::loadSkill() {
  // The marked place may get another skill below, so the mark can't stay.
  cancelHangUp();
  for (SkillItem* item : items_) item->reset();
  int index = firstItem;
  for (int key = 1; key <= functionKeys; ++key) {
    const GSkillBase* skill = skills()->getSkill(skills()->getSkillId(SkillKey(key)));
    // Keys without a skill leave no gap: if only keys 1 and 3 have one, these go to items 4 and 5.
    // With all eight the index reaches 11, so items_ needs twelve places.
    if (!skill) continue;
    items_[size_t(index)]->setSkill(skill);
    twinOf(index++).setSkill(skill);
  }
  attackButton_->setSkill(skills()->getSkill(SKILL_ATTACK));
  secondButton_->setSkill(skills()->getSkill(SKILL_FIREBALL));
}

GSkillBase* SkillCircle::getSkill(int index) const {
  // The cast makes a negative index huge, so one comparison covers both ends.
  return size_t(index) < items_.size() ? items_[size_t(index)]->getSkill() : nullptr;
}

void SkillCircle::refreshSkills(int skillId) {
  for (SkillItem* item : items_) item->startRefresh(skillId);
}

void SkillCircle::switchSkill() {
  front().runAction(Act::moveTo(switchTime, backPosition_));
  // Flipped between the two moves, so that front() first means the button that leaves and then the
  // one that arrives.
  attackInFront_ = !attackInFront_;
  front().runAction(Act::moveTo(switchTime, frontPosition_));
}

void SkillCircle::judgeSkill(int index, SkillItem& item) {
  GSkillBase* skill = item.getSkill();
  if (!skill) return;
  if (skill->canHangUp()) {
    // A second tap on the same place takes the mark away.
    hangUpIndex_ = index == hangUpIndex_ ? noItem : index;
  } else if (!item.isRefreshing()) {
    skill->castSkillMobile();
    // The tapped item may be a centre button, which refreshSkills() doesn't reach.
    item.refreshSelf();
    refreshSkills(skill->id);
  }
}

void SkillCircle::castHangUpSkill() {
  GSkillBase* skill = hangUpIndex_ == centre ? secondButton_->getSkill() : getSkill(hangUpIndex_);
  if (!skill) return;
  skill->castSkillMobile();
  refreshSkills(skill->id);
  for (SkillItem* button : {attackButton_, secondButton_}) button->startRefresh(skill->id);
}

void SkillCircle::update(float dt) {
  // The timer runs only while something is marked. A pulse takes one pulseDuration and a rest of
  // the same length follows.
  if (hangUpIndex_ == noItem || (pulseTimer_ += dt) < 2 * pulseDuration) return;
  pulseTimer_ = 0;
  if (hangUpIndex_ == centre) return pulse(*secondButton_, pulseScale - 0.1f, pulseDuration);
  pulse(*items_[size_t(hangUpIndex_)], pulseScale, pulseDuration);
  pulse(twinOf(hangUpIndex_), pulseScale, pulseDuration);
}

// The finger

int SkillCircle::itemAt(Vec2 world) const {
  const auto hit =
      std::ranges::find_if(items_, [world](Node* item) { return GSpriteTool::worldPosInNode(item, world); });
  return hit == items_.end() ? noItem : int(hit - items_.begin());
}

bool SkillCircle::onTouchBegan(Vec2 world) {
  const int64_t now = GBASE::GTime::getCurrentTick();
  // A touch refused here leaves lastTouch_ alone, so impatient tapping doesn't prolong the wait.
  if (now - lastTouch_ < touchInterval) return false;
  lastTouch_ = now;
  lastPoint_ = world;
  const int index = itemAt(world);
  dragging_ = index != noItem;
  // An item that is refreshing refuses the whole touch, so the wheel can't be dragged by it
  // either.
  return dragging_ ? !items_[size_t(index)]->isRefreshing() : GSpriteTool::worldPosInNode(&front(), world);
}

void SkillCircle::onTouchMoved(Vec2 world) {
  const Vec2 way = world - lastPoint_;
  // lastPoint_ stays until the finger is 10 away on one axis, so slow small moves add up.
  if (!dragging_ || std::max(std::abs(way.x), std::abs(way.y)) < leastMove) return;
  // The first real move picks the axis for the rest of the touch. It also marks the touch as a
  // drag for onTouchEnded().
  if (dragAxis_ == Axis::None) dragAxis_ = std::abs(way.x) > std::abs(way.y) ? Axis::X : Axis::Y;
  const float distance = dragAxis_ == Axis::X ? way.x : way.y;
  const float steps = std::trunc(distance / float(dragDivisor));
  // With a divisor of 60, a move of 130 gives two whole steps, and the 10 left over add a tenth of
  // a step.
  turn_ += angleStep * (steps + (distance - float(dragDivisor) * steps) * 0.01f);
  updateDisplay();
  lastPoint_ = world;
}

void SkillCircle::onTouchEnded(std::optional<Vec2> world) {
  // A drag never counts as a tap, even if it ends on an item. A cancelled touch has no point: it
  // still settles a turned wheel but taps nothing.
  if (std::exchange(dragAxis_, Axis::None) != Axis::None) return endByAngle();
  if (!world) return;
  if (const int index = itemAt(*world); index != noItem) {
    items_[size_t(index)]->showClickAnimation();
    twinOf(index).showClickAnimation();
    judgeSkill(index, *items_[size_t(index)]);
  } else if (GSpriteTool::worldPosInNode(&front(), *world)) {
    front().showClickAnimation();
    judgeSkill(centre, front());
  }
}

void SkillCircle::endByAngle() {
  // Snaps to the nearest step and keeps the angle within half a turn either way: with a step of
  // 30, 400 rounds to 390 and becomes 30.
  turn_ = std::remainder(std::round(turn_ / angleStep) * angleStep, 360.f);
  updateDisplay();
}

}  // namespace GGAME
