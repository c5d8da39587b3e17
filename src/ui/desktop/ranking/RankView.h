#pragma once

#include "ui/common/Leaf.h"
#include "ui/common/ranking/RankWindow.h"
#include "ui/desktop/DesktopLook.h"

namespace GGAME {

using RankView = Leaf<RankWindow, desktopLook>;

}  // namespace GGAME
