// The colours of the interface, for what is drawn without a picture; the pictures have them from art/palette.txt.
#pragma once

#include "engine/base/types.h"

namespace GGAME::palette {

inline constexpr engine::Color3B paper{239, 227, 200}, dimPaper{181, 165, 138}, lightGold{240, 215, 160},
    darkJade{36, 87, 78};

}  // namespace GGAME::palette
