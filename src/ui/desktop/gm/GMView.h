// The game master's panel.
#pragma once

#include "ui/common/gm/GMWindow.h"
#include "ui/desktop/DesktopLook.h"

namespace GGAME {

using GMView = GMWindowOf<desktopLook, 7>;

}  // namespace GGAME
