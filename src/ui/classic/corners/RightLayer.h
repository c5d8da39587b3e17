// The right edge, which holds nothing.
#pragma once

#include "engine/scene/layer.h"

namespace GGAME {

class RightLayer : public engine::Layer {};

}  // namespace GGAME
