// Everything that stands on the ground of the map.
#pragma once

#include "engine/scene/layer.h"

namespace GGAME {

class GLayer_GameObj : public engine::Layer {};

}  // namespace GGAME
