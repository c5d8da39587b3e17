/*
 * Answers one HTTP request per connection from three sources, asked in this order: pages made by a
 * function, contents added beforehand, and files below the folder. The answer goes out in one
 * piece, then the connection is ended.
 */
#include "sample/server/Web.h"

#include <filesystem>
#include <fstream>
#include <sstream>

namespace fs = std::filesystem;

namespace sample {

bool Web::find(const std::string& path, std::string& content) const {
  if (const auto made = made_.find(path); made != made_.end()) {
    content = made->second;
    return true;
  }
  const fs::path name = fs::path(path).relative_path();
  // Only a whole part counts: "a/../b" is not found, while "a..b" is an ordinary name.
  for (const fs::path& part : name)
    if (part == "..") return false;
  std::error_code error;
  const fs::path file = folder_ / name;
  if (folder_.empty() || !fs::is_regular_file(file, error)) return false;
  content.resize(fs::file_size(file, error));
  return !error && std::ifstream(file, std::ios::binary).read(content.data(), std::streamsize(content.size())).good();
}

void Web::answer(Connection& client, const std::string& line) const {
  std::istringstream words(line);
  std::string method, address, content, status = "200 OK";
  words >> method >> address;
  const std::string path = address.substr(0, address.find('?'));
  if (method != "GET" && method != "HEAD") {
    status = "405 Method Not Allowed";
  } else if (const auto page = pages_.find(path); page != pages_.end()) {
    // For "/list?a=1" the path has 5 characters, so the query starts at 6: "a=1". Without a
    // question mark, min stops at the end and the query is empty.
    content = page->second(address.substr(std::min(path.size() + 1, address.size())));
  } else if (!find(path, content)) {
    status = "404 Not Found";
  }
  // The length is taken before the content is left out, so HEAD reports the same size as GET.
  std::string answer =
      "HTTP/1.1 " + status + "\r\nContent-Length: " + std::to_string(content.size()) + "\r\nConnection: close\r\n\r\n";
  if (method != "HEAD") answer += content;
  client.send(std::move(answer));
  client.end();
}

}  // namespace sample
