// What the skill pads have in common: small slots, and a big button with two faces, the attack and a skill.
#pragma once

#include <span>
#include <vector>

#include "ui/common/pad/SkillButton.h"
#include "widget/SkillPad.h"

namespace GCORE {
class GSkillBase;
}

namespace GGAME {

/// The two faces are the last two slots. What the slots hold is kept with the player's own settings.
class SkillSlots : public SkillPad {
 public:
  static constexpr int noSlot = -1;
  struct Plan {
    std::span<const engine::Vec2> places;  // of the small slots
    engine::Vec2 facePlace, faceAside;
    SkillButton::Shape small, attack, big;
    bool liftsSkillFace = false;  // can its skill be dragged off, like that of a small slot?
  };

  int attackFace() const { return int(plan_.places.size()); }
  int skillFace() const { return attackFace() + 1; }

  // What the slots hold; 0 is nothing
  void updateUserLocalData() override;
  void setSkillIdByIndex(int slot, int skillId) override;
  void setBigSkill(int skillId) override { setSkillIdByIndex(skillFace(), skillId); }
  void dropSkill(int slot, int skillId, engine::Vec2 from);  // it flies in from that world point, and is kept
  void updateDeleteSkill(int skillId) override;
  int getSkillId(int slot) const { return skills_[size_t(slot)]; }
  bool holds(int skillId) const;

  int getHangUpSkillId() const override;
  void updateRefreshSkillCDTime(int skillId) override;
  void loadDefMagicSkill() override;

  // While a skill is dragged
  void openTouchSkillState(bool editing);              // shows the empty slots too
  int updateTouchEndLayout(engine::Vec2 world) const;  // the slot that would take it there

  std::function<void(const std::string& notice)> onHangUp;  // "": no skill is hung up any more

 protected:
  explicit SkillSlots(const Plan& plan) : plan_(plan) {}

  static GCORE::GSkillBase* knownSkill(int64_t id);
  /// The area's size is that of the pad.
  void addSlots(engine::Node& area, const std::function<engine::RefPtr<SkillButton>(const SkillButton::Shape&)>& make);
  SkillButton& item(int slot) const { return *items_[size_t(slot)]; }
  void keep(int slot, int skillId);
  void setHangUpIndex(int slot);
  void setHangUpSkillIndex(int slot) { setHangUpIndex(slot == hangUp_ ? noSlot : slot); }
  void switchFaces();

 private:
  virtual void showEditing(bool editing) = 0;
  virtual bool isOutOfUse(int /*slot*/) const { return false; }
  virtual void tapSlot(int slot) = 0;
  virtual void dropBeside(int /*from*/) {}  // a slot's skill was let go where no slot takes it

  int slotCount() const { return skillFace() + 1; }
  engine::Vec2 placeOf(int slot) const { return slot < attackFace() ? plan_.places[size_t(slot)] : plan_.facePlace; }
  void showSlots();
  void liftSkill(int slot, engine::Vec2 world);
  void moveSkill(int from, int to);

  const Plan& plan_;
  engine::Node* area_ = nullptr;
  std::vector<SkillButton*> items_;
  std::vector<int> skills_;
  int hangUp_ = noSlot;
  bool showsSkillFace_ = false, editing_ = false, switching_ = false;
  engine::Sprite *flyingIcon_ = nullptr, *draggedIcon_ = nullptr;
};

}  // namespace GGAME
