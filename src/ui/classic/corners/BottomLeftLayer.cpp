/*
 * Keeps both kinds of stick as children and shows one of them, chosen at first by the setting and
 * later through setDualMode.
 */
#include "ui/classic/corners/BottomLeftLayer.h"

#include "model/settings/GControllerSettingMenu.h"
#include "widget/Kit.h"
#include "world/input/DualJoyStick.h"
#include "world/input/JoyStick.h"

namespace GGAME {

bool BottomLeftLayer::init() {
  if (!Layer::init()) return false;
  const auto single = JoyStick::create();
  addChild(single_ = single);
  dual_ = kit::put(this, DualJoyStick::create(), {});
  // Comes last, as it touches both sticks.
  setDualMode(GControllerSettingMenu::getInstance()->isCan_mobile_rocker());
  return true;
}

void BottomLeftLayer::setDualMode(bool dual) {
  dual_->setVisible(dual);
  single_->setVisible(!dual);
}

}  // namespace GGAME
