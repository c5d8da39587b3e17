/*
 * Builds a cell as a node centred on the given point, with the icon and two separate marks,
 * returned in the order icon, lock, selection.
 */
#include "ui/classic/goods/CellIcon.h"

#include "widget/Kit.h"

using namespace engine;

namespace GGAME {
CellIcon CellIcon::add(Node* parent, int number, Vec2 middle, Size size) {
  const auto cell = Node::create();
  cell->setName("cell" + std::to_string(number));
  cell->setContentSize(size);
  cell->setAnchorPoint({0.5f, 0.5f});
  cell->setPosition(middle);
  parent->addChild(cell);
  return {SpriteStuff::createIn(cell, iconScale), kit::chosenMark(cell, 1), kit::chosenMark(cell, 1)};
}

}  // namespace GGAME
