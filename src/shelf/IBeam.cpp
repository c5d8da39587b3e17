/*
 * Draws a text pointer from three thin bars: a cap, a stem as tall as the font size and a foot.
 * The cap sits on top of the stem, just above the content size.
 */
#include "shelf/IBeam.h"

#include "engine/scene/sprite.h"

using namespace engine;

RefPtr<Node> createIBeam(Color4B color, float fontSize) {
  auto beam = Node::create();
  beam->setContentSize({5, fontSize});
  beam->setAnchorPoint({0.5f, 0.5f});
  beam->setVisible(false);
  for (const Rect bar : {Rect{0, fontSize, 5, 1}, Rect{2, 0, 1, fontSize}, Rect{0, 0, 5, 1}}) {
    auto sprite = Sprite::create();
    sprite->setTextureRect({0, 0, bar.width, bar.height});
    sprite->setAnchorPoint({0, 0});
    sprite->setPosition(bar.x, bar.y);
    sprite->setColor({color.r, color.g, color.b});
    beam->addChild(sprite);
  }
  return beam;
}
