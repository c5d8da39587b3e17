#include "ui/classic/root/LayerAdaptation.h"

#include "base/Pending.h"
#include "res/GShadowMgr.h"
#include "ui/classic/Pieces.h"
#include "ui/classic/root/QuorinLayer.h"

namespace GGAME {

bool LayerAdaptation::init() {
  if (!Layer::init()) return false;
  quorin = pieces::put(this, engine::create<QuorinLayer>(), {.z = 9});
  touchIcon_ = pieces::picture(this, "", {.anchor = pieces::middle, .z = 200});
  touchIcon_->setProgram(GRES::GShadowMgr::getInstance()->getShadow_BlackToTransparent());
  return true;
}

void LayerAdaptation::fill() {
  addCorners();
  addEntireMap();
}

void LayerAdaptation::addCorners() { PENDING(); }

void LayerAdaptation::update(float /*dt*/) { PENDING(); }

void LayerAdaptation::fitNotch(bool /*on*/) { PENDING(); }

void LayerAdaptation::setSpriteTouchIcon(engine::SpriteFrame* frame, float scale) {
  touchIcon_->setSpriteFrame(frame);
  touchIcon_->setAnchorPoint(pieces::middle);
  touchIcon_->setScale(scale);
  touchIcon_->setVisible(true);
}

}  // namespace GGAME
