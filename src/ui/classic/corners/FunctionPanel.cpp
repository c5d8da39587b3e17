/*
 * Stacks the belt above a half transparent black ground that carries the chat lines, and turns two
 * touch codes into toggling the bag and changing smooth movement.
 */
#include "ui/classic/corners/FunctionPanel.h"

#include "model/settings/UserConfigMgr.h"
#include "ui/classic/chat/GMessageListMobile.h"
#include "ui/classic/corners/CornerPieces.h"
#include "ui/classic/pad/MobileBelt.h"
#include "widget/Kit.h"

namespace GGAME {

bool FunctionPanel::init() {
  constexpr float width = 389;
  if (!Layout::init()) return false;
  setContentSize({width, 181});
  belt_ = kit::put(this, MobileBelt::create(), {{0, 117}});

  engine::Sprite* ground = kit::picture(this, "", {});
  ground->setTextureRect({0, 0, width, 115});
  ground->setColor(engine::color::black);
  ground->setOpacity(127);
  // The chat lines are children of this ground, and would fade with it if its opacity were passed
  // down.
  ground->setCascadeOpacity(false);
  messages_ = kit::put(ground, GMessageListMobile::create(), {{5, 3}});
  messages_->setContentSize({380, 110});
  return true;
}

// Codes other than these two are ignored.
void FunctionPanel::onTouched(int code) {
  if (code == Bag) corner::toggle(Panel::Bag);
  if (code == SmoothMove) GSET::UserConfigMgr::getInstance()->changeSmoothMove();
}

}  // namespace GGAME
