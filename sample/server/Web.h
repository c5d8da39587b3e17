// Plain files over HTTP.
#pragma once

#include <functional>
#include <map>

#include "sample/server/Connection.h"

namespace sample {

class Web {
 public:
  explicit Web(std::string folder) : folder_(std::move(folder)) {}
  /// Serves this in place of a file.
  void add(const std::string& path, std::string content) { made_[path] = std::move(content); }
  using Page = std::function<std::string(const std::string& query)>;
  /// Makes the content anew for each request.
  void addPage(const std::string& path, Page page) { pages_[path] = std::move(page); }
  /// Answers the request that starts with this line, "GET /path HTTP/1.1", and ends the connection.
  void answer(Connection& client, const std::string& line) const;

 private:
  bool find(const std::string& path, std::string& content) const;

  const std::string folder_;
  std::map<std::string, std::string> made_;
  std::map<std::string, Page> pages_;
};

}  // namespace sample
