// The tips of the windows that are played by touch.
#pragma once

#include "ui/common/tip/TipDialog.h"
#include "ui/common/tip/TipView.h"
#include "ui/touch/TouchLook.h"

namespace GGAME {

inline constexpr TipStyle touchTips{
    .look = touchLook, .groundCaps = {25, 25, 16, 16}, .ruleCaps = {25, 1, 25, 4}, .margin = 15, .headroom = 6};

using TipViewMobile = TipView;
using TipDialogMobile = TipDialog;
using TipDialogViewMobile = TipDialogView;

}  // namespace GGAME
