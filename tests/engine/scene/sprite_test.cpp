/*
 * Checks what sprites and their relatives take from frames and where their pixels land. The frame
 * helpers build plain white pictures, so the drawing tests only ask whether a pixel is lit, and
 * most edges are checked on both sides. A changed node is drawn again with draw(), which visits it
 * anew. The pool test at the end looks at the tree alone and draws nothing.
 */
#include "engine/scene/sprite.h"

#include <gtest/gtest.h>

#include "engine/scene/action.h"
#include "engine/scene/director.h"
#include "engine/scene/ninesprite.h"
#include "engine/scene/progresstimer.h"
#include "engine/scene/spritepool.h"
#include "support/Picture.h"

using namespace engine;

namespace {
RefPtr<Texture> white(int width, int height) { return Texture::solid(width, height, color::white); }

RefPtr<SpriteFrame> plain(float width, float height) {
  return SpriteFrame::create(white(int(width), int(height)), {0, 0, width, height});
}

RefPtr<SpriteFrame> anchored(float width, float height, Vec2 anchor) {
  auto made = plain(width, height);
  made->setAnchor(anchor);
  return made;
}

// An own suite name, as GoogleTest does not let TEST and TEST_F share one.
struct SpritePictures : PictureTest {};
}  // namespace

TEST(Sprites, TakeTheAnchorThatAFrameCarries) {
  auto sprite = Sprite::create();
  sprite->setPosition(100, 100);
  sprite->setSpriteFrame(anchored(96, 64, {0.25f, 0.75f}));
  // The anchor lies 0.25 * 96 = 24 and 0.75 * 64 = 48 inside the frame, so the corner is at (100 -
  // 24, 100 - 48).
  EXPECT_EQ(sprite->boundingBox(), (Rect{76, 52, 96, 64}));

  sprite->setAnchorPoint({0, 0});
  sprite->setSpriteFrame(plain(10, 10));
  EXPECT_EQ(sprite->anchorPoint(), Vec2{});
  // The frame reports the middle although nobody set an anchor on it, so its anchor() alone does
  // not tell whether a sprite will take it.
  EXPECT_EQ(sprite->spriteFrame()->anchor(), (Vec2{0.5f, 0.5f}));
}

TEST(Sprites, TakeTheAnchorsOfARunningAnimation) {
  auto scene = Scene::create();
  Director::runScene(scene);
  auto sprite = Sprite::create();
  sprite->setPosition(30, 40);
  scene->addChild(sprite);
  sprite->runAction(Act::animate(0.25f, {anchored(8, 8, {0, 0}), nullptr, anchored(8, 8, {1, 1})}));
  // The first frame is shown as soon as the action starts, before any step.
  EXPECT_EQ(sprite->anchorPoint(), Vec2{});
  Director::step(0.125f);
  EXPECT_EQ(sprite->anchorPoint(), Vec2{});
  Director::step(0.25f);
  // After 0.375 seconds the last frame is up already: the null frame is left out and takes no time
  // of its own.
  EXPECT_EQ(sprite->anchorPoint(), (Vec2{1, 1}));
  EXPECT_EQ(sprite->position(), (Vec2{30, 40}));
  Director::reset();
}

TEST_F(SpritePictures, ATrimmedPictureKeepsItsPlaceInTheFrame) {
  // The 40 x 20 picture is centred in 96 x 64 and then moved by (4, -2): it starts at 28 + 4 = 32
  // and 22 - 2 = 20, and ends before 72 and 40.
  auto sprite = Sprite::createWithFrame(SpriteFrame::create(white(40, 20), {0, 0, 40, 20}, false, {4, -2}, {96, 64}));
  sprite->setAnchorPoint({0, 0});
  EXPECT_EQ(sprite->getContentSize(), (Size{96, 64}));
  show(sprite);
  EXPECT_TRUE(looks(32, 20, color::white));
  EXPECT_TRUE(looks(71, 39, color::white));
  EXPECT_TRUE(looks(31, 20, color::black));
  EXPECT_TRUE(looks(32, 19, color::black));
  EXPECT_TRUE(looks(72, 39, color::black));

  sprite->setFlippedX(true);
  // Mirroring turns the offset round, so the picture starts at 28 - 4 = 24. Twice the width makes
  // that 48, and its end 64 becomes 128.
  sprite->setContentSize({192, 64});
  draw([&](Renderer& renderer) { sprite->visit(renderer); });
  EXPECT_TRUE(looks(48, 20, color::white)) << "mirrored and stretched within the whole frame";
  EXPECT_TRUE(looks(47, 20, color::black));
  EXPECT_TRUE(looks(127, 20, color::white));
  EXPECT_TRUE(looks(128, 20, color::black));
}

