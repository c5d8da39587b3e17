// The tips that appear under the mouse.
#pragma once

#include "ui/common/tip/TipStyle.h"
#include "ui/desktop/DesktopLook.h"

namespace GGAME {

inline constexpr TipStyle desktopTips{
    .look = desktopLook, .groundCaps = {8, 8, 34, 34}, .ruleCaps = {10, 1, 30, 2}, .margin = 10, .headroom = 0};

}  // namespace GGAME
