// The skill pad in the lower right corner.
#pragma once

#include "ui/common/LaidOut.h"
#include "ui/common/pad/SkillSlots.h"
#include "ui/touch/TouchLook.h"

namespace GGAME {

class SkillTouchListMobile : public LaidOut, public SkillSlots {
 public:
  static engine::RefPtr<SkillTouchListMobile> create() { return engine::create<SkillTouchListMobile>(); }
  SkillTouchListMobile();
  bool init() override;
  void setGuideAnim(bool shown) override;

 private:
  void showEditing(bool editing) override;
  bool isOutOfUse(int slot) const override { return slot >= 4 && slot <= 6; }  // they lie above the pad
  void tapSlot(int slot) override;
  void dropBeside(int from) override;

  engine::Widget* editGround_ = nullptr;
  Node* guide_ = nullptr;
};

}  // namespace GGAME
