/*
 * Remembers which cells have a request pending and finds free cells that no request has claimed.
 * An entry holds a deadline and a snapshot of the cell, and isWaiting ignores it once either no
 * longer fits. Such entries stay in the map until they are removed, cleared or overwritten.
 */
#include "world/goods/GoodsUnderWay.h"

#include "base/GTime.h"
#include "world/actors/hero/GPlayerHost.h"

namespace GCORE {

void GoodsUnderWay::add(int container, int cell) {
  constexpr int longest = 10'000;  // ms; the answer may have been lost
  // Asking again for the same cell replaces the old entry, which renews both the deadline and the
  // snapshot.
  asked_[{container, cell}] = {GBASE::GTime::getCurrentTick() + longest, {container, cell}};
}

bool GoodsUnderWay::isWaiting(int container, int cell) const {
  const auto found = asked_.find({container, cell});
  if (found == asked_.end()) return false;
  return GBASE::GTime::getCurrentTick() < found->second.until && found->second.there.areUnchanged();
}

bool GoodsUnderWay::has(int container, int cell) const {
  // A pending sort blocks each cell of its container.
  return isWaiting(container, cell) || isWaiting(container, allCells);
}

int GoodsUnderWay::firstFreeCell(int container) const {
  const GCarry* carry = GPlayerHost::getInstance()->getCarry(container);
  if (!carry) return -1;
  if (isWaiting(container, allCells)) return lastFreeCell(container, *carry);
  int cell = carry->getFirstEmptyPos();
  while (cell >= 0 && isWaiting(container, cell)) cell = carry->findNextEmptyPos(cell);
  return cell;
}

/// Sorted goods come to the front, so the last cells will be the free ones.
int GoodsUnderWay::lastFreeCell(int container, const GCarry& carry) const {
  // With 40 cells and 30 goods it tries 39 down to 30, then gives up with -1.
  int cell = carry.cellCount() - 1;
  while (cell >= carry.getFullSize() && isWaiting(container, cell)) --cell;
  return cell >= carry.getFullSize() ? cell : -1;
}

}  // namespace GCORE
