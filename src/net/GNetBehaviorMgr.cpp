/*
 * Builds the pickup request from its arguments and hands it straight to the connection.
 */
#include "net/GNetBehaviorMgr.h"

#include "net/GNetWorkMgr.h"

namespace GNET {

void GNetBehaviorMgr::requestPickupGoods(unsigned short x, unsigned short y, const std::vector<unsigned short>& ids) {
  GMsg msg(ExtRequestId::PickupGoods, x, y, ids);
  GNetWorkMgr::getInstance()->send(msg);
}

}  // namespace GNET
