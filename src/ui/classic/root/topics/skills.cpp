#include "ui/classic/Pieces.h"
#include "ui/classic/character/PropertyBase.h"
#include "ui/classic/corners/BottomRightLayer.h"
#include "ui/classic/pad/GSkillTouchList.h"
#include "ui/classic/root/GLayer_GameUI.h"
#include "ui/classic/root/GLayer_GameUIMobile.h"
#include "ui/classic/root/LayerAdaptation.h"
#include "ui/classic/skills/GDialogSkillSetMobile.h"
#include "ui/classic/skills/SkillSettingDialog.h"
#include "world/goods/GCarry.h"

namespace GGAME {

void GLayer_GameUI::addSkillSetting() {
  skillSetting = pieces::put(this, SkillSettingDialog::create(), {.z = SkillSettingDepth});
  skillSetting->setVisible(false);
  skillSetting->onOpen = [this] { getProperty()->setSkillButtonEnable(false); };
  skillSetting->onClose = [this](bool keysChanged) {
    getProperty()->setSkillButtonEnable(true);
    if (keysChanged) getProperty()->loadSkill();
  };
}

// The pad

static GSkillTouchList* padOf(const LayerAdaptation* frame) { return frame->bottomRight->getSkillList(); }

int GLayer_GameUIMobile::getHangUpSkillId() { return padOf(frame)->getHangUpSkillId(); }
void GLayer_GameUIMobile::updateRefreshSkillCDTime(int skill) { padOf(frame)->updateRefreshSkillCDTime(skill); }
void GLayer_GameUIMobile::updateUserLocalData() { padOf(frame)->updateUserLocalData(); }
void GLayer_GameUIMobile::updateDeleteSkill(int skill) { padOf(frame)->updateDeleteSkill(skill); }

/// The game knows the big skill button by the number that the attack has here. The player's own choice stays.
void GLayer_GameUIMobile::setSkillIdByIndex(int slot, int skill) {
  GSkillTouchList& pad = *padOf(frame);
  if (slot == pad.attackFace() && !pad.getSkillId(pad.skillFace())) slot = pad.skillFace();
  pad.setSkillIdByIndex(slot, skill);
}

// The dialog that fills the pad and the belt

GDialogSkillSetMobile* GLayer_GameUIMobile::getDialogSkillSetMobile() {
  return host_->get<GDialogSkillSetMobile>(Panel::SkillSet);
}

void GLayer_GameUIMobile::updateUserSkill() {
  if (existing(Panel::SkillSet)) getDialogSkillSetMobile()->updateUserSkill();
}

void GLayer_GameUIMobile::onCarryChanged(int container) {
  ClassicRoot::onCarryChanged(container);
  const bool isListed = container == GCORE::CarryBag || container == GCORE::CarryBelt;
  if (isListed && existing(Panel::SkillSet)) getDialogSkillSetMobile()->updateUserGood();
}

}  // namespace GGAME
