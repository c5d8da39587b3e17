// The look of the windows that are played by touch.
#pragma once

#include "ui/common/Look.h"

namespace GGAME {

inline constexpr Look touchLook{.folder = "csbMobile/",
                                .iconScale = 1.5f,
                                .smallFont = 18,
                                .touchScaled = true,
                                .goodsByDrag = true,
                                .keys = false};

}  // namespace GGAME
