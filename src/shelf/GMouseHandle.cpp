/*
 * Draws a copy of the sprite into a texture of one pixel and looks whether that pixel stays empty.
 */
#include "shelf/GMouseHandle.h"

#include "engine/scene/rendertexture.h"
#include "engine/scene/sprite.h"
#include "widget/GSpriteTool.h"

namespace GCORE {

bool GMouseHandle::inEffectiveArea(engine::Sprite* sprite, engine::MouseEvent* event) {
  // The cheap test comes first and spares the drawing for a mouse outside the sprite.
  if (!GASSIST::GSpriteTool::mouseInObjectSprite(sprite, event)) return false;
  const auto pixel = engine::RenderTexture::create(1, 1);
  if (!pixel) return false;
  const auto probe = sprite->clone();
  probe->setScale(1);
  probe->setRotation(0);
  probe->setAnchorPoint({0, 0});
  // Moves the point under the mouse onto the single pixel: a mouse at (12, 30) in the sprite puts
  // the copy at (-12, -30).
  probe->setPosition(-sprite->toLocal(event->location()));
  pixel->begin();
  pixel->draw(probe);
  pixel->end();
  return pixel->pixel(0, 0) != engine::Color4B{0, 0, 0, 0};
}

}  // namespace GCORE
