// Not in the program: a hit test to the pixel.
#pragma once

#include "engine/base/types.h"

namespace GCORE {

struct GMouseHandle {
  /// Does the sprite draw anything under the mouse? It is drawn to find out, so this is too slow for each move.
  static bool inEffectiveArea(engine::Sprite* sprite, engine::MouseEvent* event);
};

}  // namespace GCORE
