/*
 * Turns the query of a payment page into gems for a hero. The order is unpacked from the query and
 * checked against its signature and its hero before anything changes. A page order is then
 * remembered by its signature, and its gems are booked through the world's schedule. Opening the
 * same order again brings the same page but no second credit.
 */
#include "sample/server/shop/Recharge.h"

#include <charconv>

#include "base/StringTool.h"
#include "sample/server/World.h"

namespace sample {
namespace {

using engine::Json;
using GASSIST::StringTool;

constexpr int openAmount = -1, usualAmount = 100;  // a real page would ask for the sum that an order leaves open

const Topic::Entry<Recharge> entry;

// Undoes percent coding ("%2B" becomes the byte 0x2B, "+"), then Base64, then parses the JSON.
// Decoded Base64 is shorter than its code, so the zeros left at the end of the buffer close the C
// string.
Json orderIn(const std::string& query) {
  constexpr std::string_view lead = "data=";
  if (!query.starts_with(lead)) return {};
  std::string coded;
  for (size_t at = lead.size(); at < query.size(); ++at) {
    uint8_t byte = uint8_t(query[at]);
    if (byte == '%' && at + 2 < query.size()) {
      std::from_chars(&query[at + 1], &query[at + 3], byte, 16);
      at += 2;
    }
    coded += char(byte);
  }
  std::string text(coded.size(), '\0');
  StringTool::base64Decode(coded.data(), long(coded.size()), text.data(), long(text.size()));
  return Json(text.c_str());
}

}  // namespace

// The signed text has the field names in this fixed order and in lower case,
// "acc=...&clienttype=...&", and the key last. The digest is compared in upper case.
bool Recharge::isSigned(const Json& order) const {
  std::string text, digest;
  for (const char* field : {"Acc", "ClientType", "GameId", "RoleName", "ServerId", "TimeStamp", "TotalAmount"}) {
    for (const char* letter = field; *letter; ++letter) text += char(std::tolower(*letter));
    text += "=" + order.value(field, "") + "&";
  }
  if (text.find('\0') != text.npos) return false;  // the digest would end there, before the key
  StringTool::hashMD5(text + "key=" + settings_.value("payKey", ""), digest);
  for (char& digit : digest) digit = char(std::toupper(digit));
  return digest == order.value("Sign", "");
}

std::string Recharge::answer(const std::string& query) {
  const Json order = orderIn(query);
  Hero* hero = world.hero(order.value("RoleName", ""));
  int amount = 0;
  order.GetCompatible("TotalAmount", amount);
  // The signature is checked on the order itself, so turning -1 into 100 here doesn't disturb it.
  if (amount == openAmount) amount = usualAmount;
  if (!isSigned(order) || !hero || hero->account != order.value("Acc", "") || amount < 1)
    return R"({"Success":false,"ErrorCode":1,"Data":"","Msg":"Bad order"})";
  // This kind of client gets only a confirmation: nothing is credited, and the signature isn't
  // marked as paid.
  if (order.value("ClientType", "") == "0") return R"({"Success":true,"ErrorCode":0,"Data":"","Msg":""})";

  if (paid_.insert(order.value("Sign", "")).second) {
    world.after(0, [hero, gems = int64_t(amount) * settings_.value("gemsPerMoney", 0)] {
      hero->addGems(gems);
      hero->tell(Message(ExtNotifyId::RechargeNotify).u64(uint64_t(gems)));
    });
  }
  return "<!doctype html><title>Cloud Pass</title><p>The gems are in your bag. This is a sample: no money was taken.";
}

}  // namespace sample
