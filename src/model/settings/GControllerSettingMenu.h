// The player's options, and their definitions.
#pragma once

#include "base/Pending.h"
#include "base/Singleton.h"

namespace GGAME {

class GControllerSettingMenu : public Singleton<GControllerSettingMenu> {
 public:
  void Read(const char* /*data*/, int /*len*/) { PENDING(); }  // the definitions, "cfg_set.json"
  void initUserLocalData() { PENDING(); }                      // the settings that the server keeps have arrived
  void delayReadGood() { PENDING(); }
};

}  // namespace GGAME
