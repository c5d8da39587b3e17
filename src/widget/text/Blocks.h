// Plain rectangles for the editors that draw themselves: grounds, carets, selections.
#pragma once

#include "engine/scene/sprite.h"

namespace CE {

// Their position is their upper left corner.
void paintBlock(engine::Sprite& sprite, engine::Size size, engine::Color4B color);
engine::Sprite* addBlock(engine::Node* parent, engine::Size size, engine::Color4B color, int z = 0);

}  // namespace CE
