// Trade and stalls, by touch.
#pragma once

#include "ui/common/Leaf.h"
#include "ui/common/trade/StallDialogWindow.h"
#include "ui/common/trade/StallRemoteWindow.h"
#include "ui/common/trade/StallWindow.h"
#include "ui/common/trade/TradeWindow.h"
#include "ui/touch/TouchLook.h"

namespace GGAME {

using TradeViewMobile = Leaf<TradeWindow, touchLook>;
using StallViewMobile = Leaf<StallWindow, touchLook>;
using StallRemoteViewMobile = Leaf<StallRemoteWindow, touchLook>;
using StallDialogMobile = Leaf<StallDialogWindow, touchLook>;

}  // namespace GGAME
