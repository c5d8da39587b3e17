/*
 * Keeps a map from body position to icon and area, and fills the icons either from the player's
 * own goods or from a list parsed by lookAt. A derived class adds its positions and then calls
 * serveOn, which connects input, starts the icon updates and draws for the first time.
 */
#include "ui/classic/character/WornGoods.h"

#include "ui/classic/goods/GLayer_Drag.h"
#include "world/goods/GCarry.h"
#include "world/goods/GoodsEntry.h"

using namespace engine;
using namespace GCORE;

namespace GGAME {

void WornGoods::serveOn(Node* ground, int ownTip, int remoteTip) {
  ground_ = ground;
  // Another player's cells get a tip container but no container of their own.
  serve(ground, remote_ ? Role{.tipContainer = remoteTip} : Role{.container = CarryBody, .tipContainer = ownTip});
  addCellInput();
  ground->schedule("icons", 0, [this](float dt) {
    if (!isShown()) return;
    for (const auto& [position, cell] : cells_) cell.icon->update(dt);
  });
  updateDisplay();
}

// Goods

GGoods* WornGoods::getGoods(int position) const {
  if (!remote_) return GoodsPanel::getGoods(position);
  const auto found = lookedAt_.find(position);
  // An entry whose type is 0 counts as an empty cell.
  return found != lookedAt_.end() && found->second->type ? found->second.get() : nullptr;
}

const GGoods* WornGoods::carriedGoods() {
  const LayerDragBase* drag = LayerDragBase::running();
  return drag ? drag->getMovedGoods() : nullptr;
}

bool WornGoods::lookAt(const std::string& equipment) {
  const auto before = std::exchange(lookedAt_, {});  // they live until the icons have let go of them
  bool namesMore = false;
  Json list, entry;
  list.parse(equipment.data(), equipment.size());
  for (int i = 0; i < list.size(); ++i) {
    if (!list.Get(i, entry) || !entry.isObject()) continue;
    const int position = entry.value("pos", 0);
    if (cells_.contains(position)) lookedAt_[position] = goodsOf(entry);
    // The map is sorted, so rbegin is the highest position here; at least one cell must have been
    // added.
    namesMore |= position > cells_.rbegin()->first;
  }
  updateDisplay();
  return namesMore;
}

void WornGoods::onCarryChanged(int container) {
  if (container == role().container) updateDisplay();
}

void WornGoods::updateDisplay() {
  for (const auto& [position, cell] : cells_) {
    cell.icon->setBodyGoods(getGoods(position), position);
    // Goods being carried are hidden in their cell, after setBodyGoods has set the icon.
    if (isInHand(position)) cell.icon->setVisible(false);
  }
}

// Cells

int WornGoods::cellAt(Vec2 world) const {
  const Vec2 own = ground_->toLocal(world);
  // A cell with an area of zero width can't be hit.
  for (const auto& [position, cell] : cells_)
    if (cell.area.width > 0 && cell.area.contains(own)) return position;
  return -1;
}

SpriteStuff* WornGoods::iconOf(int position) const {
  return cells_.contains(position) ? cells_.at(position).icon : nullptr;
}

kit::Act WornGoods::secondTap(int position) {
  // Goods of another player can't be moved to the bag.
  if (remote_) return nullptr;
  return [=, this] { moveToBag(movedCell(position)); };
}

void WornGoods::showSelected(int selected) {
  for (const auto& [position, cell] : cells_)
    if (cell.selection) cell.selection->setVisible(position == selected);
}

}  // namespace GGAME
