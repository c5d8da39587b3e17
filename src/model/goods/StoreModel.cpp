#include "model/goods/StoreModel.h"

#include "base/Pending.h"

namespace GMODEL {

void StoreModel::onGoodsAdd(int, GCORE::GGoods*) { PENDING(); }
void StoreModel::onGoodsDelete(int) { PENDING(); }
void StoreModel::setGoodsVisible(int, bool) { PENDING(); }
int StoreModel::getRealPos(int) const {
  PENDING();
  return {};
}
void StoreModel::clearChooseState() { PENDING(); }

}  // namespace GMODEL
