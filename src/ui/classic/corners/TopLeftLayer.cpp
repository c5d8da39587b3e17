#include "ui/classic/corners/TopLeftLayer.h"

#include "ui/common/hud/FlashTip.h"
#include "widget/Kit.h"

namespace GGAME {

bool TopLeftLayer::init() {
  if (!Layer::init()) return false;
  constexpr float readoutsHeight = 50;  // ping and position
  tips_ = kit::put(this, FlashTip::create(), {{60, getContentSize().height - readoutsHeight}, {0, 1}, 300});
  tips_->holdTime = 2;
  return true;
}

void TopLeftLayer::update(float dt) { tips_->update(dt); }

}  // namespace GGAME
