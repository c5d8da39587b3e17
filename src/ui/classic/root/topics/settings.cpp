/*
 * Looks up the settings, shop and GM panels and passes a new GM mode on to the GM dialog. The shop
 * alone comes in two variants.
 */
#include "ui/classic/gm/GDlgGM.h"
#include "ui/classic/root/ClassicRoot.h"
#include "ui/classic/settings/GLayerSettingMenu.h"
#include "ui/classic/shop/GShop.h"

namespace GGAME {

GLayerSettingMenu* ClassicRoot::getLayerSettingMenu() { return host_->get<GLayerSettingMenu>(Panel::Settings); }

GShopBase* ClassicRoot::getShop() { return panel<GShopBase, GShop, GShopMobile>(Panel::Shop); }

GDlgGM* ClassicRoot::getDlgGM() { return host_->get<GDlgGM>(Panel::GM); }

void ClassicRoot::onGMMode(int mode) { getDlgGM()->setMode(mode); }

}  // namespace GGAME
