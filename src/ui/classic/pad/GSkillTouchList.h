// The classic skill pad: eleven small slots, and the big button.
#pragma once

#include "engine/ui/layout.h"
#include "ui/common/pad/SkillSlots.h"

namespace GGAME {

/// Where the finger leaves the big button says whom to attack: below its diagonal monsters first, above it players.
class GSkillTouchList : public engine::Layout, public SkillSlots {
 public:
  static engine::RefPtr<GSkillTouchList> create() { return engine::create<GSkillTouchList>(); }
  GSkillTouchList();
  bool init() override;
  void setBigSkill(int skill) override;

 private:
  void showEditing(bool editing) override { setBackgroundSolid(editing); }
  void tapSlot(int slot) override;
  bool wasLeftTowardMonsters(int slot) const;
};

}  // namespace GGAME
