// Lets a part of a form scroll: by the finger, by the wheel and by a bar at its right.
#pragma once

#include "widget/scroll/GScrollViewCycleList.h"

namespace GGAME::form {

inline constexpr float barWidth = 28;

/// A view as large as `place`, which takes over its child "content".
GScrollViewExtend* scrollContent(engine::Node* place);
/// A list as large as `place`, whose rows are clones of `model`. That is taken out of its layout.
GScrollViewCycleList* scrollRows(engine::Node* place, engine::Widget* model);

}  // namespace GGAME::form
