// The window in which an NPC talks.
#pragma once

#include "ui/common/Leaf.h"
#include "ui/common/npc/NpcWindow.h"
#include "ui/desktop/DesktopLook.h"

namespace GGAME {

using NpcView = Leaf<NpcWindow, desktopLook>;

}  // namespace GGAME
