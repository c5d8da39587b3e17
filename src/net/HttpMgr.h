// Orders of gems go to the payment endpoint, over HTTP.
#pragma once

#include <functional>
#include <string>

#include "base/Singleton.h"

namespace engine {
struct HttpResponse;
}

namespace GNET {

/// The endpoint's reply.
struct HttpResult {
  std::string message, data;
  bool success = false;
  int errorCode = -1;

  void resolve(const std::string& text);  // what the text lacks stays as it is
};

class HttpMgr : public Singleton<HttpMgr> {
 public:
  using Act = std::function<void()>;

  /// `inBrowser` is called when the endpoint takes the order but has nothing with which the device could pay,
  /// `onFailure` when it doesn't take it.
  void requestNewPay(const std::string& url, Act inBrowser, Act onFailure);
  static void handleNewPayInfo(const engine::HttpResponse& response, const Act& inBrowser, const Act& onFailure);
};

}  // namespace GNET
