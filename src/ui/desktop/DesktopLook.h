// The look of the windows that are played with mouse and keyboard.
#pragma once

#include "ui/common/Look.h"

namespace GGAME {

inline constexpr Look desktopLook{.folder = "csb/",
                                  .iconScale = 1,
                                  .smallFont = 12,
                                  .touchScaled = false,
                                  .draggable = true,
                                  .goodsByDrag = false,
                                  .keys = true};

}  // namespace GGAME
