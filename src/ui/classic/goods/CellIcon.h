// One cell of a panel: the icon of its goods, and behind it the marks for "locked" and "selected".
#pragma once

#include "ui/common/goods/SpriteStuff.h"

namespace GGAME {

struct CellIcon {
  static constexpr float iconScale = 0.85f;  // the pictures of goods are a little larger than these cells

  /// The cell is a child of `parent`, named "cell" and its number.
  static CellIcon add(engine::Node* parent, int number, engine::Vec2 middle, engine::Size size);

  SpriteStuff* icon = nullptr;
  engine::Sprite *lock = nullptr, *selection = nullptr;  // hidden at first
};

}  // namespace GGAME
