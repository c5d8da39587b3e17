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

void HttpMgr::requestNewPay(const std::string& url, Act inBrowser) {
  engine::Http::send({.url = url}, [inBrowser = std::move(inBrowser)](const engine::HttpResponse& response) {
    handleNewPayInfo(response, inBrowser);
  });
}

void HttpMgr::handleNewPayInfo(const engine::HttpResponse& response, const Act& inBrowser) {
  if (!response.succeeded) return;
  HttpResult result;
  result.resolve(response.body);
  if (result.errorCode != 0) return;
  if (result.data.empty()) return inBrowser();
  engine::Json payment;
  payment.set("payType", 2);
  payment.set("payInfo", result.data);
  Jni::JniUtil::callJavaPay(payment.print());
}

}  // namespace GNET
