// HTTP requests, carried by a thread of their own.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/base/types.h"

namespace engine {

struct HttpRequest {
  std::string url, method = "GET", body;
  std::vector<std::string> headers;  // "Name: value"
  float timeout = 60;                // seconds for all of it
  float silence = 0;                 // seconds without a byte after which it is given up; 0: any
  size_t largest = 64 << 20;         // bytes of an answer
  /// Told now and then how much of the answer is there, on the carrying thread. False ends the request.
  std::function<bool(int percent)> goesOn;
};
struct HttpResponse {
  bool succeeded = false;  // complete, with status 200 to 299
  int status = 0;
  std::string body, error;
};
namespace Http {
void send(HttpRequest request, std::function<void(const HttpResponse&)> callback);  // called on the main thread
HttpResponse fetch(HttpRequest request);  // waits for the answer, so it isn't for the main thread; logs nothing

/// Starts the carrying thread, which otherwise the first request does. It is at hand for what ends at exit if that was
/// registered later.
void open();
}  // namespace Http

}  // namespace engine
