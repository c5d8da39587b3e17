/*
 * Passes events of the game on to the main bar and the bag tips, which init() must have made
 * before the first one arrives. Where ClassicRoot handles the same event, its version is called as
 * well, so that the panels hear of it too.
 */
#include "ui/classic/hud/GBloodCtrl.h"
#include "ui/classic/hud/GDlgMainGuide.h"
#include "ui/classic/hud/GStateCtrl.h"
#include "ui/classic/root/GLayer_GameUI.h"
#include "ui/common/hud/FlashTip.h"
#include "world/goods/Carries.h"

namespace GGAME {

void GLayer_GameUI::onShortcut(Shortcut shortcut) {
  // Leave and Exit end here at the bar's own buttons; the other shortcuts go on to ClassicRoot.
  if (shortcut == Shortcut::Leave) return mainGuide->onOutBtnClick();
  if (shortcut == Shortcut::Exit) return mainGuide->onExitBtnClick();
  ClassicRoot::onShortcut(shortcut);
}

void GLayer_GameUI::onHP(int current, int most) { mainGuide->blood->setHP(current, most); }
void GLayer_GameUI::onMP(int current, int most) { mainGuide->blood->setMP(current, most); }
void GLayer_GameUI::onLevel(int level) { mainGuide->state->setLevel(level); }
void GLayer_GameUI::onExp(int64_t current, int64_t most) { mainGuide->state->setExp(current, most); }
// The mode is narrowed to eight bits, so only 0 to 255 arrive unchanged.
void GLayer_GameUI::onAtkMode(int mode) { mainGuide->updateAtkMode(uint8_t(mode)); }
void GLayer_GameUI::onEnterMap(GCORE::GMap* map) { mainGuide->onEnterMap(map); }
void GLayer_GameUI::onMoveEnd() { mainGuide->updateLocation(); }
void GLayer_GameUI::onGoodsGained(GCORE::GGoods& goods) { bagTips->addName(&goods); }
void GLayer_GameUI::privateChat(Text name) { mainGuide->privateChat(name); }

void GLayer_GameUI::onAttributesChanged() {
  ClassicRoot::onAttributesChanged();
  mainGuide->state->updateBagWeight();
}

void GLayer_GameUI::onCarryChanged(int container) {
  ClassicRoot::onCarryChanged(container);
  // Changes in other containers leave the weight on the bar as it is.
  if (container == GCORE::CarryBag) mainGuide->state->updateBagWeight();
}

void GLayer_GameUI::addTip(TipColor color, Text text) {
  // Red goes to the left lines; every other colour goes to the right and is shown in light green.
  color == TipColor::Red ? mainGuide->leftTips->addRedTip(text) : mainGuide->rightTips->addLightGreenTip(text);
}

}  // namespace GGAME
