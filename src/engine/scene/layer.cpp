/*
 * Sets up nodes as large as the window and fills one kind with a flat colour, drawn as a single
 * quad whose corners go through the world transform.
 */
#include "engine/scene/layer.h"

#include "engine/gfx/renderer.h"
#include "engine/scene/director.h"

namespace engine {

RefPtr<Layer> Layer::create() { return engine::create<Layer>(); }

Layer::Layer() {
  // With this flag localTransform() adds the pivot to the position, so an unscaled layer of 800 by
  // 600 at (0, 0) has its centre at (400, 300) and its corner at the origin.
  isCorner_ = true;
  Node::setAnchorPoint({0.5f, 0.5f});
  Node::setContentSize(Director::visibleSize());
}

bool Layer::init() { return Node::init(); }

RefPtr<Node> Layer::makeSame() const { return Layer::create(); }

RefPtr<Scene> Scene::create() { return engine::create<Scene>(); }

RefPtr<ColorLayer> ColorLayer::create() { return engine::create<ColorLayer>(); }

RefPtr<ColorLayer> ColorLayer::create(Color4B color) {
  auto layer = create();
  layer->setColor({color.r, color.g, color.b});
  layer->setOpacity(color.a);
  return layer;
}

void ColorLayer::draw(Renderer& renderer) {
  const Size size = getContentSize();
  const Affine& world = worldTransform();
  const Color4B color = shownColor();
  const auto corner = [&](float x, float y) {
    const Vec2 place = world.apply({x, y});
    return Vertex{{place.x, place.y, 0}, color, {}};
  };
  renderer.drawQuad(nullptr, nullptr, blendNormal,
                    {corner(0, size.height), corner(size.width, size.height), corner(0, 0), corner(size.width, 0)});
}

RefPtr<Node> ColorLayer::makeSame() const { return ColorLayer::create(); }

}  // namespace engine
