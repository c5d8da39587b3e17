#include "model/trade/StallModel.h"

#include "base/Pending.h"

namespace GMODEL {

void StallModel::openStallView() { PENDING(); }
void StallModel::addGoods(int, GCORE::StallGoods*) { PENDING(); }
void StallModel::deleteGoods(int) { PENDING(); }
void StallModel::setGoodsVisible(int, bool) { PENDING(); }
void StallModel::onOpenCellChanged() { PENDING(); }
void StallModel::onStartStall(const std::string&) { PENDING(); }
void StallModel::onStopStall() { PENDING(); }
void StallModel::onHostLeaveMap() { PENDING(); }
void StallModel::setOpenedCells(int) { PENDING(); }
void StallModel::clearChooseState() { PENDING(); }
void StallModel::openPriceDialog(int) { PENDING(); }
bool StallModel::isFull() const {
  PENDING();
  return {};
}

}  // namespace GMODEL