TEST_F(SpritePictures, AnEmptySpriteDrawsNothingUntilItGetsARectangle) {
  auto ground = ColorLayer::create(color::white);
  auto sprite = Sprite::create();
  sprite->setContentSize({10, 10});
  sprite->setAnchorPoint({0, 0});
  ground->addChild(sprite);
  show(ground);
  EXPECT_TRUE(looks(5, 5, color::white));

  // A rectangle without a texture is filled with the sprite's colour. Black at opacity 50 over
  // white leaves 255 - 50 = 205.
  sprite->setTextureRect({0, 0, 10, 10});
  sprite->setColor(color::black);
  sprite->setOpacity(50);
  draw([&](Renderer& renderer) { ground->visit(renderer); });
  EXPECT_TRUE(looks(5, 5, Color3B{205, 205, 205}));
  EXPECT_TRUE(looks(10, 5, color::white));
}

TEST_F(SpritePictures, ShowTheirPartOfTheTextureTurnedBackIfRotated) {
  // Red above green in the picture: turned clockwise by 90 degrees, green lies to the left of red.
  const uint8_t pixels[] = {0, 255, 0, 255, 255, 0, 0, 255};
  auto texture = Texture::create(2, 1, pixels);
  texture->setNearest(true);
  // The rectangle has the upright size, 1 x 2, although the pixels lie as 2 x 1 in the texture.
  // Scaled by 10 the sprite is 10 wide and 20 high, so x = 11 must be empty.
  auto sprite = Sprite::createWithFrame(SpriteFrame::create(texture, {0, 0, 1, 2}, true));
  sprite->setAnchorPoint({0, 0});
  sprite->setScale(10);
  show(sprite);
  EXPECT_TRUE(looks(5, 15, color::red));
  EXPECT_TRUE(looks(5, 5, color::green));
  EXPECT_TRUE(looks(11, 5, color::black));
}

TEST_F(SpritePictures, ANinePatchKeepsItsCornersOrShrinksThem) {
  // Columns of red, green and blue where the caps and the middle are
  std::vector<uint8_t> pixels;
  for (int y = 0; y < 42; ++y) {
    for (int x = 0; x < 144; ++x) {
      const int part = x < 46 ? 0 : x < 93 ? 1 : 2;
      for (int i = 0; i < 4; ++i) pixels.push_back(i == 3 || i == part ? 255 : 0);
    }
  }
  auto texture = Texture::create(144, 42, pixels.data());
  texture->setNearest(true);
  auto patch = NineSprite::create();
  patch->setTexture(texture);
  // The insets are the stretching middle as x, y, width and height. The left cap is 46 wide and
  // the right one is what remains, 144 - 46 - 47 = 51, so blue starts at 696 - 51 = 645.
  patch->setCapInsets({46, 8, 47, 12});
  patch->setAnchorPoint({0, 0});
  patch->setContentSize({696, 42});
  show(patch);
  EXPECT_TRUE(looks(45, 20, color::red));
  EXPECT_TRUE(looks(46, 20, color::green));
  EXPECT_TRUE(looks(644, 20, color::green));
  EXPECT_TRUE(looks(645, 20, color::blue));
  EXPECT_TRUE(looks(695, 20, color::blue));

  // The caps need 46 + 51 = 97, twice what there is, so both are halved: red ends at 23 and blue
  // takes the other 25.5.
  patch->setContentSize({48.5f, 42});
  draw([&](Renderer& renderer) { patch->visit(renderer); });
  EXPECT_TRUE(looks(22, 20, color::red));
  EXPECT_TRUE(looks(23, 20, color::blue));
  EXPECT_TRUE(looks(47, 20, color::blue));
  EXPECT_TRUE(looks(49, 20, color::black));

  patch->setCapInsets({});  // none: the middle third stretches
  patch->setContentSize({240, 42});
  draw([&](Renderer& renderer) { patch->visit(renderer); });
  EXPECT_TRUE(looks(45, 20, color::red));
  EXPECT_TRUE(looks(235, 20, color::blue));

  // A size that was set survives a change of texture.
  patch->setTexture(white(10, 10));
  EXPECT_EQ(patch->getContentSize(), (Size{240, 42}));
}

