/*
 * Places nodes within their parents and tests points against lines and triangles. The three
 * placing overloads hand on to each other, from size to anchor to position, and pass a null node
 * through. Dragging works in two spaces: the screen limit is checked in world points, and the
 * correction is turned back into the parent's space.
 */
#include "widget/UIGeometry.h"

#include <algorithm>

#include "engine/scene/director.h"

using namespace engine;

void UIGeometry::setPointCenter(Node* node, const Node* reference) {
  if (!node || !reference) return;
  const Size size = reference->getContentSize();
  node->setPosition(size.width / 2, size.height / 2);
}

Node* UIGeometry::_updateNodeUIPointAnchorSize(Node* node, float x, float y, float anchorX, float anchorY, float width,
                                               float height) {
  _updateNodeUIPointAnchorSize(node, x, y, anchorX, anchorY);
  if (node) node->setContentSize({width, height});
  return node;
}

Node* UIGeometry::_updateNodeUIPointAnchorSize(Node* node, float x, float y, float anchorX, float anchorY) {
  if (node) node->setAnchorPoint({anchorX, anchorY});
  return _updateNodeUIPointAnchorSize(node, x, y);
}

Node* UIGeometry::_updateNodeUIPointAnchorSize(Node* node, float x, float y) {
  if (node) node->setPosition(x, y);
  return node;
}

Vec2 UIGeometry::distanceBeside(const Node* node, Vec2 from, Vec2 to) {
  const Node* space = node->parent();
  // Subtracting two converted points cancels the parent's own position and leaves its scale: under
  // a parent scaled by 2, 20 world units become 10.
  return space ? space->toLocal(to) - space->toLocal(from) : to - from;
}

void UIGeometry::dragWithinScreen(Node* window, Vec2 position) {
  // The wanted position is set first, because toWorld below measures from where the window stands.
  window->setPosition(position);
  const Size size = window->getContentSize(), screen = Director::visibleSize();
  const Vec2 middle = window->toWorld({size.width / 2, size.height / 2});
  const Vec2 inSight{std::clamp(middle.x, 0.f, screen.width), std::clamp(middle.y, 0.f, screen.height)};
  // On a screen 1280 wide, a middle at 1300 is clamped to 1280, and the window goes back by 20.
  window->setPosition(position + distanceBeside(window, middle, inSight));
}

float UIGeometry::evaluatePointToLine(float px, float py, float x1, float y1, float x2, float y2) {
  // For the line from (0, 0) to (10, 0), the point (0, 5) gives -50 and (0, -5) gives 50.
  return y1 * x2 - x1 * y2 + (y2 - y1) * px + (x1 - x2) * py;
}

bool UIGeometry::isPointInTriangle(float px, float py, float ax, float ay, float bx, float by, float cx, float cy) {
  const float ab = evaluatePointToLine(px, py, ax, ay, bx, by);
  const float bc = evaluatePointToLine(px, py, bx, by, cx, cy);
  const float ca = evaluatePointToLine(px, py, cx, cy, ax, ay);
  // Comparing signs, not testing for plus, lets the corners run either way round.
  return ab * bc >= 0 && bc * ca >= 0;
}
