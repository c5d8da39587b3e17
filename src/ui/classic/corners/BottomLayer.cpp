/*
 * Builds the lower edge from the row of function buttons, a tiled strip and the band with the orb,
 * added in that order. A click on the orb opens or folds the row, and onSlide reports the
 * direction back so that the orb can show it. The getters and update only pass on to the band, so
 * they need init to have run.
 */
#include "ui/classic/corners/BottomLayer.h"

#include "engine/scene/director.h"
#include "ui/classic/corners/BloodState.h"
#include "ui/classic/corners/BottomState.h"
#include "ui/classic/corners/CornerPieces.h"
#include "ui/classic/corners/GBottonSetMobile.h"
#include "widget/Kit.h"

namespace GGAME {

bool BottomLayer::init() {
  if (!Layer::init()) return false;
  const auto buttons = GBottonSetMobile::create();
  addChild(buttons_ = buttons);
  addStrip();
  state_ = kit::put(this, engine::create<BottomState>(), {});
  state_->setScale(Screen::touchScale);
  state_->getOrb()->onFuncClick = [this] { buttons_->openAction(); };
  buttons_->onSlide = [this](bool opens) { state_->getOrb()->showFunctionsOpen(opens); };
  return true;
}

void BottomLayer::addStrip() {
  constexpr int tileWidth = 640;
  Node* strip = kit::put(this, Node::create(), {});
  strip->setScaleY(Screen::touchScale);
  // The last tile starts at or before the right edge, so no gap is left: a width of 1280 gets
  // tiles at 0, 640 and 1280.
  for (int x = 0; x <= int(engine::Director::visibleSize().width); x += tileWidth) {
    kit::picture(strip, corner::file("bottom_state"), {{float(x), 0}});
  }
}

void BottomLayer::update(float dt) { state_->update(dt); }

GMessageListMobile* BottomLayer::getMessageList() const { return state_->getMessageList(); }
MobileBelt* BottomLayer::getBelt() const { return state_->getBelt(); }
FlashTip* BottomLayer::getTips() const { return state_->getTips(); }

}  // namespace GGAME
