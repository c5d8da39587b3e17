// The choice of a server.
#pragma once

#include "ui/common/Leaf.h"
#include "ui/common/entry/AreaChooser.h"
#include "ui/desktop/DesktopLook.h"

namespace GGAME {

using AreaView = Leaf<AreaChooser, desktopLook>;

}  // namespace GGAME
