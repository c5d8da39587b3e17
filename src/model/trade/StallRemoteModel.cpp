#include "model/trade/StallRemoteModel.h"

#include "base/Pending.h"

namespace GMODEL {

void StallRemoteModel::lookTGRemoteStall(unsigned short) { PENDING(); }
void StallRemoteModel::closeRemoteStall(unsigned short) { PENDING(); }
void StallRemoteModel::onHostLeaveMap() { PENDING(); }
auto StallRemoteModel::getRemoteGoods(int) -> GCORE::GGoods* {
  PENDING();
  return {};
}
void StallRemoteModel::clearChooseState() { PENDING(); }

}  // namespace GMODEL
