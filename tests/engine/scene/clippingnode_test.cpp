/*
 * Draws clipping nodes into a picture and looks at single pixels on both sides of the stencil's
 * edges. The children are plain coloured rectangles anchored at their lower left corner, so the
 * edges can be worked out from position, size and scale. A black pixel means that nothing was
 * drawn there.
 */
#include "engine/scene/clippingnode.h"

#include "engine/scene/layer.h"
#include "engine/scene/sprite.h"
#include "support/Picture.h"

using namespace engine;

namespace {
struct ClippingNodes : PictureTest {
  RefPtr<Sprite> solid(int width, int height, Color4B color) {
    auto sprite = Sprite::createWithTexture(Texture::solid(width, height, color));
    sprite->setAnchorPoint({0, 0});
    return sprite;
  }
  void visit(Node* node) {
    draw([&](Renderer& renderer) { node->visit(renderer); });
  }
};
}  // namespace

TEST_F(ClippingNodes, ShowTheirChildrenWhereTheStencilHasInk) {
  auto clip = ClippingNode::create();
  clip->setPosition(100, 100);
  clip->setScale(2);
  clip->addChild(solid(500, 500, color::red));
  visit(clip);
  EXPECT_TRUE(looks(150, 150, color::black)) << "nothing without a stencil";

  // The stencil hangs somewhere else too, far away and scaled: only its own place counts.
  auto elsewhere = Node::create();
  elsewhere->setScale(9);
  auto stencil = solid(10, 10, {0, 0, 0, 130});
  // Seen from the clipping node at 100 with scale 2, the stencil covers x from 110 to 130 and y
  // from 100 to 120. Its other parent, scaled by 9, must not count.
  stencil->setPosition(5, 0);
  elsewhere->addChild(stencil);
  clip->setStencil(stencil);
  visit(clip);
  EXPECT_TRUE(looks(110, 100, color::red));
  EXPECT_TRUE(looks(129, 119, color::red));
  EXPECT_TRUE(looks(109, 100, color::black));
  EXPECT_TRUE(looks(130, 119, color::black));
  EXPECT_EQ(stencil->parent(), elsewhere);
  EXPECT_EQ(stencil->toWorld({0, 0}), (Vec2{45, 0}));

  // The stencil's alpha is 130 / 255, about 0.51: enough before, too little now.
  clip->setAlphaThreshold(0.6f);
  visit(clip);
  EXPECT_TRUE(looks(115, 110, color::black));
}

TEST_F(ClippingNodes, Nest) {
  auto outer = ClippingNode::create(), inner = ClippingNode::create();
  outer->setStencil(solid(20, 100, color::white));
  inner->setStencil(solid(100, 20, color::white));
  outer->addChild(inner);
  inner->addChild(solid(100, 100, color::green));
  auto after = solid(5, 5, color::blue);
  // Inside the outer stencil but above the inner one, which is 20 high. It shows only if the inner
  // clipping ends with its node.
  after->setPosition(10, 50);
  outer->addChild(after);
  visit(outer);
  EXPECT_TRUE(looks(10, 10, color::green));
  EXPECT_TRUE(looks(30, 10, color::black));
  EXPECT_TRUE(looks(10, 30, color::black));
  EXPECT_TRUE(looks(12, 52, color::blue));
}
