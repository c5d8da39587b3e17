// Is a point on a node, can a node be seen, and some ways to prepare pictures and input boxes.
#pragma once

#include "engine/engine.h"

namespace GASSIST {

class GSpriteTool {
 public:
  // The node's box is its content size.
  static bool mouseInObjectSprite(engine::Node* node, engine::MouseEvent* event);
  static bool touchInObjectSprite(engine::Node* node, engine::Touch* touch);
  static bool worldPosInNode(engine::Node* node, engine::Vec2 world);  // a visible one
  static bool isDrawnAt(engine::Node* node, engine::Vec2 world);       // any picture in it; letters alone don't count
  /// The node and up to `depth` of its parents.
  static bool isVisible(engine::Node* node, int depth);

  /// The sprite, as wide as the mask and cut to its shape.
  static engine::RefPtr<engine::ClippingNode> roundNode(engine::Sprite* sprite, engine::Sprite* mask);
  static engine::RefPtr<engine::EditBox> createEditBox(engine::Size size, float fontSize, float scale);

  // These put a sprite's anchor to its lower left corner, the first two also the sprite into the middle of the node.
  static void convertZeroAnchor(engine::Node* node, engine::Sprite* sprite);  // where the frame's own anchor had it
  static void convertZeroAnchor(engine::Node* node, engine::Sprite* sprite, engine::SpriteFrame* frame);
  static void convertBodyZeroAnchor(engine::Node* node, engine::Sprite* sprite, engine::SpriteFrame* frame);
};

}  // namespace GASSIST
