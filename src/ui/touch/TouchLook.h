// The look of the windows that are played by touch.
#pragma once

#include "ui/common/Look.h"

namespace GGAME {

// Windows take this look as a template argument or through their constructor, so a change here
// reaches all of them. The fields must keep the order in which Look declares them, as designated
// initializers require. A field that isn't named takes the default from Look.
inline constexpr Look touchLook{.folder = "csbMobile/",
                                .iconScale = 1.5f,
                                .smallFont = 18,
                                .boxFont = 18,
                                .newsFont = 20,
                                .newsGap = 0,
                                .pageScale = 1.5f,
                                .pairScale = 0.9f,
                                .roleTop = 12,
                                .cornerPage = 480,
                                .offersHang = true,
                                .linksFillCells = true,
                                .touchScaled = true,
                                .draggable = false,
                                .goodsByDrag = true,
                                .keys = false};

}  // namespace GGAME
