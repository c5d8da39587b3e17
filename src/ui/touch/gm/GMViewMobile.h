// The game master's panel.
#pragma once

#include "ui/common/gm/GMWindow.h"
#include "ui/touch/TouchLook.h"

namespace GGAME {

using GMViewMobile = GMWindowOf<touchLook, 5>;

}  // namespace GGAME
