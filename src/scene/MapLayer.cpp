/*
 * Keeps the cells around the player filled with sprites while the player walks over the map.
 * Entering a map tells the subclass of each map cell in the view; during a step only the layer's
 * position changes, and updateMoveEnd then tells which cells came, went or stayed. Cells whose
 * pictures are still loading wait in a PendingCells, which drawPending works off within a time
 * budget. init must come first, since it sets how far the view reaches.
 */
#include "scene/MapLayer.h"

#include <algorithm>

#include "base/GTime.h"
#include "world/GGameMgr.h"
#include "world/map/GMap.h"
#include "world/map/GMapBlock.h"
#include "world/map/GMapTool.h"

using GCORE::GCell;

namespace GGAME {

constexpr int64_t budget = 6;  // ms

bool MapLayer::init() {
  if (!Layer::init()) return false;
  auto* hub = GGameMgr::getInstance();
  hub->gameSceneScale = getContentSize().height / displayHeight;
  setScale(hub->getRealGameSceneScale());
  // Whole cells that fit on each side of the middle one: on a screen of 1920 by 1080 the display
  // is 853 wide, so (853 - 48) / 96 gives 8, and the height gives 7, each plus the margin.
  sightX_ = (displayWidth() - cellWidth) / (2 * cellWidth) + margin_;
  sightY_ = (displayHeight - cellHeight) / (2 * cellHeight) + margin_;
  return true;
}

int MapLayer::displayWidth() const {
  const engine::Size screen = getContentSize();
  return int(screen.width) * displayHeight / std::max(int(screen.height), 1);
}

void MapLayer::onEnterMap(GCORE::GMap* map, GCell centre) {
  startBudget();
  map_ = map;
  centre_ = centre;
  GASSIST::GMapTool::setCenterCell(centre);
  sprites_.removeAll();
  clear();
  for (int x = centre.x - sightX_; x <= centre.x + sightX_; ++x) {
    for (int y = centre.y - sightY_; y <= centre.y + sightY_ + extraRows_; ++y)
      if (auto* node = nodeOf({x, y})) enterCell({x, y}, *node);
  }
}

void MapLayer::updateMoveEnd(GCell centre) {
  setPosition(0, 0);
  startBudget();
  GASSIST::GMapTool::setCenterCell(centre);
  const auto onMap = [this](auto handler) {
    return [this, handler](int x, int y) {
      if (auto* node = nodeOf({x, y})) (this->*handler)({x, y}, *node);
    };
  };
  // The centre is already the new one when the handlers run, while the comparison starts from the
  // old one that exchange returns.
  std::exchange(centre_, centre)
      .enumMoveExternBottomHold(centre, sightX_, sightY_, extraRows_, onMap(&MapLayer::enterCell),
                                onMap(&MapLayer::leaveCell), onMap(&MapLayer::holdCell), true);
}

int MapLayer::keyOf(GCell cell) const { return map_->getNodeArrayId(cell.x, cell.y); }
GCORE::SMapNode* MapLayer::nodeOf(GCell cell) const { return map_ ? map_->GetMapNode(cell.x, cell.y) : nullptr; }

bool MapLayer::isInView(GCell upperLeft, GCell lowerRight) const {
  return lowerRight.x >= centre_.x - sightX_ && upperLeft.x <= centre_.x + sightX_ &&
         lowerRight.y >= centre_.y - sightY_ && upperLeft.y <= centre_.y + sightY_ + extraRows_;
}

MapLayer::Pictures MapLayer::picturesOf(GCell cell) const {
  GCORE::GMapBlock* block = map_->getBlock(cell.x, cell.y);
  if (!block) return Pictures::Lost;
  if (block->getResourceLoaded()) return Pictures::There;
  return block->hasGivenUp() ? Pictures::Lost : Pictures::Coming;
}

bool MapLayer::isDrawn(const PendingCells& pending) const {
  // The division in init rounds down, so a cell cut by the screen's edge can lie one beyond that
  // count; hence the + 1.
  const int reachX = sightX_ - margin_ + 1, reachY = sightY_ - margin_ + 1;
  return std::ranges::none_of(pending.packed_, [&](int packed) {
    GCell cell;
    cell.fromInt(packed);
    const bool isOnScreen = std::abs(cell.x - centre_.x) <= reachX && std::abs(cell.y - centre_.y) <= reachY;
    return isOnScreen && picturesOf(cell) != Pictures::Lost;
  });
}

void MapLayer::startBudget() { budgetStart_ = GBASE::GTime::getCurrentTick(); }
bool MapLayer::isBudgetSpent() const { return GBASE::GTime::getCurrentTick() - budgetStart_ >= budget; }

void MapLayer::PendingCells::add(GCell cell) {
  // Keeps the numbers sorted and without duplicates, which the binary search here and in remove
  // relies on.
  const auto place = std::ranges::lower_bound(packed_, cell.toInt());
  if (place == packed_.end() || *place != cell.toInt()) packed_.insert(place, cell.toInt());
}

void MapLayer::PendingCells::remove(GCell cell) {
  const auto found = std::ranges::equal_range(packed_, cell.toInt());
  packed_.erase(found.begin(), found.end());
}

}  // namespace GGAME
