// The shop, the depository and consignment, for fingers.
#pragma once

#include "ui/common/Leaf.h"
#include "ui/common/shop/ConsignWindow.h"
#include "ui/common/shop/ShopWindow.h"
#include "ui/common/shop/StoreWindow.h"
#include "ui/touch/TouchLook.h"

namespace GGAME {

using ShopViewMobile = Leaf<ShopWindow, touchLook>;
using GoodStoreMobile = Leaf<StoreWindow, touchLook>;
using ConsignViewMobile = Leaf<ConsignWindow, touchLook>;

}  // namespace GGAME
