// The ground of the map.
#pragma once

#include "engine/scene/layer.h"

namespace GGAME {

class GLayer_GameTile : public engine::Layer {};

}  // namespace GGAME
