// What the lists that drop down from a box have in common.
#pragma once

#include "engine/ui/widget.h"

namespace GGAME {

class GScrollViewExtend;

/// A press beside the list hides it. Over it the mouse reaches nothing else, and its wheel scrolls the view.
void behaveAsPopUp(engine::Widget* list, GScrollViewExtend* view);

constexpr float pointsPerWheelNotch = 10;

}  // namespace GGAME
