/*
 * Ties the skill dialogs to the windows around them. On one root, the key settings lock the skill
 * buttons of the property window while they are open; on the touch root, the pad is handed out and
 * the dialog that fills it follows changes in the carried goods.
 */
#include "ui/classic/character/PropertyBase.h"
#include "ui/classic/corners/BottomRightLayer.h"
#include "ui/classic/pad/GSkillTouchList.h"
#include "ui/classic/root/GLayer_GameUI.h"
#include "ui/classic/root/GLayer_GameUIMobile.h"
#include "ui/classic/root/LayerAdaptation.h"
#include "ui/classic/skills/GDialogSkillSetMobile.h"
#include "ui/classic/skills/SkillSettingDialog.h"
#include "ui/common/root/Depth.h"
#include "widget/Kit.h"
#include "world/goods/GCarry.h"

namespace GGAME {

void GLayer_GameUI::addSkillSetting() {
  skillSetting = kit::put(this, SkillSettingDialog::create(), {.z = Depth::PopUp});
  skillSetting->setVisible(false);
  skillSetting->onOpen = [this] { getProperty()->setSkillButtonEnable(false); };
  // The buttons come back in either case, but the skills are loaded again only after a change of
  // keys.
  skillSetting->onClose = [this](bool keysChanged) {
    getProperty()->setSkillButtonEnable(true);
    if (keysChanged) getProperty()->loadSkill();
  };
}

// The pad

SkillPad& GLayer_GameUIMobile::skillPad() { return *frame->bottomRight->getSkillList(); }

// The dialog that fills the pad and the belt

GDialogSkillSetMobile* GLayer_GameUIMobile::getDialogSkillSetMobile() {
  return host_->get<GDialogSkillSetMobile>(Panel::SkillSet);
}

void GLayer_GameUIMobile::onCarryChanged(int container) {
  // The base tells the goods panels; leaving this out would cut them off from changes on the touch
  // root.
  ClassicRoot::onCarryChanged(container);
  const bool isListed = container == GCORE::CarryBag || container == GCORE::CarryBelt;
  // Goods in other containers don't concern the dialog, and one that was never opened isn't made
  // for this.
  if (isListed && existing(Panel::SkillSet)) getDialogSkillSetMobile()->updateUserGood();
}

}  // namespace GGAME
