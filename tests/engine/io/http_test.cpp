#include "engine/io/http.h"

#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <sys/socket.h>
#include <unistd.h>

#include <chrono>
#include <thread>

#include "engine/base/ref.h"
#include "support/LogLines.h"

using namespace engine;
using namespace std::chrono_literals;

namespace {

/// Gives each call the next answer and keeps what was said.
class Peer {
 public:
  explicit Peer(std::vector<std::string> answers) : listener_(socket(AF_INET, SOCK_STREAM, 0)) {
    sockaddr_in address{.sin_family = AF_INET, .sin_port = 0, .sin_addr = {htonl(INADDR_LOOPBACK)}};
    socklen_t size = sizeof address;
    bind(listener_, reinterpret_cast<sockaddr*>(&address), size);
    listen(listener_, 8);
    getsockname(listener_, reinterpret_cast<sockaddr*>(&address), &size);
    port = std::to_string(ntohs(address.sin_port));
    thread_ = std::thread([this, answers] {
      for (auto& answer : answers) serve(answer);
    });
  }
  ~Peer() {
    thread_.join();
    close(listener_);
  }
  std::string address(const std::string& path) const { return "http://127.0.0.1:" + port + path; }

  std::string port;
  std::vector<std::string> requests;  // read them when the answer is there

 private:
  void serve(const std::string& answer) {
    const int call = accept(listener_, nullptr, nullptr);
    std::string request(4096, '\0');
    size_t length = 0;
    do {
      const ssize_t got = recv(call, &request[length], request.size() - length, 0);
      if (got <= 0) break;
      length += size_t(got);
    } while (request.find("\r\n\r\n") == request.npos || (request[0] == 'P' && request.find("BODY") == request.npos));
    request.resize(length);
    requests.push_back(request);
    send(call, answer.data(), answer.size(), MSG_NOSIGNAL);
    close(call);
  }

  const int listener_;
  std::thread thread_;
};

std::string answer(const std::string& status, const std::string& more = "") {
  return "HTTP/1.1 " + status + "\r\nConnection: close\r\n" + (more.empty() ? "Content-Length: 0\r\n\r\n" : more);
}

HttpResponse fetch(HttpRequest request) {
  const auto main = std::this_thread::get_id();
  HttpResponse response;
  bool done = false;
  Http::send(std::move(request), [&](const HttpResponse& arrived) {
    EXPECT_EQ(std::this_thread::get_id(), main);
    response = arrived;
    done = true;
  });
  for (const auto end = std::chrono::steady_clock::now() + 10s; !done && std::chrono::steady_clock::now() < end;) {
    frame::runPosted();
    std::this_thread::sleep_for(1ms);
  }
  EXPECT_TRUE(done);
  return response;
}

}  // namespace

TEST(Http, CarriesRequestsOnAThreadOfItsOwn) {
  Peer peer({answer("302 Found", "Location: /there\r\nContent-Length: 0\r\n\r\n"),
             answer("200 OK", "Content-Length: 5\r\n\r\nhello")});
  const auto response = fetch({.url = peer.address("/here?a=b"), .headers = {"X-Order: 7"}});
  EXPECT_TRUE(response.succeeded);
  EXPECT_EQ(response.status, 200);
  EXPECT_EQ(response.body, "hello");
  EXPECT_TRUE(peer.requests[0].starts_with("GET /here?a=b HTTP/1.1\r\n"));
  EXPECT_NE(peer.requests[0].find("X-Order: 7\r\n"), std::string::npos);
  EXPECT_TRUE(peer.requests[1].starts_with("GET /there "));
}

TEST(Http, SendsABody) {
  Peer peer({answer("200 OK"), answer("200 OK")});
  for (const char* method : {"POST", "PUT"}) {
    EXPECT_TRUE(fetch({.url = peer.address("/"), .method = method, .body = std::string("a\0 BODY", 7)}).succeeded);
    EXPECT_TRUE(peer.requests.back().starts_with(method));
    EXPECT_TRUE(peer.requests.back().ends_with(std::string("\r\n\r\na\0 BODY", 11)));
  }
}

TEST(Http, TellsFailuresButNoSecretsToTheLog) {
  LogLines log;
  Peer peer({answer("404 Not Found"), answer("200 OK", "Content-Length: 100\r\n\r\ncut"), "no answer at all"});
  const std::string address = "http://me:word@127.0.0.1:" + peer.port + "/pay?key=secret#secret";
  const auto missing = fetch({.url = address});
  EXPECT_FALSE(missing.succeeded);
  EXPECT_EQ(missing.status, 404);
  EXPECT_FALSE(fetch({.url = address}).succeeded) << "a part of the answer is none";
  const auto garbage = fetch({.url = address});
  EXPECT_FALSE(garbage.succeeded);
  EXPECT_NE(garbage.error, "");
  for (const char* bad : {"", "nonsense", "file:///etc/passwd", "http://127.0.0.1:1/"}) {
    EXPECT_FALSE(fetch({.url = bad}).succeeded) << bad;
  }
  EXPECT_EQ(log.count("http://127.0.0.1:" + peer.port + "/pay"), 3);
  EXPECT_EQ(log.count("secret") + log.count("word"), 0);
}

TEST(Http, GivesUpInTime) {
  const int silent = socket(AF_INET, SOCK_STREAM, 0);
  sockaddr_in address{.sin_family = AF_INET, .sin_port = 0, .sin_addr = {htonl(INADDR_LOOPBACK)}};
  socklen_t size = sizeof address;
  bind(silent, reinterpret_cast<sockaddr*>(&address), size);
  listen(silent, 1);
  getsockname(silent, reinterpret_cast<sockaddr*>(&address), &size);
  const auto response = fetch({.url = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port)), .timeout = 0.1f});
  EXPECT_FALSE(response.succeeded);
  EXPECT_EQ(response.status, 0);
  close(silent);
}
