// The shop, the depository and consignment, for the mouse.
#pragma once

#include "ui/common/Leaf.h"
#include "ui/common/shop/ConsignWindow.h"
#include "ui/common/shop/ShopWindow.h"
#include "ui/common/shop/StoreWindow.h"
#include "ui/desktop/DesktopLook.h"

namespace GGAME {

using ShopView = Leaf<ShopWindow, desktopLook>;
using GoodStore = Leaf<StoreWindow, desktopLook>;
using ConsignView = Leaf<ConsignWindow, desktopLook>;

}  // namespace GGAME
