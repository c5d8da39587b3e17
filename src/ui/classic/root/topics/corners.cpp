#include "base/Pending.h"
#include "ui/classic/root/GLayer_GameUI.h"
#include "ui/classic/root/GLayer_GameUIMobile.h"

namespace GGAME {

GDialogSkillSetMobile* GLayer_GameUIMobile::getDialogSkillSetMobile() {
  PENDING();
  return nullptr;
}

void GLayer_GameUIMobile::addTapCatcher() { PENDING(); }

void GLayer_GameUI::addSkillSetting() { PENDING(); }

}  // namespace GGAME
