// The settings by which potions are drunk without the player.
#pragma once

#include "ui/common/settings/SettingsPage.h"

namespace GGAME {

class ProtectPage : public SettingsPage {
 public:
  using SettingsPage::SettingsPage;
  bool init() override;

 private:
  bool addPotionChoice();
  void onListenerSelect(int index);
  void listenerScroll(const Widget* view);
};

}  // namespace GGAME
