// Finds a way over the map, a slice of time in each frame.
#pragma once

#include <cstdint>
#include <deque>
#include <map>
#include <vector>

#include "base/GCell.h"
#include "base/Singleton.h"

namespace GCORE {

class GMap;

using Path = std::deque<GCell>;

class GPathFindMgr : public Singleton<GPathFindMgr> {
 public:
  void onEnterMap(GMap* map);
  void onLeaveMap();

  // True when the search is over, with or without a path. The target itself may be occupied.
  bool findPath(GCell start, GCell target);
  bool continuePath();
  bool isSearching() const { return !open_.empty(); }
  void clearPath();  // ends a search; the last path stays

  int getPathSize() const { return int(path_.size()); }  // with start and target; 0: there is no way
  void copyPath(Path& path) const;
  void copyPathWithoutHead(Path& path) const;
  void copyPathWithoutHeadAndTail(Path& path) const;

 private:
  /// What the search knows of a cell. Packed, since there is one for every cell of the map.
  struct GPathNode {
    enum State : uint8_t { Unseen, Open, Closed };
    uint64_t cost : 50 = 0;   // from the start
    uint64_t raise : 8 = 0;   // of its key in the open list above cost and estimate
    uint64_t parent : 4 = 0;  // the direction back to the cell that it was reached from
    uint64_t state : 2 = Unseen;
  };

  bool search(int milliseconds);
  void step();
  void reach(GCell cell, GDirection back, int64_t cost);
  void cheapen(GCell cell, int64_t cost);
  int addToOpenList(int64_t key, GCell cell);  // answers by how much the key had to be raised
  void genPathList(GCell last);                // the cell before the target
  int64_t keyOf(GCell cell);
  bool isOnMap(GCell cell) const { return cell.x >= 0 && cell.x < width_ && cell.y >= 0 && cell.y < height_; }
  GPathNode& nodeAt(GCell cell) { return nodes_[size_t(cell.x) * size_t(height_) + size_t(cell.y)]; }

  GMap* map_ = nullptr;
  int width_ = 0, height_ = 0;
  GCell start_, target_;
  std::vector<GPathNode> nodes_;         // column by column, from the first search on
  int firstColumn_ = 0, endColumn_ = 0;  // of the nodes that are in use
  std::map<int64_t, GCell> open_;        // the lowest key is next
  Path path_;
};

}  // namespace GCORE
