// Talking to NPCs; buying, selling and repairing there.
#include "model/npc/FuncPlatModel.h"
#include "model/npc/ShopItem.h"
#include "net/messages/Common.h"
#include "world/goods/GoodsUnderWay.h"

namespace GNET {
namespace {

using TableIds = List<u8, u16>;

/// On the NPC's table, to be sold or repaired.
void layDown(ExtRequestId::Id request, u8 kind, u8 slot, u16 npc) {
  // Noted as under way before the request leaves. The reply names the same pair of kind and slot,
  // and takePrice clears the note by it: add(0, 5) here is undone by remove(0, 5) there.
  GCORE::GoodsUnderWay::getInstance()->add(kind, slot);
  post(request, kind, slot, npc);
}

void takePrice(GMsg* msg) {
  const auto [kind, slot, npc, result] = read<u8, u8, u16, u8>(msg);
  // Cleared before the result is looked at, so that goods which the server refuses don't stay
  // under way.
  GCORE::GoodsUnderWay::getInstance()->remove(kind, slot);
  // The price is read only after a good result, as a second read behind the fixed fields.
  if (isDone(result)) classic()->onGoodsPrice(read<u32>(msg));
}

void openRepair(bool special, GMsg* msg) {
  const auto [npc, tableIds] = read<u16, TableIds>(msg);
  classic()->openRepair(special, npc, tableIds);
}

}  // namespace

// The three ways of laying goods down differ only in the request id; all go through layDown, and
// their replies through takePrice.
void GNetBehaviorMgr::requestMoveGoodForSell(u8 kind, u8 slot, u16 npc) {
  layDown(ExtRequestId::MoveGoodForSell, kind, slot, npc);
}
void GNetBehaviorMgr::requestMoveGoodForRepair(u8 kind, u8 slot, u16 npc) {
  layDown(ExtRequestId::MoveGoodForRepair, kind, slot, npc);
}
void GNetBehaviorMgr::requestMoveGoodForSRepair(u8 kind, u8 slot, u16 npc) {
  layDown(ExtRequestId::MoveGoodForSRepair, kind, slot, npc);
}
void GNetBehaviorMgr::requestNPCSell(u16 npc) { post(ExtRequestId::NPCSell, npc); }
void GNetBehaviorMgr::requestNPCRepair(u16 npc) { post(ExtRequestId::NPCRepair, npc); }
void GNetBehaviorMgr::requestNPCSRepair(u16 npc) { post(ExtRequestId::NPCSRepair, npc); }
void GNetBehaviorMgr::requestNPCBuyAuto(u16 npc, u16 tableId) { post(ExtRequestId::NPCBuyAuto, npc, tableId); }

void GNetBehaviorMgr::requestNPCBuy(u16 npc, u16 tableId, u16 goodsId) {
  post(ExtRequestId::NPCBuy, npc, tableId, goodsId);
}

void GNetBehaviorMgr::requestNPCGoods(u16 npc, u16 tableId, u8 pageSize, u8 page) {
  post(ExtRequestId::NPCGoods, npc, tableId, pageSize, page);
}

void GNetBehaviorMgr::onMoveGoodForSellResp(GMsg* msg) { takePrice(msg); }
void GNetBehaviorMgr::onMoveGoodForRepairResp(GMsg* msg) { takePrice(msg); }
void GNetBehaviorMgr::onMoveGoodForSRepairResp(GMsg* msg) { takePrice(msg); }
void GNetBehaviorMgr::onNPCRepair(GMsg* msg) { openRepair(false, msg); }
void GNetBehaviorMgr::onNPCSpecialRepair(GMsg* msg) { openRepair(true, msg); }

void GNetBehaviorMgr::onNPCFunctionTypesNotify(GMsg* msg) {
  const u8 kind = read<u8>(msg);
  // The kind tells which list follows: 0 for ids, 1 for types. The conditions exclude each other,
  // so at most one list is read, and with another kind both stay empty.
  const auto ids = kind == 0 ? read<List<u16, u16>>(msg) : List<u16, u16>();
  const auto types = kind == 1 ? read<List<u16, u8>>(msg) : List<u16, u8>();
  // The model gets both lists each time. With kind 1, for instance, it gets the types and an empty
  // list of ids.
  models()->getFuncPlatModel()->onGoodsIdsNotify(ids);
  models()->getFuncPlatModel()->onGoodsTypesNotify(types);
}

void GNetBehaviorMgr::onNPCBuyResponse(GMsg* msg) {
  const auto [goodsId, result] = read<u16, u8>(msg);
  if (isBought(result)) classic()->onGoodsBought(goodsId);
}

void GNetBehaviorMgr::onNPCBuyAutoResp(GMsg* msg) {
  const auto [tableId, result] = read<u16, u8>(msg);
  // The returned flag is dropped: the reply names a table and no goods, so there is no id for
  // onGoodsBought.
  isBought(result);
}

void GNetBehaviorMgr::onNPCBuyNotify(GMsg* msg) {
  const auto [npc, kinds] = read<u16, List<u8, ShopItem>>(msg);
  classic()->openShop(npc, kinds);
}

void GNetBehaviorMgr::onNPCSellNotify(GMsg* msg) {
  const auto [npc, tableIds] = read<u16, TableIds>(msg);
  classic()->openSell(npc, tableIds);
}

void GNetBehaviorMgr::onNPCSell2Level(GMsg* msg) {
  const auto [npc, tableId, total, page, count] = read<u16, u16, u16, u8, u8>(msg);
  // The count in the message fixes the number of rows, and empty ones keep their place among them.
  std::vector<ShopGoodsItem> rows(count);
  for (ShopGoodsItem& row : rows) {
    row.goodsId = read<u16>(msg);
    // An id of 0 marks an empty row, for which nothing more is read. With the ids 12, 0, 15 the
    // second row takes up its id only and the next read starts at the 15; reading further fields
    // for it would shift all that follows.
    if (row.goodsId) std::tie(row.duration, row.price, row.attributeText) = read<u16, u32, Text>(msg);
  }
  classic()->openShopPage(npc, tableId, total, page, rows);
}

}  // namespace GNET
