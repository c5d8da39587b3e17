/*
 * Sends an order for payment and sorts the reply into three outcomes: refused, payable in the
 * browser, or payable on the device through Java; exactly one of them follows each response.
 */
#include "net/HttpMgr.h"

#include "base/JniUtil.h"
#include "engine/io/http.h"
#include "engine/io/json.h"

namespace GNET {

void HttpResult::resolve(const std::string& text) {
  const engine::Json reply(text);
  reply.Get("Success", success);
  reply.Get("ErrorCode", errorCode);
  reply.Get("Data", data);
  reply.Get("Msg", message);
}

void HttpMgr::requestNewPay(const std::string& url, Act inBrowser, Act onFailure) {
  engine::Http::send({.url = url},
                     [=](const engine::HttpResponse& response) { handleNewPayInfo(response, inBrowser, onFailure); });
}

void HttpMgr::handleNewPayInfo(const engine::HttpResponse& response, const Act& inBrowser, const Act& onFailure) {
  HttpResult result;
  // A failed transfer skips the parsing, and the result's initial errorCode of -1 then leads to
  // onFailure().
  if (response.succeeded) result.resolve(response.body);
  if (result.errorCode != 0) return onFailure();
  if (result.data.empty()) return inBrowser();
  engine::Json payment;
  payment.set("payType", 2);
  payment.set("payInfo", result.data);
  Jni::JniUtil::callJavaPay(payment.print());
}

}  // namespace GNET
