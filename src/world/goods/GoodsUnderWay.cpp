#include "world/goods/GoodsUnderWay.h"

#include "base/GTime.h"
#include "world/actors/hero/GPlayerHost.h"

namespace GCORE {

void GoodsUnderWay::add(int container, int cell) {
  constexpr int longest = 10'000;  // ms; the answer may have been lost
  asked_[{container, cell}] = {GBASE::GTime::getCurrentTick() + longest, {container, cell}};
}

bool GoodsUnderWay::has(int container, int cell) const {
  const auto isWaiting = [&](int asked) {
    const auto found = asked_.find({container, asked});
    if (found == asked_.end()) return false;
    return GBASE::GTime::getCurrentTick() < found->second.until && found->second.there.areUnchanged();
  };
  return isWaiting(cell) || isWaiting(allCells);
}

int GoodsUnderWay::firstFreeCell(int container) const {
  const GCarry* carry = GPlayerHost::getInstance()->getCarry(container);
  int cell = carry ? carry->getFirstEmptyPos() : -1;
  while (cell >= 0 && has(container, cell)) cell = carry->findNextEmptyPos(cell);
  return cell;
}

}  // namespace GCORE
