/*
 * Cuts an item to the shape of the frame's picture; if either is missing, place() gets null.
 */
#include "shelf/RoundSprite.h"

#include "engine/scene/clippingnode.h"
#include "widget/GSpriteTool.h"

namespace GGAME {

void RoundSprite::setItem(engine::RefPtr<engine::Sprite> item) {
  const auto shape = engine::Sprite::create(framePicture_);
  place(item && shape ? GASSIST::GSpriteTool::roundNode(item, shape) : nullptr, 1);
}

}  // namespace GGAME
