/*
 * Arranges the HUD for fingers around the QuorinLayer, in two steps. init() makes only that layer
 * and the floating icon, so that the root can take its host and dialogs from there; fill() then
 * makes the corners and the large map. The corner pointers are null before fill(), so update() and
 * fitNotch() must not run earlier. Corners share one depth, and the order in which they are made
 * decides which lies on top.
 */
#include "ui/classic/root/LayerAdaptation.h"

#include "model/settings/GControllerSettingMenu.h"
#include "res/GShadowMgr.h"
#include "ui/classic/corners/BottomLayer.h"
#include "ui/classic/corners/BottomLeftLayer.h"
#include "ui/classic/corners/BottomRightLayer.h"
#include "ui/classic/corners/GBottonSetMobile.h"
#include "ui/classic/corners/LeftLayer.h"
#include "ui/classic/corners/RightLayer.h"
#include "ui/classic/corners/TopLayer.h"
#include "ui/classic/corners/TopLeftLayer.h"
#include "ui/classic/corners/TopRightLayer.h"
#include "ui/classic/pad/GSkillTouchList.h"
#include "ui/classic/pad/MobileBelt.h"
#include "ui/classic/root/QuorinLayer.h"
#include "ui/common/hud/FlashTip.h"
#include "ui/common/root/Depth.h"
#include "widget/Kit.h"
#include "world/GGameMgr.h"

namespace GGAME {

/// Each spans the screen, is scaled about its own corner, and lies over those before it.
template <class Corner>
static void addCorner(engine::Node* frame, Corner*& corner, engine::Vec2 anchor) {
  corner = kit::put(frame, engine::create<Corner>(), {.anchor = anchor, .z = Depth::Hud});
  corner->setScale(Screen::touchScale);
}

bool LayerAdaptation::init() {
  if (!Layer::init()) return false;
  quorin = kit::put(this, engine::create<QuorinLayer>(), {.z = Depth::Window});
  touchIcon_ = kit::picture(quorin, "", {.anchor = kit::middle, .z = Depth::TouchIcon});
  touchIcon_->setProgram(GRES::GShadowMgr::getInstance()->getShadow_BlackToTransparent());
  return true;
}

void LayerAdaptation::fill() {
  addCorners();
  addEntireMap();
}

void LayerAdaptation::addCorners() {
  addCorner(this, bottomLeft, {0, 0});
  addCorner(this, bottomRight, {1, 0});
  bottom = kit::put(this, engine::create<BottomLayer>(), {.z = Depth::Hud});  // the sticks must not cover it
  addCorner(this, left, {0, 0.5f});
  addCorner(this, right, {1, 0.5f});
  addCorner(this, topLeft, {0, 1});
  addCorner(this, top, {0.5f, 1});
  addCorner(this, topRight, {1, 1});
  // These lines and those below use the corners, so they can come only after the last of them is
  // made.
  for (FlashTip* lines : {topLeft->getTips(), topRight->getTips(), bottom->getTips()}) lines->liftTo(quorin);
  fitNotch(GControllerSettingMenu::getInstance()->isCan_mobile_screen());

  // The list copies the two pointers as they are now, so both corners must already exist.
  bottom->getButtonSet()->alsoRising = {bottomLeft, bottomRight};
  bottomRight->getSkillList()->onHangUp = [this](const std::string& notice) { top->setLabelSkillName(notice); };
}

void LayerAdaptation::update(float dt) {
  bottom->getBelt()->update(dt);
  topLeft->update(dt);
  topRight->update(dt);
  bottom->update(dt);
}

// Only the left corner moves. The position is set outright and not added to, so with a distance of
// 30 repeated calls leave it at 30, and switching off brings it back to 0.
void LayerAdaptation::fitNotch(bool on) {
  left->setPositionX(on ? float(GControllerSettingMenu::getInstance()->get_mobile_screen_num()) : 0);
}

void LayerAdaptation::setSpriteTouchIcon(engine::SpriteFrame* frame, float scale) {
  touchIcon_->setSpriteFrame(frame);
  // Set again after the frame, so that the middle of the icon lies on the point given to
  // updateSpriteTouchIconPoint(), whatever anchor the frame may bring.
  touchIcon_->setAnchorPoint(kit::middle);
  touchIcon_->setScale(scale);
  touchIcon_->setVisible(true);
}

}  // namespace GGAME
