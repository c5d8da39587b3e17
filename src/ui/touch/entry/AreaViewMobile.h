// The choice of a server.
#pragma once

#include "ui/common/Leaf.h"
#include "ui/common/entry/AreaChooser.h"
#include "ui/touch/TouchLook.h"

namespace GGAME {

using AreaViewMobile = Leaf<AreaChooser, touchLook>;

}  // namespace GGAME