TEST_F(SpritePictures, AProgressTimerShowsASectorFromTheTop) {
  auto timer = ProgressTimer::create(Sprite::createWithTexture(white(100, 100)));
  timer->setAnchorPoint({0, 0});
  // The position of the inner sprite must not count: the timer still draws at its own corner.
  timer->sprite()->setPosition(500, 500);
  const struct {
    float percentage;
    bool reverse;
    std::array<bool, 4> quarters;  // clockwise from the top
  } cases[] = {{0, false, {false, false, false, false}}, {25, false, {true, false, false, false}},
               {75, false, {true, true, true, false}},   {75, true, {false, true, true, true}},
               {50, true, {false, false, true, true}},   {100, false, {true, true, true, true}}};
  // Each point lies a little clockwise of where its quarter begins, so a sector that stops too
  // early or runs on too far shows.
  const std::pair<int, int> places[] = {{60, 95}, {95, 40}, {40, 5}, {5, 60}};
  for (auto& [percentage, reverse, quarters] : cases) {
    timer->setPercentage(percentage);
    timer->setReverse(reverse);
    draw([&](Renderer& renderer) { timer->visit(renderer); });
    for (size_t i = 0; i < 4; ++i) {
      EXPECT_TRUE(looks(places[i].first, places[i].second, quarters[i] ? color::white : color::black))
          << percentage << " percent, reverse " << reverse << ", quarter " << i;
    }
  }
}

TEST(SpritePools, ReuseSpritesAsIfTheyWereNew) {
  auto layer = Layer::create();
  auto other = Node::create();
  layer->addChild(other);
  SpritePool pool(layer);
  Sprite* first = pool.create(1, 5);
  // A key in use gives back its sprite with the new z instead of making a second one.
  EXPECT_EQ(pool.create(1, 6), first);
  EXPECT_EQ(first->localZOrder(), 6);
  first->setSpriteFrame(anchored(8, 8, {0, 0}));
  first->setScale(2);
  first->setOpacity(9);
  first->setTag(7);
  first->runAction(Act::moveBy(1, {10, 0}));
  pool.create(2, 7);

  // Release hides and empties the sprite but keeps it alive for the next create, which is why
  // first may still be used here.
  pool.release(1);
  EXPECT_EQ(pool.find(1), nullptr);
  EXPECT_FALSE(first->isVisible());
  EXPECT_EQ(first->spriteFrame(), nullptr);
  EXPECT_EQ(layer->childByTag(7), nullptr) << "nobody finds what is out of use";
  Sprite* again = pool.create(3, 7);
  EXPECT_EQ(again, first);
  EXPECT_TRUE(again->isVisible());
  EXPECT_EQ(again->anchorPoint(), (Vec2{0.5f, 0.5f}));
  EXPECT_EQ(again->scale(), 1);
  EXPECT_EQ(again->opacity(), 255);
  // The children are other at 0, then the sprite of key 2 and this one, both at 7.
  EXPECT_EQ(layer->childAt(2), again) << "last among its equals, like a new one";

  pool.removeAll();
  EXPECT_EQ(layer->childCount(), 1);
}
