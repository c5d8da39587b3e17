/*
 * Checks how a Layout arranges its widgets and draws its background. The arrangement tests add
 * boxes of known size and read their lower left corners, so the expected numbers follow from size,
 * margin, scale and gravity. The picture test draws a scaled layout and probes pixels on both
 * sides of its edge.
 */
#include "engine/ui/layout.h"

#include "support/Stage.h"

using namespace engine;

namespace {
Widget* addBox(Node* parent, float width, float height, int gravity = GravityNone) {
  auto box = Widget::create();
  // The odd anchor shows that placing allows for it: the bounding box corners come out the same as
  // for any other anchor.
  box->setAnchorPoint({0.25f, 0.75f});
  box->setContentSize({width, height});
  box->setGravity(gravity);
  parent->addChild(box);
  return box;
}

Vec2 cornerOf(Node* node) { return {node->boundingBox().x, node->boundingBox().y}; }
}  // namespace

TEST(Layouts, StackTheirWidgetsFromTheTop) {
  auto layout = Layout::create();
  layout->setArrangement(Layout::Vertical);
  layout->setContentSize({50, 88});
  Widget *first = addBox(layout, 10, 18), *second = addBox(layout, 10, 42), *last = addBox(layout, 10, 18);
  first->setMargin(0, 0, 0, 10);
  last->setMargin(0, 10, 0, 0);
  // Margins run left, top, right, bottom: 88 - 18 = 70, then 70 - 10 - 42 = 18, then 18 - 10 - 18
  // = -10.
  EXPECT_EQ(cornerOf(first).y, 70);
  EXPECT_EQ(cornerOf(second).y, 18);
  EXPECT_EQ(cornerOf(last).y, -10);

  second->setScale(0.5f);
  second->setVisible(false);
  // At half scale the second takes 21, hidden or not: 70 - 10 - 21 - 10 - 18 = 11.
  EXPECT_EQ(last->toWorld({0, 0}).y, 11) << "hidden ones keep their place";
  first->removeFromParent();
  layout->setContentSize({50, 100});
  EXPECT_EQ(cornerOf(last).y, 51);
}

TEST(Layouts, PlaceWidgetsAcrossTheRunByTheirGravity) {
  // Top is 100 - 2 - 30 = 68, right is 100 - 3 - 10 = 87. When centred, the whole difference of
  // the margins counts, not half of it: 45 + 1 - 3 = 43 and 35 + 4 - 2 = 37.
  const struct {
    int arrangement, gravity;
    Vec2 corner;
  } cases[] = {{Layout::Vertical, GravityNone, {1, 68}},
               {Layout::Vertical, GravityRight, {87, 68}},
               {Layout::Vertical, GravityCenterHorizontal, {43, 68}},
               {Layout::Horizontal, GravityNone, {1, 68}},
               {Layout::Horizontal, GravityBottom, {1, 4}},
               {Layout::Horizontal, GravityCenterVertical, {1, 37}}};
  for (auto& [arrangement, gravity, corner] : cases) {
    auto layout = Layout::create();
    layout->setContentSize({100, 100});
    layout->setArrangement(arrangement);
    Widget* const box = addBox(layout, 10, 30, gravity);
    box->setMargin(1, 2, 3, 4);
    addBox(layout, 5, 5);
    EXPECT_EQ(cornerOf(box), corner) << arrangement << " " << gravity;
  }
}

using LayoutBackgrounds = PictureTest;

TEST_F(LayoutBackgrounds, LieBehindAllChildrenAndClipThem) {
  auto layout = Layout::create();
  layout->setContentSize({50, 50});
  layout->setScale(2);
  layout->setBackgroundSolid(true);
  layout->setBackgroundColor(color::blue);
  layout->setBackgroundOpacity(128);
  layout->setClipping(true);
  for (const int z : {-1, 1}) {
    auto child = Sprite::createWithTexture(Texture::solid(40, 10, z < 0 ? color::red : color::green));
    child->setAnchorPoint({0, 0});
    child->setPosition(30, z < 0 ? 0 : 20);
    layout->addChild(child, z);
  }
  show(layout);
  EXPECT_TRUE(looks(10, 10, {0, 0, 128}));
  // At scale 2 the children reach from x 60 to 140 and the layout ends at 100, so 99 is the last
  // column that shows them. The red one has z -1 and still covers the background.
  EXPECT_TRUE(looks(99, 10, color::red));
  EXPECT_TRUE(looks(99, 50, color::green));
  EXPECT_TRUE(looks(100, 50, color::black));
}
