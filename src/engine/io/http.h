// HTTP requests on threads of their own; the answer arrives on the main thread.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/base/types.h"

namespace engine {

struct HttpRequest {
  std::string url, method = "GET", body;
  std::vector<std::string> headers;  // "Name: value"
  float timeout = 60;                // seconds
};
struct HttpResponse {
  bool succeeded = false;  // complete, with status 200 to 299
  int status = 0;
  std::string body, error;
};
namespace Http {
void send(HttpRequest request, std::function<void(const HttpResponse&)> callback);
}

}  // namespace engine
