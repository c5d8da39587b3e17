// Goods and money.
#include "base/Pending.h"
#include "net/GNetBehaviorMgr.h"
#include "net/GNetWorkMgr.h"

namespace GNET {

void GNetBehaviorMgr::requestPickupGoods(unsigned short x, unsigned short y, const std::vector<unsigned short>& ids) {
  GMsg msg(ExtRequestId::PickupGoods, x, y, ids);
  GNetWorkMgr::getInstance()->send(msg);
}

void GNetWorkMgr::onResp_SortBag(GMsg*) { PENDING(); }
void GNetWorkMgr::onResp_PickupGoods(GMsg*) { PENDING(); }
void GNetWorkMgr::onResp_AddorChangeGoods(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onUseGoodsErrorResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onMoveGoodsErrorResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onMoveGoodsSplitErrResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onThrowGoodsErrorResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onThrowGoodsErrResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onThrowGoldResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onDeleteGoods(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onGoodsAttribute(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onGoldGemNotifyResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onGoldChangeNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onGemChangeNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onGoodsDurationNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onGoodsDurationNotify2(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onOpenStorePageResp(GMsg*) { PENDING(); }

void GNetBehaviorMgr::requestUseGoods(int, int) { PENDING(); }
void GNetBehaviorMgr::requestMoveGoods(int, int, int, int) { PENDING(); }

}  // namespace GNET
