// The shop and consignment.
#include "base/JniUtil.h"
#include "data/GGoodsConfigMgr.h"
#include "engine/io/json.h"
#include "model/goods/BagModel.h"
#include "model/shop/ConsignModel.h"
#include "model/shop/ShopModel.h"
#include "net/messages/Common.h"
#include "widget/Dialogs.h"

namespace GNET {
namespace {

using engine::Json;

// Carries purchases and consignments between the server and their models. Shop replies are plain
// fields whose result decides what the player is told. Consignment travels as JSON text: an order
// leaves through requestConsignSubmit, and lists and answers come back through DoGameMessage_Lua,
// which sorts them by their first byte.
constexpr u8 tooFewGems = 46;
// Compared with the first byte of the message, so the order counts: 0, 1 and 2.
enum ConsignReply { Merchants, Records, Submitted };

auto* consignment() { return models()->getConsignModel(); }

// A key that is missing gives its default, so an incomplete entry still makes a merchant.
BusinessMan merchantOf(const Json& entry) {
  return {entry.value("mid", ""), entry.value("btop", false), entry.value("name", ""), entry.value("qq", ""),
          entry.value("wx", "")};
}

ConsignRecord recordOf(const Json& entry) {
  return {entry.value("time", ""), entry.value("gold", int64_t{0}), entry.value("name", ""),
          entry.value("merchantname", "")};
}

template <class Record>
std::vector<Record> readList(GMsg* msg, Record (*make)(const Json&)) {
  const Json list(read<LongText>(msg));
  std::vector<Record> records;
  // Text that is no array ends the loop at once and gives an empty list, which the model still
  // receives.
  for (int i = 0; list.isArray() && i < list.size(); ++i) {
    Json entry;
    list.Get(i, entry);
    records.push_back(make(entry));
  }
  return records;
}

void onConsignSubmitResp(GMsg* msg) {
  const Json reply(read<LongText>(msg));
  // Only a code of 0 is success. A reply without a code reads as -1 and so counts as failed.
  consignment()->onSubmitted(reply.value("code", -1) == 0);
  // Shown after success and failure alike, provided there is something to say.
  if (const std::string said = reply.value("message", ""); !said.empty()) GGAME::dialogs::tell(said);
}

}  // namespace

// The shop

void GNetWorkMgr::onShopChange(GMsg*) { models()->getShopModel()->onTableChanged(); }

void GNetBehaviorMgr::requestShopBuy(uint16_t goodsId, uint16_t count) { post(ExtRequestId::ShopBuy, goodsId, count); }

void GNetBehaviorMgr::onShopBuyResponse(GMsg* msg) {
  const auto [goodsId, count, result] = read<u16, u16, u8>(msg);
  // Caught before isBought sees it, so that this one failure is told through the shop model.
  if (result == tooFewGems) return models()->getShopModel()->buyError(GSET::text(TextKey::buy_error_gem));
  if (!isBought(result)) return;
  const auto* goods = GSET::GGoodsConfigMgr::getInstance()->getGoods(goodsId);
  // The count is added only above 1: three pieces end in "*3", a single one in its name alone.
  // Goods without a configuration leave the name out.
  const std::string line =
      GSET::text(TextKey::shop_buy_suc) + (goods ? goods->name : "") + (count > 1 ? "*" + std::to_string(count) : "");
  addSystemLine(line);
  passBy(TipColor::LightGreen, line);
}

void GNetBehaviorMgr::onRechargeNotify(GMsg* msg) {
  read<int64_t>(msg);
  Jni::JniUtil::callJavaBehavior(3);
}

// Consignment

void GNetWorkMgr::requestConsignSubmit(const std::string& account, const std::string& name, long long gold,
                                       const std::string& merchantId) {
  Json order;
  order.set("account", account);
  order.set("name", name);
  order.set("gold", int64_t(gold));
  order.set("merchantId", merchantId);
  post(ExtRequestId::ConsignSubmit, u8{0}, GMsg::LongText{order.print()});
}

void GNetWorkMgr::DoGameMessage_Lua(GMsg* msg) {
  const u8 kind = read<u8>(msg);
  // The first byte must be read before anything else, as it decides how the rest is read. At most
  // one of the branches applies; another kind leaves the rest unread.
  if (kind == Merchants) consignment()->onConsignInfo(readList(msg, merchantOf));
  if (kind == Records) consignment()->onConsignRecordInfo(readList(msg, recordOf));
  if (kind == Submitted) onConsignSubmitResp(msg);
}

}  // namespace GNET
