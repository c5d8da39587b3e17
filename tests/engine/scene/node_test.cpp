/*
 * Checks how nodes place, order, find and notify one another. Trees are built by hand and asked
 * with toWorld and toLocal, which must take in everything above a node; draw order is read through
 * order(), which joins the one-letter names given by named(). Only the stage test runs a scene,
 * and it has to reset the static Director at its end.
 */
#include "engine/scene/node.h"

#include <gtest/gtest.h>

#include <limits>

#include "engine/scene/director.h"
#include "engine/scene/sprite.h"
#include "support/LogLines.h"
#include "support/Picture.h"

using namespace engine;

namespace {
RefPtr<Node> named(const std::string& name) {
  auto node = Node::create();
  node->setName(name);
  return node;
}

std::string order(const Node& parent) {
  std::string names;
  for (auto& child : parent.children()) names += child->name();
  return names;
}
}  // namespace

TEST(Layers, StandByTheirCornerAndScaleAboutTheirAnchor) {
  auto layer = Layer::create();
  layer->setScale(1.5f);
  // The default anchor is the middle, (640, 360), and scaling leaves that point in place: 640 + 48
  // * 1.5 = 712.
  EXPECT_EQ(layer->toWorld({688, 360}), (Vec2{712, 360}));
  layer->setAnchorPoint({1, 0});
  layer->setScale(0.5f);
  EXPECT_EQ(layer->toWorld({1280, 0}), (Vec2{1280, 0}));
  EXPECT_EQ(layer->toWorld({0, 0}), (Vec2{640, 0}));
}

TEST(Nodes, StandByTheirAnchorAndTurnClockwise) {
  auto parent = Node::create(), node = Node::create();
  parent->setPosition(100, 0);
  parent->setScale(2);
  parent->addChild(node);
  node->setContentSize({10, 20});
  node->setAnchorPoint({1, 0});
  node->setPosition(50, 50);
  // The anchor (1, 0) of a 10 x 20 node is its local point (10, 0), which lands on the position
  // (50, 50). The parent makes 100 + 2 * 50 = 200 and 2 * 50 = 100 of it.
  EXPECT_EQ(node->toWorld({10, 0}), (Vec2{200, 100}));

  node->setRotation(90);
  // The tip is 20 above the anchor; a clockwise quarter turn puts it 20 to the right, at x = 70 in
  // the parent, so 100 + 2 * 70 = 240.
  const Vec2 tip = node->toWorld({10, 20});
  EXPECT_FLOAT_EQ(tip.x, 240);
  EXPECT_FLOAT_EQ(tip.y, 100);
  const Vec2 back = node->toLocal(tip);
  EXPECT_NEAR(back.x, 10, 1e-4);
  EXPECT_NEAR(back.y, 20, 1e-4);

  // A scale of 0 has no inverse, so toLocal has to answer with the origin.
  parent->setScale(0);
  EXPECT_EQ(node->toLocal({7, 7}), Vec2{});
}

TEST(Nodes, FollowEverythingAboveThemAtOnce) {
  auto top = Node::create(), middle = Node::create(), leaf = Node::create();
  top->addChild(middle);
  middle->addChild(leaf);
  // Asked before anything moves, so that a transform kept from this call would show as stale
  // below.
  EXPECT_EQ(leaf->toWorld({}), Vec2{});
  top->setPosition(5, 0);
  middle->setPosition(0, 7);
  EXPECT_EQ(leaf->toWorld({}), (Vec2{5, 7}));
  auto other = Node::create();
  other->setPosition(100, 100);
  other->addChild(middle);
  EXPECT_EQ(leaf->toWorld({}), (Vec2{100, 107}));
  middle->removeFromParent();
  EXPECT_EQ(leaf->toWorld({}), (Vec2{0, 7}));
}

TEST(Nodes, AreDrawnByZAndThenByArrival) {
  auto parent = Node::create();
  auto a = named("a"), b = named("b"), c = named("c"), d = named("d");
  parent->addChild(a, 1);
  parent->addChild(b);
  parent->addChild(c, -2);
  parent->addChild(d, 1);
  EXPECT_EQ(order(*parent), "cbad");
  a->setLocalZOrder(1);
  EXPECT_EQ(order(*parent), "cbad") << "an equal z changes nothing";
  a->setLocalZOrder(0);
  a->setLocalZOrder(1);
  EXPECT_EQ(order(*parent), "cbda") << "whoever's z changes arrives anew";
  // The extremes of int would overflow if z values were compared by subtraction.
  b->setLocalZOrder(std::numeric_limits<int>::max());
  d->setLocalZOrder(std::numeric_limits<int>::min());
  EXPECT_EQ(order(*parent), "dcab");
  EXPECT_EQ(parent->childAt(1), c);
  EXPECT_EQ(parent->childAt(4), nullptr);
}

