#include "model/goods/BagModel.h"

#include "base/Pending.h"

namespace GMODEL {

void BagModel::setGoods(int) { PENDING(); }
void BagModel::deleteGoods(int) { PENDING(); }
void BagModel::setGoodsVisible(int, bool) { PENDING(); }
void BagModel::showAllGoods() { PENDING(); }
void BagModel::sortBag() { PENDING(); }
void BagModel::onGoldChanged(int64_t) { PENDING(); }
void BagModel::onGemChanged(int64_t) { PENDING(); }
void BagModel::showTipsDialog(const std::string&) { PENDING(); }
void BagModel::setChooseState(int, bool) { PENDING(); }
void BagModel::setGoodsPreStall(int, bool) { PENDING(); }
void BagModel::onThrowGoldResp(unsigned char) { PENDING(); }

}  // namespace GMODEL
