// Stalls, also those of players who are away.
#include "data/GGoodsConfigMgr.h"
#include "model/goods/BagModel.h"
#include "model/trade/StallModel.h"
#include "model/trade/StallRemoteModel.h"
#include "net/messages/Common.h"
#include "world/actors/players/GStallMgr.h"

namespace GNET {
namespace {

using GMODEL::stall::Offer;
using GSET::text;

// Handles the stall kept in person, the offline one, and those of other players. Requests only
// send; local state changes when the reply comes. Goods of the stall in person are held by the
// host and stay marked in the bag, while the offline stall is left to the own model and the stalls
// looked at to the remote one. Several replies hold their details only after a good result, so the
// result must be read first.
GMODEL::StallModel* own() { return models()->getStallModel(); }
GMODEL::StallRemoteModel* remote() { return models()->getStallRemoteModel(); }

// Read on its own behind the result of an add reply, once that is known to be good. The fields
// stand in message order.
struct Placing {
  u8 stallCell;
  u32 gold, gem;
};

// Serves the notices of both kinds of stall. The unused byte holds its place, so that the goods id
// is read from the right bytes.
struct Sale {
  u16 buyerId;
  Text buyerName;
  u32 gold, gem;
  u8 unused;
  u16 goodsId;
};

/// The goods stay in the bag, marked.
void offerFromBag(u8 bagCell, const Placing& placing) {
  const auto* goods = host()->bag.getGoods(bagCell);
  // The bag cell may have no goods when the reply arrives; then nothing is offered.
  if (!goods) return;
  // The offer is an object of its own, made from the values of the goods in the bag.
  auto offer = std::make_unique<GCORE::StallGoods>(goods->configId, goods->count, goods->attributeText);
  offer->setDurationMax(goods->getDuration());
  // The way back to the bag: for goods from bag cell 12 in stall cell 3, taking down cell 3 finds
  // the 12 here and clears the mark there.
  offer->bagPos = bagCell;
  offer->stallPos = placing.stallCell;
  offer->goldPrice = int(placing.gold);
  offer->gemPrice = int(placing.gem);
  // Ownership passes to the stall, and the offer is empty afterwards; the mark below therefore
  // goes by the bag cell.
  host()->stall.setGoods(placing.stallCell, std::move(offer));
  models()->getBagModel()->setGoodsPreStall(bagCell, true);
}

/// Null for an empty cell.
Offer readOffer(GMsg* msg, int cell) {
  // An id of 0 stands for an empty cell, and nothing more of it is read, so the next cell starts
  // right behind it.
  if (!read<u16>(msg)) return nullptr;
  const auto [gold, gem, record] = read<u32, u32, LongText>(msg);
  Offer offer = GMODEL::stall::offerOf(engine::Json(record));
  // Cell and prices come from outside the record, so they are set once the offer has been made
  // from it.
  offer->stallPos = cell;
  offer->goldPrice = int(gold);
  offer->gemPrice = int(gem);
  return offer;
}

void report(const Sale& sale, const std::string& buyer) {
  const auto* goods = GSET::GGoodsConfigMgr::getInstance()->getGoods(sale.goodsId);
  // Goods without a configuration have no name to show, so the sale goes unreported.
  if (!goods) return;
  const GMODEL::stall::Price price(sale.gold, sale.gem);
  addSystemLine(text(TextKey::note_tip) + buyer + text(TextKey::stall_sell_note_tip1) + price.text() +
                    text(TextKey::stall_sell_note_tip2) + goods->dispname,
                GGAME::MSG_BROADCAST);
}

}  // namespace

// The stall that the player keeps in person

void GNetBehaviorMgr::requestStall(const std::string& name) { post(ClientMsgId::StallStart, name); }
void GNetBehaviorMgr::requestStallStop() { post(ClientMsgId::StallStop); }
void GNetBehaviorMgr::requestStallDeleteGoods(int stallCell) { post(ExtRequestId::StallDeleteGoods, u8(stallCell)); }

void GNetBehaviorMgr::requestStallAddGoods(int bagCell, unsigned gold, unsigned gem) {
  post(ExtRequestId::StallAddGoods, u8(bagCell), gold, gem);
}

void GNetBehaviorMgr::requestStallAddGoodsSplit(int bagCell, unsigned gold, unsigned gem, unsigned short count) {
  post(ExtRequestId::StallAddGoodsSplit, u8(bagCell), gold, gem, count);
}

void GNetBehaviorMgr::buyStallCell(unsigned char cells) {
  // A request for 0 cells is not sent.
  if (cells) post(ClientMsgId::BuyStallCell, cells);
}

void GNetBehaviorMgr::onBuyStallCellResp(GMsg* msg) {
  const auto [result, cells] = read<u8, u8>(msg);
  own()->onBuyGridResp(result, cells);
}

void GNetBehaviorMgr::onStallAddGoodsResp(GMsg* msg) {
  const auto [bagCell, result] = read<u8, u8>(msg);
  if (!isDone(result)) return;
  const auto placing = read<Placing>(msg);
  offerFromBag(bagCell, placing);
}

void GNetBehaviorMgr::onStallAddGoodsSplitResp(GMsg* msg) {
  const auto [bagCell, count, result] = read<u8, u16, u8>(msg);
  if (isDone(result)) offerFromBag(bagCell, read<Placing>(msg));
}

void GNetBehaviorMgr::onStallDeleteGoodsResp(GMsg* msg) {
  const auto [cell, result] = read<u8, u8>(msg);
  // After a refusal the goods stay in the stall, and the model shows them anew.
  if (!isDone(result)) return own()->showAllGoods();
  const auto* goods = host()->stall.getStallGoods(cell);
  if (!goods) return;
  // The mark is cleared before the goods are deleted, because the bag cell is known only from
  // them.
  models()->getBagModel()->setGoodsPreStall(goods->bagPos, false);
  host()->stall.deleteGoods(cell);
}

void GNetBehaviorMgr::onStallBuyNotify(GMsg* msg) {
  const auto sale = read<Sale>(msg);
  // The name comes from the actor on the map, so a buyer who can't be found there gives no line.
  if (const auto* buyer = findOther(sale.buyerId)) report(sale, buyer->getName());
}

// That of another player

void GNetBehaviorMgr::requestStallGetInto(unsigned short playerId) { post(ExtRequestId::StallGetInfo, playerId); }

void GNetBehaviorMgr::requestStallBuy(unsigned short ownerId, int stallCell) {
  post(ExtRequestId::StallBuy, ownerId, u8(stallCell));
}

void GNetBehaviorMgr::onStallGetInfoResp(GMsg* msg) {
  const auto [ownerId, result] = read<u16, u8>(msg);
  // Any result but 0 empties the view of the remote stall; the fields behind it are not read.
  if (result) return remote()->clearRemote();
  const auto [extraCells, name, count] = read<u8, Text, u8>(msg);
  std::vector<Offer> offers;
  // The cells stand one behind the other and must be read in order. All are read before the model
  // is touched.
  for (int cell = 0; cell < count; ++cell) offers.push_back(readOffer(msg, cell));

  // Cleared before it is filled, so that goods of the stall looked at before don't mix with the
  // new ones.
  remote()->clearRemote();
  remote()->onLookRemote(ownerId, extraCells, name);
  // Empty cells are passed over but still count: of three cells with the middle one empty, 0 and 2
  // are added. Each offer is moved, as the model takes it over.
  for (int cell = 0; cell < count; ++cell)
    if (Offer& offer = offers[size_t(cell)]) remote()->addRemoteGoods(cell, std::move(offer));
}

void GNetBehaviorMgr::onStallBuyResp(GMsg* msg) {
  const auto [ownerId, cell, result] = read<u16, u8, u8>(msg);
  // The model hears of failures too, and takes the values in the opposite order to the message.
  remote()->onStallBuyResp(result, cell, ownerId);
  isBought(result);
}

// The player's offline stall

void GNetBehaviorMgr::requestTGStallGetInfo() { post(ExtRequestId::TGStallGetInfo); }
void GNetBehaviorMgr::requestTGStallDelGoods(int stallCell) { post(ExtRequestId::TGStallDelGoods, u8(stallCell)); }
void GNetBehaviorMgr::requestTGStallGetMoney() { post(ExtRequestId::TGStallGetMoney); }
void GNetBehaviorMgr::requestTGStartStall(const std::string& name) { post(ExtRequestId::TGStartStall, name); }
void GNetBehaviorMgr::requestTGStallStop() { post(ExtRequestId::TGStallStop); }

void GNetBehaviorMgr::requestTGStallAddGoods(int bagCell, unsigned gold, unsigned gem) {
  post(ExtRequestId::TGStallAddGoods, u8(bagCell), gold, gem);
}

void GNetBehaviorMgr::requestTGStallAddGoodsSplit(int bagCell, unsigned gold, unsigned gem, unsigned short count) {
  post(ExtRequestId::TGStallAddGoodsSplit, u8(bagCell), gold, gem, count);
}

void GNetBehaviorMgr::onTGStallGetInfoResp(GMsg* msg) {
  const auto [start, gem, gold, list] = read<long long, long long, long long, LongText>(msg);
  own()->onTGStallInfo(start, gem, gold, list);
}

void GNetBehaviorMgr::onTGStallAddGoodsResp(GMsg* msg) {
  if (!isDone(read<u8>(msg))) return;
  const auto [cell, record] = read<u8, LongText>(msg);
  own()->addTGGoods(cell, record);
}

// The reply to a split has the same layout as the plain one.
void GNetBehaviorMgr::onTGStallAddGoodsSplitResp(GMsg* msg) { onTGStallAddGoodsResp(msg); }

void GNetBehaviorMgr::onTGStallDelGoodsResp(GMsg* msg) {
  if (!isDone(read<u8>(msg))) return own()->showAllGoods();
  // The cell is read only after a good result, in a second read.
  own()->deleteTGGoods(read<u8>(msg));
}

void GNetBehaviorMgr::onTGStallGetMoneyResp(GMsg* msg) { read<u64, u64>(msg); }  // the purse has its own messages

void GNetBehaviorMgr::onTGStartStallResp(GMsg* msg) {
  if (!isDone(read<u8>(msg))) return;
  own()->onStartTGStall(read<int64_t>(msg));
  addSystemLine(text(TextKey::tg_stall_start_tip));
}

void GNetBehaviorMgr::onTGStallStopResp(GMsg* msg) {
  if (!isDone(read<u8>(msg))) return;
  own()->onStopTGStall();
  addSystemLine(text(TextKey::tg_stall_stop_tip));
}

void GNetBehaviorMgr::onTGStallBuyNotify(GMsg* msg) {
  const auto sale = read<Sale>(msg);
  // The buyer's name is taken from the message, so the buyer need not be on the map, unlike in
  // onStallBuyNotify.
  report(sale, sale.buyerName);
}

void GNetBehaviorMgr::onTGStallStopNotify(GMsg* msg) {
  const auto reason = read<u8>(msg);
  engine::log("GNetBehaviorMgr::onTGStallStopNotify reason = %d", reason);
  // 0 means that the time is up; any other reason is told as sold out.
  addSystemLine(text(reason ? TextKey::tg_stall_sell_empty : TextKey::tg_stall_time_up));
}

void GNetBehaviorMgr::onStallOfflineResp(GMsg*) { own()->onStallOfflineResp(); }

// The offline stalls of others

void GNetWorkMgr::DoGameMessage_TGStallOnline(GMsg* msg) {
  const auto [id, owner, name, cell, direction, weapon, armor, third, hair, sex] =
      read<u16, Text, Text, Cell, u8, u16, u16, u16, u8, u8>(msg);
  if (!isOnMap(cell)) return;
  // The values are given by position, so their order here must fit the stall's own fields.
  GCORE::GStallMgr::getInstance()->stallEnter({id, owner, name, cell, direction, weapon, armor, third, hair, sex});
}

void GNetWorkMgr::DoGameMessage_TGStallOffline(GMsg* msg) {
  GCORE::GStallMgr::getInstance()->stallExit(read<u16>(msg));
}

void GNetBehaviorMgr::requestRemoteTGStallInfo(unsigned short ownerId) {
  post(ExtRequestId::RemoteTGStallInfo, ownerId);
}

void GNetBehaviorMgr::requestTGStallBuy(unsigned short ownerId, int stallCell) {
  post(ExtRequestId::TGStallBuy, ownerId, u8(stallCell));
}

void GNetBehaviorMgr::onRemoteTGStallInfoResp(GMsg* msg) {
  const auto [ownerId, extraCells, list] = read<u16, u8, LongText>(msg);
  remote()->onTGLookRemoteStall(ownerId, extraCells, list);
}

void GNetBehaviorMgr::onTGStallBuyResp(GMsg* msg) {
  const auto result = read<u8>(msg);
  // After a failure neither owner nor cell is read, and both are 0: a result of 3 reaches the
  // model as 3, 0, 0.
  const auto [ownerId, cell] = result ? std::tuple<u16, u8>{} : read<u16, u8>(msg);
  remote()->onTGBuyResp(result, ownerId, cell);
  isBought(result);
}

}  // namespace GNET
