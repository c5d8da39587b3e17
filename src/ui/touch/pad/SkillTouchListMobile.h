// The skill pad: the round buttons under the right thumb.
#pragma once

#include <array>

#include "engine/ui/imageview.h"
#include "ui/common/LaidOut.h"
#include "ui/touch/TouchLook.h"

namespace GGAME {

class SkillItemMobile;

/// The big button has two faces, each a slot of its own. What the slots hold is kept with the player's own settings.
class SkillTouchListMobile : public LaidOut {
 public:
  static constexpr int noSlot = -1, attackFace = 10, skillFace = 11, slotCount = 12;

  static engine::RefPtr<SkillTouchListMobile> create() { return engine::create<SkillTouchListMobile>(); }
  SkillTouchListMobile() : LaidOut(touchLook) {}
  bool init() override;

  // What the slots hold; 0 is nothing
  void updateUserLocalData();  // as the player left them
  void setSkillIdByIndex(int slot, int skillId);
  void dropSkill(int slot, int skillId, engine::Vec2 from);  // it flies in from that world point, and is kept
  void updateDeleteSkill(int skillId);
  int getSkillId(int slot) const { return skills_[size_t(slot)]; }
  bool holds(int skillId) const;

  int getHangUpSkillId() const;  // what a tap on the map or on somebody casts
  void updateRefreshSkillCDTime(int skillId);
  void loadDefMagicSkill();  // turns the skill face up
  void setGuideAnim(bool shown);

  // While a skill is dragged
  void openTouchSkillState(bool editing);              // shows the empty slots too
  int updateTouchEndLayout(engine::Vec2 world) const;  // the slot that would take it there

  std::function<void(const std::string& notice)> onHangUp;  // "": no skill is hung up any more

 private:
  void addSlot(int slot);
  void keep(int slot, int skillId);
  void showSlots();
  void tapSlot(int slot);
  void setHangUpIndex(int slot);
  void liftSkill(int slot, engine::Vec2 world);
  void moveSkill(int from, int to);
  void switchFaces();

  std::array<SkillItemMobile*, slotCount> items_{};
  std::array<int, slotCount> skills_{};
  int hangUp_ = noSlot, face_ = attackFace;
  bool editing_ = false, switching_ = false;
  engine::Widget* editGround_ = nullptr;
  Node* guide_ = nullptr;
  engine::Sprite *flyingIcon_ = nullptr, *draggedIcon_ = nullptr;
};

}  // namespace GGAME
