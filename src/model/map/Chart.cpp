/*
 * Finds the small picture of a map, works out its scale, and draws coloured squares on a node.
 * Both the dots of roles and those of a path come from addSquare. A chart exists only if a file is
 * listed for the map and its picture loads; otherwise callers get an empty optional.
 */
#include "model/map/Chart.h"

#include "data/MiniMapMgr.h"
#include "engine/scene/action.h"
#include "world/map/GMap.h"

using namespace engine;

namespace GMODEL {
namespace {

constexpr int pathDepth = 20;

Sprite* addSquare(Node* holder, Color3B color, float size, int z) {
  const auto square = Sprite::create();
  square->setTextureRect({0, 0, size, size});
  square->setAnchorPoint({0.5f, 0.5f});
  square->setColor(color);
  holder->addChild(square, z);
  return square;
}

}  // namespace

std::optional<Chart> Chart::of(const GCORE::GMap* map) {
  if (!map) return {};
  const std::string file = GSET::MiniMapMgr::getInstance()->findMiniMap(map->name);
  const auto picture = file.empty() ? nullptr : Sprite::create(file);
  if (!picture) return {};
  const Size size = picture->getContentSize();
  const int zoom = int(size.height) / std::max(map->getHeight(), 1);
  // A picture 400 high for a map of 200 rows gives zoom 2; it counts only if the width fits too,
  // 300 for 100 columns. Otherwise the scale stays 1.
  const bool isEnlarged = zoom > 1 && size.width == 1.5f * float(zoom * map->getWidth());
  return Chart{file, picture->texture(), size, isEnlarged ? float(zoom) : 1};
}

std::string locationText(GCORE::GCell cell) {
  return "(" + std::to_string(cell.x) + "," + std::to_string(cell.y) + ")";
}

Color3B colorOf(MiniMapRole role) {
  // Indexed by MiniMapRole, so the order and number must match the enum.
  constexpr Color3B colors[] = {{255, 255, 255}, {0, 255, 0}, {255, 0, 0}, {255, 105, 180}, {255, 255, 0},
                                {255, 127, 0},   {0, 0, 255}, {0, 255, 0}, {88, 128, 180}};
  return colors[size_t(role)];
}

Sprite* addDot(Node* holder, MiniMapRole role, float size, int z) {
  Sprite* dot = addSquare(holder, colorOf(role), size, z);
  if (role == MiniMapRole::Host) dot->runAction(Act::repeatForever(Act::blink(1, 1)));
  return dot;
}

void PathDots::clear() {
  while (shown_ > 0) dots_[--shown_]->setVisible(false);
}

void PathDots::add(Node* holder, Vec2 point, float size) {
  const Size room = holder->getContentSize();
  if (!Rect{0, 0, room.width, room.height}.contains(point)) return;
  // The first shown_ dots are in use; a new one is made only when no hidden one is left. Its side
  // is 1, so the scale below is its size.
  if (shown_ == dots_.size()) dots_.push_back(addSquare(holder, color::green, 1, pathDepth));
  Sprite* dot = dots_[shown_++];
  dot->setPosition(point);
  dot->setScale(size);
  dot->setVisible(true);
}

}  // namespace GMODEL
