#include "model/shop/PayOrder.h"

#include "base/Settings.h"
#include "base/StringTool.h"
#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "engine/io/json.h"

namespace GMODEL {
namespace {

using GASSIST::StringTool;

std::string deliveredOrSet(std::string_view key, const std::string& setting) {
  const std::string delivered = GSET::text(key);
  return delivered.empty() ? Settings::text(setting) : delivered;
}

/// Neither the key nor the text with it may ever be logged.
std::string signature(const std::string& fields) {
  std::string digest;
  StringTool::hashMD5(fields + "&key=" + deliveredOrSet(TextKey::pay_key_a, "payKey"), digest);
  for (char& digit : digest) digit = char(std::toupper(digit));
  return digest;
}

}  // namespace

std::string PayOrder::url(ClientType clientType, int64_t time) const {
  const std::string type = std::to_string(clientType), stamp = std::to_string(time), total = std::to_string(amount);
  engine::Json order;
  order.set("TimeStamp", stamp);
  order.set("Sign", signature("acc=" + account + "&clienttype=" + type + "&gameid=" + gameId + "&rolename=" + roleName +
                              "&serverid=" + serverId + "&timestamp=" + stamp + "&totalamount=" + total));
  order.set("ClientType", type);
  order.set("GameId", gameId);
  order.set("ServerId", serverId);
  order.set("Acc", account);
  order.set("RoleName", roleName);
  order.set("TotalAmount", total);
  const std::string text = order.print();
  return deliveredOrSet(TextKey::pay_addr_a, "payUrl") +
         "?data=" + StringTool::urlencode(StringTool::base64Encode(text.data(), long(text.size())));
}

}  // namespace GMODEL
