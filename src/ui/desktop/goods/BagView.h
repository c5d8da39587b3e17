// The bag, for the mouse.
#pragma once

#include "ui/common/Leaf.h"
#include "ui/common/goods/BagWindow.h"
#include "ui/desktop/DesktopLook.h"

namespace GGAME {

using BagView = Leaf<BagWindow, desktopLook>;

}  // namespace GGAME