TEST(Nodes, AreFoundByExactNamesTagsAndPaths) {
  auto root = Node::create(), panel = named("panel");
  auto title = Sprite::create();
  title->setName("title ");
  root->addChild(panel, 0, 7);
  panel->addChild(title);
  EXPECT_EQ(root->childByTag(7), panel);
  // childByName looks at direct children only, while findByName goes deeper. The blank at the end
  // of the name counts.
  EXPECT_EQ(root->childByName("title "), nullptr);
  EXPECT_EQ(root->findByName("title "), title);
  EXPECT_EQ(root->child<Sprite>("panel/title "), title);
  EXPECT_EQ(root->child<Sprite>("panel/title"), nullptr);
  EXPECT_EQ(root->child<Sprite>("panel"), nullptr);
  EXPECT_EQ(root->child<Node>(""), nullptr);
}

TEST(Nodes, RefuseToHoldThemselves) {
  LogLines lines;
  auto top = Node::create(), below = Node::create();
  top->addChild(below);
  // A node under itself and a parent under its own child would both close a loop. Each is refused
  // with one log line, and the tree stays as it was.
  top->addChild(top);
  below->addChild(top);
  EXPECT_EQ(lines.all().size(), 2u);
  EXPECT_EQ(top->parent(), nullptr);
  EXPECT_EQ(below->parent(), top);
}

TEST(Nodes, IgnoreWhatIsNoNumberAndClampSizes) {
  auto node = Node::create();
  const float nan = std::numeric_limits<float>::quiet_NaN(), infinite = std::numeric_limits<float>::infinity();
  // One bad number drops the whole call: the good y is not taken either.
  node->setPosition(nan, 1);
  node->setScale(infinite);
  node->setRotation(nan);
  node->setAnchorPoint({0, nan});
  node->setContentSize({infinite, 1});
  EXPECT_EQ(node->position(), Vec2{});
  EXPECT_EQ(node->scale(), 1);
  EXPECT_EQ(node->rotation(), 0);
  EXPECT_EQ(node->anchorPoint(), Vec2{});
  EXPECT_EQ(node->getContentSize(), Size{});
  node->setContentSize({-5, 2e9f});
  EXPECT_EQ(node->getContentSize(), (Size{0, 1'000'000}));
}

TEST(Nodes, EnterAndLeaveTheStageWithTheirParentsFirst) {
  struct Note : Node {
    Note(std::string name, std::string& notes) : name(std::move(name)), notes(notes) {}
    void onEnter() override { notes += "+" + name; }
    void onEnterTransitionDidFinish() override { notes += "!" + name; }
    void onExit() override { notes += "-" + name; }
    std::string name, &notes;
  };
  // Declared before the nodes that refer to it, so it is destroyed after them.
  std::string notes;
  auto scene = Scene::create();
  RefPtr<Node> a = make<Note>("a", notes), b = make<Note>("b", notes), late = make<Note>("late", notes);
  a->addChild(b);
  scene->addChild(a);
  EXPECT_EQ(notes, "");
  Director::runScene(scene);
  EXPECT_EQ(notes, "+a+b!a!b");
  notes.clear();
  b->addChild(late);
  a->removeFromParent();
  EXPECT_EQ(notes, "+late!late-a-b-late");
  EXPECT_FALSE(late->isOnStage());
  Director::reset();
}

TEST(Nodes, PassOpacityAndColourOnWhereAsked) {
  auto parent = Node::create(), child = Node::create();
  parent->addChild(child);
  parent->setOpacity(128);
  parent->setColor(color::red);
  EXPECT_EQ(child->shownColor(), Color4B(255, 255, 255, 255));
  parent->setCascadeOpacity(true);
  EXPECT_EQ(child->shownColor(), Color4B(255, 255, 255, 128));
  parent->setCascadeColor(true);
  child->setOpacity(128);
  // Opacities multiply: 128 * 128 / 255 gives 64. The child's own opacity stays 128, as only
  // shownColor takes in the parent.
  EXPECT_EQ(child->shownColor(), Color4B(255, 0, 0, 64));
  EXPECT_EQ(child->opacity(), 128);
}
