/*
 * Runs the belt, a row of numbered icons that mirror the cells of CarryBelt. Number keys and
 * double clicks both end in use, which asks the panel model and, if it agrees, hides the icon for
 * half a second. update measures that time and then brings the icon back through updateBelt, the
 * one place that decides what each icon shows and whether it is visible. A change of the carried
 * goods leads there, too.
 */
#include "ui/classic/hud/BarBelt.h"

#include "model/ModelManager.h"
#include "model/hud/PanelModel.h"
#include "ui/classic/goods/CellIcon.h"
#include "ui/classic/goods/GLayer_Drag.h"
#include "widget/GSpriteTool.h"
#include "widget/Kit.h"
#include "world/goods/Carries.h"
#include "world/goods/GoodsMgr.h"

using namespace engine;
using GCORE::CarryBelt;

namespace GGAME {
namespace {

constexpr Size cellSize{32, 30};
constexpr float firstX = 113, step = 44, cellY = 23;
constexpr Vec2 digitBeside{-17, 4};    // in the corner opposite the count
constexpr float emptyAfterUse = 0.5f;  // seconds

bool belongsOnBelt(const GCORE::GGoods* goods) {
  return goods && (GASSIST::GoodsMgr::isForBelt(goods->type) || goods->type == 11);
}

}  // namespace

bool BarBelt::init() {
  setName("belt");
  serve(this, {.container = CarryBelt});
  for (int cell = 0; cell < int(icons_.size()); ++cell) {
    // Cells lie 44 apart: the first is centred at x 113 and the third at 201, with its digit at
    // 184.
    const Vec2 middle{firstX + step * float(cell), cellY};
    icons_[size_t(cell)] = CellIcon::add(this, cell, middle, cellSize).icon;
    kit::digits(this, std::to_string(cell + 1), {.at = middle + digitBeside, .z = 1});
  }
  addCellInput();
  updateBelt();
  // Digits that are typed into a box never get here.
  listen(KeyHandlers{.pressed = [this](int key, Event*) { use(key - (key::Character + '1')); }});
  return true;
}

void BarBelt::update(float dt) {
  for (SpriteStuff* icon : icons_) icon->update(dt);
  // The time runs only while a cell is marked as used, because the first condition ends the test
  // before anything is added.
  if (usedCell_ < 0 || (sinceUse_ += dt) < emptyAfterUse) return;
  usedCell_ = -1;
  updateBelt();
}

void BarBelt::updateBelt() {
  for (int cell = 0; SpriteStuff * icon : icons_) {
    icon->setGoods(CarryBelt, cell);
    // The goods stay set in a hidden icon; only the sight of them is taken away after use or while
    // they are in the hand.
    icon->setVisible(cell != usedCell_ && !isInHand(cell));
    ++cell;
  }
}

void BarBelt::onCarryChanged(int container) {
  if (container == CarryBelt) updateBelt();
}

// The cast makes a negative cell huge, so one comparison guards both ends, and -1 gives null.
Node* BarBelt::iconOf(int cell) const { return size_t(cell) < icons_.size() ? icons_[size_t(cell)] : nullptr; }

GoodsPanel::TipPlace BarBelt::getTipPlace(int cell, float /*width*/) const {
  const Node* icon = iconOf(cell);
  // The place is in world coordinates, up and to the left of the icon's position; a cell that
  // doesn't exist gives the origin.
  return {{0, 0}, icon ? icon->parent()->toWorld(icon->position() + Vec2{-20, 22}) : Vec2{}};
}

int BarBelt::cellAt(Vec2 world) const {
  // The icon's parent is tested, not the icon itself. A point outside every cell gives -1.
  const auto hit = std::ranges::find_if(
      icons_, [world](Node* icon) { return GASSIST::GSpriteTool::worldPosInNode(icon->parent(), world); });
  return hit == icons_.end() ? -1 : int(hit - icons_.begin());
}

void BarBelt::use(int cell) {
  // The key handler passes on any key as its distance from '1', so '1' means cell 0 and '0' means
  // -1. Nothing changes here unless the model accepts the number.
  if (!GMODEL::models()->getPanelModel()->useGoods(cell)) return;
  // Only one cell is remembered: using another within the half second shows the first again and
  // starts the time anew.
  usedCell_ = cell;
  sinceUse_ = 0;
  updateBelt();
}

// Anything goes with an empty hand; a full one must carry goods that belong on the belt.
bool BarBelt::mayMove(int /*cell*/) const {
  const GLayer_Drag* hand = GLayer_Drag::running();
  return !hand || !hand->isCarrying() || belongsOnBelt(hand->getMovedGoods());
}

bool BarBelt::onDoubleClick(int cell) {
  if (!mayMove(cell)) return false;
  // An empty cell has no goods and isn't used, yet the double click still counts as handled and
  // ends the drag.
  if (belongsOnBelt(getGoods(cell))) use(cell);
  if (GLayer_Drag* hand = GLayer_Drag::running()) hand->stopDrag(true);
  return true;
}

}  // namespace GGAME
