#include "ui/classic/goods/CellIcon.h"

#include "widget/Kit.h"

using namespace engine;

namespace GGAME {
namespace {

constexpr int chosenDepth = 1, lockDepth = 10;  // the icon lies between them

Sprite* addLock(Node* cell) {
  const Size size = cell->getContentSize();
  const auto mark = Sprite::create();
  mark->setName("lock");
  mark->setTextureRect({0, 0, size.width, size.height});
  mark->setAnchorPoint({0, 0});
  mark->setOpacity(80);
  mark->setVisible(false);
  cell->addChild(mark, lockDepth);
  return mark;
}

}  // namespace

CellIcon CellIcon::add(Node* parent, int number, Vec2 middle, Size size) {
  const auto cell = Node::create();
  cell->setName("cell" + std::to_string(number));
  cell->setContentSize(size);
  cell->setAnchorPoint({0.5f, 0.5f});
  cell->setPosition(middle);
  parent->addChild(cell);
  return {SpriteStuff::createIn(cell, iconScale), addLock(cell), kit::chosenMark(cell, chosenDepth)};
}

}  // namespace GGAME
