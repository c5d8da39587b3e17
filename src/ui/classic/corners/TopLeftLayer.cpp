#include "ui/classic/corners/TopLeftLayer.h"

#include "ui/common/hud/FlashTip.h"
#include "widget/Kit.h"

namespace GGAME {

bool TopLeftLayer::init() {
  if (!Layer::init()) return false;
  constexpr float readoutsHeight = 50;  // ping and position, which are not scaled
  constexpr float rise = 24;            // of a line that fades
  const float top = getContentSize().height - readoutsHeight / Screen::touchScale - rise;
  tips_ = kit::put(this, FlashTip::create(), {{60, top}, {0, 1}, 300});
  tips_->holdTime = 2;
  return true;
}

void TopLeftLayer::update(float dt) { tips_->update(dt); }

}  // namespace GGAME
