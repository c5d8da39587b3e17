#include "base/Pending.h"
#include "ui/classic/root/ClassicRoot.h"

namespace GGAME {

GLayerSettingMenu* ClassicRoot::getLayerSettingMenu() {
  PENDING();
  return nullptr;
}

GShopBase* ClassicRoot::getShop() {
  PENDING();
  return nullptr;
}

GDlgGM* ClassicRoot::getDlgGM() {
  PENDING();
  return nullptr;
}

void ClassicRoot::prepare(LateWindow /*window*/) { PENDING(); }

void ClassicRoot::onGMMode(int /*mode*/) { PENDING(); }

}  // namespace GGAME
