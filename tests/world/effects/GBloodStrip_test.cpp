/*
 * Checks the life bar above a figure and the number that jumps up when life changes. Both put
 * their nodes into the scene handed to them, so the tests look at the scene's children by index
 * and finally make sure that none are left.
 */
#include "world/effects/GBloodStrip.h"

#include "engine/scene/sprite.h"
#include "support/Stage.h"
#include "widget/text/GLableOutline.h"
#include "world/effects/GBloodAnimation.h"

using engine::Vec2;
using Blood = Stage;

TEST_F(Blood, TheBarShowsTheShareOfLifeAndTheTextItsNumbers) {
  CE::GBloodStrip strip;
  strip.setHP(1, 2);
  strip.create(scene(), {100, 100}, 75, 1);
  strip.setEmeny();
  const engine::Node *green = scene()->childAt(1), *red = scene()->childAt(2);
  EXPECT_TRUE(red->isVisible() && !green->isVisible());
  EXPECT_EQ(red->position(), (Vec2{84, 175}));

  // The full bar is 31 wide and an empty one keeps 1. A maximum of 0 counts as 1, and 7 of 1 is
  // cut to the full width. The last row would overflow an int if life were multiplied by the width
  // first.
  for (const auto& [hp, max, width, text] : {std::tuple{50, 100, 16, "50/100"},
                                             {0, 100, 1, "0/100"},
                                             {7, 0, 31, "7/1"},
                                             {1'000'000'000, 2'000'000'000, 16, "1000000000/2000000000"}}) {
    strip.setHP(hp, max);
    EXPECT_EQ(red->getContentSize().width, width);
    EXPECT_EQ(static_cast<CE::GLableOutline*>(scene()->childAt(3))->getString(), text);
  }
  strip.destroy();
  // Destroying it twice must be harmless.
  strip.destroy();
  EXPECT_EQ(scene()->childCount(), 0);
}

TEST_F(Blood, ANumberJumpsForHalfASecondAndGoesWithTheView) {
  auto number = std::make_unique<CE::GBloodAnimation>(2, "17", scene(), Vec2{100, 100}, false, true, 1);
  engine::Director::step(0.25f);
  EXPECT_FALSE(number->update(0));
  number->setPosition({148, 100});
  engine::Director::step(0.25f);
  EXPECT_TRUE(number->update(0));
  EXPECT_EQ(scene()->childAt(0)->toWorld(scene()->childAt(0)->childAt(0)->position()), (Vec2{113, 178}));
  number = nullptr;
  EXPECT_EQ(scene()->childCount(), 0);
}
