// The bag, by touch.
#pragma once

#include "ui/common/Leaf.h"
#include "ui/common/goods/BagWindow.h"
#include "ui/touch/TouchLook.h"

namespace GGAME {

using BagViewMobile = Leaf<BagWindow, touchLook>;

}  // namespace GGAME
