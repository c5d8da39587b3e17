// The settings of what is shown, of goods on the ground and of the controls.
#pragma once

#include "ui/classic/settings/GSettingMenuTBase.h"

namespace GGAME {

class GSettingMenuTBasic : public GSettingMenuTBase {
 public:
  static engine::RefPtr<GSettingMenuTBasic> create() { return engine::create<GSettingMenuTBasic>(); }
  bool init() override;
};

}  // namespace GGAME
