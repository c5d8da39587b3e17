// The settings of what is shown, of goods on the ground and of the controls.
#pragma once

#include "ui/common/settings/SettingsPage.h"

namespace GGAME {

class BasicPage : public SettingsPage {
 public:
  using SettingsPage::SettingsPage;
  bool init() override;

 private:
  void addSlider(EventSMType option);
};

}  // namespace GGAME
