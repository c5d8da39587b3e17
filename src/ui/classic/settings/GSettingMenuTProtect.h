// The settings by which potions are drunk without the player.
#pragma once

#include "ui/classic/settings/ChoicePage.h"

namespace GGAME {

class GSettingMenuTProtect : public ChoicePage {
 public:
  static engine::RefPtr<GSettingMenuTProtect> create() { return engine::create<GSettingMenuTProtect>(); }
  bool init() override;
  void onListenerSelect(int index) override;

 private:
  void createLowLifeRow();
  void createTimedRows();
  void createDropRows();
  void listenerScroll();
};

}  // namespace GGAME
