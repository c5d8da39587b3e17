#include "ui/classic/hud/GDlgMainGuide.h"

#include "base/Pending.h"

namespace GGAME {

auto GDlgMainGuide::init() -> bool { return Layer::init(); }
void GDlgMainGuide::update(float) { PENDING(); }
auto GDlgMainGuide::captureMouseEvent(engine::MouseEvent*) -> bool {
  PENDING();
  return {};
}
void GDlgMainGuide::clearDisplay() { PENDING(); }
void GDlgMainGuide::updateBelt() { PENDING(); }
auto GDlgMainGuide::getBeltItem(int) -> engine::Sprite* {
  PENDING();
  return {};
}
auto GDlgMainGuide::moveUseGoods(unsigned short, unsigned short) -> bool {
  PENDING();
  return {};
}
auto GDlgMainGuide::getWorldPos(int) -> engine::Vec2 {
  PENDING();
  return {};
}
void GDlgMainGuide::teamModeOpen(bool) { PENDING(); }
void GDlgMainGuide::privateChat(const std::string&) { PENDING(); }

}  // namespace GGAME
