// The rows of the touch menus: texts on the faces of buttons.
#pragma once

#include "engine/ui/layout.h"

namespace GGAME::MenuRows {

inline constexpr float pitch = 36, margin = 4;  // from row to row; beside them

float menuWidth(engine::Str text, float fontSize);  // that this text needs
/// Its tag is the id. The menu hears of touches on it, too.
void add(engine::Layout* menu, engine::Str text, float fontSize, int id, float bottom,
         std::function<void(engine::Widget* row)> click);

}  // namespace GGAME::MenuRows
