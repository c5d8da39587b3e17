// What a tap on the map means.
#pragma once

#include "engine/base/types.h"

namespace GASSIST {

struct TouchState {
  static bool onTouchBegan(engine::Touch*, engine::Event*) { return true; }
  static void onTouchEnded(engine::Touch* touch, engine::Event*);
};

}  // namespace GASSIST
