#include "model/npc/FuncPlatModel.h"

#include "base/Pending.h"

namespace GMODEL {

void FuncPlatModel::onGoodsAdd(int, GCORE::GGoods*) { PENDING(); }
void FuncPlatModel::onGoodsDelete(int) { PENDING(); }
void FuncPlatModel::setGoodsVisible(int, bool) { PENDING(); }
void FuncPlatModel::onHostMoveEnd(GCORE::GCell) { PENDING(); }
void FuncPlatModel::onCloseView() { PENDING(); }
void FuncPlatModel::clearChooseState() { PENDING(); }
bool FuncPlatModel::isAllow(int) const {
  PENDING();
  return {};
}

}  // namespace GMODEL
