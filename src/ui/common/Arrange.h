// Puts rows and items that code has made where they belong.
#pragma once

#include <span>

#include "engine/base/types.h"

namespace GGAME {

/// One below the other from the top of their parent, whatever their anchors; hidden ones take no room. A scroll view
/// gets the inner height that they need. Answers that height.
float stackRows(engine::Node* parent, std::span<engine::Node* const> rows, float gap = 0);

/// Side by side from `topLeft`, going on a line lower where `width` is used up. Answers the height of all lines.
float flowItems(std::span<engine::Node* const> items, engine::Vec2 topLeft, float width, engine::Size gap = {});

}  // namespace GGAME
