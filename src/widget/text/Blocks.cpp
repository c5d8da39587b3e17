/*
 * Makes sprites into flat coloured rectangles hung from their upper left corner; the colour's
 * alpha becomes the sprite's opacity, as setColor gets just three channels.
 */
#include "widget/text/Blocks.h"

using namespace engine;

namespace CE {

void paintBlock(Sprite& sprite, Size size, Color4B color) {
  sprite.setTextureRect({0, 0, size.width, size.height});
  sprite.setColor({color.r, color.g, color.b});
  sprite.setOpacity(color.a);
  sprite.setAnchorPoint({0, 1});
}

Sprite* addBlock(Node* parent, Size size, Color4B color, int z) {
  const auto block = Sprite::create();
  paintBlock(*block, size, color);
  parent->addChild(block, z);
  return block;
}

}  // namespace CE
