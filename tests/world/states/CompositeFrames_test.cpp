/*
 * Joins the layers of a figure into one frame and checks by pixels where they meet and which lies
 * in front. It also checks that a composite in steady use stays the same object while those no
 * longer asked for are released.
 */
#include "world/states/CompositeFrames.h"

#include "engine/scene/sprite.h"
#include "support/Picture.h"

using namespace GCORE;
using namespace engine;

namespace {

RefPtr<SpriteFrame> block(int width, int height, Color4B color, Vec2 anchor) {
  auto frame = SpriteFrame::create(Texture::solid(width, height, color), {0, 0, float(width), float(height)});
  frame->setAnchor(anchor);
  return frame;
}

using CompositePicture = PictureTest;

}  // namespace

TEST_F(CompositePicture, LayersMeetAtTheirAnchorsInTheOrderOfTheDirection) {
  // With both anchors laid on one point, the body covers x -10 to 10 and y 0 to 40, the weapon x 0
  // to 30 and y 10 to 20. Together that makes 40 by 40, and only the overlap, seen at 105,115,
  // depends on the order.
  const auto body = block(20, 40, color::red, {0.5f, 0}), weapon = block(30, 10, color::green, {0, -1});
  Pose pose{};
  pose[BodyLayer] = body;
  pose[WeaponLayer] = weapon;
  CompositeFrames composites;
  for (const auto& [dir, running, inFront] :
       {std::tuple{2, false, color::green}, {6, false, color::red}, {4, false, color::red}, {4, true, color::green}}) {
    const auto sprite = Sprite::createWithFrame(composites.createCombinSpriteFrame(pose, dir, running));
    EXPECT_EQ(sprite->getContentSize(), (Size{40, 40}));
    sprite->setFlippedY(true);
    sprite->setPosition(100, 100);
    show(sprite);
    EXPECT_TRUE(looks(105, 115, inFront)) << dir;
    EXPECT_TRUE(looks(93, 135, color::red));
    EXPECT_TRUE(looks(128, 112, color::green));
    EXPECT_TRUE(looks(128, 125, color::black));
  }
}

TEST(CompositeFrames, WhatIsShownOftenIsKeptAndTheRestLetGo) {
  CompositeFrames composites;
  const auto usual = block(4, 4, color::red, {}), rare = block(4, 4, color::red, {});
  const RefPtr<SpriteFrame> first = composites.createCombinSpriteFrame({usual}, 0, false);
  composites.createCombinSpriteFrame({rare}, 0, false);
  for (int i = 0; i < 300; ++i) {
    composites.createCombinSpriteFrame({block(4, 4, color::red, {}).get()}, 0, false);
    ASSERT_EQ(composites.createCombinSpriteFrame({usual}, 0, false), first.get());
  }
  // Only the test's own reference is left, so the composite made of this frame has been dropped.
  EXPECT_EQ(rare->refCount(), 1);
}
