/*
 * Places nodes by their bounding boxes, skipping hidden ones, and moves each by the distance
 * between its upper left corner and the wanted point.
 */
#include "ui/common/Arrange.h"

#include "engine/ui/scrollview.h"

using engine::Node;

namespace GGAME {
namespace {

void putTopLeftAt(Node* node, engine::Vec2 point) {
  const engine::Rect box = node->boundingBox();
  node->setPosition(node->position() + point - engine::Vec2{box.x, box.y + box.height});
}

}  // namespace

float stackRows(Node* parent, std::span<Node* const> rows, float gap) {
  // Starts a gap short because every row adds one: rows of 20 and 30 with a gap of 5 give -5 + 25
  // + 35 = 55. Without visible rows the result is raised to 0.
  float height = -gap;
  for (Node* row : rows) height += row->isVisible() ? row->boundingBox().height + gap : 0;
  height = std::max(height, 0.f);

  float top = parent->getContentSize().height;
  if (auto* view = dynamic_cast<engine::ScrollView*>(parent)) {
    view->setInnerContainerSize({view->getContentSize().width, height});
    // Read back, so that the rows start at the top of the size the view really has.
    top = view->innerContainerSize().height;
  }
  for (Node* row : rows) {
    if (!row->isVisible()) continue;
    putTopLeftAt(row, {row->boundingBox().x, top});
    top -= row->boundingBox().height + gap;
  }
  return height;
}

float flowItems(std::span<Node* const> items, engine::Vec2 topLeft, float width, engine::Size gap) {
  float x = 0, above = 0, lineHeight = 0;
  for (Node* item : items) {
    if (!item->isVisible()) continue;
    const engine::Rect box = item->boundingBox();
    // With a width of 100 and a gap of 10, items of 60 and 50 need 70 + 50, so the second starts a
    // new line. An item wider than the width stays where a line begins.
    if (x > 0 && x + box.width > width) {
      above += std::exchange(lineHeight, 0) + gap.height;
      x = 0;
    }
    putTopLeftAt(item, topLeft + engine::Vec2{x, -above});
    x += box.width + gap.width;
    lineHeight = std::max(lineHeight, box.height);
  }
  return above + lineHeight;
}

}  // namespace GGAME
