// One skill in the character panel: its icon as a button, name, level, experience and key.
#pragma once

#include "engine/ui/button.h"
#include "engine/ui/layout.h"
#include "world/skills/SkillId.h"

namespace GCORE {
class GSkillBase;
}

namespace GGAME {

/// It is 172 wide and 34 high.
class SkillLayout : public engine::Layout {
 public:
  static engine::RefPtr<SkillLayout> create() { return engine::create<SkillLayout>(); }
  bool init() override;

  void setSkill(const GCORE::GSkillBase* skill);  // null changes nothing; it keeps the id only
  void updateSkillInfo(unsigned short skillId);   // if that is its skill
  void setSkillButtonClickable(bool clickable) { button_->setEnabled(clickable); }

 private:
  void showIcon();
  void showShortcut(SkillKey key);
  void onSkillClick() const;

  unsigned short skillId_ = 0;
  SkillKey key_ = SkillKeyNone;
  engine::Button* button_ = nullptr;
  engine::Label *name_ = nullptr, *level_ = nullptr, *exp_ = nullptr;
  engine::Sprite *expIcon_ = nullptr, *badge_ = nullptr;
};

}  // namespace GGAME
