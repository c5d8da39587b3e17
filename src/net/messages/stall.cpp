// Stalls, also those of players who are away.
#include "base/Pending.h"
#include "model/goods/BagModel.h"
#include "net/messages/Common.h"
#include "world/actors/players/GStallMgr.h"

namespace GNET {

void GNetBehaviorMgr::requestStallGetInto(unsigned short playerId) { post(ExtRequestId::StallGetInfo, playerId); }

void GNetBehaviorMgr::requestTGStallDelGoods(int stallCell) { post(ExtRequestId::TGStallDelGoods, u8(stallCell)); }

void GNetBehaviorMgr::requestStallAddGoodsSplit(int bagCell, unsigned gold, unsigned gem, unsigned short count) {
  post(ExtRequestId::StallAddGoodsSplit, u8(bagCell), gold, gem, count);
}

void GNetBehaviorMgr::onStallAddGoodsSplitResp(GMsg* msg) {
  const auto [bagCell, count, result] = read<u8, u16, u8>(msg);
  if (!isDone(result)) return;
  const auto [stallCell, gold, gem] = read<u8, u32, u32>(msg);
  const auto* goods = host()->bag.getGoods(bagCell);
  if (!goods) return;
  auto offer = std::make_unique<GCORE::StallGoods>(goods->configId, goods->count, goods->attributeText);
  offer->setDurationMax(goods->getDuration());
  offer->bagPos = bagCell;
  offer->stallPos = stallCell;
  offer->goldPrice = int(gold);
  offer->gemPrice = int(gem);
  host()->stall.setGoods(stallCell, std::move(offer));
  models()->getBagModel()->setGoodsPreStall(bagCell, true);
}

void GNetWorkMgr::DoGameMessage_TGStallOnline(GMsg* msg) {
  const auto [id, owner, name, cell, direction, weapon, armor, third, hair, sex] =
      read<u16, Text, Text, Cell, u8, u16, u16, u16, u8, u8>(msg);
  if (!isOnMap(cell)) return;
  GCORE::GStallMgr::getInstance()->stallEnter({id, owner, name, cell, direction, weapon, armor, third, hair, sex});
}

void GNetWorkMgr::DoGameMessage_TGStallOffline(GMsg* msg) {
  GCORE::GStallMgr::getInstance()->stallExit(read<u16>(msg));
}

void GNetBehaviorMgr::onBuyStallCellResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onStallAddGoodsResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onStallDeleteGoodsResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onStallGetInfoResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onStallBuyResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onStallBuyNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onStallOfflineResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onTGStallGetInfoResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onTGStallAddGoodsResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onTGStallAddGoodsSplitResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onTGStallDelGoodsResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onTGStallGetMoneyResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onTGStartStallResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onTGStallStopResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onRemoteTGStallInfoResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onTGStallBuyResp(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onTGStallBuyNotify(GMsg*) { PENDING(); }
void GNetBehaviorMgr::onTGStallStopNotify(GMsg*) { PENDING(); }

}  // namespace GNET
