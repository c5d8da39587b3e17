// The small windows that ask and tell.
#pragma once

#include "ui/common/Leaf.h"
#include "ui/common/dialog/InputDialog.h"
#include "ui/common/dialog/MessageDialog.h"
#include "ui/common/dialog/QuestionDialog.h"
#include "ui/common/npc/NpcFrame.h"
#include "ui/desktop/DesktopLook.h"

namespace GGAME {

using DialogViewSure = Leaf<MessageDialog, desktopLook>;
using DialogView = Leaf<QuestionDialog, desktopLook>;
using DialogInputViewSure = Leaf<InputDialog, desktopLook>;
using NpcDialogView = Leaf<NpcFrame, desktopLook>;

}  // namespace GGAME
