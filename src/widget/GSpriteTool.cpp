/*
 * Helpers without state, in two groups. The first answers whether a point is on a node, by
 * bringing the point into the node's own space and comparing it with the content box, or by
 * searching the tree for a picture there. The second prepares things to be shown: a sprite cut to
 * a mask, an input box made large and shown small, and sprites with their anchor moved to the
 * corner.
 */
#include "widget/GSpriteTool.h"

#include <algorithm>
#include <cmath>

#include "widget/Screen.h"
#include "widget/button/TouchableSprite.h"

using namespace engine;

namespace GASSIST {

namespace {
bool isInBox(const Node* node, Vec2 world) {
  const Size size = node->getContentSize();
  return Rect{0, 0, size.width, size.height}.contains(node->toLocal(world));
}
/// Some sprites know where their picture is empty.
bool hasPictureAt(Node* node, Vec2 world) {
  if (!node->hasPicture()) return false;
  // A TouchableSprite judges the point itself; other nodes with a picture count as filled over
  // their whole box.
  auto* sprite = dynamic_cast<GCORE::TouchableSprite*>(node);
  return sprite ? sprite->capturePoint(world) : isInBox(node, world);
}
// Where Screen::mobile isn't set, the three conversions below leave the sprite as it is.
bool canConvert(const Node* node, const Sprite* sprite) { return Screen::mobile && node && sprite; }
}  // namespace

bool GSpriteTool::mouseInObjectSprite(Node* node, MouseEvent* event) { return isInBox(node, event->location()); }
bool GSpriteTool::touchInObjectSprite(Node* node, Touch* touch) { return isInBox(node, touch->location); }
bool GSpriteTool::worldPosInNode(Node* node, Vec2 world) { return isVisible(node, 10) && isInBox(node, world); }

bool GSpriteTool::isDrawnAt(Node* node, Vec2 world) {
  if (!node->isVisible()) return false;
  // Clipping limits the children only; the node's own picture is asked first. A hidden node has
  // already ruled out all that it holds.
  return hasPictureAt(node, world) ||
         (!node->clipsOut(world) &&
          std::ranges::any_of(node->children(), [world](const auto& part) { return isDrawnAt(part, world); }));
}

bool GSpriteTool::isVisible(Node* node, int depth) {
  if (!node || !node->isVisible()) return false;
  // With a depth of 10 ten parents are asked, and a hidden one further up goes unnoticed. With 0
  // it is the node alone.
  for (node = node->parent(); node && depth > 0; node = node->parent(), --depth) {
    if (!node->isVisible()) return false;
  }
  return true;
}

RefPtr<ClippingNode> GSpriteTool::roundNode(Sprite* sprite, Sprite* mask) {
  auto clipped = ClippingNode::create();
  clipped->setAlphaThreshold(0.5f);
  clipped->setStencil(mask);
  const Size size = sprite->getContentSize();
  // The shorter side decides, so that the picture fills the width: 200 by 100 under a mask 50 wide
  // is scaled by 0.5 to 100 by 50, and the rest is cut off. Neither side may be zero.
  sprite->setScale(mask->getContentSize().width / std::min(size.width, size.height));
  clipped->addChild(sprite);
  return clipped;
}

RefPtr<EditBox> GSpriteTool::createEditBox(Size size, float fontSize, float scale) {
  // At scale 2 a box of 100 by 20 is made 200 by 40 and shown at half, so it takes the same room
  // with letters drawn twice as large. The scale must not be zero.
  auto box = engine::create<EditBox>(Size{size.width * scale, size.height * scale});
  box->setScale(1 / scale);
  box->setFontSize(std::trunc(fontSize * scale));
  box->setPlaceHolderFontSize(std::trunc(fontSize * scale));
  return box;
}

void GSpriteTool::convertZeroAnchor(Node* node, Sprite* sprite) {
  const SpriteFrame* frame = sprite ? sprite->spriteFrame() : nullptr;
  if (!canConvert(node, sprite) || !frame) return;
  const Size area = node->getContentSize(), picture = frame->untrimmedSize();
  const Vec2 hotSpot{std::round(frame->anchor().x * picture.width), std::round(frame->anchor().y * picture.height)};
  sprite->setAnchorPoint({0, 0});
  // Moving the anchor would shift the picture, so the position makes up for it. In an area of 100
  // by 100 a picture of 64 by 64 with its anchor in the middle goes to 50 - 32 = 18, and its hot
  // spot is at 50 again.
  sprite->setPosition(Vec2{area.width / 2, area.height / 2} - hotSpot * sprite->scale());
}

void GSpriteTool::convertZeroAnchor(Node* node, Sprite* sprite, SpriteFrame* frame) {
  if (!canConvert(node, sprite) || !frame) return;
  sprite->setAnchorPoint({0, 0});
  // Here the corner itself goes to the middle, not the hot spot; the frame only has to exist.
  sprite->setPosition(node->getContentSize().width / 2, node->getContentSize().height / 2);
}

void GSpriteTool::convertBodyZeroAnchor(Node* node, Sprite* sprite, SpriteFrame* frame) {
  if (canConvert(node, sprite) && frame) sprite->setAnchorPoint({0, 0});
}

}  // namespace GASSIST
