/*
 * Checks what a RenderTexture holds after nodes are drawn into it, and how its texture looks on a
 * sprite. The helper drawn() keeps the needed order of begin, draw and end, and the results are
 * read back with pixel() or, once shown on a sprite, from the screen with looks(). Both count rows
 * from the bottom.
 */
#include "engine/scene/rendertexture.h"

#include "engine/scene/clippingnode.h"
#include "engine/scene/sprite.h"
#include "support/Picture.h"

using namespace engine;

namespace {
struct RenderTextures : PictureTest {
  static RefPtr<Sprite> solid(int width, int height, Color4B color) {
    return cornered(Sprite::createWithTexture(Texture::solid(width, height, color)));
  }
  static RefPtr<Sprite> cornered(RefPtr<Sprite> sprite) {
    sprite->setAnchorPoint({0, 0});
    return sprite;
  }
  static RefPtr<RenderTexture> drawn(int width, int height, std::initializer_list<RefPtr<Node>> nodes) {
    auto target = RenderTexture::create(width, height);
    target->begin();
    for (auto& node : nodes) target->draw(node);
    target->end();
    return target;
  }
};
}  // namespace

TEST_F(RenderTextures, HoldPremultipliedColourAndRowsFromTheBottom) {
  // Red 255 at alpha 128 is stored as 255 * 128 / 255 = 128, already multiplied.
  const auto faint = drawn(4, 4, {solid(4, 4, {255, 0, 0, 128})});
  EXPECT_EQ(faint->pixel(1, 1), (Color4B{128, 0, 0, 128}));
  // Column 4 is just outside a target 4 wide; reading there gives transparent black.
  EXPECT_EQ(faint->pixel(4, 1), (Color4B{0, 0, 0, 0}));
  EXPECT_TRUE(faint->texture()->isPremultiplied());

  const auto below = solid(4, 2, color::green), above = solid(4, 2, color::red);
  above->setPosition(0, 2);
  const auto target = drawn(4, 4, {below, above});
  target->texture()->setNearest(true);
  EXPECT_EQ(target->pixel(0, 0), color::green);
  const auto shown = cornered(Sprite::createWithTexture(target->texture()));
  show(shown);
  EXPECT_TRUE(looks(1, 3, color::green)) << "upside down on a plain sprite";
  EXPECT_TRUE(looks(1, 0, color::red));
  shown->setFlippedY(true);
  draw([&](Renderer& renderer) { shown->visit(renderer); });
  EXPECT_TRUE(looks(1, 3, color::red));
}

TEST_F(RenderTextures, FadeUnderABlendWithoutAlpha) {
  const auto picture = solid(4, 4, color::white);
  // The target is filled before the opacity is lowered, so it holds full white. It is gone after
  // this statement, and the sprite has to keep the texture alive.
  const auto figure = cornered(Sprite::createWithTexture(drawn(4, 4, {picture})->texture()));
  figure->setPosition(10, 0);
  for (auto& sprite : {picture, figure}) {
    sprite->setOpacity(128);
    sprite->setBlend(blendScreen);
  }
  draw([&](Renderer& renderer) {
    picture->visit(renderer);
    figure->visit(renderer);
  });
  // With this blend, opacity does not darken straight colour. The premultiplied colour of the
  // figure is scaled along with its alpha, so it does fade, to 128 on black.
  EXPECT_TRUE(looks(1, 1, color::white));
  EXPECT_TRUE(looks(11, 1, Color4B{128, 128, 128}));
}

TEST_F(RenderTextures, DrawNodesByTheirOwnTransformWhereverTheyHang) {
  const auto far = Node::create();
  far->setPosition(500, 500);
  far->setScale(3);
  far->setOpacity(0);
  far->setCascadeOpacity(true);
  const auto clip = ClippingNode::create();
  clip->setStencil(solid(2, 4, color::white));
  clip->addChild(solid(4, 4, color::blue));
  far->addChild(clip);
  // The clip is drawn as if it had no parent: neither the offset, the scale nor the zero opacity
  // of far reaches the target. The 2 wide stencil still cuts column 2 off.
  const auto target = drawn(8, 8, {clip});
  EXPECT_EQ(target->pixel(1, 3), color::blue);
  EXPECT_EQ(target->pixel(2, 3), (Color4B{0, 0, 0, 0}));
  // Being drawn elsewhere leaves the real place alone: 500 + 3 * 1 = 503.
  EXPECT_EQ(clip->toWorld({1, 1}), (Vec2{503, 503}));
}

TEST_F(RenderTextures, AreFilledInTheMiddleOfAnything) {
  const auto before = solid(20, 20, color::red), after = solid(20, 20, color::green);
  // Far outside a 4 x 4 target, so a viewport left over from filling one would lose this sprite.
  after->setPosition(1000, 600);
  RefPtr<RenderTexture> target;
  const auto command = make<DrawCommand>();
  // One target is filled while nodes are being visited, this one while the renderer runs its
  // commands. Both must give the screen back to what follows.
  command->run = [&] { target = drawn(4, 4, {solid(4, 4, color::blue)}); };
  draw([&](Renderer& renderer) {
    before->visit(renderer);
    const auto other = drawn(4, 4, {solid(4, 4, color::white)});
    renderer.add(command);
    after->visit(renderer);
  });
  EXPECT_TRUE(looks(10, 10, color::red));
  EXPECT_TRUE(looks(1010, 610, color::green));
  EXPECT_EQ(target->pixel(0, 0), color::blue);
}
