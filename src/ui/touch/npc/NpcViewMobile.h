// The window in which an NPC talks.
#pragma once

#include "ui/common/Leaf.h"
#include "ui/common/npc/NpcWindow.h"
#include "ui/touch/TouchLook.h"

namespace GGAME {

using NpcViewMobile = Leaf<NpcWindow, touchLook>;

}  // namespace GGAME
