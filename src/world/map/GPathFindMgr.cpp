/*
 * Looks for a way between two cells in slices of time, so that a long search doesn't hold up a
 * frame. findPath starts it and continuePath goes on; both return true once the search is over,
 * whether or not a way was found. Each step closes the open cell with the lowest key and looks at
 * its eight neighbours. When the target is next to it, the parents are followed back to the start
 * and the path can be copied out.
 */
#include "world/map/GPathFindMgr.h"

#include <algorithm>

#include "base/GTime.h"
#include "engine/base/log.h"
#include "world/map/GBattleNodeMgr.h"
#include "world/map/GMap.h"

namespace GCORE {
namespace {

constexpr int straightCost = 1000, diagonalCost = 1400;
constexpr int mostRaise = 100;
constexpr int firstSlice = 100, laterSlice = 10;  // ms
constexpr int stepsPerLook = 50;                  // at the clock
constexpr int mostStepsPerMs = 2000;              // ends a slice even while the clock stands still

/// Row by row. Among ways that cost the same, this order decides.
constexpr GDirection neighbours[] = {7, 0, 1, 6, 2, 5, 4, 3};

}  // namespace

void GPathFindMgr::onEnterMap(GMap* map) {
  onLeaveMap();
  map_ = map;
  if (map) width_ = map->getWidth(), height_ = map->getHeight();
}

void GPathFindMgr::onLeaveMap() {
  // Must come first, while the column range still fits `nodes_` and `height_`.
  clearPath();
  nodes_ = std::vector<GPathNode>();
  map_ = nullptr;
  width_ = height_ = 0;
}

bool GPathFindMgr::findPath(GCell start, GCell target) {
  clearPath();
  path_.clear();
  // True means finished, not found: the path stays empty.
  if (!isOnMap(start) || !isOnMap(target)) return true;
  if (start == target) {
    path_.push_back(start);
    return true;
  }
  start_ = start, target_ = target;
  nodes_.resize(size_t(width_) * size_t(height_));
  // The columns touched so far. reach widens the range, and clearPath wipes these alone instead of
  // the whole map.
  firstColumn_ = start.x, endColumn_ = start.x + 1;
  nodeAt(start).state = GPathNode::Open;
  addToOpenList(0, start);
  return search(firstSlice);
}

bool GPathFindMgr::continuePath() { return search(laterSlice); }

void GPathFindMgr::clearPath() {
  open_.clear();
  std::fill(nodes_.begin() + ptrdiff_t(firstColumn_) * height_, nodes_.begin() + ptrdiff_t(endColumn_) * height_,
            GPathNode{});
  firstColumn_ = endColumn_ = 0;
}

bool GPathFindMgr::search(int milliseconds) {
  const int64_t end = GBASE::GTime::getCurrentTick() + milliseconds;
  // At most 100 * 2000 = 200000 steps in the first slice and 20000 in a later one.
  for (int steps = 1; isSearching() && steps <= milliseconds * mostStepsPerMs; ++steps) {
    step();
    if (steps % stepsPerLook == 0 && GBASE::GTime::getCurrentTick() >= end) break;
  }
  return !isSearching();
}

/// A cell's cost builds on the whole key of the cell before it, estimate included. That keeps a path near the straight
/// line to its target, though it need not be the shortest.
void GPathFindMgr::step() {
  const GCell current = open_.extract(open_.begin()).mapped();
  nodeAt(current).state = GPathNode::Closed;
  const int64_t key = keyOf(current);
  const GBattleNodeMgr* grid = GBattleNodeMgr::getInstance();

  for (GDirection dir : neighbours) {
    const GCell cell = current.moved(dir);
    // Tested before walls and obstacles, so a target that is itself blocked can still be reached.
    if (cell == target_) return genPathList(current);
    // The map answers false outside its borders, which keeps nodeAt from being asked for such a
    // cell.
    if (!map_->getMapNodeCanCross(cell.x, cell.y) || grid->getNodeBlocked(cell.x, cell.y)) continue;
    if (nodeAt(cell).state == GPathNode::Unseen)
      reach(cell, getReverseDir(dir), key + (dir % 2 ? diagonalCost : straightCost));
    else
      cheapen(cell, key + straightCost);
  }
}

void GPathFindMgr::reach(GCell cell, GDirection back, int64_t cost) {
  firstColumn_ = std::min(firstColumn_, cell.x);
  endColumn_ = std::max(endColumn_, cell.x + 1);
  GPathNode& node = nodeAt(cell);
  node = {.cost = uint64_t(cost), .parent = uint64_t(back), .state = GPathNode::Open};
  // The key is worked out first and the raise noted afterwards, so that keyOf then gives the key
  // under which the cell was added.
  node.raise = uint64_t(addToOpenList(keyOf(cell), cell));
}

/// The cell keeps its parent, and a closed one stays closed.
void GPathFindMgr::cheapen(GCell cell, int64_t cost) {
  GPathNode& node = nodeAt(cell);
  if (uint64_t(cost) >= node.cost) return;
  const bool open = node.state == GPathNode::Open;
  // Must happen before the cost changes, since the key to remove is worked out from it.
  if (open && !open_.erase(keyOf(cell)))
    engine::log("removeFromOpenList can't find valueF = %lld \n", static_cast<long long>(keyOf(cell)));
  node.cost = uint64_t(cost);
  node.raise = 0;
  if (open) addToOpenList(keyOf(cell), cell);
}

int64_t GPathFindMgr::keyOf(GCell cell) {
  if (cell == start_) return 0;
  const GPathNode& node = nodeAt(cell);
  // With a cost of 1000, no raise, and distances of 4 and 0 to the target, the key is 1000 + 4000
  // = 5000. A straight step from there costs 6000.
  return int64_t(node.cost) + int64_t(node.raise) + (cell.DistanceX(target_) + cell.DistanceY(target_)) * straightCost;
}

// Finds a free key by counting up: if 5000 and 5001 are taken, the cell gets 5002 and the raise is
// 2. When all 101 keys are taken, the cell is not added.
int GPathFindMgr::addToOpenList(int64_t key, GCell cell) {
  auto next = open_.lower_bound(key);
  for (int raise = 0; raise <= mostRaise; ++raise, ++next) {
    if (next != open_.end() && next->first == key + raise) continue;
    open_.emplace_hint(next, key + raise, cell);
    return raise;
  }
  engine::logOnce("addToOpenList cycle more times");
  return mostRaise;
}

void GPathFindMgr::genPathList(GCell last) {
  // Each parent is the direction back to the cell from which this one was reached.
  path_ = {last, target_};
  while (path_.front() != start_) path_.push_front(path_.front().moved(GDirection(nodeAt(path_.front()).parent)));
  // Only now, because the parents are wiped with the nodes.
  clearPath();
}

void GPathFindMgr::copyPath(Path& path) const { path = path_; }

void GPathFindMgr::copyPathWithoutHead(Path& path) const {
  copyPath(path);
  if (!path.empty()) path.pop_front();
}

// Leaves out the start and the target. A path of a single cell is already empty after the first
// cut, hence the second check.
void GPathFindMgr::copyPathWithoutHeadAndTail(Path& path) const {
  copyPathWithoutHead(path);
  if (!path.empty()) path.pop_back();
}

}  // namespace GCORE
