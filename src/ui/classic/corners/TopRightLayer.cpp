/*
 * Arranges the mini map, the button for leaving, the sound button and the tips in the corner. When
 * the map reports a change, onMiniMapSwitch moves the leave button and the tips to suit. Whether
 * the sound is on is known only to the voice manager: setSound changes it there, and showSound
 * reads it back to choose the icon.
 */
#include "ui/classic/corners/TopRightLayer.h"

#include "base/TextKeys.h"
#include "model/hud/PanelModel.h"
#include "res/GTzFloorVoiceMgr.h"
#include "ui/classic/corners/CornerPieces.h"
#include "ui/classic/map/MiniMap.h"
#include "ui/common/hud/FlashTip.h"
#include "widget/Kit.h"

namespace GGAME {

bool TopRightLayer::init() {
  if (!Layer::init()) return false;
  const auto [width, height] = getContentSize();
  map_ = kit::put(this, MiniMap::create(), {{width + 3, height + 3}, {1, 1}});
  addLeaveButton();
  addSoundButton();
  tips_ = kit::put(this, FlashTip::create(), {{0, height}, {1, 1}, 10});
  tips_->holdTime = 2;
  tips_->alignRight(tips_->getContentSize().width);
  // The pointer is passed on as a bool, so a null face counts as the map not being shown.
  map_->onMapChanged = [this](Node* face) { onMiniMapSwitch(face); };
  // Gives the leave button and the tips their first real x, so both have to exist by now.
  onMiniMapSwitch(true);
  return true;
}

void TopRightLayer::update(float dt) { tips_->update(dt); }

void TopRightLayer::onMiniMapSwitch(bool shown) {
  // On a layer 1000 wide, with a map of 200 and a button of 30, the button's right side is at 900
  // and the tips go to 870; without the map these are 1000 and 970.
  const float x = getContentSize().width - (shown ? map_->getContentSize().width / 2 : 0);
  leave_->setPositionX(x);
  // The way through world units keeps this right whatever parent the tips have.
  const engine::Vec2 besideIt = toWorld({x - leave_->getContentSize().width, 0});
  tips_->setPositionX(tips_->parent()->toLocal(besideIt).x);
}

// Leaving

void TopRightLayer::addLeaveButton() {
  leave_ = kit::button(this, "ui/mobile/task/v_btn_normal.png", "ui/mobile/task/v_btn_selected.png",
                       {{0, getContentSize().height}, {1, 1}, 1}, GMODEL::PanelModel::askToLeave, UITools::SoundBig);
  leave_->setName("leave");
  corner::uprightCaption(leave_, TextKey::mobile_out_label1, TextKey::mobile_out_label2);
}

// The sound

void TopRightLayer::addSoundButton() {
  Node* ground = corner::smallGround(this, {getContentSize().width - 35, getContentSize().height - 168});
  // Each icon shows the present state and its click sets the opposite one, so this one is visible
  // while the sound is off.
  soundOff_ = corner::iconOn(
      ground, "func_sound_1", [this] { setSound(true); }, UITools::SoundSmall);
  soundOn_ = corner::iconOn(
      ground, "func_sound_2", [this] { setSound(false); }, UITools::SoundSmall);
  showSound();
}

void TopRightLayer::setSound(bool on) {
  GRES::GTzFloorVoiceMgr::getInstance()->setVoicePlaying(on);
  showSound();
}

void TopRightLayer::showSound() {
  const bool on = GRES::GTzFloorVoiceMgr::getInstance()->isVoicePlaying();
  soundOff_->setVisible(!on);
  soundOn_->setVisible(on);
}

}  // namespace GGAME
