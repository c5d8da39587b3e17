// Where nodes and points are.
#pragma once

#include "engine/scene/node.h"

struct UIGeometry {
  static void setPointCenter(engine::Node* node, const engine::Node* reference);  // of the reference's size

  static engine::Node* _updateNodeUIPointAnchorSize(engine::Node* node, float x, float y, float anchorX, float anchorY,
                                                    float width, float height);
  static engine::Node* _updateNodeUIPointAnchorSize(engine::Node* node, float x, float y, float anchorX, float anchorY);
  static engine::Node* _updateNodeUIPointAnchorSize(engine::Node* node, float x, float y);

  /// How far it is between two points of the world in the space where this node's position counts.
  static engine::Vec2 distanceBeside(const engine::Node* node, engine::Vec2 from, engine::Vec2 to);
  /// Puts a dragged window there, but never its middle off the screen: what stays in sight is enough to drag it back.
  static void dragWithinScreen(engine::Node* window, engine::Vec2 position);

  /// On which side of the line through the two points does P lie? 0: on it.
  static float evaluatePointToLine(float px, float py, float x1, float y1, float x2, float y2);
  static bool isPointInTriangle(float px, float py, float ax, float ay, float bx, float by, float cx,
                                float cy);  // or on its edges
};
