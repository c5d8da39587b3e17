// The settings of the skills that are used without the player.
#pragma once

#include "ui/classic/settings/ChoicePage.h"

namespace GGAME {

class GSettingMenuTSkill : public ChoicePage {
 public:
  static engine::RefPtr<GSettingMenuTSkill> create() { return engine::create<GSettingMenuTSkill>(); }
  bool init() override;
  void open() override;
  void updateSkillList();
  void onListenerSelect(int index) override;
};

}  // namespace GGAME
