// The root of the classic interface on the desktop.
#pragma once

#include "base/Pending.h"

namespace GGAME {

class BagTips;
class GBloodCtrl;
class GDlgMainGuide;
class GLayer_Drag;
class GStateCtrl;
class NPCDialog;
class SkillSettingDialog;

class GLayer_GameUI {
 public:
  void onPingCallback(int /*milliseconds*/) { PENDING(); }
  void setLoading(bool /*shown*/) { PENDING(); }
  NPCDialog* getNPCDialog() {
    PENDING();
    return nullptr;
  }

  GDlgMainGuide* mainGuide = nullptr;
  GBloodCtrl* bloodCtrl = nullptr;
  GStateCtrl* stateCtrl = nullptr;
  SkillSettingDialog* skillSetting = nullptr;
  GLayer_Drag* dragLayer = nullptr;
  BagTips* bagTips = nullptr;
};

}  // namespace GGAME
