// Trade and stalls, for the mouse.
#pragma once

#include "ui/common/Leaf.h"
#include "ui/common/trade/StallDialogWindow.h"
#include "ui/common/trade/StallRemoteWindow.h"
#include "ui/common/trade/StallWindow.h"
#include "ui/common/trade/TradeWindow.h"
#include "ui/desktop/DesktopLook.h"

namespace GGAME {

using TradeView = Leaf<TradeWindow, desktopLook>;
using StallView = Leaf<StallWindow, desktopLook>;
using StallRemoteView = Leaf<StallRemoteWindow, desktopLook>;
using StallDialog = Leaf<StallDialogWindow, desktopLook>;

}  // namespace GGAME
