#include "ui/classic/goods/CellIcon.h"

using namespace engine;

namespace GGAME {
namespace {

constexpr int markDepth = 10;

Sprite* addMark(Node* cell, Str name, Color3B color) {
  const Size size = cell->getContentSize();
  const auto mark = Sprite::create();
  mark->setName(name);
  mark->setTextureRect({0, 0, size.width, size.height});
  mark->setAnchorPoint({0, 0});
  mark->setColor(color);
  mark->setOpacity(80);
  mark->setVisible(false);
  cell->addChild(mark, markDepth);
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
  return {SpriteStuff::createIn(cell, iconScale), addMark(cell, "lock", {0, 255, 0}),
          addMark(cell, "selection", {255, 255, 0})};
}

}  // namespace GGAME
