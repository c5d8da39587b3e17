// What the server has been asked to use, to move or to throw away.
#pragma once

#include <cstdint>
#include <map>
#include <utility>

#include "base/Singleton.h"
#include "world/goods/SeenGoods.h"

namespace GCORE {

class GCarry;

/// Until the server answers or the cell changes, but for ten seconds at most, these goods are neither used, taken nor
/// thrown, and nothing else goes where they are going. Cells are those of the containers, not of their windows.
class GoodsUnderWay : public Singleton<GoodsUnderWay> {
 public:
  static constexpr int allCells = -1;  // while they are being sorted

  void add(int container, int cell);
  void remove(int container, int cell) { asked_.erase({container, cell}); }
  void clear() { asked_.clear(); }
  bool has(int container, int cell) const;
  int firstFreeCell(int container) const;  // the last one while they are being sorted; -1: none

 private:
  struct Asked {
    int64_t until;  // ms
    SeenGoods there;
  };
  bool isWaiting(int container, int cell) const;
  int lastFreeCell(int container, const GCarry& carry) const;

  std::map<std::pair<int, int>, Asked> asked_;
};

}  // namespace GCORE
