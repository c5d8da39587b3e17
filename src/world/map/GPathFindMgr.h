// Finds a way over the map, a slice of time in each frame.
#pragma once

#include <deque>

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
  bool isSearching() const;
  void clearPath();  // ends a search; the last path stays

  int getPathSize() const;  // with start and target; 0: there is no way
  void copyPath(Path& path) const;
  void copyPathWithoutHead(Path& path) const;
  void copyPathWithoutHeadAndTail(Path& path) const;
};

}  // namespace GCORE
