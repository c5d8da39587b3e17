/*
 * Checks the node helpers on hand-made nodes without a scene: visibility through parents, hit
 * tests, masking and placing by the hot spot. The three hit tests run over one table of points, so
 * touch, mouse and world point have to agree.
 */
#include "widget/GSpriteTool.h"

#include <gtest/gtest.h>

using namespace engine;
using GASSIST::GSpriteTool;

TEST(GSpriteTool, LooksForHiddenParentsAsFarAsAsked) {
  auto top = Node::create(), middle = Node::create(), node = Node::create();
  top->addChild(middle);
  middle->addChild(node);
  EXPECT_TRUE(GSpriteTool::isVisible(node, 10));
  top->setVisible(false);
  EXPECT_FALSE(GSpriteTool::isVisible(node, 2));
  // The number says how many parents are looked at. The hidden top is two steps up, so a limit of
  // 1 ends at the visible middle and misses it.
  EXPECT_TRUE(GSpriteTool::isVisible(node, 1));
  EXPECT_FALSE(GSpriteTool::isVisible(nullptr, 1));
}

TEST(GSpriteTool, TellsWhatLiesOnANode) {
  auto node = Node::create();
  node->setContentSize({50, 20});
  node->setPosition(100, 200);
  node->setScale(2);
  // At scale 2 the 50 x 20 node covers 100 to 200 across and 200 to 240 up. Both end corners count
  // as inside, and one unit beyond does not.
  const struct {
    Vec2 point;
    bool inside;
  } cases[] = {{{100, 200}, true}, {{200, 240}, true}, {{201, 220}, false}, {{99, 220}, false}};
  for (auto& [point, inside] : cases) {
    Touch touch{0, point, point, point};
    MouseEvent event;
    event.cursorX = point.x;
    // The mouse event's y is smaller than the world's by the height of the screen. Without the
    // subtraction the mouse would be tested at another place than the touch.
    event.cursorY = point.y - Director::visibleSize().height;
    EXPECT_EQ(GSpriteTool::touchInObjectSprite(node, &touch), inside);
    EXPECT_EQ(GSpriteTool::mouseInObjectSprite(node, &event), inside);
    EXPECT_EQ(GSpriteTool::worldPosInNode(node, point), inside);
  }
  node->setVisible(false);
  EXPECT_FALSE(GSpriteTool::worldPosInNode(node, {100, 200}));
}

TEST(GSpriteTool, CutsAPictureToAShape) {
  auto sprite = Sprite::create(), mask = Sprite::create();
  sprite->setTextureRect({0, 0, 100, 50});
  mask->setTextureRect({0, 0, 40, 40});
  auto cut = GSpriteTool::roundNode(sprite, mask);
  EXPECT_EQ(sprite->parent(), cut);
  // The sprite has to cover the mask in both directions, so the larger of 40 / 100 and 40 / 50
  // wins.
  EXPECT_FLOAT_EQ(sprite->scale(), 0.8f);
}

TEST(GSpriteTool, PutsASpritesHotSpotIntoTheMiddle) {
  auto node = Node::create();
  node->setContentSize({100, 60});
  auto frame = SpriteFrame::create(Texture::solid(20, 10, color::white), {0, 0, 20, 10});
  frame->setAnchor({0.25f, 0.5f});
  auto sprite = Sprite::createWithFrame(frame);
  sprite->setScale(2);
  GSpriteTool::convertZeroAnchor(node, sprite);
  EXPECT_EQ(sprite->anchorPoint(), Vec2{});
  // The hot spot lies at (0.25 x 20, 0.5 x 10) = (5, 5), doubled by the scale to (10, 10). The
  // node's middle (50, 30) less that gives (40, 20).
  EXPECT_EQ(sprite->position(), (Vec2{40, 20}));
  GSpriteTool::convertZeroAnchor(node, sprite, frame);
  EXPECT_EQ(sprite->position(), (Vec2{50, 30}));
}
