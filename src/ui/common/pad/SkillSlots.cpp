/*
 * Keeps a row of skill ids beside a row of buttons, both indexed by slot, and handles casting,
 * dragging and the turning of the big button. addSlots() has to come first, since the other
 * methods reach into both rows. setSkillIdByIndex() changes what a slot holds and shows, while
 * keep() also saves it. A drag runs from liftSkill() through updateTouchEndLayout() to
 * moveSkill(), with the empty slots shown in between.
 */
#include "ui/common/pad/SkillSlots.h"

#include <algorithm>
#include <utility>

#include "base/LeadingInt.h"
#include "base/TextKeys.h"
#include "data/GSkillConfigMgr.h"
#include "data/StringConfigMgr.h"
#include "engine/scene/action.h"
#include "model/settings/GUserLocalMgr.h"
#include "ui/common/pad/SkillIcon.h"
#include "world/skills/GSkillMgr.h"

using namespace engine;

namespace GGAME {

GCORE::GSkillBase* SkillSlots::knownSkill(int64_t id) {
  // The range is checked before the cast, which would otherwise turn 65537 into skill 1.
  return id > 0 && id <= UINT16_MAX ? GCORE::GSkillMgr::getInstance()->getSkill(uint16_t(id)) : nullptr;
}

// With 8 places, slots 0 to 7 are small, 8 is the attack and 9 the skill face. The area keeps the
// buttons alive; items_ only points to them.
void SkillSlots::addSlots(Node& area, const std::function<RefPtr<SkillButton>(const SkillButton::Shape&)>& make) {
  area_ = &area;
  skills_.resize(size_t(slotCount()));
  for (int slot = 0; slot < slotCount(); ++slot) {
    const auto button = make(slot == attackFace() ? plan_.attack : slot == skillFace() ? plan_.big : plan_.small);
    button->setName("slot" + std::to_string(slot));
    button->setPosition(placeOf(slot));
    button->onTap = [this, slot] { tapSlot(slot); };
    // A button without onLift never starts a hold, so the attack stays where it is.
    if (slot < attackFace() || (slot == skillFace() && plan_.liftsSkillFace)) {
      button->onLift = [this, slot](Vec2 world) { liftSkill(slot, world); };
      button->onCarry = [this](Vec2 world) { draggedIcon_->setPosition(area_->toLocal(world)); };
      // The target is looked up before moveSkill() hides the empty slots again, as hidden ones
      // can't take a skill.
      button->onDrop = [this, slot](Vec2 world) { moveSkill(slot, updateTouchEndLayout(world)); };
    }
    area.addChild(button);
    items_.push_back(button);
  }
  // Both faces share one place, and the attack is the one shown first.
  item(skillFace()).setVisible(false);
  flyingIcon_ = addIconSprite(&area, 2);
  draggedIcon_ = addIconSprite(&area, 200);
  showSlots();
}

// What the slots hold

void SkillSlots::updateUserLocalData() {
  for (int slot = 0; slot < slotCount(); ++slot) {
    const std::string kept = GCORE::GUserLocalMgr::getInstance()->getUserLocalSkillByKey(slot);
    if (kept.empty()) continue;
    const int64_t id = GBASE::leadingInt(kept);
    // A saved 0 empties the slot. An id the player doesn't know, or one out of range, is also
    // wiped from the settings.
    id == 0 || knownSkill(id) ? setSkillIdByIndex(slot, int(id)) : keep(slot, 0);
  }
  openTouchSkillState(false);
}

void SkillSlots::setSkillIdByIndex(int slot, int skillId) {
  if (slot < 0 || slot >= slotCount() || slot == attackFace()) return;
  skills_[size_t(slot)] = skillId;
  item(slot).setSkill(skillId);
  // What was hung up is the skill, not the slot, so new contents end it.
  if (slot == hangUp_) setHangUpIndex(noSlot);
  showSlots();
}

void SkillSlots::keep(int slot, int skillId) {
  setSkillIdByIndex(slot, skillId);
  // Nothing is saved as an empty text, which updateUserLocalData() passes over.
  GCORE::GUserLocalMgr::getInstance()->saveUserLocalSkill(slot, skillId ? std::to_string(skillId) : "");
}

void SkillSlots::dropSkill(int slot, int skillId, Vec2 from) {
  // The slot holds the skill at once; the flight is only for show and may be cut short by the next
  // one.
  keep(slot, skillId);
  showIcon(flyingIcon_, skillFrame(skillId), item(slot).iconWidth());
  flyingIcon_->setPosition(area_->toLocal(from));
  flyingIcon_->stopAllActions();
  flyingIcon_->runAction(Act::sequence({Act::moveTo(0.08f, placeOf(slot)), Act::hide()}));
}

void SkillSlots::updateDeleteSkill(int skillId) {
  for (int slot = 0; slot < slotCount(); ++slot) {
    if (getSkillId(slot) == skillId) keep(slot, 0);
  }
}

bool SkillSlots::holds(int skillId) const { return std::ranges::count(skills_, skillId) > 0; }

void SkillSlots::showSlots() {
  showEditing(editing_);
  for (int slot = 0; slot < attackFace(); ++slot) {
    // Slots out of use stay hidden even while editing. The two faces are left to switchFaces().
    item(slot).setVisible(!isOutOfUse(slot) && (editing_ || getSkillId(slot)));
  }
}

// Casting

void SkillSlots::setHangUpIndex(int slot) {
  if (hangUp_ != noSlot) item(hangUp_).setHangUpScaling(false);
  hangUp_ = slot;
  if (hangUp_ != noSlot) item(hangUp_).setHangUpScaling(true);
  // hangUp_ must be set by now, because getHangUpSkillId() reads it.
  const auto* skill = GSET::GSkillConfigMgr::getInstance()->getSkillCfg(uint16_t(getHangUpSkillId()));
  if (onHangUp) onHangUp(slot != noSlot && skill ? skill->name + GSET::text(TextKey::mobile_HangUp_skill_tip) : "");
}

int SkillSlots::getHangUpSkillId() const { return hangUp_ == noSlot ? SKILL_NONE : getSkillId(hangUp_); }

void SkillSlots::updateRefreshSkillCDTime(int skillId) {
  for (SkillButton* button : items_) {
    // A hidden button, such as the face turned away, starts no cool-down.
    if (button->isVisible()) button->startRefresh(skillId);
  }
}

// Dragging

void SkillSlots::openTouchSkillState(bool editing) {
  editing_ = editing;
  showSlots();
}

int SkillSlots::updateTouchEndLayout(Vec2 world) const {
  const Vec2 point = area_->toLocal(world);
  if (!Rect{0, 0, area_->getContentSize().width, area_->getContentSize().height}.contains(point)) return noSlot;
  const auto nearest = std::ranges::min_element(items_, {}, [point](const Node* button) {
    // Hidden buttons count as infinitely far. Within the area there is no limit to the distance: a
    // point 30 from slot 2 and 45 from slot 3 goes to slot 2.
    return button->isVisible() ? button->position().distance(point) : INFINITY;
  });
  const int slot = int(nearest - items_.begin());
  // The attack can't be replaced, so a drop nearest to it finds no slot.
  return slot == attackFace() ? noSlot : slot;
}

void SkillSlots::liftSkill(int slot, Vec2 world) {
  openTouchSkillState(true);
  showIcon(draggedIcon_, skillFrame(getSkillId(slot)), item(slot).iconWidth());
  draggedIcon_->setPosition(area_->toLocal(world));
}

void SkillSlots::moveSkill(int from, int to) {
  draggedIcon_->setVisible(false);
  const int moved = getSkillId(from);
  if (moved && to == noSlot) {
    dropBeside(from);
  } else if (moved && to != from) {
    // The two slots swap: if slot 1 holds 12 and slot 4 nothing, slot 1 ends up empty and slot 4
    // with 12. The skill was read into moved beforehand, as this line overwrites it.
    keep(from, getSkillId(to));
    keep(to, moved);
  }
  openTouchSkillState(false);
}

// The big button

void SkillSlots::loadDefMagicSkill() {
  if (!showsSkillFace_) switchFaces();
}

void SkillSlots::switchFaces() {
  constexpr float slide = 0.2f;
  // A turn under way is finished first; another call meanwhile is dropped.
  if (std::exchange(switching_, true)) return;
  showsSkillFace_ = !showsSkillFace_;
  // The flag has already flipped, so it names the face that is coming.
  Node& going = item(showsSkillFace_ ? attackFace() : skillFace());
  Node& coming = item(showsSkillFace_ ? skillFace() : attackFace());
  going.runAction(Act::sequence({Act::moveTo(slide, plan_.faceAside), Act::hide()}));
  coming.setPosition(plan_.faceAside);
  coming.setVisible(true);
  // The wait lets the old face slide out first: it leaves from 0 to 0.2 s, the new one enters from
  // 0.2 to 0.4 s, and only then may they turn again.
  coming.runAction(Act::sequence(
      {Act::delay(slide), Act::moveTo(slide, plan_.facePlace), Act::call([this] { switching_ = false; })}));
}

}  // namespace GGAME
