#pragma once

#include "ui/common/Leaf.h"
#include "ui/common/ranking/RankWindow.h"
#include "ui/touch/TouchLook.h"

namespace GGAME {

using RankViewMobile = Leaf<RankWindow, touchLook>;

}  // namespace GGAME
