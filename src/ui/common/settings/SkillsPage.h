// The settings of the skills that are used without the player.
#pragma once

#include "ui/common/settings/SettingsPage.h"

namespace GGAME {

class SkillsPage : public SettingsPage {
 public:
  using SettingsPage::SettingsPage;
  bool init() override;
  void open() override;

 private:
  void updateSkillList();
  void onListenerSelect(int index);
};

}  // namespace GGAME
