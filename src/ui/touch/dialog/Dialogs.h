// The small windows that ask and tell.
#pragma once

#include "ui/common/Leaf.h"
#include "ui/common/dialog/InputDialog.h"
#include "ui/common/dialog/MessageDialog.h"
#include "ui/common/dialog/QuestionDialog.h"
#include "ui/common/npc/NpcFrame.h"
#include "ui/touch/TouchLook.h"

namespace GGAME {

using DialogViewSureMobile = Leaf<MessageDialog, touchLook>;
using DialogViewMobile = Leaf<QuestionDialog, touchLook>;
using DialogInputViewSureMobile = Leaf<InputDialog, touchLook>;
using NpcDialogViewMobile = Leaf<NpcFrame, touchLook>;

}  // namespace GGAME
